import type { Finger } from '../../platform/touch.ts';
import { Vector2 } from '../core/Vector2.ts';
import { TouchEvent } from './messages.ts';
import type { Grip } from './touches.ts';
import type { UIBehaviour } from './UIBehaviour.ts';

/** How far a finger may stray, in design pixels, and still tap. */
const TAP_REACH = 30;

/** One finger that came down on a component. */
export class Touch implements Grip {
  /** Unknown until the finger moves. */
  private isInside?: boolean;

  constructor(
    private readonly component: UIBehaviour,
    private readonly begin: Finger,
  ) {}

  move(finger: Finger): void {
    const { component } = this;
    if (!component.touchMoveEnabled) return;
    if (component.hears(finger)) {
      if (!this.isInside) component.tell(TouchEvent.TouchOver);
      this.isInside = true;
      component.tell(TouchEvent.TouchMove, finger);
    } else {
      this.leave();
    }
  }

  release(finger: Finger): void {
    const { component, begin } = this;
    if (component.hears(finger)) {
      component.tell(TouchEvent.TouchEnd);
      if (Vector2.distance(begin, finger) <= TAP_REACH) component.tell(TouchEvent.TouchTab);
    } else {
      this.leave();
    }
  }

  cancel(): void {
    this.leave();
  }

  /** Whoever answered the press hears that the finger is gone, once. */
  private leave(): void {
    if (this.isInside !== false) this.component.tell(TouchEvent.TouchOut);
    this.isInside = false;
  }
}
