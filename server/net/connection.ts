import type { RawData, WebSocket } from 'ws';
import type { Faults } from './faults.ts';
import { type Frame, readFrame, writeFrame } from './frames.ts';
import { Pace } from './pace.ts';

/** More than this waiting to go out means that the other side has stopped reading. */
const MOST_UNSENT = 1 << 20;
/** Players stay under twenty frames a second; whoever sends so many makes all others wait. */
const pace = new Pace<Connection>(200);

/** One game socket. Faults strike here, so neither the hall nor a table knows of them. */
export class Connection {
  onFrame: (frame: Frame) => void = () => {};
  onClose: () => void = () => {};

  /** Of the other side, as the network names it. */
  readonly address: string;
  readonly #socket: WebSocket;
  readonly #faults: Faults;

  constructor(socket: WebSocket, faults: Faults, address = '') {
    this.address = address;
    this.#socket = socket;
    this.#faults = faults;
    socket.on('message', (data, isBinary) => this.#receive(data, isBinary));
    socket.on('close', () => contain('Closing a connection', this.onClose));
    // The close that follows says all there is to say.
    socket.on('error', () => {});
  }

  send(command: string, data: unknown): void {
    const text = writeFrame(command, data);
    this.#pass(
      command,
      () => this.#write(text),
      () => this.#write(text.slice(0, text.length >> 1)),
    );
  }

  close(code = 1000, reason = ''): void {
    this.#socket.close(code, reason);
  }

  #write(text: string): void {
    if (this.#socket.readyState !== this.#socket.OPEN) return;
    if (this.#socket.bufferedAmount > MOST_UNSENT) this.#socket.terminate();
    else this.#socket.send(text);
  }

  #receive(data: RawData, isBinary: boolean): void {
    if (pace.isTooFast(this, performance.now())) this.#socket.terminate();
    if (this.#socket.readyState !== this.#socket.OPEN) return;
    const frame = isBinary ? null : readFrame(data.toString());
    if (!frame) {
      this.close(1007, 'a frame is {"m": main, "s": sub, "d": payload}');
      return;
    }
    this.#pass(frame.command, () => contain(`Command ${frame.command}`, () => this.onFrame(frame)));
  }

  #pass(command: string, deliver: () => void, broken = () => {}): void {
    const fault = this.#faults.strike(command);
    if (!fault) deliver();
    else if (fault.kind === 'late') setTimeout(deliver, fault.by ?? 1000);
    else if (fault.kind === 'broken') broken();
    else if (fault.kind === 'cut') this.#socket.terminate();
    else if (fault.kind === 'doubled') {
      deliver();
      deliver();
    }
  }
}

/** One player's trouble must not end the process for all. */
function contain(what: string, act: () => void): void {
  try {
    act();
  } catch (error) {
    console.error(`${what} failed:`, error);
  }
}
