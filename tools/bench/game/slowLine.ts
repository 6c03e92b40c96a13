/*
 * Times the lobby, the table and a first window over throttled lines. For each line `visit` runs
 * twice on a fresh page: it waits for the lobby, taps one button at once and waits until a
 * condition holds in the page. Both ends of that wait are read from the page's clock.
 */
import type { Browser, Page } from 'playwright-core';
import { startServer } from '../../../server/main.ts';
import type { Found, Inspect } from '../../../src/platform/inspect.ts';
import { openPhone, playOn } from '../../../tests/game.ts';
import { openBrowser } from '../../browser.ts';
import { report } from '../report.ts';
import { comeToLobby } from './opening.ts';

declare const inspect: Inspect;

/** Bits a second, milliseconds, and the seconds that a newcomer may wait. */
const LINES = [
  { speed: 1_600_000, latency: 150, most: { lobby: 3.7, table: 6.5, window: 1.3 } },
  { speed: 400_000, latency: 400, most: { lobby: 14, table: 28.7, window: 7.5 } },
];
/**
 * Milliseconds. It replaces Playwright's default of 30 seconds, which a slow line could outlast.
 */
const PATIENCE = 120_000;
/** Among them all that is large. */
const TABLE_PICTURES = ['gameBg', 'table_blue', 'gameScene', 'cards', 'avater', 'public'];

/** What a newcomer waits for who taps as soon as there is something to tap. The line decides it, not the machine. */
export default async function slowLine(): Promise<void> {
  const browser = await openBrowser();
  const server = await startServer({ seed: 1, log: () => {} });
  for (const { speed, latency, most } of LINES) {
    // `isThere` is sent to the page as source text, so it cannot use variables of this module; the
    // picture names therefore reach it as an argument, which the window's check ignores.
    const visit = async (button: string, isThere: (pictures: string[]) => unknown) => {
      // Bits become the bytes that DevTools expects: 1,600,000 bits a second are 200,000 bytes.
      const page = await openSlowPhone(browser, speed / 8, latency);
      await playOn(server, page);
      const lobby = await comeToLobby(page, server.url);
      // Position and time are read in one call just before the tap, so the wait includes the tap's
      // own way to the page.
      const { x, y, width, height, now } = await page.evaluate(
        (name) => ({ ...(inspect.find(name) as Found), now: performance.now() }),
        button,
      );
      await page.touchscreen.tap(x + width / 2, y + height / 2);
      await page.waitForFunction(isThere, TABLE_PICTURES);
      const wait = (await page.evaluate(() => performance.now())) - now;
      await page.context().close();
      return { lobby: lobby / 1000, wait: wait / 1000 };
    };
    const table = await visit('立即游戏', isTableThere);
    const window = await visit('任务按钮', () => inspect.find('TaskWindowUI')?.visible);
    const line = `at ${speed / 1000} kbit/s`;
    // Both visits load the lobby in the same way up to the tap, so the quicker one stands for the
    // line.
    report(`Lobby can be used ${line} after`, Math.min(table.lobby, window.lobby), 's', { most: most.lobby });
    report(`Table with all its pictures ${line} after`, table.wait, 's', { most: most.table });
    report(`First window ${line} after`, window.wait, 's', { most: most.window });
  }
  await browser.close();
  await server.close();
}

async function openSlowPhone(browser: Browser, bytes: number, latency: number): Promise<Page> {
  const page = await openPhone(browser, { width: 960, height: 640 }, true);
  page.setDefaultTimeout(PATIENCE);
  const network = await page.context().newCDPSession(page);
  const line = { offline: false, latency, downloadThroughput: bytes, uploadThroughput: bytes };
  // Has to be in force before the caller opens the game, or the first files would arrive at full
  // speed.
  await network.send('Network.emulateNetworkConditions', line);
  return page;
}

/** In the page. */
function isTableThere(pictures: string[]): boolean {
  // A resource gets its entry once its fetch has ended, so a picture still on its way is not
  // listed.
  const files = performance.getEntriesByType('resource').map(({ name }) => name);
  // The slash in front demands the whole file name: `/cards.webp` does not match a file called
  // `postcards.webp`.
  const isComplete = pictures.every((picture) => files.some((file) => file.endsWith(`/${picture}.webp`)));
  return isComplete && Boolean(inspect.find('player0')?.visible);
}
