/*
 * Fills one row of the activities' list and reports a tap on its picture. The tap's message bears
 * the name of ActiveWin's method that shows an activity.
 */
import { GameConfig } from '../base/GameConfig.ts';
import { type Sprite, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { ActivityRow } from './ActiveWin.ts';

/** An activity in the list: a picture, in the shade while another is shown. */
export class ActiveItem extends BaseBehaviour {
  iconImg!: Sprite;
  maskObj!: GameObject;

  private _data: ActivityRow | null = null;

  start(): void {
    // The row is read when the tap comes, so one listener serves whatever data the item was given
    // last.
    this.addEvent(TouchEvent.TouchTab, this.iconImg, () =>
      this.sendMessageUpwards('onGetChoosedActive', this._data?.taskID),
    );
  }

  onDataChange(row: ActivityRow): void {
    this._data = row;
    this.iconImg.source = `${GameConfig.sourceUrl}huodong/${row.image}`;
    this.maskObj.active = !row.isChosen;
  }
}
