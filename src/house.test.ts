import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

/** From the ground up; all features stand on one floor above these, and the files in `src` itself over all. */
const GROUND = ['platform', 'kelo', 'vek', 'base'];

function floorOf(file: string): number {
  const [room, inside] = file.split('/');
  if (!inside) return GROUND.length + 1;
  return GROUND.includes(room) ? GROUND.indexOf(room) : GROUND.length;
}

const sources = import.meta.glob<string>(['./**/*.ts', '!./**/*.test.ts', '!./**/testing{/**,.ts}'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

test('no room knows of those above it', () => {
  const upwards = Object.entries(sources).flatMap(([path, text]) => {
    const file = join(path);
    const imports = [...text.matchAll(/(?:from |import\(|import )'(\.[^']+)'/g)];
    const known = imports.map(([, target]) => join(dirname(file), target));
    return known.filter((target) => floorOf(target) > floorOf(file)).map((target) => `${file} -> ${target}`);
  });
  expect(upwards).toEqual([]);
});
