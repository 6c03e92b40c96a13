/*
 * Draws a small tree of containers with a real canvas renderer and checks that `hasChanged` turns
 * true with each kind of change and false again once the tree is drawn.
 */
import {
  AccessibilitySystem,
  CanvasRenderer,
  Container,
  DOMPipe,
  EventSystem,
  extensions,
  Sprite,
  Text,
  Texture,
} from 'pixi.js';
import { beforeAll, expect, test, vi } from 'vitest';
import { hasChanged } from './changes.ts';

const renderer = new CanvasRenderer();
beforeAll(async () => {
  vi.stubGlobal('requestAnimationFrame', () => 0);
  // There is no page around the picture.
  extensions.remove(AccessibilitySystem, DOMPipe, EventSystem);
  // The imports would bring in pixi's default extensions for a browser, among them those just
  // removed.
  await renderer.init({ skipExtensionImports: true });
});

/**
 * Another texture object on the same source: the sprite changes its texture though the pixels stay
 * alike.
 */
const picture = new Texture({ source: Texture.WHITE.source });

test.each<[string, (parts: { box: Container; sprite: Sprite; text: Text }) => void]>([
  ['moves', ({ box }) => box.position.set(3, 4)],
  ['fades', ({ box }) => Object.assign(box, { alpha: 0.5 })],
  ['hides', ({ sprite }) => Object.assign(sprite, { visible: false })],
  ['takes another colour', ({ sprite }) => Object.assign(sprite, { tint: 0xff0000 })],
  ['shows another picture', ({ sprite }) => Object.assign(sprite, { texture: picture })],
  ['says something else', ({ text }) => Object.assign(text, { text: 'b' })],
  ['comes', ({ box }) => box.addChild(new Sprite(picture))],
  ['goes', ({ sprite }) => sprite.removeFromParent()],
])('a screen is drawn again when something on it %s, and only once', (_, change) => {
  const root = new Container();
  const box = root.addChild(new Container());
  const sprite = box.addChild(new Sprite(Texture.WHITE));
  const text = box.addChild(new Text({ text: 'a' }));
  // A root that was never drawn has no render group yet, which counts as changed. The first
  // `render` gives it one.
  expect(hasChanged(root)).toBe(true);
  renderer.render(root);
  expect(hasChanged(root)).toBe(false);
  change({ box, sprite, text });
  expect(hasChanged(root)).toBe(true);
  renderer.render(root);
  expect(hasChanged(root)).toBe(false);
});
