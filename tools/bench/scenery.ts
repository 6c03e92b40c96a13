import { CanvasRenderer, Container, Sprite as Picture, Text, type Texture } from 'pixi.js';
import { AppData } from '../../src/base/AppData.ts';
import type { MatchRoomInfo } from '../../src/base/MatchRoomInfo.ts';
import { Parser, stage } from '../../src/kelo/index.ts';
import '../../src/screens.ts';
import { globalObjects } from '../../src/startup/globalObjects.ts';

// The game tells the console what it does.
console.log = console.warn = () => {};

export const FRAME = 16;

const clock = performance.now;
let time = performance.now();

/** The bench is faster than any screen: time goes by frames, or most passes would find nothing to do. */
export function pass(before = () => {}): void {
  time += FRAME;
  performance.now = () => time;
  before();
  stage.update();
  performance.now = clock;
}

class Surroundings extends Parser {
  readonly root = globalObjects();
}

/** What a scene needs of the rest of the game. Nobody connects or asks for anything. */
export function openSurroundings(): AppData {
  new Surroundings().init();
  const data = AppData.getInstance();
  data.matchRoomList = [{} as MatchRoomInfo];
  return data;
}

/** What is drawn of the scene, each picture straight under one container. */
export function flatten(node: Container, copy = new Container()): Container {
  if (!node.visible || node.alpha === 0) return copy;
  const { texture } = node as Container & { texture?: Texture };
  const twin =
    node instanceof Text ? new Text({ text: node.text, style: node.style }) : texture && new Picture(texture);
  if (twin) {
    twin.setFromMatrix(node.getGlobalTransform());
    twin.tint = node.getGlobalTint(false);
    twin.alpha = node.getGlobalAlpha(false);
    copy.addChild(twin);
  }
  for (const child of node.children) flatten(child, copy);
  return copy;
}

// All is done but the drawing itself: on a phone the graphics card does that, beside the game.
globalThis.requestAnimationFrame ??= () => 0;
const renderer = new CanvasRenderer();
await renderer.init({ skipExtensionImports: true });
Object.getPrototypeOf(renderer.canvasContext.rootContext).drawImage = () => {};

export const draw = (root: Container): void => renderer.render(root);
