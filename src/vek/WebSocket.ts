import type { SendCommand } from '../base/CMDConfig.ts';
import { Debug, DontRequireReceiver, dontDestroyOnLoad, Socket } from '../kelo/index.ts';
import { Event } from './Event.ts';
import { globals } from './globals.ts';
import { withoutSecrets } from './secrets.ts';

/**
 * The connection to the game server. A command is a text of two numbers, "18,11". What the server sends
 * arrives as a message of that name on this component's object; behaviours subscribe by their `response`.
 */
export class WebSocket extends Socket {
  /** The addresses of the game servers, and which of them is used. */
  serverList: readonly string[] = [];
  currentURL = 0;

  constructor() {
    super();
    globals.socket = this;
  }

  static getInstance(): WebSocket {
    return globals.socket;
  }

  awake(): void {
    this.url = this.serverList[this.currentURL];
    dontDestroyOnLoad(this);
  }

  override connect(): void {
    Debug.log(`正在连接${this.url}`);
    super.connect();
  }

  /** While the connection is down the command is lost, and the message "socketCloseNotSend" says so. */
  override send(cmd: SendCommand, data?: object): void {
    if (!this.connected) {
      this.sendMessage(Event.socketCloseNotSend, { cmd, data }, DontRequireReceiver);
      return;
    }
    const [m, s] = cmd.split(',').map(Number);
    const d = data ?? {};
    Debug.log(`发送：${m},${s} 数据：${withoutSecrets(d)}`);
    super.send(JSON.stringify({ m, s, d }));
  }

  override onOpen(): void {
    Debug.log('网络连接成功');
    super.onOpen();
  }

  override onClose(): void {
    Debug.log('网络连接关闭');
    super.onClose();
  }

  override onError(): void {
    Debug.log('网络连接出错');
    super.onError();
  }

  override onMessage(text: string): void {
    const frame = parse(text);
    if (!frame) {
      Debug.logError('收到的数据不是JSON');
      return;
    }
    const { m, s, d } = frame;
    Debug.log(`收到：${m},${s} 数据：${withoutSecrets(d)}`);
    this.sendMessage(`${m},${s}`, d, DontRequireReceiver);
  }
}

/** The parser's own error would quote the text, and with it perhaps a secret. */
function parse(text: string): { m?: number; s?: number; d?: unknown } | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
