/*
 * Tries the platform modules without the engine, in a real browser. The tests share one server of
 * sources and one browser, but openPage gives each a fresh page, where the script in main takes
 * the place of src/main.ts and leaves the modules and an empty list, heard, on window. Input comes
 * from outside, through Playwright or the DevTools protocol; callbacks in the page note in heard
 * what reaches them, and the test reads that back. Functions given to evaluate run in the page, so
 * they see nothing of the test but their arguments.
 */
import { readFile } from 'node:fs/promises';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser } from '../tools/browser.ts';
import { fingers, openPhone } from './game.ts';
import { serveSources } from './sources.ts';

// The modules under the engine, tried by themselves on the game's own page.
type Modules = {
  screen: typeof import('../src/platform/screen.ts');
  fonts: typeof import('../src/platform/fonts.ts');
  history: typeof import('../src/platform/history.ts');
  keys: typeof import('../src/platform/keys.ts');
  page: typeof import('../src/platform/page.ts');
  touch: typeof import('../src/platform/touch.ts');
  typing: typeof import('../src/platform/typing.ts');
};
/**
 * These two exist in the page alone. Outside a function that runs there, using them throws a
 * ReferenceError, though the compiler is content.
 */
declare const modules: Modules;
declare const heard: unknown[];

let sources: Awaited<ReturnType<typeof serveSources>>;
let browser: Browser;

beforeAll(async () => {
  sources = await serveSources();
  browser = await openBrowser();
});
afterAll(async () => {
  // If beforeAll failed halfway, one or both of these were never set.
  await browser?.close();
  await sources?.close();
});

/** The game's page with nothing on it but these modules. */
const main = `
  import * as fonts from '/src/platform/fonts.ts';
  import * as history from '/src/platform/history.ts';
  import * as keys from '/src/platform/keys.ts';
  import * as page from '/src/platform/page.ts';
  import * as screen from '/src/platform/screen.ts';
  import * as touch from '/src/platform/touch.ts';
  import * as typing from '/src/platform/typing.ts';
  const host = document.getElementById('game');
  await fonts.openFonts();
  await screen.openScreen(host, { width: 960, height: 640 });
  keys.watchKeys();
  touch.watchTouches(host);
  typing.openTyping(document.body);
  Object.assign(window, { modules: { fonts, history, keys, page, screen, touch, typing }, heard: [] });
`;

async function openPage(
  viewport: { width: number; height: number },
  system = '',
  earlierPages: string[] = [],
) {
  const page = await openPhone(browser, viewport);
  // An init script runs before the page's own, so the modules find this user agent from their
  // first line on.
  if (system)
    await page.addInitScript((value) => Object.defineProperty(navigator, 'userAgent', { value }), system);
  // These become the history behind the game, which Back can lead to.
  for (const earlier of earlierPages) await page.goto(earlier);
  // Has to be in place before the page is loaded, or the real game would start.
  await page.route('**/src/main.ts', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: main }),
  );
  await page.goto(sources.url ?? '');
  // The script sets modules in its last statement, after fonts and screen have been awaited, so by
  // then everything is open.
  await page.waitForFunction(() => 'modules' in globalThis);
  return page;
}

