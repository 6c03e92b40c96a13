import { createHash } from 'node:crypto';
import { WebSocket } from 'ws';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';

export const md5 = (text: string) => createHash('md5').update(text).digest('hex');

// biome-ignore lint/suspicious/noExplicitAny: a test reads replies as they come
export type Reply = Record<string, any>;

/** A player as the tests need one: sends commands and waits for what comes back. */
export class TestClient {
  readonly socket: WebSocket;
  /** Everything received and not yet waited for. */
  readonly inbox: { command: string; data: Reply }[] = [];
  #wake = () => {};

  private constructor(socket: WebSocket) {
    this.socket = socket;
    socket.on('message', (text) => {
      const { m, s, d } = JSON.parse(String(text));
      this.inbox.push({ command: `${m},${s}`, data: d });
      this.#wake();
    });
    socket.on('error', () => {});
  }

  static async open(url: string): Promise<TestClient> {
    const client = new TestClient(new WebSocket(url.replace('http', 'ws')));
    await new Promise((resolve, reject) => {
      client.socket.once('open', resolve).once('error', reject);
    });
    return client;
  }

  /** Opens a connection and registers a guest on it. */
  static async guest(url: string, name: string): Promise<TestClient & { user: Reply }> {
    const client = await TestClient.open(url);
    client.send(CMD.SEND_REGIST, { szAccounts: name, szPassWord: md5(name), szTrueName: name });
    const user = await client.next(CMD.GET_LOGINSUCESS);
    await client.next(CMD.GET_ROOMDATA_COMPLETE);
    return Object.assign(client, { user });
  }

  send(command: string, data: unknown = {}): void {
    const [m, s] = command.split(',').map(Number);
    this.socket.send(JSON.stringify({ m, s, d: data }));
  }

  /** The next reply under this command; those before it are passed over. */
  async next(command: string, within = 2000): Promise<Reply> {
    const end = Date.now() + within;
    for (;;) {
      const at = this.inbox.findIndex((frame) => frame.command === command);
      if (at >= 0) return this.inbox.splice(0, at + 1).at(-1)?.data ?? {};
      const left = end - Date.now();
      if (left <= 0) throw new Error(`No ${command}; got ${this.inbox.map((f) => f.command).join(' ')}`);
      await new Promise<void>((resolve) => {
        const timer = setTimeout(resolve, left);
        this.#wake = () => {
          clearTimeout(timer);
          resolve();
        };
      });
    }
  }

  async ask(command: string, data: unknown, answer: string): Promise<Reply> {
    this.send(command, data);
    return this.next(answer);
  }

  closed(): Promise<number> {
    return new Promise((resolve) => {
      if (this.socket.readyState === WebSocket.CLOSED) resolve(0);
      else this.socket.once('close', resolve);
    });
  }
}
