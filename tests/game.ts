import { mkdirSync } from 'node:fs';
import type { Browser, CDPSession, Page } from 'playwright-core';
import type { Hall } from '../server/hall/hall.ts';
import { today } from '../server/hall/member.ts';
import { type GameServer, type ServerOptions, startServer } from '../server/main.ts';
import { StorageKeys } from '../src/base/StorageKeys.ts';
import type { Found, Inspect } from '../src/platform/inspect.ts';
import { openBrowser } from '../tools/browser.ts';
import { practiceConfig } from '../tools/practice.ts';
import type { Shell } from './shell.ts';

declare const inspect: Inspect;

/** Milliseconds in which a button takes no second tap, and some for a slow machine. */
const BUTTON_REST = 700;
/** The page's pixels. */
const HOME_BAR = 21;
/** Two taps within so many pixels are on the same place. */
const FINGERTIP = 30;

export interface GameOptions {
  width?: number;
  height?: number;
  /** What a notch keeps free at both sides, in the page's pixels. Such a phone has a home bar, too. */
  notch?: number;
  /** What the phone's browser does not know: names by whose they are. */
  lacks?: Record<string, string>;
  /** Seed, speed and faults of the practice server. */
  server?: ServerOptions;
  /** Another phone, whose server this one plays against too. It is closed with that one. */
  beside?: { server: GameServer; browser: Browser };
  /** Around the page, as on a phone that has the game as an app. */
  shell?: Shell;
  /** The lobby offers the tutorial once, to a player who has never seen it. */
  isNew?: boolean;
  /** Nobody has been here today: the lobby opens by itself what is new. */
  isFirstVisit?: boolean;
}

/** A phone with the game open, and the practice server that it plays against. */
export async function openGame({
  width = 960,
  height = 640,
  notch,
  lacks = {},
  server: options,
  beside,
  shell,
  isNew,
  isFirstVisit,
}: GameOptions = {}) {
  const server = beside?.server ?? (await startServer({ seed: 1, log: () => {}, ...options }));
  if (!isFirstVisit) greetEverybody(server.hall);
  const browser = beside?.browser ?? (await openBrowser());
  const page = await openPhone(browser, { width, height }, isNew);
  await page.addInitScript(forget, lacks);
  await playOn(server, page);
  // Last: another session that begins would take it away.
  if (notch) {
    const phone = await page.context().newCDPSession(page);
    await phone.send('Emulation.setSafeAreaInsetsOverride', {
      insets: { left: notch, right: notch, bottom: HOME_BAR },
    });
  }
  await page.goto(`${shell ? await shell.open(page) : server.url}?inspect`);
  await page.waitForFunction(() => 'inspect' in globalThis);
  const taps: { x: number; y: number; time: number }[] = [];

  return {
    page,
    server,
    browser,
    find: (names: string): Promise<Found | null> => page.evaluate((names) => inspect.find(names), names),
    findAll: (names: string): Promise<Found[]> => page.evaluate((names) => inspect.findAll(names), names),
    errors: (): Promise<readonly string[]> => page.evaluate(() => inspect.errors()),
    scene: (): Promise<string> => page.evaluate(() => inspect.scene()),
    waitFor: (names: string) => standing(page, names),

    /** Touches the middle of what is seen of an object, once that stands still and has rested from the last tap. */
    async tap(names: string): Promise<void> {
      const box = await standing(page, names);
      const x = (Math.max(0, box.x) + Math.min(width, box.x + box.width)) / 2;
      const y = (Math.max(0, box.y) + Math.min(height, box.y + box.height)) / 2;
      await this.tapAt(x, y);
    },

    /** The game takes a second tap on the same place for a slip of the finger when it comes too soon. */
    async tapAt(x: number, y: number): Promise<void> {
      const last = taps.findLast((tap) => Math.hypot(tap.x - x, tap.y - y) < FINGERTIP);
      if (last) await page.waitForTimeout(Math.max(0, last.time + BUTTON_REST - Date.now()));
      await page.touchscreen.tap(x, y);
      taps.push({ x, y, time: Date.now() });
    },

    async type(field: string, text: string): Promise<void> {
      await this.tap(field);
      await page.keyboard.insertText(text);
    },

    /** For what goes by itself, on a slow machine before it has stood still. */
    async waitUntilSeen(names: string): Promise<void> {
      await page.waitForFunction((names) => inspect.find(names)?.visible, names);
    },

    async waitUntilGone(names: string): Promise<void> {
      await page.waitForFunction((names) => !inspect.find(names)?.visible, names);
    },

    /** Also while the page begins anew. */
    async waitForScene(name: string): Promise<void> {
      await page.waitForFunction((name) => 'inspect' in globalThis && inspect.scene() === name, name);
    },

    /** The game's own clock goes so many times as fast from now on; the server's has a speed of its own. */
    async hurry(times: number): Promise<void> {
      await page.evaluate((times) => {
        const real = performance.now.bind(performance);
        const start = real();
        performance.now = () => start + (real() - start) * times;
      }, times);
    },

    /** The player goes to bed, and opens the game again when it is a day later. */
    async sleep(): Promise<void> {
      server.skip(24 * 60 * 60 * 1000);
      await page.reload();
      await page.waitForFunction(() => 'inspect' in globalThis);
    },

    /** Writes what is on the screen to `looks/`. */
    async picture(name: string): Promise<string> {
      mkdirSync('looks', { recursive: true });
      const path = `looks/${name}.png`;
      // A text that has just changed asks for its characters with the next pass.
      await page.evaluate(() => new Promise((go) => requestAnimationFrame(() => requestAnimationFrame(go))));
      await page.waitForFunction(() => !inspect.isFontComing());
      await page.screenshot({ path });
      return path;
    },

    async close(): Promise<void> {
      await browser.close();
      shell?.close();
      await server.close();
    },
  };
}

