import type { Guest, Room } from '../contract.ts';
import type { Connection } from '../net/connection.ts';
import type { Member } from './member.ts';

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
  keepChair = () => {};

  constructor(account: Member) {
    this.account = account;
  }

  get online(): boolean {
    return this.connection !== null;
  }

  send(command: string, data: unknown): void {
    this.connection?.send(command, data);
  }
}
