/*
 * Checks bounds, search and moves between parents on one small tree, built anew before each test.
 * `Area` answers the bounds message with a square of 50 at its object's global place, so that a
 * union can be reckoned by hand. The house itself has no such component and counts as a point.
 */
import { beforeEach, expect, test } from 'vitest';
import { Behaviour, type GameObject, Parser, piece, Rect, stage, Transform, thing } from '../index.ts';
import { freshStage } from '../testing.ts';

class Area extends Behaviour {
  size = 50;
  onGetTransformBounds(answer: { rect?: Rect }) {
    const { globalX, globalY } = this.transform;
    answer.rect = new Rect(globalX, globalY, this.size, this.size);
  }
}

class House extends Parser {
  readonly root = thing(
    'house',
    { x: 100, y: 100 },
    [],
    [
      thing('door', { x: 10, y: 10 }, [piece(Area)]),
      thing('lamp', { x: 300, active: false }, [piece(Area)], [thing('light', { y: 500 }, [piece(Area)])]),
    ],
  );
}

let house: GameObject;
let door: GameObject;
let lamp: GameObject;

beforeEach(() => {
  freshStage();
  house = new House().init();
  [door, lamp] = house.transform.children.map((child) => child.gameObject);
});

test('its place is found like any other component', () => {
  expect(house.getComponentsInChildren(Transform)).toEqual([
    house.transform,
    ...house.transform.findChildren(),
  ]);
});

/**
 * The names in the tree, then the labels of the drawn nodes: a move must change both lists alike.
 */
const names = (parent: GameObject) => [
  parent.transform.children.map((child) => child.name).join(),
  parent.childContainer.children.map((node) => node.label).join(),
];

test('an object covers what its descendants cover; an inactive one is but a point', () => {
  // The house gives the point 100,100, the door 110 to 160 both ways, the lamp the point 400,100:
  // together 300 by 60. The walk stops at the inactive lamp, so the light at y 600 is left out.
  expect(house.transform.bounds).toEqual(new Rect(100, 100, 300, 60));
  door.transform.bounds = new Rect(100, 100, 400, 10);
  expect(house.transform.bounds).toEqual(new Rect(100, 100, 400, 10));
  house.renderer.enabled = false;
  expect(house.transform.bounds).toEqual(new Rect(100, 100, 0, 0));
});

test('an object moves with all it holds to the corner of its new parent, in the place asked for', () => {
  door.transform.parent = lamp.transform;
  expect([door.transform.x, door.transform.globalX, door.transform.globalY]).toEqual([0, 400, 100]);
  expect([names(house), names(lamp)]).toEqual([
    ['lamp', 'lamp'],
    ['light,door', 'light,door'],
  ]);
  lamp.transform.setParentAt(lamp.transform.parent ?? stage.roots[0], 0);
  door.transform.setParentAt(lamp.transform, 0);
  expect(names(lamp)).toEqual(['door,light', 'door,light']);
  door.transform.globalX = 420;
  // Moving the lamp set its x from 300 to 0, so the door's parent stands at 100, and 420 - 100 is
  // 320.
  expect(door.transform.x).toBe(320);
});
