/*
 * Checks the touch controls, lists, pages and anchors of the interface by building small objects
 * and driving them with pretended fingers and pretended time. Nearly every test goes the same way:
 * build makes a tree of things and lets a first pass go by, touches or tap feed in finger events
 * at stage coordinates, run lets milliseconds go by, and then state, position or heard events are
 * compared. The stage, the screen insets, the tapped array and the captured screen listeners are
 * shared by all tests, so a test that changes the width or the insets puts them back at its end.
 */
import { Texture } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { addFrame } from '../../platform/loader.ts';
import { screen } from '../../platform/screen.ts';
import {
  Behaviour,
  destroyImmediate,
  type GameObject,
  Input,
  on,
  Parser,
  piece,
  Resource,
  stage,
  type Thing,
  Tween,
  thing,
  Vector2,
} from '../index.ts';
import { freshStage, pass, run } from '../testing.ts';
import {
  Box,
  Button,
  CheckBox,
  ChildrenCreated,
  Layout,
  List,
  PageView,
  ProgressBar,
  Scroller,
  Slider,
  Sprite,
  UIAnchor,
  UIButtonScale,
  UIStretch,
} from './index.ts';
import { tapAt as tap } from './testing.ts';
import { touches } from './touches.ts';

/**
 * Has to be hoisted: vitest moves vi.mock above the imports, and the factory's listener may be
 * registered before an ordinary constant of this module exists.
 */
const screenListeners = vi.hoisted(() => [] as (() => void)[]);
vi.mock(import('../../platform/screen.ts'), async (original) => ({
  ...(await original()),
  // Keeps each listener instead of waiting for a real resize, so that a test can announce a new
  // screen size by calling them all. The returned function unsubscribes nothing, so listeners of
  // earlier tests stay in the array.
  onScreenChange(listener) {
    screenListeners.push(listener);
    return () => {};
  },
}));

// Both names stand for the same white texture; the tests tell the looks apart by the name in the
// sprite's source, not by pixels.
addFrame('up', Texture.WHITE);
addFrame('off', Texture.WHITE);

function build(root: Thing): GameObject {
  class Screen extends Parser {
    /**
     * The right-hand root is the parameter of build, not the field: a field initialiser sees the
     * enclosing scope unless it says this.
     */
    readonly root = root;
  }
  const object = new Screen().init();
  // Lets a first pass go by, so that tests find the object after its start and not just after its
  // making.
  pass();
  return object;
}

/**
 * Two ways to give a thing a size: sized for what is only measured and laid out, touchable for
 * what a finger must be able to hit.
 */
const sized = (width: number, height: number) => piece(Box, { width, height });
const touchable = (width: number, height: number) => piece(Sprite, { width, height, mouseEnabled: true });

beforeEach(freshStage);

test('a button clicks once, rests, and stays untouchable when its click has disabled it', () => {
  const object = build(
    thing('ok', [touchable(100, 40), piece(Button, { normal: 'up', disabled: 'off' }), piece(UIButtonScale)]),
  );
  const button = object.getComponent(Button) as Button;
  const click = vi.fn();
  on('onTouchTab', object, click);
  const look = () => button.sprite?.source;

  touches.down({ id: 1, x: 10, y: 10 });
  // Longer than the 0.2 seconds that UIButtonScale takes by default, so the scale has arrived at
  // 0.9 and is not on its way.
  run(300);
  expect([button.state, object.transform.scaleX]).toEqual(['pressed', 0.9]);
  touches.up({ id: 1, x: 10, y: 10 });
  run(300);
  expect([button.state, object.transform.scaleX]).toEqual(['normal', 1]);
  // Comes 300 ms after the first click and is swallowed, so the count stays at 1; after another
  // 300 ms the next tap counts again.
  tap(10, 10);
  expect(click).toHaveBeenCalledTimes(1);
  run(300);

  click.mockImplementation(() => {
    button.enabled = false;
  });
  tap(10, 10);
  expect([click.mock.calls.length, look()]).toEqual([2, 'off']);
  // Waits out the rest after the click, so that the following tap is refused because the button is
  // disabled and for no other reason.
  run(600);
  tap(10, 10);
  expect(click).toHaveBeenCalledTimes(2);
  button.enabled = true;
  expect(look()).toBe('up');
  tap(10, 10);
  expect(click).toHaveBeenCalledTimes(3);
});

