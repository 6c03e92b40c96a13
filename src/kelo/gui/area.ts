import { Rect } from '../core/Rect.ts';
import type { Transform } from '../core/Transform.ts';

/** Where a part of an object lies on the stage; a negative size or scale turns it to the other side. */
export function areaOf(transform: Transform, x: number, y: number, width: number, height: number): Rect {
  const { globalX, globalY, scaleX, scaleY } = transform;
  return new Rect(
    globalX + Math.min(x * scaleX, (x + width) * scaleX),
    globalY + Math.min(y * scaleY, (y + height) * scaleY),
    Math.abs(width * scaleX),
    Math.abs(height * scaleY),
  );
}
