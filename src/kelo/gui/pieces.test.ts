/*
 * Runs sprites, masks, rich texts and text fields on a stage of their own and compares what they
 * report with the Pixi nodes they draw into. The helpers build a component, assign its settings
 * and only then call awake(), so the first drawing already has them. What a test changes later
 * shows after validateNow() on that component or pass() for all that wait. Pictures are squares
 * and a disc drawn on canvases and put under names with addFrame(). The screen, the keyboard's
 * text and the two mocks are shared by the tests, so a test that changes one has to think of those
 * after it.
 */
import { createCanvas } from '@napi-rs/canvas';
import {
  CanvasSource,
  NineSliceSprite,
  type Sprite as PixiSprite,
  Rectangle,
  type Text,
  Texture,
} from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { fontHolds } from '../../platform/fonts.ts';
import { addFrame, fetchPicture } from '../../platform/loader.ts';
import { screen } from '../../platform/screen.ts';
import { typing } from '../../platform/typing.ts';
import { Behaviour, destroyImmediate, GameObject, Rect } from '../index.ts';
import { freshStage, pass } from '../testing.ts';
import { breakUp } from './breakUp.ts';
import { Mask, RichText, Sprite, TextField, validateAll } from './index.ts';
import type { Pictured } from './Sprite.ts';
import { UIBehaviour } from './UIBehaviour.ts';

/** Files come slowly while the machine is busy. */
const PATIENCE = 4_000;

// The rest of the loader stays real. Without an implementation the mock answers undefined, so a
// test that shows a picture from an address has to supply one first.
vi.mock(import('../../platform/loader.ts'), async (original) => ({
  ...(await original()),
  fetchPicture: vi.fn(),
}));
// Text is drawn at once as long as this says true. A test that wants a font to be late overrides
// it for a single call.
vi.mock(import('../../platform/fonts.ts'), async (original) => ({
  ...(await original()),
  fontHolds: vi.fn(() => true),
}));

/** A picture, at twice the design size as all are, with a disc or a square in it. */
function picture(size: number, shape: 'disc' | 'square' = 'square'): Texture {
  // Twice the size in pixels and a resolution of 2 cancel out: picture(20) fills 40 by 40 pixels
  // and measures 20 by 20.
  const resource = createCanvas(size * 2, size * 2);
  const pen = resource.getContext('2d');
  // The circle touches all four edges, so only the corners stay transparent. The mask test relies
  // on that.
  if (shape === 'disc') pen.arc(size, size, size, 0, 2 * Math.PI);
  else pen.rect(0, 0, size * 2, size * 2);
  pen.fill();
  return new Texture({ source: new CanvasSource({ resource: resource as never, resolution: 2 }) });
}
// Registered once for the whole run. Tests count on these sizes: 20, 50 and 40.
addFrame('small', picture(20));
addFrame('large', picture(50));
addFrame('disc', picture(40, 'disc'));

/**
 * Keeps, in order, the messages that a sprite sends to its object about its picture.
 */
class Ear extends Behaviour {
  readonly heard: string[] = [];
  complete() {
    this.heard.push('complete');
  }
  error() {
    this.heard.push('error');
  }
}

function sprite(settings: Partial<Sprite>, parent?: GameObject): Sprite {
  const object = new GameObject();
  object.transform.parent = parent?.transform ?? null;
  // Added before the sprite wakes, so that a message sent while it wakes is heard too.
  object.addComponent(Ear);
  const sprite = object.attach(new Sprite());
  Object.assign(sprite, settings);
  sprite.awake();
  return sprite;
}
/**
 * The node may differ in size from its component, which is why tests look at both.
 */
const drawn = (sprite: Sprite) => sprite.gameObject.uiContainer.children[0] as PixiSprite;

beforeEach(freshStage);