test('the second half of a double tap reaches nothing beneath a button, even one that its click disables', () => {
  const row = build(
    thing('row', [touchable(300, 60)], [thing('ok', { x: 200 }, [touchable(80, 50), piece(Button)])]),
  );
  const button = row.getComponentInChildren(Button) as Button;
  const [click, beneath] = [vi.fn(() => (button.enabled = false)), vi.fn()];
  on('onTouchTab', button, click);
  on('onTouchTab', row, beneath);
  // Hits both: the button covers 200 to 280 across, the row behind it 0 to 300. The first tap
  // disables the button, and the one 200 ms later must still not fall through to the row.
  tap(210, 10);
  run(200);
  tap(210, 10);
  expect([click.mock.calls.length, beneath.mock.calls.length]).toEqual([1, 0]);
  run(500);
  // By now the rest is over, and a disabled button lets the touch through to the row.
  tap(210, 10);
  expect(beneath).toHaveBeenCalledOnce();
});

test('a press leaves a sliding button on its way; one that goes under the finger comes back in its size', () => {
  const button = build(thing('ok', [touchable(100, 40), piece(UIButtonScale)]));
  // Two tweens share one transform here, this one for x and the button's for its scale. Starting
  // the second must not end the first, or x would never reach 300.
  Tween.to(button.transform, 500, { x: 300 });
  touches.down({ id: 1, x: 10, y: 10 });
  run(300);
  // Switching off calls onDisable, which sends the scale back to its initial value; the touch end
  // that follows is not what restores it.
  button.active = false;
  touches.up({ id: 1, x: 10, y: 10 });
  run(300);
  button.active = true;
  expect(button.transform).toMatchObject({ x: 300, scaleX: 1 });
});

test('a button disabled under the finger keeps its disabled look', () => {
  const object = build(thing('ok', [touchable(100, 40), piece(Button)]));
  const button = object.getComponent(Button) as Button;
  touches.down({ id: 1, x: 10, y: 10 });
  button.enabled = false;
  touches.up({ id: 1, x: 10, y: 10 });
  expect(button.state).toBe('disabled');
});

test('a button that its window disables from the start is as good as any other once it is enabled', () => {
  class Window extends Behaviour {
    button: Button | null = null;
    start() {
      // Runs in the start of the parent, so the button may be disabled before it has shown its
      // normal look even once.
      if (this.button) this.button.enabled = false;
    }
  }
  // The same piece is given to the window as a property and placed in the child, which is how the
  // window's field comes to hold that very button.
  const button = piece(Button, { normal: 'up', disabled: 'off' });
  const window = build(
    thing('window', [piece(Window, { button })], [thing('ok', [touchable(100, 40), button])]),
  );
  const ok = window.getComponentInChildren(Button) as Button;
  const click = vi.fn();
  on('onTouchTab', ok, click);
  tap(10, 10);
  expect([click.mock.calls.length, ok.sprite?.source]).toEqual([0, 'off']);
  ok.enabled = true;
  tap(10, 10);
  expect([click.mock.calls.length, ok.sprite?.source]).toEqual([1, 'up']);
});

test('a check box changes with a touch and says so, and by code in silence', () => {
  const [upSprite, downSprite] = [touchable(30, 30), piece(Sprite)];
  const object = build(
    thing(
      'box',
      [piece(CheckBox, { upSprite, downSprite })],
      [thing('up', [upSprite]), thing('down', [downSprite])],
    ),
  );
  const box = object.getComponent(CheckBox) as CheckBox;
  const change = vi.fn();
  on('onChange', object, change);
  tap(5, 5);
  expect([box.state, box.downSprite?.visible]).toEqual([1, true]);
  // Set by code: the look follows, but onChange stays silent, which is why the list of calls below
  // holds only the tap's true.
  box.state = 0;
  expect([box.selected, box.downSprite?.visible]).toEqual([false, false]);
  expect(change.mock.calls).toEqual([[true]]);
});

