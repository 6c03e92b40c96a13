import { Vector2 } from '../core/Vector2.ts';
import { Cut } from './Cut.ts';
import type { DirectionType } from './enums.ts';
import type { Through } from './Through.ts';

/** A window onto content that can be dragged. */
export class Scroller extends Cut {
  direction: DirectionType = 'None';
  bounceEnabled = true;
  autoThrough = true;
  through: Through | null = null;
  get currentPosition(): Vector2 {
    return new Vector2();
  }
  setSize(_size: { width: number; height: number }): void {}
}