test('a picture is shown at the size given, at its own where none is', () => {
  const plain = sprite({ source: 'small' });
  expect([plain.width, drawn(plain).width]).toEqual([20, 20]);
  plain.source = 'large';
  plain.validateNow();
  expect([plain.contentWidth, drawn(plain).width]).toEqual([50, 50]);

  // Another look of another size keeps the button's size; a negative one mirrors.
  const button = sprite({ source: 'small', width: 40, height: -40 });
  // The size was given, so the new picture is stretched from 50 to 40 instead of bringing its own
  // size. The height of -40 draws it upwards from the object's origin, from -40 to 0.
  button.source = 'large';
  pass();
  expect(drawn(button).getBounds()).toMatchObject({ minX: 0, maxX: 40, minY: -40, maxY: 0 });
});

test('a line is seen in the smallest window', () => {
  // A height of 1 is less than 1.6, so the node is drawn 1.6 high while the component still
  // reports 1. The sprite has drawn itself by the time the helper returns, so the shared value can
  // be put back before the check.
  screen.pixel = 1.6;
  const line = sprite({ source: 'small', width: 50, height: 1 });
  screen.pixel = 1;
  expect([line.height, drawn(line).height]).toEqual([1, 1.6]);
});

test('a part of a picture is shown at the size given, and nothing of its neighbours on the sheet', () => {
  // The part of 20 by 20 is drawn at twice its size to fill 40 by 40.
  const part = sprite({ source: 'large', width: 40, height: 40, scrollRect: new Rect(5, 10, 20, 20) });
  expect(drawn(part).texture.frame).toMatchObject({ x: 5, y: 10, width: 20, height: 20 });
  expect(drawn(part).getBounds()).toMatchObject({ maxX: 40, maxY: 40 });
  // This one reaches over the left and the lower edge of the picture of 50 by 50. Only x 0 to 10
  // and y 40 to 50 exist, so the frame shrinks to 10 by 10, and the trim puts it 10 from the left
  // of the part. The bounds still span the whole part, 20 by 20 doubled to 40.
  part.scrollRect = new Rect(-10, 40, 20, 20);
  part.validateNow();
  const { frame, trim } = drawn(part).texture;
  expect(frame).toMatchObject({ x: 0, y: 40, width: 10, height: 10 });
  expect(trim).toMatchObject({ x: 10, y: 0, width: 10, height: 10 });
  expect(drawn(part).getBounds()).toMatchObject({ maxX: 40, maxY: 40 });
});

test('slices are counted from the whole picture, also where its sheet left out empty edges', () => {
  const { source } = picture(50);
  // The sheet holds 50 by 50 of a picture of 60 by 60, without 4 on the left, 6 on top, 6 on the
  // right and 4 below.
  const orig = new Rectangle(0, 0, 60, 60);
  const trim = new Rectangle(4, 6, 50, 50);
  addFrame('window', new Texture({ source, frame: new Rectangle(0, 0, 50, 50), orig, trim }));
  const window = sprite({ source: 'window', width: 200, height: 100, scale9Rect: new Rect(20, 20, 10, 10) });
  const node = drawn(window) as unknown as NineSliceSprite;
  expect(node).toBeInstanceOf(NineSliceSprite);
  // The empty edges keep their size when the window is stretched: 200 - 4 - 6 = 190 and 100 - 6 -
  // 4 = 90.
  expect(node).toMatchObject({ x: 4, y: 6, width: 190, height: 90 });
  // Counted from the whole picture the slices are 20 left and on top, 30 right and below. Less the
  // empty edges that makes 16, 14, 24 and 26.
  expect(node).toMatchObject({ leftWidth: 16, topHeight: 14, rightWidth: 24, bottomHeight: 26 });
});

