import { EventEmitter } from 'node:events';
import { md5 } from 'js-md5';
import type { World } from '../server/contract.ts';

/** How the way between the phone and the server is just now. Times are in milliseconds. */
export interface Weather {
  /** Each way. */
  delay: number;
  /** The share of messages from the server that are lost. */
  loss: number;
  /** The share of them that come twice. */
  echoes: number;
  /** The share of messages, either way, that find the connection cut. */
  cuts: number;
  /** The share of files that come late, and again of those that do not come. */
  missing: number;
  /** Nobody answers, and every connection breaks. */
  isDown: boolean;
  /** Nothing gets through, and nobody is told. */
  isDeaf: boolean;
  /** The server sends its numbers as text, and null for what is empty. */
  isWordy: boolean;
}

const FAIR: Weather = {
  delay: 20,
  loss: 0,
  echoes: 0,
  cuts: 0,
  missing: 0,
  isDown: false,
  isDeaf: false,
  isWordy: false,
};

const SERVER_NOTICES_AFTER = 30_000;
const LATE = 6_000;
const NEVER = 1e9;

/** At least 0, below 1, and always the same for the same text. */
const share = (text: string) => Number.parseInt(md5(text).slice(0, 6), 16) / 2 ** 24;

/** All connections between one phone and the server, in the game's own time. */
export class Network {
  weather = FAIR;
  private readonly lines = new Set<Line>();

  constructor(
    readonly world: World,
    readonly welcome: (serverEnd: ServerEnd) => void,
  ) {}

  change(weather: Partial<Weather>): void {
    this.weather = { ...FAIR, ...weather };
    if (weather.isDown) this.cut();
  }

  cut(): void {
    for (const line of this.lines) line.breakOff();
  }

  open(line: Line): void {
    this.lines.add(line);
    this.world.after(2 * this.weather.delay, () => {
      if (this.weather.isDeaf) return;
      if (this.weather.isDown) line.breakOff();
      else line.connect();
    });
  }

  forget(line: Line): void {
    this.lines.delete(line);
  }

  /** Whether a file comes does not depend on what else is on its way. */
  async fetch(address: string, signal?: AbortSignal | null): Promise<void> {
    const { delay, isDown, isDeaf, missing } = this.weather;
    if (isDown) throw new Error('no connection');
    const luck = share(address);
    const ms = isDeaf || luck < missing ? NEVER : 2 * delay + (luck < 2 * missing ? LATE : 0);
    await new Promise<void>((resolve, reject) => {
      this.world.after(ms, resolve);
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
  }

  /** What is `underWay` arrives in the order in which it was sent, however short the way has become since. */
  carry(line: Line, underWay: (() => void)[], deliver: () => void, loss = 0): void {
    const { isDeaf, delay, cuts } = this.weather;
    if (isDeaf) return;
    if (this.world.random() < cuts) underWay.push(() => line.breakOff());
    else if (this.world.random() >= loss) underWay.push(deliver);
    else return;
    this.world.after(delay, () => underWay.shift()?.());
  }
}

const inWords = (frame: string) =>
  JSON.stringify(
    JSON.parse(frame, (_, value) => {
      if (typeof value === 'number') return String(value);
      return value === '' || (typeof value === 'object' && Object.keys(value ?? {}).length === 0)
        ? null
        : value;
    }),
  );

/** What the server holds of a connection. */
export class ServerEnd extends EventEmitter {
  readonly OPEN = 1;
  readonly bufferedAmount = 0;
  readyState = 1;
  private readonly underWay: (() => void)[] = [];

  constructor(private readonly line: Line) {
    super();
  }

  send(text: string): void {
    const { network } = this.line;
    const { loss, echoes } = network.weather;
    const receive = () => this.line.receive(text);
    network.carry(this.line, this.underWay, receive, loss);
    if (echoes > 0 && network.world.random() < echoes) network.carry(this.line, this.underWay, receive);
  }

  close(): void {
    this.end();
    this.line.network.carry(this.line, this.underWay, () => this.line.breakOff());
  }

  terminate(): void {
    this.close();
  }

  end(): void {
    if (this.readyState !== this.OPEN) return;
    this.readyState = 3;
    this.emit('close');
  }
}

/** Stands for the browser's `WebSocket`. */
export class Line {
  static network: Network;

  readonly network = Line.network;
  readyState = 0;
  onopen = () => {};
  onmessage = (_: { data: string }) => {};
  onerror = () => {};
  onclose = () => {};
  private readonly serverEnd = new ServerEnd(this);
  private readonly underWay: (() => void)[] = [];

  constructor() {
    this.network.open(this);
  }

  connect(): void {
    if (this.readyState !== 0) return;
    this.readyState = 1;
    this.network.welcome(this.serverEnd);
    this.onopen();
  }

  send(text: string): void {
    this.network.carry(this, this.underWay, () => this.serverEnd.emit('message', text, false));
  }

  receive(data: string): void {
    if (this.readyState === 1) this.onmessage({ data: this.network.weather.isWordy ? inWords(data) : data });
  }

  /** The server hears of it when it can. */
  close(): void {
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.network.forget(this);
    const { isDeaf, delay } = this.network.weather;
    this.network.world.after(isDeaf ? SERVER_NOTICES_AFTER : delay, () => this.serverEnd.end());
    this.network.world.after(0, () => this.onclose());
  }

  breakOff(): void {
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.network.forget(this);
    this.serverEnd.end();
    this.onerror();
    this.onclose();
  }
}
