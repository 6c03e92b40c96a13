import { screen } from '../../platform/screen.ts';
import { Fitted } from './Fitted.ts';

const NOTHING = { left: 0, right: 0, top: 0, bottom: 0 };

/**
 * Places its object by its distance from the edges or the middle. The middle wins over an edge; between two opposite
 * edges it is stretched. On the stage these are the edges of what notch, round corners and home bar leave free.
 */
export class UIAnchor extends Fitted {
  left?: number;
  top?: number;
  right?: number;
  bottom?: number;
  horizontalCenter?: number;
  verticalCenter?: number;
  /** For pictures of the background, and for what lies over everything: they go by the whole glass. */
  onGlass = false;

  setUI(): void {
    const { transform, container, room } = this;
    const covered = container || this.onGlass ? NOTHING : screen.insets;
    const { width, height } = transform.boundsWhenShown;
    const across = [covered.left, room.width - covered.right - width] as const;
    const down = [covered.top, room.height - covered.bottom - height] as const;
    const x = placed(across, this.left, this.right, this.horizontalCenter);
    const y = placed(down, this.top, this.bottom, this.verticalCenter);
    transform.scaleX *= stretched(across, width, this.left, this.right);
    transform.scaleY *= stretched(down, height, this.top, this.bottom);
    if (container) {
      if (x !== undefined) transform.globalX = container.transform.globalX + x;
      if (y !== undefined) transform.globalY = container.transform.globalY + y;
    } else {
      if (x !== undefined) transform.x = x;
      if (y !== undefined) transform.y = y;
    }
  }
}

/** Between the first and the last place that an object can take. */
function placed(
  [first, last]: readonly [number, number],
  start?: number,
  end?: number,
  center?: number,
): number | undefined {
  if (center !== undefined) return (first + last) / 2 + center;
  if (start !== undefined) return first + start;
  return end === undefined ? undefined : last - end;
}

/** By how much an object of that length has to grow to reach from edge to edge. */
function stretched(
  [first, last]: readonly [number, number],
  length: number,
  start?: number,
  end?: number,
): number {
  if (start === undefined || end === undefined || length === 0) return 1;
  return (last + length - end - first - start) / length;
}
