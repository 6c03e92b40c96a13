/*
 * Compares building a scene through the parser with building the same tree of display objects
 * directly, then takes the cost of an update when nothing changes. `clear` empties the stage after
 * each built scene, outside the clock, so scenes do not pile up. The last part builds its own
 * scene, because by then the stage has been cleared.
 */
import { Container, Sprite, Texture } from 'pixi.js';
import { Box } from '../../../src/kelo/gui/index.ts';
import { Behaviour, destroyImmediate, Parser, piece, stage, thing } from '../../../src/kelo/index.ts';
import { compare, costOf } from '../measure.ts';

/**
 * Each group is an object too: 20 × (1 + 19) makes 400.
 */
const GROUPS = 20;
const MEMBERS = 19;

class Member extends Behaviour {
  start() {}
}

const times = <T>(count: number, make: (index: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => make(i));
const place = (i: number) => ({ x: i * 10, y: i * 5 });
const size = { width: 20, height: 10 };

/** 400 objects. */
class Scene extends Parser {
  readonly root = times(GROUPS, (i) =>
    thing(
      'group',
      place(i),
      [piece(Member)],
      times(MEMBERS, (k) => thing('member', place(k), [piece(Member), piece(Box, size)])),
    ),
  );
}

function clear(): void {
  for (const { gameObject } of [...stage.roots]) destroyImmediate(gameObject);
}

/** The display objects of the same scene, and nothing else. */
function plainScene(): Container {
  const root = new Container();
  for (let i = 0; i < GROUPS; i++) {
    const group = plainObject(root, i);
    for (let k = 0; k < MEMBERS; k++) {
      const box = new Sprite(Texture.WHITE);
      box.setSize(size.width, size.height);
      // `plainObject` returns the inner container for children; its parent is the object's node,
      // whose first child is the empty container that takes the box. The box thus lies beneath the
      // children.
      (plainObject(group, k).parent as Container).children[0].addChild(box);
    }
  }
  return root;
}

/**
 * Makes three containers for one object and returns the one for children, so that the result can
 * serve as `parent` for the next level.
 */
function plainObject(parent: Container, i: number): Container {
  const node = new Container();
  const children = new Container();
  node.addChild(new Container(), children);
  node.position.copyFrom(place(i));
  parent.addChild(node);
  return children;
}

let plain = plainScene();
compare(
  'Building 400 objects',
  () => new Scene().init(),
  () => {
    plain = plainScene();
  },
  { tidy: clear },
);
plain.destroy({ children: true });

new Scene().init();
stage.update();
costOf('A pass over 400 objects at rest', () => stage.update());
