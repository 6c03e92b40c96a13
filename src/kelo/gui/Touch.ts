import type { Finger } from '../../platform/touch.ts';
import { Vector2 } from '../core/Vector2.ts';
import { TouchData, TouchEvent } from './messages.ts';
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
  ) {
    this.tell(TouchEvent.TouchBegin, begin);
  }

  move(finger: Finger): void {
    if (!this.component.touchMoveEnabled) return;
    if (this.component.hears(finger)) {
      if (!this.isInside) this.tell(TouchEvent.TouchOver, finger);
      this.isInside = true;
      this.component.tell(TouchEvent.TouchMove, finger);
    } else {
      this.cancel(finger);
    }
  }

  release(finger: Finger): void {
    if (this.component.hears(finger)) {
      const data = this.tell(TouchEvent.TouchEnd, finger);
      if (Vector2.distance(this.begin, finger) <= TAP_REACH) this.component.tell(TouchEvent.TouchTab, data);
    } else {
      this.cancel(finger);
    }
  }

  /** Whoever answered the press hears, once, that the finger has left. */
  cancel(finger: Finger): void {
    if (this.isInside !== false) this.tell(TouchEvent.TouchOut, finger);
    this.isInside = false;
  }

  private tell(message: string, finger: Finger): TouchData {
    const data = new TouchData(this.component.gameObject, finger);
    this.component.tell(message, data);
    return data;
  }
}
