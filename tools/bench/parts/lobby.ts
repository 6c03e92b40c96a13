/*
 * Compares 60 frames of the running lobby, update and drawing, with 60 drawings of a flat copy of
 * its pictures. The copy is made once and never updated, so the ratio shows what the game adds to
 * plain drawing.
 */
import { Resource, stage } from '../../../src/kelo/index.ts';
import { MainSceneUI } from '../../../src/lobby/MainSceneUI.ts';
import { compare } from '../measure.ts';
import { draw, flatten, openSurroundings, pass } from '../scenery.ts';

const SECOND = 60;

openSurroundings();
const scene = new MainSceneUI();
await Resource.loadResources([...scene.resource, ...scene.laterResource]);
scene.init();
// Until the bar has slid in.
for (let i = 0; i < 2 * SECOND; i++) pass();
const plain = flatten(stage.node);

compare(
  `A second of the lobby, ${plain.children.length} pictures`,
  () => {
    for (let i = 0; i < SECOND; i++) {
      pass();
      draw(stage.node);
    }
  },
  () => {
    for (let i = 0; i < SECOND; i++) draw(plain);
  },
  { most: 1.3 },
);
