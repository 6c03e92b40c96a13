import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Account, Guest } from '../contract.ts';

const EARNINGS: string[] = [CMD.GET_REFRESH_USERINFO, CMD.GET_PROPRESOURCE];

/** Keeps the chair of somebody who has walked out of a match, and tells them only what it earns. */
export class Absentee implements Guest {
  readonly account: Account;
  readonly online = false;
  readonly #player: Guest;

  constructor(player: Guest) {
    this.account = player.account;
    this.#player = player;
  }

  send(command: string, data: unknown): void {
    if (EARNINGS.includes(command)) this.#player.send(command, data);
  }

  write(text: string, now: number): void {
    this.#player.write(text, now);
  }
}
