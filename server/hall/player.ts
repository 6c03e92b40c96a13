import type { Guest, Room } from '../contract.ts';
import { SYSTEM } from '../data/mail.ts';
import type { Connection } from '../net/connection.ts';
import { type Member, sendMail } from './member.ts';

/** Somebody may buy and buy without ever coming back. */
const MOST_UNHEARD = 50;

/** Somebody who has logged in since the server started. It outlives the connection, so a chair can wait. */
export class Player implements Guest {
  readonly account: Member;
  connection: Connection | null = null;
  /** Proves to the web API who is asking. */
  sessionID = '';
  /** The room that the connection was moved to, and whether the player logged in there. */
  room: Room | null = null;
  inRoom = false;
  /** Stops the clock that gives up the chair after a cut. */
  cancelLeaving = () => {};

  constructor(account: Member) {
    this.account = account;
  }

  /** What must be heard and may not have been, each with the line on which it was told. */
  #unheard: { command: string; data: unknown; line: Connection | null }[] = [];

  get online(): boolean {
    return this.connection !== null;
  }

  send(command: string, data: unknown): void {
    this.connection?.send(command, data);
  }

  write(text: string, now: number): void {
    sendMail(this.account, SYSTEM, text, null, now);
  }

  /** For what must be heard: it is told after each login, until it is known to have been. */
  tell(command: string, data: unknown): void {
    this.#unheard.push({ command, data, line: null });
    if (this.#unheard.length > MOST_UNHEARD) this.#unheard.shift();
    this.catchUp();
  }

  catchUp(): void {
    for (const news of this.#unheard) {
      if (news.line === this.connection) continue;
      news.line = this.connection;
      this.send(news.command, news.data);
    }
  }

  /**
   * The game asks for the balance as soon as it hears of a payment. That something was sent proves nothing: a dead line
   * takes it, too.
   */
  hasHeard(): void {
    this.#unheard = this.#unheard.filter(({ line }) => line !== this.connection);
  }
}