test('a slider that grows upwards keeps its thumb under the finger, also back from beyond its end', () => {
  const [downSprite, upSprite, headSprite] = [
    piece(Sprite, { width: 20, height: 200 }),
    piece(Sprite, { width: 20, height: 200 }),
    touchable(40, 40),
  ];
  const object = build(
    thing(
      'raise',
      [piece(Slider, { downSprite, upSprite, headSprite, state: 'DownToUp' })],
      [thing('track', [downSprite]), thing('fill', [upSprite]), thing('thumb', [headSprite])],
    ),
  );
  const slider = object.getComponent(Slider) as Slider;
  const change = vi.fn();
  on('onChange', object, change);
  slider.value = 50;
  // The track is 200 high and counts from its lower end, so 50 percent lies at y 100; the thumb is
  // 40 high and centred there, which puts its top at 80.
  expect(slider.headSprite?.transform.y).toBe(80);
  touches.down({ id: 1, x: 10, y: 100 });
  expect(change).not.toHaveBeenCalled();
  // Value is (200 - y) / 2, so y 50 gives 75 and y 150 gives 25, while -100 is held at 100. The
  // finger is at x 300, far beside the thumb, and still drags it.
  const values = [50, -100, 50, 150].map((y) => {
    touches.move({ id: 1, x: 300, y });
    return slider.value;
  });
  expect(values).toEqual([75, 100, 75, 25]);
  // The fill starts at the foot of the track and grows upwards, hence the negative height: 25
  // percent of 200 is 50.
  expect(slider.upSprite).toMatchObject({ height: -50, transform: { y: 200 } });
  expect(change).toHaveBeenCalledTimes(4);

  // A second finger on the thumb takes it over.
  touches.down({ id: 2, x: 10, y: 150 });
  // The first finger has lost the thumb, so its move to 0, which would mean 100, changes nothing.
  // The second one's 130 gives 35.
  touches.move({ id: 1, x: 10, y: 0 });
  touches.move({ id: 2, x: 10, y: 130 });
  expect(slider.value).toBe(35);

  // So does a tap on the track, where that takes touches.
  if (slider.downSprite) slider.downSprite.mouseEnabled = true;
  tap(10, 20);
  expect(slider.value).toBe(90);
});

test.each([
  [0, 0, 0],
  ['5', '10', 50],
  [undefined, 10, 0],
])('a bar of %j of %j is %i long', (value, max, length) => {
  const bar = build(
    thing(
      'bar',
      [piece(ProgressBar)],
      [thing('track', [piece(Sprite)]), thing('fill', [touchable(100, 10)])],
    ),
  ).getComponent(ProgressBar) as ProgressBar;
  // Order matters little to the reader but not to the bar: max is set before value. Object.assign
  // also lets in strings and undefined, which the table uses; 0 of 0 must give 0 and not NaN.
  Object.assign(bar, { max, value });
  expect(bar.upSprite?.width).toBe(length);
});

class Row extends Behaviour {
  /**
   * The last item this row was given. Rows are used again for other items, so it says what a row
   * shows now, not what it was made for.
   */
  item?: number;
  onDataChange(item: number) {
    this.item = item;
    // Thirteen brings bad luck.
    this.gameObject.active = item !== 13;
  }
  onTouchTab() {
    // Records the item at the moment of the tap, so a test can tell which item was meant even if
    // the list has changed since.
    tapped.push(this.item);
  }
}
class RowUI extends Parser {
  readonly root = thing('row', [piece(Box, { width: 100, height: 100, mouseEnabled: true }), piece(Row)]);
}
let tapped: (number | undefined)[] = [];

/**
 * Builds a vertical list in a view 300 high. Rows are 100 high with a gap of 7, so item i lies at
 * i * 107, the number behind most positions below.
 */
function list(items: number[]) {
  const object = build(
    thing('list', [
      piece(List, { itemRenderer: Resource.load(RowUI) }),
      piece(Scroller, { width: 100, height: 300, direction: 'Vertical' }),
      piece(Layout, { type: 'Vertical', gap: 7 }),
    ]),
  );
  const list = object.getComponent(List) as List;
  list.refresh(items);
  const scroller = object.getComponent(Scroller) as Scroller;
  return {
    list,
    scroller,
    // Sorted by place, because reused rows need not be children in the order of their items.
    rows: () =>
      object
        .getComponentsInChildren(Row)
        .map(({ item, transform }) => [item, transform.y])
        .sort(([, a = 0], [, b = 0]) => a - b),
    /** The finger needs a first bit to begin a drag. */
    scroll(way: number) {
      // The first 10 units only start the drag and do not move the content, so the list moves by
      // exactly way. The 200 ms before the release let the finger rest, or the content would run
      // on.
      touches.down({ id: 1, x: 50, y: 150 });
      touches.move({ id: 1, x: 50, y: 150 + Math.sign(way) * 10 });
      touches.move({ id: 1, x: 50, y: 150 + Math.sign(way) * 10 + way });
      run(200);
      touches.up({ id: 1, x: 50, y: 150 });
      return scroller.currentPosition.y;
    },
  };
}
const upTo = (length: number) => Array.from({ length }, (_, i) => i);

