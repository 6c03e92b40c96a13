import { readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type Canvas, createCanvas, GlobalFonts, loadImage } from '@napi-rs/canvas';

/** Makes the bundled font known to drawings with text. */
export function registerFont(): void {
  const styles = fileURLToPath(import.meta.resolve('@fontsource-variable/noto-sans-sc'));
  const folder = join(dirname(styles), 'files');
  for (const file of readdirSync(folder)) {
    if (file.endsWith('.woff2')) GlobalFonts.registerFromPath(join(folder, file), 'Noto Sans SC');
  }
}

/** Draws an SVG at `scale` pixels per design pixel. */
export async function draw(svg: string, scale: number): Promise<Canvas> {
  const image = await loadImage(Buffer.from(enlarge(svg, scale)));
  const canvas = createCanvas(image.width, image.height);
  canvas.getContext('2d').drawImage(image, 0, 0);
  return canvas;
}

// The view box stays, so that the drawing itself grows and not its pixels.
function enlarge(svg: string, scale: number): string {
  return svg.replace(/<svg[^>]*>/, (root) =>
    root.replace(/ (width|height)="([\d.]+)"/g, (_, side, size) => ` ${side}="${Math.round(size * scale)}"`),
  );
}