test('what a change brings after a run within the run is seen too', () => {
  const other = sprite({ source: 'small' });
  class List extends Sprite {
    protected override validate(node: Pictured): void {
      super.validate(node);
      // A run started from within a run must not end the outer one's care for later changes: the
      // width set on the next line has to be drawn in the same pass.
      validateAll();
      other.width = this.width;
    }
  }
  const list = sprite({ source: 'small' }).gameObject.attach(new List());
  list.awake();
  pass();
  list.width = 60;
  // One more changed sprite waits for the same pass as the list.
  sprite({ source: 'large' }).width = 10;
  pass();
  expect(drawn(other).width).toBe(60);
});

test('a picture whose sheet has not come yet shows as soon as it has', async () => {
  // This goes through the real loader, so the width is 0 until the sheet has been read.
  const mark = sprite({ source: 'public.plist/hot_icon.png' });
  expect(mark.contentWidth).toBe(0);
  await vi.waitFor(() => expect(mark.contentWidth).toBeGreaterThan(0), PATIENCE);
});

test('a picture from an address that comes too late is dropped, a missing one is told', async () => {
  const arrivals: ((texture: Texture) => void)[] = [];
  // Leaves the answers to the test: arrivals[0] belongs to the old address, arrivals[1] to the new
  // one.
  vi.mocked(fetchPicture).mockImplementation(() => new Promise((arrive) => arrivals.push(arrive)));
  const avatar = sprite({ source: 'https://a/old.png' });
  avatar.source = 'https://a/new.png';
  avatar.validateNow();
  const [old, newest] = [picture(10), picture(30)];
  arrivals[1](newest);
  // The old picture arrives last. Were it accepted, the width would end at 10 instead of 30.
  arrivals[0](old);
  await vi.waitFor(() => expect(avatar.contentWidth).toBe(30), PATIENCE);
  avatar.source = 'public.plist/nothing.png';
  avatar.validateNow();
  const ear = avatar.getComponent(Ear);
  // A single 'complete' shows that the dropped picture was not announced. The 'error' comes when
  // the sheet is there but has no such frame.
  await vi.waitFor(() => expect(ear?.heard).toEqual(['complete', 'error']), PATIENCE);
  expect(avatar.contentWidth).toBe(0);
});

test('an avatar is cut to the shape of its first sibling', () => {
  const seat = new GameObject('seat');
  sprite({ source: 'disc' }, seat);
  const avatar = sprite({ source: 'large', width: 60, height: 60 }, seat);
  avatar.transform.x = -10;
  // The avatar was drawn whole before the mask existed, so it has to be validated again to be cut.
  seat.addComponent(Mask);
  avatar.validateNow();
  const { source } = drawn(avatar).texture;
  const pen = source.resource.getContext('2d');
  // The cut picture has two pixels for a design pixel, hence the doubled coordinates.
  const alpha = (x: number, y: number) => pen.getImageData(x * 2, y * 2, 1, 1).data[3];
  // The disc goes from 10 to 50 across the avatar, and from 0 to 40 down.
  expect([alpha(30, 20), alpha(12, 20), alpha(12, 2), alpha(8, 20), alpha(30, 42)]).toEqual([
    255, 255, 0, 0, 0,
  ]);
  expect(drawn(avatar).width).toBe(60);
});

test('an avatar is cut as soon as the shape has come', () => {
  const seat = new GameObject('seat');
  const shape = sprite({ source: 'public.plist/none.png' }, seat);
  const avatar = sprite({ source: 'large' }, seat);
  seat.addComponent(Mask);
  avatar.validateNow();
  // A cut makes a new texture, so comparing identities is enough to see that it happened.
  const whole = drawn(avatar).texture;
  shape.source = 'disc';
  pass();
  // The second pass lets the avatar follow after the one in which the shape changes.
  pass();
  expect(drawn(avatar).texture).not.toBe(whole);
});

function text(settings: Partial<TextField>): TextField {
  const field = new GameObject().attach(new TextField());
  Object.assign(field, { size: 20, ...settings });
  field.awake();
  return field;
}