test('a list of a thousand has no more rows than fill the view and two, wherever it is scrolled', () => {
  const { list: shown, scroller, rows, scroll } = list(upTo(1000));
  expect(rows()).toEqual([0, 1, 2, 3, 4].map((i) => [i, i * 107]));
  expect(scroll(-100)).toBe(-100);
  expect(rows()[0]).toEqual([0, 0]);
  // At 100 the first row, which ends there, still counts as in view; one unit further it is given
  // to item 5.
  scroll(-1);
  expect(rows()).toEqual([1, 2, 3, 4, 5].map((i) => [i, i * 107]));
  // Many rows at once leave no gap.
  scroll(-5000);
  // The scroll stands at 5101, and item 47 reaches from 5029 to 5129, so it is the first still in
  // view.
  expect(rows()).toEqual([47, 48, 49, 50, 51].map((i) => [i, i * 107]));

  shown.dataSource.source[48] = 4800;
  shown.dataSource.itemUpdated(4800);
  expect(rows()[1]).toEqual([4800, 48 * 107]);
  scroller.jumpToPercentVertical(100);
  expect(rows().at(-1)).toEqual([999, 999 * 107]);
  // A shorter list comes into range again.
  shown.refresh(upTo(6));
  // Six items are 635 high, so the end lies at 335, where item 3 is the first in view. Still five
  // rows are kept, which moves the range back to begin at item 1.
  expect(rows().map(([item]) => item)).toEqual([1, 2, 3, 4, 5]);
});

test.each([
  ['as fast as the finger was, heard in time or late', [-20, -40, -60], [16, 16, 16], 540],
  ['no further when the finger has rested, though it trembles', [-20, -40, -60, -61], [16, 16, 16, 500], 1],
])('content runs on %s', (_, ways, pauses, most) => {
  // Late means that no time passes between the moves as they arrive; only the time each event
  // carries tells how fast the finger was.
  for (const isLate of [false, true]) {
    const { scroller } = list(upTo(1000));
    let time = performance.now();
    const finger = (way: number) => ({ id: 1, x: 50, y: 250 + way, time });
    touches.down(finger(0));
    for (const [i, way] of ways.entries()) {
      time += pauses[i];
      if (!isLate) pass(pauses[i]);
      touches.move(finger(way));
    }
    touches.up(finger(ways.at(-1) ?? 0));
    const end = scroller.currentPosition.y;
    run(5000);
    const way = end - scroller.currentPosition.y;
    // For 540 the way must lie between 485 and 594. For 1 the lower limit falls below zero, so
    // standing still passes too.
    expect(way).toBeGreaterThan(most * 0.9 - 1);
    expect(way).toBeLessThanOrEqual(most * 1.1);
    // Removes this list before the second round builds another in the same place.
    destroyImmediate(scroller.gameObject);
  }
});

test.each([
  ['runs on', -10, 0],
  ['springs back', 10, 200],
])('a finger that stops content as it %s taps nothing', (_, step, rest) => {
  list(upTo(50));
  tapped = [];
  touches.down({ id: 1, x: 50, y: 150 });
  for (let i = 1; i <= 10; i++) {
    pass();
    touches.move({ id: 1, x: 50, y: 150 + step * i });
  }
  // Running on needs a release straight from the move. For springing back the finger first rests
  // 200 ms with the content pulled beyond its top, so that only the return moves it.
  run(rest);
  touches.up({ id: 1, x: 50, y: 150 + step * 10 });
  run(100);
  // Catches content that is still moving: this tap stops it and must not count for the row
  // beneath. After 3 seconds of quiet the same tap counts.
  tap(50, 50);
  expect(tapped).toEqual([]);
  run(3000);
  tap(50, 50);
  expect(tapped).toHaveLength(1);
});

