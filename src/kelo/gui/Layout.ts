import { Behaviour } from '../core/Behaviour.ts';
import { stage } from '../core/Stage.ts';
import type { LayoutType } from './enums.ts';

/** Puts the object's children one after another. */
export class Layout extends Behaviour {
  type: LayoutType = 'Horizontal';
  gap = 7;
  /** Again with every pass. */
  autoUpdate = false;
  /** A list on the object says when. */
  isLed = false;

  onEnable(): void {
    if (!this.isLed) this.layout();
  }

  start(): void {
    stage.callLater(() => {
      if (!this.isDestroyed) this.onEnable();
    });
  }

  update(): void {
    if (this.autoUpdate) this.layout();
  }

  /** A child without any extent keeps its gap. */
  layout(): void {
    let place = 0;
    for (const child of this.transform.children) {
      const { width, height } = child.bounds;
      if (this.type === 'Horizontal') child.x = place;
      else child.y = place;
      place += this.gap + (this.type === 'Horizontal' ? width : height);
    }
  }
}
