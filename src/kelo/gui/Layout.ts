import { Behaviour } from '../core/Behaviour.ts';
import { stage } from '../core/Stage.ts';
import type { LayoutType } from './enums.ts';
import { Scroller } from './Scroller.ts';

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

  /** A child without any extent keeps its gap. A scroller on the object hears how far they reach. */
  layout(): void {
    const isAcross = this.type === 'Horizontal';
    let place = 0;
    let breadth = 0;
    for (const child of this.transform.children) {
      const { width, height } = child.bounds;
      if (isAcross) child.x = place;
      else child.y = place;
      place += this.gap + (isAcross ? width : height);
      breadth = Math.max(breadth, isAcross ? height : width);
    }
    const length = Math.max(0, place - this.gap);
    const [width, height] = isAcross ? [length, breadth] : [breadth, length];
    this.getComponent(Scroller)?.setSize({ width, height });
  }
}