test('each finger is heard in design pixels, and the page under it rests', async () => {
  // Wider than the stage ever gets: 1086 of 1600 pixels are used, at a scale of 500 / 640.
  const page = await openPage({ width: 1600, height: 500 });
  await page.evaluate(() => {
    const ids: number[] = [];
    const note = (what: string) => (finger: { id: number; x: number; y: number }) => {
      // The browser chooses the ids, so fingers are numbered in the order in which they first
      // appear. One that comes down anew gets the next number.
      if (!ids.includes(finger.id)) ids.push(finger.id);
      heard.push(`${what} ${ids.indexOf(finger.id)}: ${Math.round(finger.x)}, ${Math.round(finger.y)}`);
    };
    modules.touch.onTouch({ down: note('down'), move: note('move'), up: note('up'), cancel: note('cancel') });
  });

  // From design pixels to those of the page. The stage is 1390 wide, so its middle, 695, lies at
  // 800. For x = 100 that gives 800 - 595 * 500 / 640, about 335.
  const stage = (x: number, y: number) => ({ x: 800 + ((x - 695) * 500) / 640, y: (y * 500) / 640 });
  const hand = await fingers(page);
  await hand.down({ id: 0, ...stage(100, 200) });
  // Finger 0 is named again where it was, and must not be heard a second time.
  await hand.down({ id: 0, ...stage(100, 200) }, { id: 1, ...stage(1300, 600) });
  await hand.move({ id: 0, ...stage(100, 200) }, { id: 1, ...stage(1200, 100) });
  await hand.up({ id: 0, ...stage(100, 200) });
  // No place is given here: finger 1 is expected to be cancelled where it was last, at 1200, 100.
  await hand.cancel();
  // Some browsers hide which finger it was, and refuse to follow it.
  await page.evaluate(() => {
    HTMLElement.prototype.setPointerCapture = () => {
      throw new DOMException('No such pointer', 'NotFoundError');
    };
  });
  // The middle of the page, so 695 and 250 * 640 / 500 = 320 on the stage. Down and up both have
  // to arrive although the capture throws.
  await page.touchscreen.tap(800, 250);
  expect(await page.evaluate(() => heard)).toEqual([
    'down 0: 100, 200',
    'down 1: 1300, 600',
    'move 1: 1200, 100',
    'up 0: 100, 200',
    'cancel 1: 1200, 100',
    'down 2: 695, 320',
    'up 2: 695, 320',
  ]);

  const phone = await page.context().newCDPSession(page);
  await phone.send('Input.synthesizePinchGesture', { x: 800, y: 250, scaleFactor: 2 });
  await phone.send('Input.synthesizeScrollGesture', { x: 800, y: 250, yDistance: -200 });
  // A page that followed the gestures would be at scale 2, or scrolled down.
  expect(await page.evaluate(() => [visualViewport?.scale, visualViewport?.pageTop, scrollY])).toEqual([
    1, 0, 0,
  ]);
});

/** A phone's browser, touched once, and its own buttons. */
async function openPhonePage(earlierPages?: string[]) {
  const page = await openPage({ width: 960, height: 640 }, 'Android', earlierPages);
  // Chrome's Back passes over history entries that a page has added without a touch or a key from
  // its user.
  await page.touchscreen.tap(480, 320);
  const phone = await page.context().newCDPSession(page);
  // Buttons of a mouse, which the browser takes for its own. The page must not take them for touches.
  await page.evaluate(() => {
    modules.keys.onKey({ down: (code) => heard.push(code), up: () => {} });
    addEventListener('pointerup', (event) => event.stopImmediatePropagation(), true);
  });
  const press = (button: 'back' | 'forward') =>
    phone.send('Input.dispatchMouseEvent', { type: 'mouseReleased', x: 9, y: 9, button, clickCount: 1 });
  return { page, phone, press };
}

test("Back is a key in a phone's browser, however often it is pressed after one touch, and Forward is none", async () => {
  const { page, phone, press } = await openPhonePage();
  // As on a phone that draws slowly.
  await page.evaluate(() => {
    // Each frame comes a second late, and is told 0 as its time.
    window.requestAnimationFrame = (draw) => Number(setTimeout(draw, 1000, 0));
  });
  for (let times = 1; times <= 7; times++) {
    await press('back');
    // The next press waits until this one has been heard, so no two can melt into one.
    await page.waitForFunction((times) => heard.length === times, times);
  }
  await press('forward');
  // What must not happen sends no event to wait for, hence a fixed time.
  await page.waitForTimeout(200);
  expect(await page.evaluate(() => heard)).toEqual([6, 6, 6, 6, 6, 6, 6]);

  // Presses during which the page was busy add up to one long step.
  const state = await page.evaluate(() => history.state);
  const { entries, currentIndex } = await phone.send('Page.getNavigationHistory');
  // Five entries back at once must count as one key, 7 + 1 = 8, and the page has to return to the
  // entry state it had, ready for the next Back.
  await phone.send('Page.navigateToHistoryEntry', { entryId: entries[currentIndex - 5].id });
  await page.waitForFunction((state) => heard.length === 8 && history.state === state, state);
});

