/*
 * Sends fingers straight into the touch handler and checks which components hear of them, in which
 * order. Boxes are placed on a fresh stage, each with a listener that writes the messages of its
 * object into one shared log. A press finds its takers from the tree as it stands, so no pass is
 * needed between a change and a tap. Further tests cover the bounds that such hits depend on, and
 * what scrolling, cutting and moving the stage do to them.
 */
import { beforeEach, expect, test } from 'vitest';
import { screen, shiftStage } from '../../platform/screen.ts';
import { Behaviour, destroyImmediate, GameObject, Vector2 } from '../index.ts';
import { freshStage, pass } from '../testing.ts';
import { Box, Cut, Scroller, UIBehaviour } from './index.ts';
import { touches } from './touches.ts';

/**
 * Replaced, not emptied, between taps, so a list that tap() has returned keeps its lines.
 */
let log: string[];

/** Writes down what its object hears. */
class Ear extends Behaviour {
  /**
   * The object's name comes first, so one log shows the order across several objects.
   */
  private note(what: string) {
    log.push(`${this.name} ${what}`);
  }
  onTouchBegin() {
    this.note('begin');
  }
  onTouchOver() {
    this.note('over');
  }
  onTouchOut() {
    this.note('out');
  }
  onTouchEnd() {
    this.note('end');
  }
  onTouchTab() {
    this.note('tap');
  }
}

/**
 * The place is relative to the parent, if there is one.
 */
function put(name: string, x = 0, y = 0, parent?: GameObject): GameObject {
  const object = new GameObject(name);
  object.transform.parent = parent?.transform ?? null;
  return Object.assign(object.transform, { x, y }).gameObject;
}

function box(name: string, x: number, y: number, width: number, height: number, parent?: GameObject): Box {
  const object = put(name, x, y, parent);
  const box = object.addComponent(Box);
  // The ear only listens. It is the box, with its mouse enabled, that takes the finger.
  Object.assign(box, { width, height, mouseEnabled: true });
  object.addComponent(Ear);
  return box;
}

const press = (x: number, y: number, id = 1) => touches.down({ id, x, y });
const slide = (x: number, y: number, id = 1) => touches.move({ id, x, y });
const lift = (x: number, y: number, id = 1) => touches.up({ id, x, y });

function tap(x: number, y: number): string[] {
  log = [];
  press(x, y);
  lift(x, y);
  return log;
}

beforeEach(() => {
  freshStage();
  log = [];
});

test('a tap goes to what is drawn on top, and through it only when it says so', () => {
  const below = box('below', 0, 0, 100, 100);
  const child = box('child', 50, 50, 100, 100, below.gameObject);
  const above = box('above', 0, 0, 20, 20);
  expect(tap(10, 10)).toEqual(['above begin', 'above end', 'above tap']);
  // The point lies on both, and the child is drawn over its parent.
  expect(tap(60, 60)[0]).toBe('child begin');
  // What a child covers belongs to its parent too.
  child.mouseThrough = true;
  // The point is outside the parent's own 100 by 100, yet the parent is reached through its child.
  // The grips are released one after the other, so the child's end and tap both come before the
  // parent's end.
  expect(tap(140, 140)).toEqual([
    'child begin',
    'below begin',
    'child end',
    'child tap',
    'below end',
    'below tap',
  ]);
  above.mouseThrough = true;
  expect(tap(10, 10).filter((line) => line.endsWith('begin'))).toEqual(['above begin', 'below begin']);
  // The focus goes to the one beneath, not to the one that let the finger through.
  expect(UIBehaviour.focus).toBe(below);
});

// At 126 the finger is 4 from the next control and 6 from the small one, so the nearer wins. At y
// 124 it is only 4 below the small one, but on a neighbour that does not lie under that control's
// middle, so the neighbour keeps it. A distance of 15 is too far in the open, while at the
// screen's edge 23 is still near enough.
test.each([
  ['beside a small control', 90, 110, 'small'],
  ['nearer to the next one', 126, 110, 'next'],
  ['on a neighbour', 110, 124, 'large'],
  ['too far from all', 85, 110, 'ground'],
  ['beside one at the edge of the screen', 43, 210, 'edge'],
  ['on what lies over one', 110, 90, 'window'],
])('a finger %s touches what it means', (_, x, y, name) => {
  // Lets small boxes be touched beside their pictures. It is shared, so it goes back to 0 at the
  // end for tests that count on exact edges.
  screen.fingertip = 44;
  const ground = box('ground', 0, 0, 300, 300).gameObject;
  box('large', 100, 122, 100, 60, ground);
  box('small', 100, 100, 20, 20, ground);
  box('next', 130, 100, 20, 20, ground);
  box('edge', 0, 200, 20, 20, ground);
  box('window', 100, 0, 200, 95);
  expect(tap(x, y)).toEqual([`${name} begin`, `${name} end`, `${name} tap`]);
  screen.fingertip = 0;
});

test.each<[string, (box: UIBehaviour) => void]>([
  ['takes no touches', (box) => Object.assign(box, { mouseEnabled: false })],
  ['is disabled', (box) => Object.assign(box, { enabled: false })],
  ['is hidden', (box) => Object.assign(box, { visible: false })],
  ['is inactive', (box) => Object.assign(box.gameObject, { active: false })],
  [
    'has a hidden ancestor',
    ({ transform }) => Object.assign(transform.parent?.gameObject.renderer ?? {}, { enabled: false }),
  ],
])('a component that %s leaves the finger to what lies beneath, at once', (_, change) => {
  box('beneath', 0, 0, 100, 100);
  // The piece covers the other box completely, and its parent is there for the case of the hidden
  // ancestor.
  change(box('piece', 0, 0, 100, 100, put('parent')));
  expect(tap(10, 10)[0]).toBe('beneath begin');
});