test('a wheel rolls the list under the mouse, to its end, unless something lies over it', () => {
  const { scroller } = list(upTo(50));
  const roll = (y: number) => {
    touches.roll({ x: 50, y: 150 }, { x: 0, y });
    return scroller.currentPosition.y;
  };
  // 500 back from -100 is held at 0, and -9999 at the end: 50 rows take 49 * 107 + 100 = 5343,
  // less the view of 300 leaves -5043.
  expect([roll(-100), roll(500), roll(-9999)]).toEqual([-100, 0, 300 - (49 * 107 + 100)]);
  build(thing('window', [touchable(300, 300)]));
  expect(roll(500)).toBe(300 - (49 * 107 + 100));
});

test('a list that was switched off shows what has changed meanwhile', () => {
  const { list: shown, rows } = list(upTo(50));
  shown.gameObject.active = false;
  shown.refresh([7, 8]);
  shown.gameObject.active = true;
  expect(rows().map(([item]) => item)).toEqual([7, 8]);
});

test('a row that has hidden itself for one item shows the next', () => {
  const { list: shown, scroll } = list(upTo(50));
  const hidden = () => shown.transform.children.filter(({ gameObject }) => !gameObject.active).length;
  // Shows 1200 to 1500, and item 13 lies at 1391, so its row has switched itself off. The next
  // scroll reuses that row, which must be told its new item although it is inactive.
  scroll(-1200);
  expect(hidden()).toBe(1);
  scroll(-1200);
  expect(hidden()).toBe(0);
});

test.each([
  ['as many', upTo(50)],
  ['fewer', upTo(49)],
  ['other', [7, 8]],
])('a tap means what the finger came down on, though the list meanwhile gets %s items', (_, items) => {
  const { list: shown, rows } = list(upTo(50));
  tapped = [];
  // Lands on item 1, which reaches from 107 to 207. The new items wait until the finger is lifted,
  // even where item 1 is no longer among them.
  touches.down({ id: 1, x: 50, y: 150 });
  shown.refresh(items);
  run(100);
  touches.up({ id: 1, x: 50, y: 150 });
  expect(tapped).toEqual([1]);
  expect(rows().map(([item]) => item)).toEqual(items.slice(0, 5));
});

test('a finger that drags sees what has come, and until then no row is left without an item', () => {
  const { list: shown, rows, scroll, scroller } = list(upTo(50));
  scroll(-1000);
  const before = rows();
  touches.down({ id: 1, x: 50, y: 150 });
  shown.refresh([7, 8]);
  // Even a jump leaves the rows as they were while the new items are held back; the 20 units of
  // drag below let them in.
  scroller.jumpToPercentVertical(0);
  expect(rows()).toEqual(before);
  touches.move({ id: 1, x: 50, y: 130 });
  expect(rows().map(([item]) => item)).toEqual([7, 8]);
  touches.up({ id: 1, x: 50, y: 130 });
});

test('a finger that rests keeps no list empty, and taps nothing of one that takes the place of what it meant', () => {
  const { list: shown, rows, scroll } = list([]);
  const shownItems = () => rows().map(([item]) => item);
  tapped = [];
  touches.down({ id: 1, x: 50, y: 150 });
  shown.refresh(upTo(50));
  // With no rows there is nothing the finger could have meant, so the items show at once.
  expect(shownItems()).toEqual([0, 1, 2, 3, 4]);
  touches.up({ id: 1, x: 50, y: 150 });
  scroll(-1000);
  touches.down({ id: 1, x: 50, y: 150 });
  shown.refresh([7, 8]);
  // Rewinding does not wait for the finger: the new items take their place at once, and the
  // release then taps neither old nor new.
  shown.rewind();
  expect(shownItems()).toEqual([7, 8]);
  touches.up({ id: 1, x: 50, y: 150 });
  expect(tapped).toEqual([]);
});

