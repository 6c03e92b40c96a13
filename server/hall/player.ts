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

  /** News that nobody was there to hear. */
  readonly #unheard: [command: string, data: unknown][] = [];

  get online(): boolean {
    return this.connection !== null;
  }

  send(command: string, data: unknown): void {
    this.connection?.send(command, data);
  }

  write(text: string, now: number): void {
    sendMail(this.account, SYSTEM, text, null, now);
  }

  /** For what must be heard: without a connection it waits for the next login. */
  tell(command: string, data: unknown): void {
    if (this.online) this.send(command, data);
    else this.#unheard.push([command, data]);
    if (this.#unheard.length > MOST_UNHEARD) this.#unheard.shift();
  }

  catchUp(): void {
    for (const [command, data] of this.#unheard.splice(0)) this.tell(command, data);
  }
}
