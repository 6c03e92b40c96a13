const BUNDLED = 'Noto Sans SC Variable';
const DEVICE = ['Microsoft YaHei', 'PingFang SC', 'Noto Sans CJK SC', 'sans-serif'];

const listeners = new Set<() => void>();
/** Texts whose piece of the font could not be fetched: with gaps they say more than not at all. */
const broken = new Set<string>();
let family = DEVICE;

/** The sans-serif for all texts: the device's own where it can write Chinese, else the one that the game brings. */
export const fontFamily = (): string[] => family;

export async function openFonts(): Promise<void> {
  if (writesChinese(DEVICE)) return;
  await import('@fontsource-variable/noto-sans-sc/index.css');
  family = [BUNDLED, 'sans-serif'];
  document.fonts.addEventListener('loadingdone', tell);
}

function tell(): void {
  for (const listener of listeners) listener();
}

/** Whether all characters can be drawn now. If not, their piece of the font is on its way: see `onFontArrived`. */
export function fontHolds(text: string): boolean {
  if (family === DEVICE || broken.has(text)) return true;
  const font = `16px "${BUNDLED}"`;
  if (document.fonts.check(font, text)) return true;
  document.fonts.load(font, text).catch(() => {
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

// A font without Chinese draws the same box, or nothing, for every character.
function writesChinese(families: string[]): boolean {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 24;
  const pen = canvas.getContext('2d', { willReadFrequently: true });
  if (!pen) return true;
  const picture = (character: string) => {
    pen.clearRect(0, 0, 24, 24);
    pen.font = `20px ${families.map((name) => (name.includes(' ') ? `"${name}"` : name)).join()}`;
    pen.fillText(character, 2, 20);
    return pen.getImageData(0, 0, 24, 24).data.join();
  };
  return picture('德') !== picture('州');
}
