import { type Socket as Line, type Message, openSocket } from '../../platform/socket.ts';
import { Behaviour } from '../core/Behaviour.ts';
import { Event } from '../core/Event.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';

/** What a connection tells the behaviours of its object. */
export class SocketEvent extends Event {
  static readonly Open = 'onSocketOpen';
  static readonly Close = 'onSocketClose';
  static override readonly Error = 'onSocketError';
  /** With what has arrived: a text, or bytes in the form that `binaryType` names. */
  static readonly Data = 'onSocketData';
}

export const BinaryType = { Arraybuffer: 0, Blob: 1 } as const;
export type BinaryType = (typeof BinaryType)[keyof typeof BinaryType];

/** Seconds. Out in a dead spot nobody says that there is no way through, and a browser tries for minutes. */
const OPEN_WITHIN = 8;

/** One connection. Subclasses override what happens when it opens, closes, fails or brings a message. */
export class Socket extends Behaviour {
  url = '';
  autoConnect = false;
  binaryType: BinaryType = BinaryType.Blob;

  private line: Line | null = null;
  private _connected = false;
  private _connecting = false;

  get connected(): boolean {
    return this._connected;
  }

  get connecting(): boolean {
    return this._connecting;
  }

  start(): void {
    if (this.autoConnect) this.connect();
  }

  /** Opens a new connection; the one before is closed and not heard of again. */
  connect(): void {
    this.close();
    const isCurrent = () => this.line === mine;
    const events = {
      open: () => isCurrent() && this.onOpen(),
      close: () => isCurrent() && this.onClose(),
      error: () => isCurrent() && this.onError(),
      message: (message: Message) => isCurrent() && this.onMessage(message),
    };
    const mine: Line = openSocket(
      this.url,
      events,
      this.binaryType === BinaryType.Blob ? 'blob' : 'arraybuffer',
    );
    this.line = mine;
    this._connected = false;
    this._connecting = true;
    this.cancelInvoke('giveUp');
    this.invoke('giveUp', OPEN_WITHIN);
  }

  giveUp(): void {
    if (this._connecting) this.close();
  }

  send(message: string | ArrayBuffer): void {
    this.line?.send(message);
  }

  /** `onClose` follows when it is through. */
  close(): void {
    this.line?.close();
  }

  onOpen(): void {
    this._connected = true;
    this._connecting = false;
    this.tell(SocketEvent.Open);
  }

  onClose(): void {
    this._connected = false;
    this._connecting = false;
    this.tell(SocketEvent.Close);
  }

  onError(): void {
    this._connected = false;
    this._connecting = false;
    this.tell(SocketEvent.Error);
  }

  onMessage(message: Message): void {
    this.tell(SocketEvent.Data, message);
  }

  onDestroy(): void {
    this.close();
    this.line = null;
  }

  private tell(message: string, value?: unknown): void {
    this.sendMessage(message, value, DontRequireReceiver);
  }
}