/** What `res/config.json` says of the players' servers is not for tests: the page plays on this one. */
export async function playOn({ port }: GameServer, page: Page): Promise<void> {
  const config = Buffer.from(practiceConfig(`localhost:${port}`)).toString('base64');
  // A route of Playwright's would switch off the browser's cache.
  const network = await page.context().newCDPSession(page);
  network.on('Fetch.requestPaused', ({ requestId }) => {
    const answer = { requestId, responseCode: 200, body: config };
    // The page may have been closed meanwhile.
    network.send('Fetch.fulfillRequest', answer).catch(() => {});
  });
  await network.send('Fetch.enable', {
    patterns: [{ urlPattern: '*/res/config.json', requestStage: 'Response' }],
  });
}

function forget(lacks: Record<string, string>): void {
  for (const [path, names] of Object.entries(lacks)) {
    // biome-ignore lint/suspicious/noExplicitAny: any object of the browser
    const owner = path.split('.').reduce((object, name) => object[name], globalThis as any);
    for (const name of names.split(' ')) delete owner[name];
  }
}

/** As if whoever registers had been here earlier today. */
function greetEverybody({ accounts, world }: Hall): void {
  const register = accounts.register.bind(accounts);
  accounts.register = (...person) => {
    const member = register(...person);
    if (member) today(member, world.now()).hasLoggedIn = true;
    return member;
  };
}

export type Game = Awaited<ReturnType<typeof openGame>>;

export async function openPhone(
  browser: Browser,
  viewport: { width: number; height: number },
  isNew = false,
): Promise<Page> {
  const context = await browser.newContext({ viewport, hasTouch: true, locale: 'zh-CN' });
  context.setDefaultTimeout(20_000);
  const tutorialWasOffered = StorageKeys.isHadShowGuid;
  if (!isNew) await context.addInitScript((key) => localStorage.setItem(key, 'true'), tutorialWasOffered);
  return context.newPage();
}

/** Several fingers at once: `down` and `move` list all that are on the glass, `up` those that leave it. */
export async function fingers(page: Page) {
  const phone: CDPSession = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel') => {
    return (...touchPoints: { id: number; x: number; y: number }[]) =>
      phone.send('Input.dispatchTouchEvent', { type, touchPoints });
  };
  return {
    down: send('touchStart'),
    move: send('touchMove'),
    up: send('touchEnd'),
    cancel: send('touchCancel'),
  };
}

async function standing(page: Page, names: string): Promise<Found> {
  // Asked once a frame: what slides in may wait for some frames before it starts. On a busy machine each takes long.
  const search = (names: string) => {
    const memory = globalThis as { box?: string; still?: number; since?: number };
    const found = inspect.find(names);
    const box = JSON.stringify(found);
    if (box !== memory.box) Object.assign(memory, { box, still: 0, since: performance.now() });
    const { still = 0, since = 0 } = memory;
    memory.still = still + 1;
    // At the table, what has just changed takes no finger yet.
    const rest = inspect.find('操作面板') ? 450 : 100;
    return still >= 3 && performance.now() - since >= rest && found?.visible ? found : null;
  };
  try {
    const found = await page.waitForFunction(search, names);
    const box = (await found.jsonValue()) as Found;
    // The page would keep it.
    await found.dispose();
    return box;
  } catch (cause) {
    const errors = await page.evaluate(() => inspect.errors());
    const scene = await page.evaluate(() => inspect.scene());
    throw new Error(`"${names}" is not to be seen in ${scene}. ${errors.join('\n')}`, { cause });
  }
}
