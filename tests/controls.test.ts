import type { Browser, Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import type { Inspect } from '../src/platform/inspect.ts';
import { openBrowser } from '../tools/browser.ts';
import { fingers, openPhone } from './game.ts';

declare const inspect: Inspect;

let vite: ViteDevServer;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  vite = await createServer({
    configFile: false,
    logLevel: 'error',
    server: { port: 0, hmr: false, watch: null },
  });
  await vite.listen();
  browser = await openBrowser();
});
afterAll(async () => {
  await browser?.close();
  await vite?.close();
});

beforeEach(async () => {
  await page?.context().close();
  page = await openPhone(browser, { width: 960, height: 640 });
  await page.goto(`${vite.resolvedUrls?.local[0]}tests/controls/`);
  await page.waitForFunction(() => 'inspect' in globalThis);
});

async function find(names: string) {
  const found = await page.evaluate((names) => inspect.find(names), names);
  if (!found) throw new Error(`No ${names}`);
  return found;
}
const text = async (names: string) => (await find(names)).text;

async function tap(names: string): Promise<void> {
  const { x, y, width, height } = await find(names);
  await page.touchscreen.tap(x + width / 2, y + height / 2);
}

/** A finger that goes from one place to another in steps of a frame each. */
async function drag(from: { x: number; y: number }, to: { x: number; y: number }, steps = 5): Promise<void> {
  const finger = await fingers(page);
  await finger.down({ id: 1, ...from });
  for (let i = 1; i <= steps; i++) {
    const at = (start: number, end: number) => start + ((end - start) * i) / steps;
    await finger.move({ id: 1, x: at(from.x, to.x), y: at(from.y, to.y) });
  }
  await finger.up();
}

test('Chinese is typed into the field that was tapped, up to its limit', async () => {
  expect(await text('chat')).toBe('请输入聊天内容');
  await tap('chat');
  expect(await text('chat')).toBe('');

  const phone = await page.context().newCDPSession(page);
  await phone.send('Input.imeSetComposition', { text: 'nihao', selectionStart: 5, selectionEnd: 5 });
  expect(await text('chat')).toBe('');
  await phone.send('Input.insertText', { text: '你好' });
  await expect.poll(() => text('chat')).toBe('你好');
  await page.keyboard.insertText('，大家一起来玩德州扑克吧');
  await expect.poll(() => text('chat')).toBe('你好，大家一起来玩德州扑');

  await tap('password');
  await page.keyboard.insertText('abc');
  await expect.poll(() => text('password')).toBe('***');
  expect(await text('chat')).toBe('你好，大家一起来玩德州扑');
});
