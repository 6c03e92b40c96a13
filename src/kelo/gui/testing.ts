import type { Transform } from '../core/Transform.ts';
import { touches } from './touches.ts';

/** A finger that leaves as soon as it has come. */
export function tapAt(x: number, y: number): void {
  touches.down({ id: 1, x, y });
  touches.up({ id: 1, x, y });
}

/** The same in the middle of something, whatever lies over it. */
export function touch({ transform }: { transform: Transform }): void {
  const { x, y } = transform.bounds.middle;
  tapAt(x, y);
}
