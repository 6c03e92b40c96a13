import { CanvasSource, DOMAdapter, type ICanvasRenderingContext2D, Texture } from 'pixi.js';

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
