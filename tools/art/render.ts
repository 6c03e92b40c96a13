/*
 * Turns one job into files below `res`. Its drawings become canvases one after another; an image
 * is saved directly, while a sheet is first composed and gets a property list. Either way the
 * picture is written twice, as PNG or JPEG and as WebP.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, dirname, extname, join } from 'node:path';
import type { Canvas } from '@napi-rs/canvas';
import { draw } from './drawing.ts';
import { plist } from './plist.ts';
import type { Look } from './settings.ts';
import { compose } from './sheet.ts';
import type { Source } from './sources.ts';

export interface Job extends Source, Look {
  /** Addresses of the frames that keep their empty margins. */
  whole: string[];
}

/** Draws a picture and writes it below `res`. */
export async function render(
  { address, kind, drawings, whole, scale, quality }: Job,
  res: string,
): Promise<void> {
  const target = join(res, address);
  mkdirSync(dirname(target), { recursive: true });
  const pictures = [];
  for (const { address, svg } of drawings) {
    // The drawing's address goes in front of the message, since a sheet's job holds many drawings
    // and the bare error would not tell which one failed.
    const canvas = await draw(svg, scale).catch((error) =>
      Promise.reject(new Error(`${address}: ${error.message}`)),
    );
    pictures.push({ name: basename(address), canvas, whole: whole.includes(address) });
  }
  // An image has a single drawing and keeps its full canvas, so neither `whole` nor the trimming
  // of margins matters here.
  if (kind === 'image') return save(pictures[0].canvas, target, quality);

  const { canvas, frames } = compose(pictures);
  const { width, height } = canvas;
  writeFileSync(beside(target, '.plist'), plist({ texture: basename(target), width, height, scale, frames }));
  await save(canvas, target, quality);
}

async function save(canvas: Canvas, target: string, quality: number): Promise<void> {
  // `quality` governs the WebP alone; JPEG stays at 85. Neither file is written until both
  // encodings have succeeded.
  const [picture, webp] = await Promise.all([
    target.endsWith('.jpg') ? canvas.encode('jpeg', 85) : canvas.encode('png'),
    canvas.encode('webp', quality),
  ]);
  writeFileSync(target, picture);
  writeFileSync(beside(target, '.webp'), webp);
}

/** The file of the same name with another ending. */
export const beside = (path: string, ending: string) => path.slice(0, -extname(path).length) + ending;
