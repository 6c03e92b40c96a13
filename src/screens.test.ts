/*
 * Opens every scene and window under its registered key and expects no faults and no absent
 * pictures. Each key runs two checks: faultsOf brings the screen up on the stage and gathers
 * logged errors and unset fields. Then picturesOf walks the declared tree of a fresh instance, and
 * isThere looks up each picture among the files that the screen lists and on disk.
 */
import { existsSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { Prefab } from './kelo/core/Resource.ts';
import { fetchScreen, type ScreenType } from './kelo/core/screens.ts';
import { Debug, stage, type Thing } from './kelo/index.ts';
import { pass } from './kelo/testing.ts';
import { scenes, windows } from './screens.ts';
import { openSession } from './session/testing.ts';
import { tell } from './testing.ts';
import { BaseBehaviour } from './vek/index.ts';

/** Opens the screen as a player who is logged in, and answers what went wrong. */
function faultsOf(key: string, Screen: ScreenType): string[] {
  openSession().enter();
  const faults: string[] = [];
  // An error that is logged while the screen opens becomes a fault of this key.
  vi.spyOn(Debug, 'logError').mockImplementation((error) => void faults.push(String(error)));
  const root = new Screen().init();
  tell(key, root);
  pass();
  for (const { gameObject } of stage.roots.flatMap((root) => [root, ...root.findChildren()])) {
    for (const behaviour of gameObject.getComponents(BaseBehaviour)) {
      // Only undefined counts as unset; a field that holds null passes.
      const missing = Object.entries(behaviour).filter(([, value]) => value === undefined);
      faults.push(...missing.map(([field]) => `${behaviour.name} has got no ${field}`));
    }
  }
  return faults;
}

const PICTURE = /^(res\/resource\/.+|(?<sheet>.+\.plist)\/(?<frame>.+\.png))$/;

/** What the pieces of a screen, and of the rows in it, start with. */
function picturesOf(things: readonly Thing[]): string[] {
  return things.flatMap(({ pieces, children }) => [
    ...pieces.flatMap(({ properties }) => Object.values<unknown>(properties)).flatMap(pictures),
    ...picturesOf(children),
  ]);
}

function pictures(value: unknown): string[] {
  // A row's pictures count as the screen's own, so the screen has to list their files too.
  if (value instanceof Prefab) return picturesOf([new value.type().root].flat());
  return typeof value === 'string' && PICTURE.test(value) ? [value] : [];
}

function isThere(picture: string, files: readonly string[]): boolean {
  // A path under res/resource matches the first alternative and leaves both groups undefined. For
  // 'a.plist/b.png' the sheet is 'a.plist', the file 'res/resource/a.plist' and the frame 'b.png'.
  const { sheet, frame } = picture.match(PICTURE)?.groups ?? {};
  const file = sheet ? `res/resource/${sheet}` : picture;
  if (!files.includes(file) || !existsSync(file)) return false;
  // An animation names all its frames at once.
  return !frame || readFileSync(file, 'utf8').includes(`<key>${frame.replace('{0}', '0')}</key>`);
}

test.each(Object.keys({ ...scenes, ...windows }))(
  '%s opens, and loads the pictures that it shows',
  async (key) => {
    const Screen = await fetchScreen(key);
    expect(faultsOf(key, Screen)).toEqual([]);
    const { root, resource, laterResource } = new Screen();
    const files = [...resource, ...laterResource];
    expect(picturesOf([root].flat()).filter((picture) => !isThere(picture, files))).toEqual([]);
  },
);
