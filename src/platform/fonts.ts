import { log } from './log.ts';
import { later } from './queue.ts';

const FIRST = 'First Sans';
const BUNDLED = 'Noto Sans SC Variable';
const DEVICE = ['Microsoft YaHei', 'PingFang SC', 'Noto Sans CJK SC', 'sans-serif'];

/** Some browsers add a little noise to a picture before a script may read it. */
const FAINT = 50;

const listeners = new Set<() => void>();
/** Texts whose piece of the font could not be fetched: with gaps they say more than not at all. */
const broken = new Set<string>();
const first = new Set<string>();
let family = DEVICE;
let bundled: 'closed' | 'opening' | 'open' = 'closed';

/** The sans-serif for all texts: the device's own where it can write Chinese, else the one that the game brings. */
export const fontFamily = (): string[] => family;

export async function openFonts(): Promise<void> {
  if (writesChinese(DEVICE)) return;
  family = [FIRST, BUNDLED, 'sans-serif'];
  document.fonts.addEventListener('loadingdone', tell);
  await openFirst().catch((error) => log.warn('No font for the first texts', error));
}

/** The characters of the first screens come in one small file. */
async function openFirst(): Promise<void> {
  const pieces: { characters: string; data: string }[] = await (await fetch('res/resource/font.json')).json();
  const opened = pieces.map(async ({ characters, data }) => {
    const unicodeRange = [...characters].map((one) => `U+${one.codePointAt(0)?.toString(16)}`).join();
    const face = new FontFace(FIRST, `url(data:font/woff2;base64,${data})`, { unicodeRange });
    document.fonts.add(await face.load());
    for (const character of characters) first.add(character);
  });
  await Promise.all(opened);
}

/** All other characters, in a hundred pieces. */
async function openBundled(): Promise<void> {
  if (bundled === 'opening') return;
  bundled = 'opening';
  await later(() => import('@fontsource-variable/noto-sans-sc/index.css'), true).catch((error) =>
    log.warn('No font', error),
  );
  bundled = 'open';
  tell();
}

function tell(): void {
  for (const listener of listeners) listener();
}

/** Whether all characters can be drawn now. If not, their piece of the font is on its way: see `onFontArrived`. */
export function fontHolds(text: string): boolean {
  if (family === DEVICE || broken.has(text)) return true;
  const others = [...text].filter((character) => character >= ' ' && !first.has(character)).join('');
  if (!others) return true;
  if (bundled !== 'open') {
    openBundled();
    return false;
  }
  const font = `16px "${BUNDLED}"`;
  if (document.fonts.check(font, others)) return true;
  later(() => document.fonts.load(font, others), true).catch(() => {
    broken.add(text);
    tell();
  });
  return false;
}

/** Pieces of the bundled font load for the characters in use; a text that had to wait can be drawn now. */
export function onFontArrived(callback: () => void): () => void {
  listeners.add(callback);
  return () => listeners.delete(callback);
}

// "一" is a single stroke half-way up. Where it is missing there is nothing, or a box, which also reaches above it.
function writesChinese(families: string[]): boolean {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 24;
  const pen = canvas.getContext('2d', { willReadFrequently: true });
  if (!pen) return true;
  pen.font = `20px ${families.map((name) => (name.includes(' ') ? `"${name}"` : name)).join()}`;
  pen.fillText('一', 2, 20);
  const holds = (top: number, height: number) =>
    pen.getImageData(0, top, 24, height).data.some((value) => value > FAINT);
  return holds(8, 10) && !holds(0, 8);
}
