/*
 * Keeps the hall lively with rounds on a timer that sets itself again after each one. A round
 * announces one unannounced big win if there is one; otherwise it lets a computer player shout or
 * moves a stake between two of them and announces that. The wins already told are remembered per
 * account, starting with the records the computer players came with.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { oneOf } from '../chance.ts';
import type { Account } from '../contract.ts';
import { COINS, HORN } from '../data/catalogue.ts';
import { SHOUTS } from '../data/shouts.ts';
import type { Hall } from '../hall/hall.ts';
import { charge, give } from '../hall/props.ts';
import { balance } from '../hall/record.ts';
import { Kind, notify } from '../notices.ts';
import type { Regulars } from './regulars.ts';

const EVERY = 30_000;
/** Smaller wins are no news. */
const MUCH = 10_000;

/** Tells everybody who has won much, and lets computer players call out something now and then. */
export class Herald {
  readonly #hall: Hall;
  readonly #regulars: Regulars;
  /** The best wins that are no news any more. */
  readonly #told = new Map<Account, number>();

  constructor(hall: Hall, regulars: Regulars) {
    this.#hall = hall;
    this.#regulars = regulars;
    for (const { account } of regulars.players) this.#told.set(account, account.bestWin ?? 0);
  }

  begin(): void {
    const { world } = this.#hall;
    world.after(world.forPeople(EVERY * (0.5 + world.random())), () => {
      // One winner a round: others stay unmarked and get their turn later.
      const winner = this.#hall.everyone().find(({ account }) => this.#isNews(account))?.account;
      if (winner) this.#announce(winner, winner.bestWin ?? 0);
      else if (world.random() < 0.4) this.#shout();
      else this.#playElsewhere();
      this.begin();
    });
  }

  #isNews(account: Account): boolean {
    const { bestWin = 0 } = account;
    return bestWin >= MUCH && bestWin > (this.#told.get(account) ?? 0);
  }

  #announce(winner: Account, amount: number): void {
    // Keeps the record and not the amount, since a stake won elsewhere could otherwise hide a
    // later, smaller record.
    this.#told.set(winner, winner.bestWin ?? 0);
    const text = `恭喜玩家 ${winner.nickName} 在牌桌上赢得 ${inWords(amount)} 游戏币！`;
    for (const player of this.#hall.everyone()) {
      notify(player, Kind.Announcement, text);
    }
  }

  #shout(): void {
    const { world } = this.#hall;
    const player = oneOf(this.#regulars.players, world);
    // The horn is handed over first, so the shout does not depend on what the player owns.
    give(player, [HORN, 1], world.now());
    const context = `${player.account.nickName}:${oneOf(SHOUTS, world)}`;
    player.say(CMD.SEND_USE_MYPROP, { PropID: HORN, num: 1, context });
  }

  /** Two who are in no room play a hand among themselves: what one wins, the other has lost. */
  #playElsewhere(): void {
    const { world } = this.#hall;
    const free = this.#regulars.players.filter(({ room, account }) => !room && balance(account) > 4 * MUCH);
    if (free.length < 2) return;
    const loser = oneOf(free, world);
    const winner = oneOf(
      free.filter((player) => player !== loser),
      world,
    );
    // A quarter to a half of more than 40,000 coins, so the stake is never below MUCH; 60,000
    // coins at 0.375 give 22,500.
    const stake = Math.round(balance(loser.account) * (0.25 + 0.25 * world.random()));
    // Without a successful charge nothing is given, or coins would come from nowhere.
    if (!charge(loser, [COINS, stake], world.now())) return;
    give(winner, [COINS, stake], world.now());
    this.#announce(winner.account, stake);
  }
}

/**
 * Cuts to one decimal and never rounds up: 123,456,789 becomes 1.2亿 and 22,500 becomes 2.2万.
 */
function inWords(amount: number): string {
  const [unit, name] = amount < 1e8 ? [1e4, '万'] : [1e8, '亿'];
  return `${Math.floor((amount * 10) / unit) / 10}${name}`;
}