test("Back leads out of a phone's browser after the farewell, and where the phone is held upright", async () => {
  const left = await openPhonePage(['data:,1', 'data:,2', 'data:,3', 'data:,4', 'data:,5']);
  await left.page.evaluate(() => {
    // As the game on a slow phone, which hears keys with its next pass.
    const pass = () => {
      const start = performance.now();
      // The farewell replaces the current entry, so a later Back from it cannot lead to that entry
      // again.
      if (heard.length > 0) modules.history.leaveHistory(() => location.replace('/res/bye.html'));
      else requestAnimationFrame(pass);
      // Blocks the page for the rest of 50 ms, also in the pass that calls leaveHistory: no event
      // is handled until it is over.
      while (performance.now() < start + 50);
    };
    pass();
  });
  await left.press('back');
  await left.page.waitForURL('**/bye.html');
  await left.press('back');
  // The last page before the game: none of the game's own entries may be left in between.
  await left.page.waitForURL('data:,5');

  const upright = await openPhonePage();
  const state = await upright.page.evaluate(() => history.state);
  const pressUpright = async () => {
    await upright.page.setViewportSize({ width: 390, height: 844 });
    await upright.press('back');
    // An entry that no script has given a state has null, so Back has really moved here and the
    // page has not stepped forward again.
    await upright.page.waitForFunction(() => history.state === null);
  };
  await pressUpright();
  await upright.page.setViewportSize({ width: 844, height: 390 });
  // Held sideways again, the page has to take up its former state by itself, without another
  // touch.
  await upright.page.waitForFunction((state) => history.state === state, state);
  await pressUpright();
  await upright.press('back');
  // The blank page that the tab began with, as no earlier pages were asked for.
  await upright.page.waitForURL('about:blank');
});

test('what is seen can be kept as a file, functions of the page called, and others opened beside it', async () => {
  const page = await openPage({ width: 960, height: 640 });
  // The wait starts before the click that causes the download, and is awaited after it; otherwise
  // the event could be missed. The popup below is handled likewise.
  const kept = page.waitForEvent('download');
  await page.evaluate(() => modules.page.page.saveScreenshot('hand.png'));
  const file = await kept;
  expect(file.suggestedFilename()).toBe('hand.png');
  // A PNG file begins with one byte that is no letter, then these three.
  expect((await readFile(await file.path())).subarray(1, 4).toString()).toBe('PNG');

  expect(await page.evaluate(() => modules.page.page.call('btoa', ['hand']))).toBe('aGFuZA==');
  const beside = page.waitForEvent('popup');
  await page.evaluate(() => modules.page.page.open('/README.md'));
  expect((await beside).url()).toContain('README');
});

test('what notch and home bar cover is known in design pixels', async () => {
  const page = await openPage({ width: 835, height: 320 });
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: 90, right: 10, bottom: 21 } });
  // The stage is 695 pixels wide, which leaves bars of 70 beside it.
  const insets = () => page.evaluate(() => modules.screen.screen.insets);
  await page.evaluate(() => dispatchEvent(new Event('orientationchange')));
  // At a height of 320 the scale is 0.5. On the left the notch reaches 90 - 70 = 20 pixels into
  // the stage, which are 40 in design pixels; the 10 on the right lie within the bar, which leaves
  // 0.
  expect(await insets()).toEqual({ left: 40, right: 0, top: 0, bottom: 34 });
});

test('a page without a size, as some that open in the background, keeps the stage it has', async () => {
  const page = await openPage({ width: 1200, height: 600 });
  const width = await page.evaluate(() => {
    // Browsers let a script overwrite these two, and the module then reads the zeros.
    Object.assign(window, { innerWidth: 0, innerHeight: 0 });
    dispatchEvent(new Event('resize'));
    return modules.screen.screen.width;
  });
  // The width from before: 1200 pixels at a scale of 600 / 640.
  expect(width).toBe(1280);
});

test('a soft keyboard that takes the page its height covers the stage, and does not shrink it', async () => {
  const page = await openPage({ width: 844, height: 390 }, 'Android');
  await page.evaluate(() => {
    const { typing } = modules.typing;
    typing.onKeyboard((height) => heard.push(height));
    typing.attach({ text: '', password: false, maxLength: 0, box: { x: 0, y: 500, width: 200, height: 40 } });
  });
  const stage = () => page.locator('canvas').boundingBox();
  const whole = await stage();
  await page.setViewportSize({ width: 844, height: 156 });
  // The keyboard took 390 - 156 = 234 pixels, at a scale of 390 / 640 that is 384 in design
  // pixels.
  await expect.poll(() => page.evaluate(() => heard)).toEqual([384]);
  expect(await stage()).toEqual(whole);
  await page.evaluate(() => modules.typing.typing.detach());
  await page.setViewportSize({ width: 844, height: 390 });
  // With the height back, the keyboard is reported once more, as 0.
  await expect.poll(() => page.evaluate(() => heard)).toEqual([384, 0]);
  expect(await stage()).toEqual(whole);
});

