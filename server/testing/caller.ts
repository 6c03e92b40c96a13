import { EventEmitter } from 'node:events';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Hall } from '../hall/hall.ts';
import { Connection } from '../net/connection.ts';
import { Faults } from '../net/faults.ts';
import type { Message } from './drivenWorld.ts';
import { md5 } from './testClient.ts';

/** The server's end of a line without a network: it carries both ways at once. */
class Line extends EventEmitter {
  readonly OPEN = 1;
  readonly bufferedAmount = 0;
  readyState = 1;

  constructor(readonly send: (text: string) => void) {
    super();
  }

  close(): void {
    if (this.readyState !== this.OPEN) return;
    this.readyState = 3;
    this.emit('close');
  }

  terminate(): void {
    this.close();
  }
}

/** Somebody who plays against a hall in the same process: all that it answers is there when `say` returns. */
export class Caller {
  /** The last message under each command. */
  readonly heard = new Map<string, Message>();
  onHear: (command: string, data: Message) => void = () => {};
  readonly #hall: Hall;
  readonly #address: string;
  #line: Line;

  constructor(hall: Hall, address = '') {
    this.#hall = hall;
    this.#address = address;
    this.#line = this.call();
  }

  get isCut(): boolean {
    return this.#line.readyState !== this.#line.OPEN;
  }

  private call(): Line {
    this.#line = new Line((text) => {
      const { m, s, d } = JSON.parse(text);
      this.heard.set(`${m},${s}`, d);
      this.onHear(`${m},${s}`, d);
    });
    this.#hall.welcome(new Connection(this.#line as never, new Faults(), this.#address));
    return this.#line;
  }

  /** On a new line, with an account from before. */
  comeBack(name: string): void {
    this.heard.clear();
    this.call();
    this.say(CMD.SEND_LOGIN, { szAccounts: name, szPassWord: md5(name) });
  }

  hangUp(): void {
    this.#line.close();
  }

  say(command: string, data: unknown = {}): void {
    const [m, s] = command.split(',').map(Number);
    this.#line.emit('message', JSON.stringify({ m, s, d: data }), false);
  }

  register(name: string, nickName = name): void {
    this.say(CMD.SEND_REGIST, { szAccounts: name, szPassWord: md5(name), szTrueName: nickName });
  }

  /** As the login tells the player. */
  get user(): Message {
    return this.heard.get(CMD.GET_LOGINSUCESS) ?? {};
  }

  enter(port: number): void {
    this.say(CMD.SEND_CHANGESERVER, { port });
    this.say(CMD.SEND_LOGIN_GAMESERVER, { dwUserID: this.user.dwUserID, szPassWord: this.user.pass });
  }

  /** The answer, or nothing. */
  ask(command: string, data: unknown, answer: string): Message | undefined {
    this.heard.delete(answer);
    this.say(command, data);
    return this.heard.get(answer);
  }
}