test('a rich text stands in one line, and nothing is left of the one before', () => {
  const field = new GameObject().attach(new RichText());
  field.awake();
  const show = (...words: string[]) => {
    field.styleList = words.map((text) => ({ text }));
    field.validateNow();
    return field.gameObject.uiContainer.children[0].children;
  };
  // The second word has to stand to the right of the first.
  const [, old] = show('恭喜', '你');
  expect(old.x).toBeGreaterThan(0);
  const [letters] = old.children;
  show('再来');
  // Taking the old letters off the stage is not enough: they have to be destroyed.
  expect(letters.destroyed).toBe(true);
});

test('a text breaks at its width and says how much room it takes', () => {
  const line = text({ text: '恭喜你赢得了这一局' });
  expect(line.width).toBeGreaterThan(100);
  expect(line.height).toBe(25);
  // Nine characters of size 20 need about 180, so at a width of 100 they take two lines of 25. The
  // shorter text afterwards gives the height back but keeps the width that was set.
  const bubble = text({ text: '恭喜你赢得了这一局', width: 100 });
  expect([bubble.width, bubble.height]).toEqual([100, 50]);
  bubble.text = '好';
  bubble.validateNow();
  expect([bubble.width, bubble.height]).toEqual([100, 25]);
});

// Six characters of size 16 need about 96, more than the 86 of the plate. A second line would
// break the limit of 20 for the height, so the letters must shrink.
test.each(['皇家同花顺赢', 'WWWWWWWW…', '赢', ''])('"%s" stays on its plate', (words) => {
  const field = text({ text: words, size: 16, width: 86, shrinks: true });
  expect([field.width, field.height <= 20]).toEqual([86, true]);
});

test('a long line is drawn in parts that every graphics card takes', () => {
  const field = text({ text: '恭喜玩家 {0} 赢得 '.repeat(40) });
  const [lines] = field.gameObject.uiContainer.children[0].children;
  const parts = lines.children.map(({ x, width }) => ({ x, end: x + width, width }));
  // No part may reach 4096 / 3, about 1365 design pixels, however long the line is.
  expect(Math.max(...parts.map(({ width }) => width))).toBeLessThan(4096 / 3);
  // A precision of -1 lets the end of the last part differ from the field's width by less than 5.
  expect(parts.at(-1)?.end).toBeCloseTo(field.width, -1);
});

test('a text without a box begins at its object, however it is aligned', () => {
  const field = text({ text: '好', textAlign: 'center', verticalAlign: 'middle' });
  const [lines] = field.gameObject.uiContainer.children[0].children;
  expect([lines.x, lines.y]).toEqual([0, 0]);
});

// Null and undefined clear the label, while 0 is a value to show, so a plain test for falsy values
// would not do. The text 'before' reveals an assignment that is ignored.
test.each([
  [5, '5'],
  [0, '0'],
  [undefined, ''],
  [null, ''],
])('a label that is given %j shows %j', (value, shown) => {
  const label = text({ text: 'before' });
  label.text = value;
  label.validateNow();
  expect(label.text).toBe(shown);
});

test('a text that waited for its font and is then the old one again is seen', () => {
  const field = text({ text: '好' });
  const [lines] = field.gameObject.uiContainer.children[0].children;
  // Holds for the next question only, which is the one about the rare character. Nothing is drawn
  // for it, and then the first text has to be drawn again although it equals the last one seen.
  vi.mocked(fontHolds).mockReturnValueOnce(false);
  const seen = ['龘', '好'].map((words) => {
    field.text = words;
    field.validateNow();
    return lines.children.length;
  });
  expect(seen).toEqual([0, 1]);
});

