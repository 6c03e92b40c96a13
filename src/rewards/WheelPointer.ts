import { Utils } from '../base/Utils.ts';
import { Tween } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { LotteryItemView } from './LotteryItemView.ts';

const ROUNDS = 10;
/** Milliseconds. */
const TIME = 5_250;
/** Degrees of a slot. */
const SLOT = 36;
/** How many slots are lit at a time. */
const TRAIL = 4;

/** Turns over the wheel, with the slots behind it alight, and comes to rest on the one that was won. */
export class WheelPointer extends BaseBehaviour {
  slots!: readonly LotteryItemView[];

  /** The oldest first. */
  private trail: LotteryItemView[] = [];

  turnTo(slot: number, onRest: () => void, thisObject: unknown): void {
    this.darken();
    // Well inside the slot.
    const rotation = 360 * ROUNDS + SLOT * slot + Utils.getRandom(6, 31);
    Tween.to(this.transform, TIME, {
      rotation,
      ease: Tween.Easing.Quad.easeInOut,
      onUpdate: this.light,
      onComplete: () => {
        this.transform.rotation %= 360;
        this.light();
        this.fade();
        onRest.call(thisObject);
      },
      thisObject: this,
    });
  }

  darken(): void {
    this.cancelInvoke('fade');
    this.drop(this.trail.length);
  }

  /** From behind, down to the slot where the pointer rests. */
  fade(): void {
    this.drop(Math.ceil((this.trail.length - 1) / 2));
    this.shade();
    if (this.trail.length > 1) this.invoke('fade', 0.1);
  }

  /** The slot that the pointer has reached. */
  private light(): void {
    const slot = this.slots[Math.floor((this.transform.rotation % 360) / SLOT)];
    if (!slot || slot === this.trail.at(-1)) return;
    if (this.trail.length === TRAIL) this.drop(1);
    this.trail.push(slot);
    this.shade();
  }

  private shade(): void {
    const { length } = this.trail;
    for (const [i, slot] of this.trail.entries()) slot.onSetChoosedAlpha(0.2 + (0.8 * (i + 1)) / length);
  }

  private drop(count: number): void {
    for (const slot of this.trail.splice(0, count)) slot.onSetChoosedAlpha(0);
  }
}
