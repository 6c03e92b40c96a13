import { DOMAdapter } from 'pixi.js';
import { vi } from 'vitest';
import { setHidden } from './page.ts';
import '../src/screens.ts';
import { TASKS } from '../server/data/tasks.ts';
import { Hall } from '../server/hall/hall.ts';
import { settle } from '../server/hall/tasks.ts';
import { webApi } from '../server/hall/webApi.ts';
import { Connection } from '../server/net/connection.ts';
import { Faults } from '../server/net/faults.ts';
import { DrivenWorld } from '../server/testing/drivenWorld.ts';
import { GameConfig } from '../src/base/GameConfig.ts';
import { UIBehaviour, validateAll } from '../src/kelo/gui/index.ts';
import { touches } from '../src/kelo/gui/touches.ts';
import { Application, Debug, destroyImmediate, stage, type Transform } from '../src/kelo/index.ts';
import { config } from '../src/platform/config.ts';
import { shell } from '../src/platform/shell.ts';
import type { Finger } from '../src/platform/touch.ts';
import { globals } from '../src/vek/index.ts';
import { Line, Network, type ServerEnd } from './network.ts';

const PASS = 50;
const LOG_LENGTH = 150;

/** It goes on from one phone to the next, since a page's clock never goes back. */
let clock = performance.now();

/** The whole game with its server in one process, where an hour takes as long as its passes. */
export class Phone {
  readonly world: DrivenWorld;
  readonly network: Network;
  readonly faults = new Faults();
  readonly log: string[] = [];
  readonly errors: string[] = [];
  hall: Hall;
  api: ReturnType<typeof webApi>;
  private reading = 0;
  private hasQuit = false;
  /** Milliseconds by which somebody has set the phone's time of day ahead. */
  private ahead = 0;
  /** Milliseconds that it has slept. The page's own clock stands still then. */
  private slept = 0;

