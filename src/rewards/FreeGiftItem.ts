/*
 * Fills one row of the free gifts and reports a tap on its button. The row decides nothing about
 * the tap: it sends the whole gift upwards, and FreeGiftWin compares its state with the current
 * one before it acts.
 */
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type Task, TaskState } from '../base/tasks.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { giftCaption } from './gifts.ts';

/** A gift, with a button where there is something to do for it or to claim. */
export class FreeGiftItem extends BaseBehaviour {
  taskImage!: Sprite;
  taskName!: TextField;
  taskDesc!: TextField;
  getBtn!: Button;
  hadGotObj!: GameObject;
  hadGotLabel!: TextField;

  private _data: Task | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.getBtn, () => this.sendMessageUpwards('onGiftTap', this._data));
  }

  onDataChange(gift: Task): void {
    this._data = gift;
    this.taskName.text = gift.title;
    this.taskDesc.text = gift.content;
    // A leading slash marks a path from the source's root: '/a/b.png' becomes 'a/b.png' after
    // sourceUrl, while 'b.png' becomes 'task/b.png'.
    const isPath = gift.image.startsWith('/');
    this.taskImage.source = GameConfig.sourceUrl + (isPath ? gift.image.slice(1) : `task/${gift.image}`);
    const { text, isButton } = giftCaption(gift);
    const isClaimable = gift.state === TaskState.CLAIMABLE;
    // Whoever taps once more to claim would be led elsewhere.
    if (!isClaimable && this.getBtn.text === LanguageConfig.lingqu) this.getBtn.sprite?.rest();
    // Set only after the check above, which needs the former text.
    this.getBtn.text = text;
    // Button and plate get the same text, as just one of them is active at a time.
    this.hadGotLabel.text = text;
    this.getBtn.gameObject.active = isButton;
    this.hadGotObj.active = !isButton;
    this.getBtn.dress(`public.plist/${isClaimable ? 'btn3' : 'btn4'}.png`);
  }
}
