import { CanvasSource, DOMAdapter, type ICanvasRenderingContext2D, Rectangle, Texture } from 'pixi.js';
import type { Rect } from '../core/Rect.ts';

/** Pixels for a design pixel, as on the sheets. */
const SHARPNESS = 2;

interface Placed {
  picture: Texture;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What of a picture lies over the stencil, as a picture of its own: drawn once, not masked in every frame. */
export function cutToShape(placed: Placed, stencil: Placed): Texture {
  const resource = DOMAdapter.get().createCanvas(placed.width * SHARPNESS, placed.height * SHARPNESS);
  const pen = resource.getContext('2d', { willReadFrequently: true }) as ICanvasRenderingContext2D;
  pen.scale(SHARPNESS, SHARPNESS);
  pen.translate(-placed.x, -placed.y);
  draw(pen, placed);
  pen.globalCompositeOperation = 'destination-in';
  draw(pen, stencil);
  const source = new CanvasSource({ resource, resolution: SHARPNESS });
  return new Texture({ source, label: placed.picture.label });
}

/** A rectangle out of a picture, from the same source. Beyond what is drawn there, a sheet has its other pictures. */
export function partOf({ source, frame, orig, trim }: Texture, { x, y, width, height }: Rect): Texture {
  const drawn = trim ?? orig;
  const part = new Rectangle(x, y, width, height).fit(drawn);
  return new Texture({
    source,
    frame: new Rectangle(frame.x + part.x - drawn.x, frame.y + part.y - drawn.y, part.width, part.height),
    orig: new Rectangle(0, 0, width, height),
    trim: new Rectangle(part.x - x, part.y - y, part.width, part.height),
  });
}

function draw(pen: ICanvasRenderingContext2D, { picture, x, y, width, height }: Placed): void {
  const { source, frame, orig, trim } = picture;
  const { resolution } = source;
  const scaleX = width / orig.width;
  const scaleY = height / orig.height;
  pen.drawImage(
    source.resource,
    frame.x * resolution,
    frame.y * resolution,
    frame.width * resolution,
    frame.height * resolution,
    x + (trim?.x ?? 0) * scaleX,
    y + (trim?.y ?? 0) * scaleY,
    frame.width * scaleX,
    frame.height * scaleY,
  );
}
