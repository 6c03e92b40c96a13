/*
 * Builds small screens from descriptions and checks how references between their parts are
 * resolved, which descriptions are refused, and what `instantiate` makes of a part. The one
 * `handle` piece serves several screens, because each build maps descriptions to components of its
 * own.
 */
import { beforeEach, expect, test } from 'vitest';
import { Behaviour, destroyImmediate, GameObject, instantiate, Parser, piece, thing } from '../index.ts';
import { freshStage } from '../testing.ts';

class Handle extends Behaviour {}

class Door extends Behaviour {
  handle: Handle | null = null;
  knockers: (GameObject | null)[] = [];
  wiredAtBirth = false;

  /**
   * Records whether the reference was set by the time of waking, since a later look could not tell
   * the order.
   */
  awake() {
    this.wiredAtBirth = this.handle !== null;
  }
}

const handle = piece(Handle);

class House extends Parser {
  /**
   * Must stand above `root`: fields are initialised in order, and `root` uses this same object
   * both as reference and as child.
   */
  private readonly knocker = thing('knocker', [handle]);
  readonly root = thing('house', [piece(Door, { handle, knockers: [this.knocker] })], [this.knocker]);
}

class Unfinished extends Parser {
  /**
   * The door refers to `handle`, but no thing here carries it, so resolving the property throws.
   */
  readonly root = thing('house', [piece(Door, { handle })]);
}
class Doubled extends Parser {
  readonly root = thing('house', [handle, handle]);
}

beforeEach(freshStage);

test('what a description refers to is there before anything wakes, each time its own', () => {
  const houses = [new House().init(), new House().init()];
  for (const house of houses) {
    const door = house.getComponent(Door);
    const knocker = house.transform.children[0].gameObject;
    expect(door?.wiredAtBirth).toBe(true);
    expect(door?.handle).toBe(knocker.getComponent(Handle));
    expect(door?.knockers[0]).toBe(knocker);
  }
});

test('a description that cannot be right is refused', () => {
  expect(() => new Unfinished().init()).toThrow('Handle');
  expect(() => new Doubled().init()).toThrow('two places');
});

test('any part of a screen gives the whole screen once more', () => {
  const house = new House().init();
  const copy = instantiate(house.transform.children[0].gameObject, { x: 5, y: 6 });
  // The copy starts from the root, so the name is `house` and the position applies to it, not to
  // the knocker.
  expect([copy?.name, copy?.transform.x, copy?.transform.y]).toEqual(['house', 5, 6]);
  const door = house.getComponent(Door) as Door;
  expect(instantiate(door)).toBeInstanceOf(Door);
  expect(instantiate(door)).not.toBe(door);
  expect(instantiate(new GameObject())).toBeNull();
  destroyImmediate(house);
  // Teardown has cleared the object's `type`, so nothing tells which screen to build.
  expect(instantiate(door)).toBeNull();
});
