import { readdirSync, readFileSync } from 'node:fs';
import { basename, dirname, join, relative } from 'node:path';

/** What one built picture is made from: a single drawing, or the frames of a sheet. */
export interface Source {
  /** Of the picture, below `res/`. */
  address: string;
  kind: 'sheet' | 'image';
  drawings: Drawing[];
}

export interface Drawing {
  /** By which the game asks for it, below `res/`. */
  address: string;
  svg: string;
}

/** Everything drawn in the art folder. */
export function sources(art: string): Source[] {
  return [
    ...sheets(join(art, 'frames')),
    ...images(join(art, 'images'), 'resource'),
    ...images(join(art, 'remote'), 'remote'),
  ];
}

function sheets(root: string): Source[] {
  const files = drawingsBelow(root);
  return [...new Set(files.map(dirname))].map((folder) => {
    const sheet = `resource/${relative(root, folder)}`;
    const frames = files
      .filter((file) => dirname(file) === folder)
      .flatMap((file) => (basename(file) === 'glyph.svg' ? characters(folder) : read(file)));
    return {
      address: `${sheet}.png`,
      kind: 'sheet',
      drawings: frames.map(({ name, svg }) => ({ address: `${sheet}.plist/${name}.png`, svg })),
    };
  });
}

function images(root: string, below: string): Source[] {
  return drawingsBelow(root).map((file) => {
    const { name, svg } = read(file);
    const address = join(below, relative(root, dirname(file)), name.endsWith('.jpg') ? name : `${name}.png`);
    return { address, kind: 'image', drawings: [{ address, svg }] };
  });
}

/** One drawing for a whole sheet of characters: `{c}` is the character, `{w}` its width. */
function characters(folder: string): { name: string; svg: string }[] {
  const glyph = readFileSync(join(folder, 'glyph.svg'), 'utf8');
  const widths: Record<string, [character: string, width: number]> = JSON.parse(
    readFileSync(join(folder, 'glyphs.json'), 'utf8'),
  );
  return Object.entries(widths).map(([name, [character, width]]) => ({
    name,
    svg: glyph.replaceAll('{c}', character).replaceAll('{w}', String(width)),
  }));
}

const read = (file: string) => ({ name: basename(file, '.svg'), svg: readFileSync(file, 'utf8') });

function drawingsBelow(root: string): string[] {
  return readdirSync(root, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.svg'))
    .sort((a, b) => a.localeCompare(b, 'en', { numeric: true }))
    .map((file) => join(root, file));
}
