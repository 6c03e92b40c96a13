import { existsSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { fetchScreen } from './kelo/core/screens.ts';
import type { Thing } from './kelo/index.ts';
import { scenes, windows } from './screens.ts';

const PICTURE = /^(res\/resource\/.+|(?<sheet>.+\.plist)\/(?<frame>.+\.png))$/;

/** What the pieces of a screen start with, as far as it is a picture. */
function picturesOf(things: readonly Thing[]): string[] {
  return things.flatMap(({ pieces, children }) => [
    ...pieces.flatMap(({ properties }) => Object.values<unknown>(properties)).filter(isPicture),
    ...picturesOf(children),
  ]);
}

const isPicture = (value: unknown): value is string => typeof value === 'string' && PICTURE.test(value);

function isThere(picture: string, files: readonly string[]): boolean {
  const { sheet, frame } = picture.match(PICTURE)?.groups ?? {};
  const file = sheet ? `res/resource/${sheet}` : picture;
  if (!files.includes(file) || !existsSync(file)) return false;
  // An animation names all its frames at once.
  return !frame || readFileSync(file, 'utf8').includes(`<key>${frame.replace('{0}', '0')}</key>`);
}

test('every screen loads the pictures that it shows', async () => {
  const keys = Object.keys({ ...scenes, ...windows });
  const screens = await Promise.all(keys.map(async (key) => [key, await fetchScreen(key)] as const));
  const missing = screens.flatMap(([key, Screen]) => {
    const { root, resource, laterResource } = new Screen();
    const files = [...resource, ...laterResource];
    const pictures = picturesOf([root].flat() as Thing[]);
    return pictures.filter((picture) => !isThere(picture, files)).map((picture) => `${key}: ${picture}`);
  });
  expect(missing).toEqual([]);
});
