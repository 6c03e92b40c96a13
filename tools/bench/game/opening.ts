/*
 * Measures a first visit to the lobby several times against one local server and reports the best
 * figures. Each visit records network events through a DevTools session while `comeToLobby` loads
 * the page and answers with the page's own clock; events later than that moment are then left out
 * of the counts.
 */
import type { Browser, Page } from 'playwright-core';
import { type GameServer, startServer } from '../../../server/main.ts';
import type { Inspect } from '../../../src/platform/inspect.ts';
import { openPhone, playOn } from '../../../tests/game.ts';
import { openBrowser } from '../../browser.ts';
import { report } from '../report.ts';

const VISITS = 5;

declare const inspect: Inspect;

/** What a newcomer waits for. Of several visits the best counts: the others met more of the machine's other work. */
export default async function opening(): Promise<void> {
  const browser = await openBrowser();
  const server = await startServer({ seed: 1, log: () => {} });
  const visits: Visit[] = [];
  for (let i = 0; i < VISITS; i++) visits.push(await visit(browser, server));
  await browser.close();
  await server.close();
  // Each figure takes its own minimum, so the four reported values may come from different visits.
  const best = (figure: keyof Visit) => Math.min(...visits.map((visit) => visit[figure]));
  report('Transferred until the lobby can be used', best('bytes') / 1e6, 'MB', { most: 0.7 });
  report('Requests until then', best('requests'), '', { most: 20 });
  report('First picture after', best('picture') / 1000, 's', { most: 1 });
  report('Lobby can be used after', best('lobby') / 1000, 's', { most: 2 });
}

type Visit = Awaited<ReturnType<typeof visit>>;

async function visit(browser: Browser, server: GameServer) {
  const page = await openPhone(browser, { width: 960, height: 640 });
  await playOn(server, page);
  const network = await page.context().newCDPSession(page);
  // Must come before the page is opened, or the first request, which sets `start`, would be
  // missed.
  await network.send('Network.enable');
  let start = 0;
  const answers: { timestamp: number }[] = [];
  const pieces: { timestamp: number; encodedDataLength: number }[] = [];
  // Only the first request counts, as the zero point. DevTools timestamps are in seconds and
  // `lobby` in milliseconds: with `start` at 100, a piece stamped 101.5 lies at 1500 ms and counts
  // if `lobby` is 1600.
  network.once('Network.requestWillBeSent', ({ timestamp }) => {
    start = timestamp;
  });
  network.on('Network.responseReceived', (answer) => {
    // Leaves out `data:` and `blob:` addresses and whatever the disk cache answers, none of which
    // crosses the line.
    if (answer.response.url.startsWith('http') && !answer.response.fromDiskCache) answers.push(answer);
  });
  network.on('Network.dataReceived', (piece) => pieces.push(piece));
  const lobby = await comeToLobby(page, server.url);
  // By the time that this is known here, more has come.
  const isBefore = ({ timestamp }: { timestamp: number }) => (timestamp - start) * 1000 <= lobby;
  const result = {
    lobby,
    picture: await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0].startTime),
    requests: answers.filter(isBefore).length,
    bytes: pieces.filter(isBefore).reduce((sum, { encodedDataLength }) => sum + encodedDataLength, 0),
  };
  await page.context().close();
  return result;
}

/** Answers after how many milliseconds the lobby can be used. */
export async function comeToLobby(page: Page, url: string): Promise<number> {
  // Goes on as soon as the navigation is committed, without waiting for the load event, so that
  // polling can begin while the page is still loading.
  await page.goto(`${url}?inspect`, { waitUntil: 'commit' });
  // The chain ends in `performance.now()`, so the truthy value that stops the wait is itself the
  // time, read in the page and free of the delay in reporting it. The `in` test comes first
  // because naming `inspect` before it exists would throw.
  const usable = await page.waitForFunction(
    () =>
      'inspect' in globalThis &&
      inspect.scene() === 'MainSceneUI' &&
      inspect.find('立即游戏')?.visible &&
      performance.now(),
  );
  return Number(await usable.jsonValue());
}