test('a device without Chinese gets the bundled font, piece by piece', async () => {
  const page = await openPage({ width: 960, height: 640 });
  const drawn = await page.evaluate(async () => {
    const { fontFamily, fontHolds, onFontArrived } = modules.fonts;
    const draw = (text: string) => {
      const pen = new OffscreenCanvas(40, 40).getContext('2d') as OffscreenCanvasRenderingContext2D;
      pen.font = `32px ${fontFamily()
        .map((name) => `"${name}"`)
        .join()}`;
      pen.fillText(text, 4, 32);
      // Counts the pixels that are more than half opaque: of the four bytes of a pixel, the last
      // is its alpha.
      return pen.getImageData(0, 0, 40, 40).data.filter((value, i) => i % 4 === 3 && value > 128).length;
    };
    // The listener is there before fontHolds is first asked, so no arrival slips by. Each arrival
    // asks again for both characters, since one piece need not hold the two.
    const arrived = new Promise<void>((resolve) => onFontArrived(() => fontHolds('龘一') && resolve()));
    const before = fontHolds('龘一');
    await arrived;
    return { before, dense: draw('龘'), sparse: draw('一') };
  });
  expect(drawn.before).toBe(false);
  expect(drawn.sparse).toBeGreaterThan(20);
  // 龘 has dozens of strokes and 一 a single one. Boxes drawn in place of unknown characters would
  // cover about the same area for both.
  expect(drawn.dense).toBeGreaterThan(3 * drawn.sparse);
});

test('a piece of the font that does not come holds up its own texts alone, and not for ever', async () => {
  const page = await openPage({ width: 960, height: 640 });
  const pieces = '**/*.woff2';
  await page.route(pieces, (route) => route.abort());
  // Resolves once the text counts as held, with the answer given before that. If that moment does
  // not come, the test times out.
  const ask = (text: string) =>
    page.evaluate((text) => {
      const { fontHolds, onFontArrived } = modules.fonts;
      const before = fontHolds(text);
      return new Promise<boolean>((resolve) => onFontArrived(() => fontHolds(text) && resolve(before)));
    }, text);
  // Every request is aborted, yet this resolves: after a failure the text is let through without
  // its piece.
  expect(await ask('龘')).toBe(false);
  await page.unroute(pieces);
  // Still false at first, so the failure before has not let through texts of other pieces.
  expect(await ask('一')).toBe(false);
});

test('Chinese is typed through the hidden input, which keeps the keyboard while the stage is touched', async () => {
  const page = await openPage({ width: 960, height: 640 });
  await page.evaluate(() => {
    const { typing } = modules.typing;
    // text is what has been settled, draft also has the word that is still being composed.
    typing.onChange(() => heard.push([typing.text, typing.draft]));
    typing.onEnter(() => heard.push('enter'));
    typing.onTab((step) => heard.push(`tab ${step}`));
    const box = { x: 100, y: 100, width: 200, height: 40 };
    typing.attach({ text: '你', password: false, maxLength: 3, box });
  });
  const phone = await page.context().newCDPSession(page);
  await phone.send('Input.imeSetComposition', { text: 'hao', selectionStart: 3, selectionEnd: 3 });
  const during = await page.evaluate(() => {
    const { typing } = modules.typing;
    // Setting the text in the middle of a word must change nothing, or the composition would be
    // lost.
    typing.text = 'lost';
    return [typing.composing, typing.text];
  });
  expect(during).toEqual([true, '你']);

  await phone.send('Input.insertText', { text: '好' });
  // As Safari does when Enter ends a word.
  await page.locator('#typing').dispatchEvent('keydown', { key: 'Enter', keyCode: 229 });
  // If a touch on the stage took the focus from the input, the characters typed below would not
  // arrive.
  await page.mouse.click(700, 500);
  await page.touchscreen.tap(700, 500);
  // The caret that is seen stays at the end.
  await page.keyboard.press('ArrowLeft');
  // Two characters, 你好, so the caret is back at the end.
  await page.waitForFunction(() => document.querySelector('input')?.selectionEnd === 2);
  // With maxLength 3 there is room for the first of these alone: 你好! is full, and the question
  // mark causes no change.
  await page.keyboard.type('!?');
  for (const key of ['Tab', 'Shift+Tab', 'Enter']) await page.keyboard.press(key);
  // One enter, from the last key: the earlier one had keyCode 229, which marks keys that an input
  // method has taken for itself.
  expect(await page.evaluate(() => heard)).toEqual([
    ['你', '你hao'],
    ['你', '你好'],
    ['你好', '你好'],
    ['你好!', '你好!'],
    'tab 1',
    'tab -1',
    'enter',
  ]);
});
