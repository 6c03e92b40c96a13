/*
 * Drives the page of sample controls in a real browser, with touches and typing sent as a phone
 * would send them, and reads the outcome through the page's `inspect`. One server, browser and
 * page serve the whole run, so the tests share state: text typed in one is still in its field in
 * the next, and the keyboard test has to put the height back. Expected positions follow from the
 * coordinates in `ControlsUI`.
 */
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Inspect } from '../src/platform/inspect.ts';
import { openBrowser } from '../tools/browser.ts';
import { fingers, openPhone } from './game.ts';
import { serveSources } from './sources.ts';

declare const inspect: Inspect;

let sources: Awaited<ReturnType<typeof serveSources>>;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  sources = await serveSources();
  browser = await openBrowser();
  page = await openPhone(browser, { width: 960, height: 640 });
  await page.goto(`${sources.url}tests/controls/`);
  // `inspect` is opened as the last step of the page's start, so from here on the controls are
  // there and filled.
  await page.waitForFunction(() => 'inspect' in globalThis);
});
afterAll(async () => {
  // Either may be unset when the setup failed halfway.
  await browser?.close();
  await sources?.close();
});

async function find(names: string) {
  // The function runs inside the page and sees nothing of this scope, so `names` has to be passed
  // along.
  const found = await page.evaluate((names) => inspect.find(names), names);
  if (!found) throw new Error(`No ${names}`);
  return found;
}
const text = async (names: string) => (await find(names)).text;

async function tap(names: string): Promise<void> {
  const { x, y, width, height } = await find(names);
  await page.touchscreen.tap(x + width / 2, y + height / 2);
}

interface Place {
  x: number;
  y: number;
}

async function drag(from: Place, ...way: Place[]): Promise<void> {
  const finger = await fingers(page);
  await finger.down({ id: 1, ...from });
  for (const place of way) await finger.move({ id: 1, ...place });
  await finger.up();
}

test('Chinese is typed into the field that was tapped, up to its limit', async () => {
  expect(await text('chat')).toBe('请输入聊天内容');
  await tap('chat');
  expect(await text('chat')).toBe('');

  const phone = await page.context().newCDPSession(page);
  await phone.send('Input.imeSetComposition', { text: 'nihao', selectionStart: 5, selectionEnd: 5 });
  await expect.poll(() => text('chat')).toBe('nihao');
  // Committing replaces the composition: "nihao" gives way to the two characters instead of
  // standing before them.
  await phone.send('Input.insertText', { text: '你好' });
  await expect.poll(() => text('chat')).toBe('你好');
  await page.keyboard.insertText('，大家一起来玩德州扑克吧');
  // The field takes 12 characters. Two are there and 12 more arrive, so the last two are dropped.
  await expect.poll(() => text('chat')).toBe('你好，大家一起来玩德州扑');

  // What was being composed stays with its field.
  await tap('low field');
  await phone.send('Input.imeSetComposition', { text: 'ma', selectionStart: 2, selectionEnd: 2 });
  await tap('password');
  await expect.poll(() => text('low field')).toBe('ma');
  expect(await text('password')).toBe('');
  await page.keyboard.insertText('abc');
  await expect.poll(() => text('password')).toBe('***');
  expect(await text('chat')).toBe('你好，大家一起来玩德州扑');
});

test('the soft keyboard lifts the stage, and taps still land', async () => {
  const showKeyboard = (height: number) =>
    page.evaluate((height) => {
      // Stands in for a keyboard by shrinking the visible height. `configurable` lets the next
      // call define the property again.
      Object.defineProperty(visualViewport, 'height', { value: innerHeight - height, configurable: true });
      visualViewport?.dispatchEvent(new Event('resize'));
    }, height);

  await tap('low field');
  await showKeyboard(300);
  const field = await find('low field');
  // 640 - 300 leaves 340, and the field's lower edge, at 630 when at rest, is lifted exactly to
  // it.
  expect(field.y + field.height).toBe(340);
  expect(await page.locator('#typing').boundingBox()).toMatchObject({ y: field.y });
  expect((await find('check up/down')).visible).toBe(false);
  await tap('check up/up');
  await expect.poll(async () => (await find('check up/down')).visible).toBe(true);

  // The next field needs no room, and the keyboard stays as it is.
  await showKeyboard(80);
  await tap('password');
  // Its lower edge is at 130, far above the 560 left visible, so the stage is back in its unlifted
  // place.
  expect((await find('password')).y).toBe(96);
  await showKeyboard(0);
  await tap('low field');
  expect((await find('low field')).y).toBe(596);
});

test('a web page stands in its place on the stage', async () => {
  const frame = page.locator('iframe');
  expect(await frame.boundingBox()).toEqual({ x: 760, y: 20, width: 180, height: 80 });
  expect(await frame.contentFrame().locator('h1').textContent()).toBe('德州扑克');
});

test('a list is flung to its end and back, and rests there', async () => {
  // The text stands in the middle of its row.
  const top = 31;
  const row = (text: string) =>
    page.evaluate((text) => inspect.findAll('list/row/label').find((row) => row.text === text)?.y, text);
  const fling = (way: number) => {
    // Four moves rather than one: for -140 the finger passes 135, 100, 65 and 30, staying within
    // the list, which spans 20 to 320.
    const steps = [1, 2, 3, 4].map((step) => ({ x: 600, y: 170 + (way * step) / 4 }));
    return drag({ x: 600, y: 170 }, ...steps);
  };
  await expect.poll(() => row('第 0 行')).toBe(top);
  // 30 rows of 46 with gaps of 4 are 1496 high, so a view of 300 scrolls by at most 1196. The last
  // row begins at 29 * 50 = 1450, and 1450 - 1196 = 254.
  for (const [last, way, y] of [
    ['第 29 行', -140, top + 254],
    ['第 0 行', 140, top],
  ] as const) {
    // A row that is not on the stage yet has no `y`, so the list is flung until it turns up.
    while ((await row(last)) === undefined) {
      await fling(way);
      await page.waitForTimeout(200);
    }
    // Once more, as the row may have come into view before the list reached its end.
    await fling(way);
    await expect.poll(() => row(last), { timeout: 20_000 }).toBe(y);
  }
});

test('the thumb of a slider stays under the finger, from end to end', async () => {
  const thumb = async () => {
    const { x, y, width, height } = await find('slider/thumb');
    return { x: x + width / 2, y: y + height / 2 };
  };
  const begin = await thumb();
  const finger = await fingers(page);
  await finger.down({ id: 1, ...begin });
  // The track goes from 30 to 369.
  for (const [x, expected] of [
    [begin.x + 3, begin.x + 3],
    [300, 300],
    [600, 369],
    [350, 350],
    [0, 30],
  ]) {
    // The finger strays up to 200 pixels downwards as well, which must not disturb the thumb.
    await finger.move({ id: 1, x, y: begin.y + x / 3 });
    await expect.poll(async () => (await thumb()).x).toBeCloseTo(expected, 0);
  }
  await finger.up();
});
