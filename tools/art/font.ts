import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import subsetFont from 'subset-font';

const FONT = 'node_modules/@fontsource-variable/noto-sans-sc';
const FIRST_TEXTS = [
  'res/config.json',
  'src/startup/LoadSceneLoadingUI.ts',
  'src/vek/ui/spinner.ts',
  'src/session/LoadGameSceneMaskUI.ts',
];
/** Of amounts, and of PixiJS, which measures by them how high a font is. */
const ALWAYS = '万亿ÉÅ';
const WEIGHT = 500;

export interface Piece {
  characters: string;
  /** A WOFF2 file in Base64. */
  data: string;
}

/**
 * Cuts the characters that every player sees first out of the bundled font, whose own pieces hold them
 * among thousands of others.
 */
export async function cutFirstFont(target: string): Promise<void> {
  const characters = charactersIn(FIRST_TEXTS.map((file) => readFileSync(file, 'utf8')).join('') + ALWAYS);
  const known: Piece[] = existsSync(target) ? JSON.parse(readFileSync(target, 'utf8')) : [];
  if (charactersIn(known.map((piece) => piece.characters).join('')) === characters) return;

  const ranges: Record<string, string> = JSON.parse(readFileSync(`${FONT}/unicode.json`, 'utf8'));
  const pieces: Piece[] = [];
  for (const [name, range] of Object.entries(ranges)) {
    const own = [...characters].filter((character) => holds(range, character)).join('');
    if (!own) continue;
    const file = readFileSync(`${FONT}/files/noto-sans-sc-${name.replace(/[[\]]/g, '')}-wght-normal.woff2`);
    const cut = await subsetFont(file, own, { targetFormat: 'woff2', variationAxes: { wght: WEIGHT } });
    pieces.push({ characters: own, data: cut.toString('base64') });
  }
  writeFileSync(target, JSON.stringify(pieces));
}

/** Each once, in order, with all that a keyboard has. */
function charactersIn(text: string): string {
  const ascii = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i));
  return [...new Set([...ascii, ...text.replace(/\s/g, '')])].sort().join('');
}

/** A range as style sheets write it: "U+0-ff,U+131". */
function holds(range: string, character: string): boolean {
  const code = character.codePointAt(0) ?? 0;
  return range.split(',').some((part) => {
    const [from, to = from] = part.trim().slice(2).split('-');
    return Number.parseInt(from, 16) <= code && code <= Number.parseInt(to, 16);
  });
}
