/*
 * Draws one owned thing, or an empty frame, and passes a tap on it up the tree. The row calls show
 * with new content; once the picture reports 'complete', fit gives it its size and place. An empty
 * cell sends nothing when tapped.
 */
import { type Sprite, TouchEvent } from '../kelo/gui/index.ts';
import { Vector2 } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { OwnThing } from './ownThings.ts';

const SIZE = 100;
const EMPTY = 'userInfo.plist/bg_daoju.png';

/** One thing that the player owns. A tap chooses it, which the list hears as `onGetChoosedid`. */
export class PropCell extends BaseBehaviour {
  propImg!: Sprite;
  choosedBg!: Sprite;

  private content: OwnThing | null = null;

  awake(): void {
    this.addEvent(TouchEvent.TouchTab, this, this.onTap);
    this.addEvent('complete', this.propImg, this.fit);
  }

  show(content: OwnThing | null, choosed: OwnThing | null): void {
    this.content = content;
    this.propImg.source = content?.path || EMPTY;
    // Compares identity, so the chosen thing must be the very object that the row holds.
    this.choosedBg.alpha = content && content === choosed ? 1 : 0;
  }

  private onTap(): void {
    if (this.content) this.sendMessageUpwards('onGetChoosedid', this.content);
  }

  /** Pictures are of several forms. */
  private fit(): void {
    const { contentWidth, contentHeight } = this.propImg;
    // A picture of 200 by 50 gets the scale 100 / 200 = 0.5 and becomes 100 by 25. Its position
    // (-50, -12.5) keeps it centred.
    const scale = SIZE / Math.max(contentWidth, contentHeight);
    this.propImg.width = contentWidth * scale;
    this.propImg.height = contentHeight * scale;
    this.propImg.position = new Vector2(-this.propImg.width / 2, -this.propImg.height / 2);
  }
}
