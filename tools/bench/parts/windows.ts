/*
 * Opens each window in `windows` 20 times and reports the slowest one and the number of objects
 * left over. The first round comes before the first count, so what a window loads once and keeps
 * is not taken for a leak; the other 19 rounds lie between the counts.
 */
import { queryObjects } from 'node:v8';
import { fetchScreen } from '../../../src/kelo/core/screens.ts';
import { destroyImmediate, Resource, stage } from '../../../src/kelo/index.ts';
import { windows } from '../../../src/screens.ts';
import { tell } from '../../../src/testing.ts';
import { median } from '../measure.ts';
import { report } from '../report.ts';
import { draw, openSurroundings, pass } from '../scenery.ts';

/** How often a player opens each window in a long evening. */
const TIMES = 20;

declare const gc: () => void;

openSurroundings();
const lasting = new Set(stage.roots);
const times = new Map<string, number[]>();

async function openEach(): Promise<void> {
  for (const key of Object.keys(windows)) {
    const Screen = await fetchScreen(key);
    await Resource.loadResources(new Screen().resource);
    // The clock starts after the code and the resources have arrived, so the time covers building
    // the window, one pass and one drawing.
    const start = performance.now();
    tell(key, new Screen().init());
    pass();
    draw(stage.node);
    times.set(key, [...(times.get(key) ?? []), performance.now() - start]);
    for (const root of [...stage.roots]) if (!lasting.has(root)) destroyImmediate(root.gameObject);
    // What hangs on promises ends too.
    await new Promise((resolve) => setTimeout(resolve));
  }
}

function objects(): number {
  gc();
  return queryObjects(Object, { format: 'count' });
}

await openEach();
const before = objects();
for (let i = 1; i < TIMES; i++) await openEach();
const left = objects() - before;

/**
 * `median` takes index 10 of the 20 sorted times, so a single slow opening hardly matters. On a
 * tie the earlier window stays.
 */
const [slowest, longest] = [...times]
  .map(([key, all]) => [key, median(all)] as const)
  .reduce((a, b) => (b[1] > a[1] ? b : a));
report(`Opening the slowest window, ${slowest.split('/').pop()}`, longest, 'ms', { most: 100 });
report(`Objects left by opening each ${TIMES} times`, left, '', { most: times.size * TIMES });