test('a finger taps when it leaves near where it came; a component hears once that it has gone', () => {
  box('box', 0, 0, 100, 100);
  press(10, 10);
  // 30 away still counts as a tap, 31 no longer does.
  lift(40, 10);
  expect(log).toEqual(['box begin', 'box end', 'box tap']);
  log = [];
  press(10, 10);
  lift(41, 10);
  expect(log).toEqual(['box begin', 'box end']);

  log = [];
  press(10, 10);
  slide(20, 10);
  // Leaving says 'out' once. Coming back says 'over' again, and lifting outside after the second
  // 'out' adds nothing.
  slide(200, 10);
  slide(20, 10);
  slide(200, 10);
  lift(200, 10);
  expect(log).toEqual(['box begin', 'box over', 'box out', 'box over', 'box out']);

  log = [];
  press(10, 10);
  // Lifted outside without a move in between, the finger is still reported as gone. A cancelled
  // one ends the same way, with neither 'end' nor 'tap'.
  lift(200, 10);
  press(10, 10);
  touches.cancel({ id: 1, x: 10, y: 10 });
  expect(log).toEqual(['box begin', 'box out', 'box begin', 'box out']);
});

test('a handler may destroy what is being touched', () => {
  class Fragile extends Behaviour {
    onTouchBegin() {
      destroyImmediate(this.gameObject);
    }
  }
  box('below', 0, 0, 100, 100);
  const above = box('above', 0, 0, 100, 100);
  // Added after the ear, which therefore still hears the beginning. The later move and lift find a
  // destroyed holder and pass it over, and the box below does not inherit the finger.
  above.gameObject.addComponent(Fragile);
  press(10, 10);
  slide(20, 10);
  lift(20, 10);
  expect(log).toEqual(['above begin']);
  expect(UIBehaviour.focus).toBeNull();
  expect(tap(60, 60)[0]).toBe('below begin');
});

test('touches follow scrolled content, and end where a view ends', () => {
  const view = put('view', 100);
  const scroller = view.addComponent(Scroller);
  Object.assign(scroller, { width: 100, height: 300, direction: 'Vertical' });
  box('row', 0, 535, 100, 100, view);
  scroller.setSize({ width: 100, height: 1000 });
  // The row begins at 535, far below the view's end at 300.
  expect(tap(110, 290)).toEqual([]);

  press(110, 290);
  // The finger travels 270 in all, but the content moves 260: these first 10 do not count.
  slide(110, 280);
  slide(110, 20);
  lift(110, 20);
  // 260 up: the row now begins at 275.
  expect(tap(110, 290)[0]).toBe('row begin');
  // The row now reaches down to 375, but the view ends at 300. The next tap is one above the row's
  // beginning.
  expect(tap(110, 301)).toEqual([]);
  expect(tap(110, 274)).toEqual([]);
});

test('the area of a turned or enlarged piece is where it is drawn', () => {
  const piece = box('piece', 100, 100, 60, 60);
  // The box now lies evenly around its origin at 100, from 70 to 130, so mirroring leaves it in
  // place. Doubled, it spans 40 to 160.
  piece.position = new Vector2(-30, -30);
  piece.transform.scaleX = -1;
  expect(piece.transform.bounds).toMatchObject({ x: 70, y: 70, width: 60, height: 60 });
  piece.transform.scaleX = 2;
  expect(piece.transform.bounds).toMatchObject({ x: 40, width: 120 });
});

test('opacity covers the children, and late changes show together with the next pass', () => {
  const parent = box('parent', 0, 0, 10, 10);
  const child = box('child', 0, 0, 10, 10, parent.gameObject);
  child.alpha = 0.5;
  parent.alpha = 0.5;
  parent.width = 50;
  const drawn = child.gameObject.uiContainer.children[0];
  // Nothing has been applied yet. After the pass both halves multiply to 0.25.
  expect(drawn.getGlobalAlpha(false)).toBe(1);
  pass();
  expect(drawn.getGlobalAlpha(false)).toBe(0.25);
  expect(parent.gameObject.uiContainer.width).toBe(50);
});

test('what a cut hides adds nothing to the bounds around it, and a child that it hides wholly is named', () => {
  const window = put('window');
  const view = put('view', 0, 0, window);
  const cut = Object.assign(view.addComponent(Cut), { width: 50, height: 40 });
  box('content', 0, 0, 500, 500, view);
  // Touches the cut only at its lower left corner, and that does not count as wholly hidden. The
  // next box begins one below the edge and does.
  box('edge', -20, 40, 20, 20, view);
  box('outside', 0, 41, 20, 20, view);
  expect(window.transform.bounds).toMatchObject({ width: 50, height: 40 });
  const hidden: string[] = [];
  cut.checkChildrenIsOutInCut(({ name }) => hidden.push(name));
  expect(hidden).toEqual(['outside']);
});

test('a press that closes the soft keyboard still taps, though the stage moves under the finger', () => {
  box('send', 0, 500, 100, 40);
  shiftStage(-300);
  press(10, 520);
  shiftStage(0);
  // The finger has not moved on the glass: the stage came down by 300, so its place there went
  // from 520 to 220. Adding the 300 back puts it on the button again.
  lift(10, 220);
  expect(log).toEqual(['send begin', 'send end', 'send tap']);
});
