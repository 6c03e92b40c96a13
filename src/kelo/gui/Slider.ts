import type { Finger } from '../../platform/touch.ts';
import { on } from '../core/Event.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';
import { ChangeEvent, type TouchData, TouchEvent } from './messages.ts';
import { ProgressBar } from './ProgressBar.ts';
import { Sprite } from './Sprite.ts';
import { follow, type Grip } from './touches.ts';

/** A bar with a thumb that can be dragged. It tells its object `onChange` with every step of a drag. */
export class Slider extends ProgressBar implements Grip {
  /** The thumb. */
  headSprite: Sprite | null = null;

  private begin = { id: 0, x: 0, y: 0, value: 0 };

  override start(): void {
    super.start();
    this.headSprite ??= this.gameObject.getComponentsInChildren(Sprite)[2] ?? null;
    for (const part of [this.headSprite, this.downSprite, this.upSprite]) {
      if (part) on(TouchEvent.TouchBegin, part, this.onHold, this);
    }
    for (const part of [this.downSprite, this.upSprite]) {
      if (part) on(TouchEvent.TouchEnd, part, this.onEnd, this);
    }
  }

  /** Where a finger leaves the bar itself, the thumb comes to it. Nobody is told. */
  private onEnd({ finger }: TouchData): void {
    if (!this.downSprite) return;
    const { x, y, width, height } = this.downSprite.transform.bounds;
    const way = this.isAcross ? (finger.x - x) / width : (finger.y - y) / height;
    this.value = (this.isBackwards ? 1 - way : way) * this.max;
  }

  private onHold({ finger }: TouchData): void {
    this.begin = { ...finger, value: this.value };
    follow(finger, this);
  }

  /** The thumb keeps its place under the last finger on it, also after that was beyond an end. */
  move({ id, x, y }: Finger): void {
    if (!this.enabled || !this.downSprite || id !== this.begin.id) return;
    const { width, height } = this.downSprite.transform.bounds;
    const way = this.isAcross ? (x - this.begin.x) / width : (y - this.begin.y) / height;
    this.value = this.begin.value + (this.isBackwards ? -way : way) * this.max;
    this.sendMessage(ChangeEvent.CHANGE, null, DontRequireReceiver);
  }

  release(): void {}
  cancel(): void {}

  override prepareData(): void {
    super.prepareData();
    if (!this.headSprite || !this.downSprite) return;
    const thumb = this.headSprite.transform;
    const track = this.downSprite.transform;
    const { share } = this;
    if (this.isAcross) {
      const way = this.state === 'LeftToRight' ? share : 1 - share;
      thumb.x = track.x + track.bounds.width * way - thumb.bounds.width / 2;
    } else {
      const way = this.state === 'UpToDown' ? share : 1 - share;
      thumb.y = track.bounds.height * way - thumb.bounds.height / 2;
    }
  }
}
