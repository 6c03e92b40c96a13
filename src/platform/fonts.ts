import { log } from './log.ts';
import { later } from './queue.ts';
import { atMost, inTime } from './timeLimit.ts';

const FIRST = 'First Sans';
const BUNDLED = 'Noto Sans SC Variable';
const DEVICE = ['Microsoft YaHei', 'PingFang SC', 'Noto Sans CJK SC', 'sans-serif'];

/** Milliseconds. Nobody gets in before the first characters are there, or given up. */
const FIRST_PATIENCE = 20_000;
/** Then a text is drawn without the characters that are not there: it may be a button's. */
const PATIENCE = 40_000;

/** Some browsers add a little noise to a picture before a script may read it. */
const FAINT = 50;

const listeners = new Set<() => void>();
/** The characters that can be drawn. */
const held = new Set<string>();
/** The texts whose characters are on their way. */
const awaited = new Set<string>();
let family = DEVICE;

/** The sans-serif for all texts: the device's own where it can write Chinese, else the one that the game brings. */
export const fontFamily = (): string[] => family;

export async function openFonts(): Promise<void> {
  if (writesChinese(DEVICE)) return;
  family = [FIRST, BUNDLED, 'sans-serif'];
  await openFirst().catch((error) => log.warn('No font for the first texts', error));
}

/** The characters of the first screens come in one small file. */
async function openFirst(): Promise<void> {
  const pieces: { characters: string; data: string }[] = await inTime(FIRST_PATIENCE, async (signal) =>
    (await fetch('res/resource/font.json', { signal })).json(),
  );
  const opened = pieces.map(async ({ characters, data }) => {
    const unicodeRange = [...characters].map((one) => `U+${one.codePointAt(0)?.toString(16)}`).join();
    const face = new FontFace(FIRST, `url(data:font/woff2;base64,${data})`, { unicodeRange });
    document.fonts.add(await face.load());
    for (const character of characters) held.add(character);
  });
  await Promise.all(opened);
}

/** Whether a text on the screen still waits for its characters. */
export const isFontComing = (): boolean => awaited.size > 0;

/** Whether all characters can be drawn now. If not, they are on their way: see `onFontArrived`. */
export function fontHolds(text: string): boolean {
  if (family === DEVICE) return true;
  const others = [...text].filter((character) => character >= ' ' && !held.has(character));
  if (others.length > 0 && !awaited.has(text)) {
    awaited.add(text);
    bring(text, others);
  }
  return others.length === 0;
}

async function bring(text: string, characters: string[]): Promise<void> {
  await later(() => atMost(PATIENCE, openPieces(characters)), true).catch((error) =>
    log.warn('No font', error),
  );
  // Where something has not come, a text with gaps says more than none.
  for (const character of characters) held.add(character);
  awaited.delete(text);
  for (const listener of listeners) listener();
}

/** All other characters come in a hundred pieces, those in use alone. */
async function openPieces(characters: string[]): Promise<void> {
  await import('@fontsource-variable/noto-sans-sc/index.css');
  await Promise.allSettled(characters.map((one) => document.fonts.load(`16px "${BUNDLED}"`, one)));
}

/** A text that had to wait can be drawn now. */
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
