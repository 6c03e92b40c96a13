import { screen } from '../../platform/screen.ts';
import { Rect } from '../core/Rect.ts';
import { stage } from '../core/Stage.ts';
import type { Transform } from '../core/Transform.ts';

/** Where a part of an object lies on the stage; a negative size or scale turns it to the other side. */
export function areaOf(transform: Transform, x: number, y: number, width: number, height: number): Rect {
  const { stageX, stageY, scaleX, scaleY } = transform;
  return new Rect(
    stageX + Math.min(x * scaleX, (x + width) * scaleX),
    stageY + Math.min(y * scaleY, (y + height) * scaleY),
    Math.abs(width * scaleX),
    Math.abs(height * scaleY),
  );
}

/** Where a finger touches what is drawn there: on at least a fingertip around it, and on the screen where that fits. */
export function touchArea({ x, y, width, height }: Rect): Rect {
  const [left, across] = reach(x, width, stage.width);
  const [top, down] = reach(y, height, stage.height);
  return new Rect(left, top, across, down);
}

function reach(start: number, length: number, room: number): [start: number, length: number] {
  const size = Math.max(length, screen.fingertip);
  const around = start - (size - length) / 2;
  return [between(start + length - size, between(0, around, room - size), start), size];
}

const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most));
