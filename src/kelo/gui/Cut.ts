import { Graphics } from 'pixi.js';
import { Behaviour } from '../core/Behaviour.ts';
import type { Rect } from '../core/Rect.ts';
import type { Transform } from '../core/Transform.ts';
import { areaOf } from './area.ts';

/** Shows the object's children only inside a rectangle at its corner. */
export class Cut extends Behaviour {
  width = 200;
  height = 400;

  private readonly opening = new Graphics();

  /** Whether something above the object cuts off this point of the stage. */
  static hides(transform: Transform, point: { x: number; y: number }): boolean {
    for (let at = transform.parent; at; at = at.parent) {
      const cut = at.gameObject.getComponent(Cut);
      if (cut && !cut.computeBounds().contains(point)) return true;
    }
    return false;
  }

  awake(): void {
    const { renderNode, childContainer } = this.gameObject;
    this.transform.boundsChildrenEnabled = false;
    renderNode.addChild(this.opening);
    childContainer.mask = this.opening;
    this.refresh();
  }

  /** PixiJS keeps a shape that it has drawn for minutes, and with it the whole window that it hangs in. */
  onReadyDestroy(): void {
    this.gameObject.childContainer.mask = null;
    this.opening.destroy();
  }

  /** To be called when the size has changed. */
  refresh(): void {
    this.opening.clear().rect(0, 0, this.width, this.height).fill();
  }

  /** Calls back with each child that would lie wholly outside if nothing were scrolled. */
  checkChildrenIsOutInCut(callBack: (child: Transform) => void, thisObject: unknown = null): void {
    for (const child of this.transform.children) {
      const { x, y, bounds } = child;
      const isOut = x + bounds.width < 0 || x > this.width || y + bounds.height < 0 || y > this.height;
      if (isOut) callBack.call(thisObject, child);
    }
  }

  onGetTransformBounds(answer: { rect?: Rect }): void {
    answer.rect = this.computeBounds();
  }

  computeBounds(): Rect {
    return areaOf(this.transform, 0, 0, this.width, this.height);
  }
}
