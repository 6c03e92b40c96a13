/*
 * Counts the objects that stay on the heap after many switches between three scenes. The
 * surroundings and the resources of the scenes come first, so that neither is taken for a leak;
 * roots noted as lasting survive each change. Ten changes warm up before the first count and 190
 * lie between the two counts, with a goal of at most one object left for each.
 */
import { queryObjects } from 'node:v8';
import { GameSceneUI } from '../../../src/game/GameSceneUI.ts';
import { destroyImmediate, Resource, stage } from '../../../src/kelo/index.ts';
import { MainSceneUI } from '../../../src/lobby/MainSceneUI.ts';
import { RoomListSceneUI } from '../../../src/lobby/RoomListSceneUI.ts';
import { report } from '../report.ts';
import { draw, openSurroundings, pass } from '../scenery.ts';

const CHANGES = 200;
const WARM = 10;
const SCENES = [MainSceneUI, RoomListSceneUI, GameSceneUI];

declare const gc: () => void;

openSurroundings();
const lasting = new Set(stage.roots);
for (const type of SCENES) await Resource.loadResources(new type().resource);

async function change(to: (typeof SCENES)[number]): Promise<void> {
  for (const root of [...stage.roots]) if (!lasting.has(root)) destroyImmediate(root.gameObject);
  new to().init();
  for (let i = 0; i < 5; i++) {
    pass();
    draw(stage.node);
  }
  // What hangs on promises ends too.
  await new Promise((resolve) => setTimeout(resolve));
}

/** Whatever the machine keeps for its own use, a leak shows in the number of objects. */
async function objects(): Promise<number> {
  // The same scene each time.
  await change(MainSceneUI);
  gc();
  return queryObjects(Object, { format: 'count' });
}

// The second loop carries the index on, so the turns continue: 10 % 3 is 1, which is
// RoomListSceneUI.
for (let i = 0; i < WARM; i++) await change(SCENES[i % SCENES.length]);
const before = await objects();
for (let i = WARM; i < CHANGES; i++) await change(SCENES[i % SCENES.length]);
report(`Objects left by ${CHANGES - WARM} changes of scene`, (await objects()) - before, '', {
  most: CHANGES - WARM,
});