  constructor(
    seed: number,
    private readonly server?: DrivenWorld,
  ) {
    this.world = new DrivenWorld(seed);
    this.hall = new Hall(server ?? this.world, (line) => this.note(line));
    this.api = webApi(this.hall);
    this.network = new Network(this.world, (end: ServerEnd) =>
      this.hall.welcome(new Connection(end as never, this.faults)),
    );
    Line.network = this.network;
    const start = clock;
    vi.spyOn(performance, 'now').mockImplementation(() => {
      clock = start + this.world.now() - this.slept;
      return clock;
    });
    this.tellTime();
    vi.spyOn(Math, 'random').mockImplementation(this.world.random);
    const kept = new Map<string, string>();
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => kept.get(key) ?? null,
      setItem: (key: string, value: string) => void kept.set(key, value),
    });
    vi.stubGlobal('WebSocket', Line);
    vi.stubGlobal('setTimeout', (call: (...values: unknown[]) => void, ms = 0, ...values: unknown[]) =>
      this.world.after(ms, () => call(...values)),
    );
    vi.stubGlobal('clearTimeout', (cancel?: () => void) => cancel?.());
    vi.stubGlobal('setInterval', (call: () => void, ms: number) => {
      let cancel = () => {};
      const next = () => {
        cancel = this.world.after(ms, () => {
          next();
          call();
        });
      };
      next();
      return () => cancel();
    });
    vi.stubGlobal('clearInterval', (cancel?: () => void) => cancel?.());
    vi.stubGlobal('OfflineAudioContext', Silence);
    vi.stubGlobal('fetch', (url: string, options?: RequestInit) => this.call(url, options?.signal));
    const readFile = DOMAdapter.get().fetch;
    vi.spyOn(DOMAdapter.get(), 'fetch').mockImplementation(async (url, options) => {
      await this.network.fetch(String(url), options?.signal);
      return this.whileReading(readFile(String(url).replace(GameConfig.sourceUrl, 'res/remote/')));
    });
    const toBitmap = globalThis.createImageBitmap;
    vi.stubGlobal('createImageBitmap', (blob: Blob) => this.whileReading(toBitmap(blob)));
    for (const kind of ['log', 'logWarning'] as const) {
      vi.spyOn(Debug, kind).mockImplementation((...message) => this.note(message.join(' ')));
    }
    vi.spyOn(Debug, 'logError').mockImplementation((...message) => {
      this.errors.push(message.map((part) => (part as Error)?.stack ?? String(part)).join(' '));
    });
    vi.spyOn(shell, 'quit').mockImplementation(() => {
      this.hasQuit = true;
    });
    const host = { gameServer: 'ws://game', webApi: 'http://game', updateHost: 'http://game' };
    Object.assign(config, { index: 'LoadSceneUI', customerService: '', copyright: '', ...host });
  }

  note(text: string): void {
    this.log.push(`${(this.world.now() / 1000).toFixed(2)} ${text.slice(0, 400)}`);
    if (this.log.length > LOG_LENGTH) this.log.shift();
  }

  /** Opens the page, or opens it again. */
  open(): void {
    this.note('--- opened');
    this.network.cut();
    const roots = stage.roots.map(({ gameObject }) => gameObject);
    for (const root of roots.filter(({ isGlobal }) => !isGlobal)) destroyImmediate(root);
    for (const root of roots.filter(({ isGlobal }) => isGlobal)) destroyImmediate(root);
    void Application.loadLevel(config.index);
  }

  /** A new process on the same address: nobody is known any more. */
  restartServer(): void {
    this.note('--- server restarted');
    this.hall = new Hall(this.server ?? this.world, (line) => this.note(line));
    this.api = webApi(this.hall);
    this.network.cut();
  }

  /** The player takes it up again that much later, maybe on another day. */
  sleep(ms: number): void {
    this.note(`--- asleep for ${Math.round(ms / 60_000)} minutes`);
    setHidden(true);
    this.world.skip(ms);
    this.server?.skip(ms);
    this.slept += ms;
    this.tellTime();
    setHidden(false);
  }

  /** Another tab is in front, or this one again. */
  hide(isHidden: boolean): void {
    setHidden(isHidden);
  }

  setClock(ahead: number): void {
    this.note(`--- the clock is ${Math.round(ahead / 60_000)} minutes ahead`);
    this.ahead = ahead;
    this.tellTime();
  }

  /** To whoever asks for the date: it is the server's, unless the player knows better. */
  private tellTime(): void {
    vi.setSystemTime(this.world.now() + this.ahead);
  }

  /** Whatever the player could have today is taken. */
  claimAll(): void {
    const { account } = this;
    if (!account) return;
    for (const { id, per } of TASKS) if (per === 'day') settle(id, account, this.world.now());
  }

  /** For a while the server knows no way to any room. */
  closeRooms(ms: number): void {
    const { rooms } = this.hall;
    const ways = [vi.spyOn(rooms, 'at'), vi.spyOn(rooms, 'fitting')];
    for (const way of ways) way.mockReturnValue(undefined);
    this.world.after(ms, () => {
      for (const way of ways) way.mockRestore();
    });
  }

  /** The next login is told of none, nor is the one that makes sure. */
  closeAllRooms(): void {
    this.faults.add({ kind: 'lost', at: '19,103', times: 2 });
    this.network.cut();
  }

  /** The player opens the game on another phone for a moment. */
  logInElsewhere(): void {
    const { account } = this;
    if (!account) return;
    this.note('--- logged in elsewhere');
    const other = new Line();
    const login = { szAccounts: account.name, szPassWord: account.digest };
    other.onopen = () => other.send(JSON.stringify({ m: 18, s: 11, d: login }));
    other.onmessage = () => other.close();
  }

  async run(ms: number, step = PASS): Promise<void> {
    for (const end = this.world.now() + ms; this.world.now() < end; ) {
      this.world.pass(step);
      this.tellTime();
      stage.update();
      validateAll();
      do await new Promise(setImmediate);
      while (this.reading > 0);
      if (this.hasQuit) {
        this.hasQuit = false;
        this.open();
      }
    }
    // They keep every call, and the clock alone is asked millions of times.
    vi.clearAllMocks();
  }

  /** Lets every file on its way arrive or fail, since the next phone in this process waits for it too. */
  async finish(): Promise<void> {
    this.network.change({});
    await this.run(30_000, 1000);
  }

  /** Everything that a finger in its middle would reach. */
  reachable(): UIBehaviour[] {
    const all = drawn(stage.roots, []).filter((piece) => piece.mouseEnabled);
    const keeps = (piece: UIBehaviour) => (other: UIBehaviour) =>
      (other === piece || !other.mouseThrough) && other.hears(middle(piece));
    return all.filter((piece) => all.find(keeps(piece)) === piece);
  }

  async tap(piece: UIBehaviour): Promise<void> {
    this.note(`tap ${pathOf(piece)}`);
    const finger = middle(piece);
    touches.down(finger);
    await this.run(PASS);
    touches.up(finger);
  }

  /** The player's account, as the server knows it. The first page of all has nothing loaded at first. */
  get account() {
    return this.hall.accounts.get(globals.appData?.userData.id);
  }

  private async whileReading<T>(work: Promise<T>): Promise<T> {
    this.reading++;
    return work.finally(() => this.reading--);
  }

  private async call(address: string, signal?: AbortSignal | null): Promise<Response> {
    await this.network.fetch(address, signal);
    const { pathname, searchParams } = new URL(address, 'http://game');
    if (pathname.startsWith('/res/')) return new Response('');
    const reply = this.api(pathname.replace(/^\/api\/+/, ''), searchParams);
    // What is done may still not be heard of.
    await this.network.fetch(`the answer to ${address}`, signal);
    return new Response(reply && JSON.stringify(reply), { status: reply ? 200 : 404 });
  }
}

/** From the topmost down. */
function drawn(transforms: readonly Transform[], found: UIBehaviour[]): UIBehaviour[] {
  for (const { gameObject, children } of [...transforms].reverse()) {
    if (!gameObject.active || !gameObject.renderer.enabled) continue;
    drawn(children, found);
    found.push(...(gameObject.getComponents(UIBehaviour as never) as UIBehaviour[]).reverse());
  }
  return found;
}

class Silence {
  decodeAudioData = async () => null;
}

/** Of what the screen shows of it. */
function middle({ transform }: UIBehaviour): Finger {
  const { x, y, width, height } = transform.bounds;
  const halfway = (start: number, end: number, room: number) =>
    (Math.max(0, start) + Math.min(room, end)) / 2;
  return { id: 1, x: halfway(x, x + width, stage.width), y: halfway(y, y + height, stage.height) };
}

export function pathOf({ transform }: UIBehaviour): string {
  const names: string[] = [];
  for (let at: Transform | null = transform; at; at = at.parent) names.unshift(at.gameObject.name);
  return names.join('/');
}
