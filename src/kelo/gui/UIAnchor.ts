import { Fitted } from './Fitted.ts';

/** Places its object by its distance from the edges or the middle. The middle wins over an edge. */
export class UIAnchor extends Fitted {
  left?: number;
  top?: number;
  right?: number;
  bottom?: number;
  horizontalCenter?: number;
  verticalCenter?: number;

  setUI(): void {
    const { transform, container, room } = this;
    const { width, height } = transform.boundsWhenShown;
    const x = placed(room.width - width, this.left, this.right, this.horizontalCenter);
    const y = placed(room.height - height, this.top, this.bottom, this.verticalCenter);
    if (container) {
      if (x !== undefined) transform.globalX = container.transform.globalX + x;
      if (y !== undefined) transform.globalY = container.transform.globalY + y;
    } else {
      if (x !== undefined) transform.x = x;
      if (y !== undefined) transform.y = y;
    }
  }
}

function placed(free: number, start?: number, end?: number, center?: number): number | undefined {
  if (center !== undefined) return free / 2 + center;
  if (start !== undefined) return start;
  return end === undefined ? undefined : free - end;
}