test('a list told anew stays where it is scrolled to, and another one begins at its top', () => {
  const { list: shown, rows, scroll, scroller } = list(upTo(50));
  scroll(-1000);
  const place = scroller.currentPosition.y;
  const others = upTo(51).map((item) => item + 100);
  shown.refresh(others);
  expect(scroller.currentPosition.y).toBe(place);
  shown.rewind();
  shown.refresh(upTo(51));
  expect(rows()[0]).toEqual([0, 0]);
  // A message more does not move what is read.
  expect(scroll(-535)).toBe(-535);
  shown.dataSource.addItemAt(-1, 0);
  shown.dataSource.addItem(51);
  // One item more at the front pushes item 5 from 535 to 642, and the scroll goes along by 107.
  // The item added at the end moves nothing.
  expect([scroller.currentPosition.y, rows()[0]]).toEqual([-642, [5, 642]]);
  shown.dataSource.removeItemAt(0);
  shown.dataSource.removeItemAt(51);
  // The rows that are there say nothing of the length of the list.
  scroller.refresh();
  scroll(-9000);
  expect(rows().at(-1)).toEqual([50, 50 * 107]);
});

test('a long list without reuse begins with a few rows, and the rest follow', () => {
  const { list: shown, rows, scroll, scroller } = list([]);
  shown.useVirtualLayout = false;
  shown.refresh(upTo(100));
  // Without reuse the rows are made bit by bit. The two changes below arrive while most are still
  // to come and must end up in the right order all the same.
  expect(rows().length).toBeLessThan(30);
  shown.dataSource.removeItemAt(99);
  shown.dataSource.addItemAt(-1, 0);
  run(1000);
  expect(rows().map(([item]) => item)).toEqual([-1, ...upTo(99)]);
  // A message more does not move what is read.
  scroll(-1000);
  const place = scroller.currentPosition.y;
  shown.dataSource.addItem(99);
  expect(scroller.currentPosition.y).toBe(place);
  shown.dataSource.addItemAt(-2, 0);
  expect(scroller.currentPosition.y).toBe(place - 107);
  shown.dataSource.removeItemAt(0);
  expect(scroller.currentPosition.y).toBe(place);
});

test('a finger that drags on has no hold on a list that has gone', () => {
  const { list: shown } = list(upTo(50));
  touches.down({ id: 1, x: 50, y: 250 });
  touches.move({ id: 1, x: 50, y: 230 });
  destroyImmediate(shown.gameObject);
  // Watches the prototype, so it hears any row, and begins after the list is destroyed. It is
  // restored below because all later tests share this class.
  const hear = vi.spyOn(Row.prototype, 'onDataChange');
  touches.move({ id: 1, x: 50, y: 10 });
  touches.up({ id: 1, x: 50, y: 10 });
  run(100);
  expect(hear).not.toHaveBeenCalled();
  hear.mockRestore();
});

test('a list without reuse has a row for each item, in their order', () => {
  const { list: shown, rows } = list([]);
  shown.useVirtualLayout = false;
  shown.refresh([1, 2, 3]);
  shown.dataSource.addItemAt(9, 1);
  expect(rows().map(([item]) => item)).toEqual([1, 9, 2, 3]);
  shown.dataSource.removeItemAt(0);
  expect(rows()).toEqual([
    [9, 0],
    [2, 107],
    [3, 214],
  ]);
  shown.dataSource.removeAll();
  expect(rows()).toEqual([]);
});

test('a swipe turns a page, up to the last', () => {
  const object = build(thing('pages', [piece(PageView, { itemRenderer: Resource.load(RowUI) })]));
  const pages = object.getComponent(PageView) as PageView;
  pages.refresh([1, 2]);
  // Pages are driven through Input and not through touches, so the button and the position are
  // faked: held for one pass, then released way units further.
  const isHeld = vi.spyOn(Input, 'getMouseButton');
  const finger = vi.spyOn(Input, 'mousePosition', 'get');
  const swipe = (way: number) => {
    isHeld.mockReturnValue(true);
    finger.mockReturnValue(new Vector2(50, 590));
    pass();
    isHeld.mockReturnValue(false);
    finger.mockReturnValue(new Vector2(50 + way, 590));
    run(600);
    return object.transform.children.map(({ x }) => x);
  };
  // A swipe of 20 springs back, one of 40 turns the page, and a further one stays at the last.
  // Pages are as wide as their row, 100.
  expect(swipe(-20)).toEqual([0, 100]);
  expect(swipe(-40)).toEqual([-100, 0]);
  expect(swipe(-40)).toEqual([-100, 0]);
});