// Width is counted in characters here. A comma or exclamation mark may not begin a line, so it
// takes the character before it along: '恭喜你' would fit, but '你' moves down with '，'. Numbers and
// words stay whole unless they are longer than a line, and the space at a break is dropped.
test.each([
  ['恭喜你，获得大奖！', ['恭喜', '你，获', '得大', '奖！']],
  ['第100局 all in', ['第', '100', '局', 'all', 'in']],
  ['abcdefg', ['abc', 'def', 'g']],
  ['一二三\n四', ['一二三', '四']],
])('%j in lines of three', (text, lines) => {
  expect(breakUp(text, 3, 0.5, (part) => part.length)).toEqual(lines);
});

// With the last argument true, lines are evened out. Filled to 13, the second text would leave one
// character alone; it becomes 7 and 7. The first prefers to break after its comma, at 11 and 5.
test.each([
  ['强制退出报名费不返还，确定退出？', ['强制退出报名费不返还，', '确定退出？']],
  ['系统已经将您自动站起离开牌桌', ['系统已经将您自', '动站起离开牌桌']],
  ['完成新手引导就获取2000游戏币', ['完成新手引导就获', '取2000游戏币']],
])('%j leaves no word alone in the middle of a window', (text, lines) => {
  expect(breakUp(text, 13, 0.5, (part) => part.length, true)).toEqual(lines);
});

test('what is typed is cut to its limit, never within a character; a field that goes takes the keyboard along', () => {
  const field = text({ type: 'Input', maxChars: 3 });
  field.setFocus();
  expect(typing.attached).toBe(true);
  // The emoji takes two UTF-16 units, so a cut at 3 would halve it. It is dropped whole, and the
  // keyboard's own text is cut as well.
  typing.text = 'ab😀';
  field.onTextChange();
  expect([field.text, typing.text]).toEqual(['ab', 'ab']);
  destroyImmediate(field.gameObject);
  expect(typing.attached).toBe(false);
});

test('Tab goes on to the next field of the window, and with Shift back', () => {
  const window = new GameObject();
  const fields = (['Input', 'Label', 'Input', 'Input'] as const).map((type) => text({ type }));
  for (const field of fields) field.transform.parent = window.transform;
  const [name, , code, password] = fields;
  // From the first field, Tab now has to pass over both the label and this hidden field. At either
  // end it goes round to the other.
  code.gameObject.renderer.enabled = false;
  name.setFocus();
  name.onTab(1);
  expect(UIBehaviour.focus).toBe(password);
  password.onTab(1);
  expect(UIBehaviour.focus).toBe(name);
  name.onTab(-1);
  expect(UIBehaviour.focus).toBe(password);
});

// Ten characters of size 20 need 200 in a box of 100. A height of 30 has room for one line of 25,
// so the text is cut, at its end or, while typing, at its beginning. A height of 80 has room for
// both lines.
test('of a long text a box for one line shows the beginning, or where one types; a higher one breaks it', () => {
  const shown = (height: number, isTyped = false) => {
    const field = text({ type: 'Input', text: '一二三四五六七八九十', width: 100, height });
    if (isTyped) field.setFocus();
    field.validateNow();
    const [lines] = field.gameObject.uiContainer.children[0].children;
    return (lines.children as Text[]).map(({ text }) => text);
  };
  expect([shown(30), shown(30, true), shown(80)]).toEqual([
    ['一二三…'],
    ['七八九十'],
    ['一二三四五\n六七八九十'],
  ]);
});

test('what code clears does not come back with the next key, and a hidden field hears none', () => {
  const field = text({ type: 'Input' });
  const type = (letter: string) => {
    typing.text += letter;
    field.onTextChange();
    return field.text;
  };
  field.setFocus();
  expect([type('你'), type('好')]).toEqual(['你', '你好']);
  // The keyboard's text has to be emptied along with the field, or the next key would bring '你好啊'.
  field.text = '';
  expect(type('啊')).toBe('啊');
  field.gameObject.renderer.enabled = false;
  // Hidden, the field keeps '啊' and lets go of the keyboard when the next key arrives.
  expect([type('不'), typing.attached]).toEqual(['啊', false]);
});
