import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { pack } from './packing.ts';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A picture on a sheet; all measures in the sheet's pixels. */
export interface Frame {
  name: string;
  /** Where it lies on the sheet. */
  place: Box;
  /** The part of the whole picture that is kept, without its empty margins. */
  kept: Box;
  /** The whole picture, margins included. */
  size: { width: number; height: number };
}

export interface Picture {
  name: string;
  canvas: Canvas;
  /** Keeps its empty margins: a stretched picture is cut by its full size. */
  whole?: boolean;
}

const LARGEST = 4096;
/** Empty pixels round each picture, so that neighbours never show. */
const MARGIN = 2;

/** Packs pictures onto one sheet. */
export function compose(pictures: Picture[]): { canvas: Canvas; frames: Frame[] } {
  const parts = pictures.map(({ name, canvas, whole }) => {
    const kept = whole ? { x: 0, y: 0, width: canvas.width, height: canvas.height } : inked(canvas);
    return { name, canvas, kept };
  });
  const boxes = parts.map(({ kept }) => ({
    width: kept.width + 2 * MARGIN,
    height: kept.height + 2 * MARGIN,
  }));
  const { width, height, corners } = pack(boxes, LARGEST);

  const sheet = createCanvas(width, height);
  const frames = parts.map(({ name, canvas, kept }, i) => {
    const place = { ...kept, x: corners[i].x + MARGIN, y: corners[i].y + MARGIN };
    copy(canvas, kept, sheet, place);
    return { name, place, kept, size: { width: canvas.width, height: canvas.height } };
  });
  return { canvas: sheet, frames };
}

/** The smallest box round everything that is not fully transparent. */
function inked(canvas: Canvas): Box {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  let left = width;
  let top = height;
  let right = -1;
  let bottom = -1;
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (!data[(y * width + x) * 4 + 3]) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  }
  if (right < 0) return { x: 0, y: 0, width: 1, height: 1 };
  return { x: left, y: top, width: right - left + 1, height: bottom - top + 1 };
}

// Where a picture reaches its own border, the border is repeated once outside it:
// a scaled picture mixes in what lies beside it on the sheet.
function copy(from: Canvas, kept: Box, sheet: Canvas, { x, y }: Box): void {
  const to = sheet.getContext('2d');
  const { x: left, y: top, width, height } = kept;
  const right = left + width;
  const bottom = top + height;
  to.drawImage(from, left, top, width, height, x, y, width, height);
  if (left === 0) to.drawImage(from, left, top, 1, height, x - 1, y, 1, height);
  if (top === 0) to.drawImage(from, left, top, width, 1, x, y - 1, width, 1);
  if (right === from.width) to.drawImage(from, right - 1, top, 1, height, x + width, y, 1, height);
  if (bottom === from.height) to.drawImage(from, left, bottom - 1, width, 1, x, y + height, width, 1);
}
