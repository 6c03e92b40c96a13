import { Behaviour } from '../core/Behaviour.ts';
import { Rect } from '../core/Rect.ts';
import type { Transform } from '../core/Transform.ts';

/** Shows the object's children only inside a rectangle at its corner. */
export class Cut extends Behaviour {
  width = 200;
  height = 400;

  /** Whether something above the object cuts off this point of the stage. */
  static hides(transform: Transform, point: { x: number; y: number }): boolean {
    for (let at = transform.parent; at; at = at.parent) {
      const cut = at.gameObject.getComponent(Cut);
      if (cut && !cut.computeBounds().contains(point)) return true;
    }
    return false;
  }

  awake(): void {
    this.transform.boundsChildrenEnabled = false;
    this.refresh();
  }

  /** To be called when the size has changed. */
  refresh(): void {}

  onGetTransformBounds(answer: { rect?: Rect }): void {
    answer.rect = this.computeBounds();
  }

  computeBounds(): Rect {
    const { globalX, globalY, scaleX, scaleY } = this.transform;
    const width = this.width * scaleX;
    const height = this.height * scaleY;
    return new Rect(
      Math.min(globalX, globalX + width),
      Math.min(globalY, globalY + height),
      Math.abs(width),
      Math.abs(height),
    );
  }
}
