import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import { type GameObject, Tween } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Milliseconds between two steps: thirty in a second are enough for so small a wheel. */
const PAUSE = 20;

/** The small wheel in the lobby that never stands still. A tap opens the large one. */
export class LotteryBtnView extends BaseBehaviour {
  bgBtn!: Button;
  /** The plate over its lower edge. */
  btn!: Button;
  panObj!: GameObject;

  start(): void {
    for (const button of [this.bgBtn, this.btn]) this.addEvent(TouchEvent.TouchTab, button, this.onGetBtn);
    this.panControl();
  }

  panControl(): void {
    const { transform } = this.panObj;
    transform.rotation = 0;
    const turn = { rotation: 3_600, pause: PAUSE, onComplete: this.panControl, thisObject: this };
    Tween.to(transform, 8_000, turn);
  }

  onGetBtn(): void {
    this.addWindow('prefab/LotteryWindowUI');
  }
}
