import type { Sprite, UIBehaviour } from '../../kelo/gui/index.ts';
import { type Component, Vector2 } from '../../kelo/index.ts';

/** Puts the corner of a thing there. */
export function place(thing: Component, { x, y }: { x: number; y: number }): void {
  thing.transform.x = x;
  thing.transform.y = y;
}

export const cornerOf = ({ transform }: Component): Vector2 =>
  new Vector2(transform.globalX, transform.globalY);

/** A point of something drawn, by its shares of the width and height. */
export function pointOf(drawn: UIBehaviour, across: number, down: number): Vector2 {
  const { x, y, width, height } = drawn.computeBounds();
  return new Vector2(x + across * width, y + down * height);
}

export const middleOf = (drawn: UIBehaviour): Vector2 => pointOf(drawn, 0.5, 0.5);

/** Where the corner of a sprite lies that has its middle there. */
export const cornerAround = ({ x, y }: Vector2, { width, height }: Sprite): Vector2 =>
  new Vector2(x - width / 2, y - height / 2);

export function showSized(sprite: Sprite, source: string, width: number, height: number): void {
  sprite.source = source;
  sprite.width = width;
  sprite.height = height;
  sprite.validateNow();
}

/** Shows a picture in its own size, around a point. */
export function showAround(sprite: Sprite, source: string, middle: Vector2): void {
  sprite.source = source;
  sprite.validateNow();
  place(sprite, cornerAround(middle, sprite));
}