test('a layout puts children one after another; one that is switched off keeps its gap', () => {
  const row = build(
    thing(
      'column',
      [piece(Layout, { type: 'Vertical', gap: 10 })],
      [thing('a', [sized(10, 30)]), thing('b', [sized(10, 40)]), thing('c', [sized(10, 50)])],
    ),
  );
  const places = () => row.transform.children.map(({ y }) => y);
  expect(places()).toEqual([0, 40, 90]);
  row.transform.children[1].gameObject.active = false;
  row.getComponent(Layout)?.layout();
  // The hidden child counts as 0 high but keeps its gap: 40 + 0 + 10 puts the third at 50.
  expect(places()).toEqual([0, 40, 50]);
});

test.each([
  [{ right: 20 }, { x: 1016 }],
  [{ left: 0, horizontalCenter: 10 }, { x: 528 }],
  [{ bottom: 0 }, { y: 590 }],
  [
    { verticalCenter: -5, left: 3 },
    { x: 3, y: 290 },
  ],
  [
    { left: 10, right: 26 },
    { x: 10, scaleX: 11, scaleY: 1 },
  ],
])('an anchor of %j stands at %j', (constraints, place) => {
  stage.width = 1136;
  const object = build(thing('anchored', { x: 7, y: 7 }, [sized(100, 50), piece(UIAnchor, constraints)]));
  // On a stage 1136 by 640, right 20 gives 1136 - 20 - 100 = 1016; a centre wins over left; left
  // with right stretches to 1100, a scale of 11. An axis without a constraint keeps its 7.
  expect(object.transform).toMatchObject({ x: 7, y: 7, ...place });
  stage.width = 960;
});

test('what is centred while it is hidden stands in the middle when it is shown', () => {
  const panel = build(
    thing('panel', [piece(UIAnchor, { horizontalCenter: 0 })], [thing('picture', [sized(400, 50)])]),
  );
  panel.renderer.enabled = false;
  for (const listener of screenListeners) listener();
  pass();
  // The width of 400 comes from the child and must count though the panel is hidden: (960 - 400) /
  // 2 = 280.
  expect(panel.transform.x).toBe(280);
});

test.each([
  [
    { left: 3, top: 4 },
    { x: 43, y: 4 },
  ],
  [
    { right: 5, bottom: 6 },
    { x: 795, y: 564 },
  ],
  [
    { horizontalCenter: 0, verticalCenter: 0 },
    { x: 420, y: 285 },
  ],
  [
    { horizontalCenter: 0, bottom: 0, onGlass: true },
    { x: 430, y: 590 },
  ],
])('between notch and home bar, an anchor of %j stands at %j', (constraints, place) => {
  const { insets } = screen;
  // Leaves 860 by 620 of the stage: centred, x is 40 + (860 - 100) / 2 = 420. With onGlass the
  // insets are ignored, and x is 430.
  screen.insets = { left: 40, right: 60, top: 0, bottom: 20 };
  const object = build(thing('anchored', [sized(100, 50), piece(UIAnchor, constraints)]));
  expect(object.transform).toMatchObject(place);
  screen.insets = insets;
});

test('what is stretched and centred settles, and again when the window has changed', () => {
  stage.width = 1136;
  const { transform } = build(
    thing('mask', [
      piece(UIAnchor, { horizontalCenter: 0 }),
      sized(960, 640),
      piece(UIStretch, { percentWidth: 100, percentHeight: 100 }),
    ]),
  );
  expect(transform.bounds).toMatchObject({ x: 0, y: 0, width: 1136, height: 640 });
  stage.width = 960;
  // The stretch multiplies the scale it finds, 1136 / 960, by 960 / 1136 and so comes back to 1;
  // the anchor must then centre the new width.
  for (const listener of screenListeners) listener();
  pass();
  expect(transform.bounds).toMatchObject({ x: 0, y: 0, width: 960, height: 640 });
});

test('a screen hears once that all below it has started, or been switched off', () => {
  const created = vi.fn();
  class Window extends Behaviour {
    awake() {
      on('onChildCreated', this, created);
    }
    start() {
      // The second child never starts, so waiting for it would keep the event from ever coming.
      // Switching it on later must not send the event again.
      this.transform.children[1].gameObject.active = false;
    }
  }
  const window = build(thing('window', [piece(Window), piece(ChildrenCreated)], [thing('a'), thing('b')]));
  expect(created.mock.calls).toEqual([[window.transform]]);
  window.transform.children[1].gameObject.active = true;
  pass();
  expect(created).toHaveBeenCalledTimes(1);
});
