import { oneOf } from '../chance.ts';
import type { Guest, RoomConfig, World } from '../contract.ts';
import { COINS } from '../data/catalogue.ts';
import type { Accounts } from '../hall/accounts.ts';
import { give } from '../hall/props.ts';
import { balance } from '../hall/record.ts';
import { shuffledDeck } from '../poker/cards.ts';
import { bestFive, strengthOf } from '../poker/strength.ts';
import { ComputerPlayer, type Say } from './computerPlayer.ts';
import { MEN, WOMEN } from './names.ts';
import { TEMPERS } from './temper.ts';

const FACES = 7;
const SHOWDOWNS = 30;
/** The richest has this many times the coins of the poorest, who can just play in the smallest room. */
const POOREST = 4_000;
const SPREAD = 2_500;
/** Nobody sits in a room that is far too small for them. */
const AT_HOME = 40;

type Stake = Pick<RoomConfig, 'usualBuyIn'>;

/** The computer players, who are people like all others to the hall. Whoever is in no room can be asked to one. */
export class Regulars {
  readonly players: ComputerPlayer[];
  readonly #world: World;

  constructor(accounts: Accounts, world: World, say: Say) {
    this.#world = world;
    const cast = [
      ...WOMEN.map((nickName) => ({ nickName, gender: 0 })),
      ...MEN.map((nickName) => ({ nickName, gender: 1 })),
    ];
    this.players = cast.map(({ nickName, gender }, index) => {
      const account = accounts.addResident(nickName, gender);
      const coins = Math.round(POOREST * SPREAD ** world.random());
      Object.assign(account, {
        faceID: index % FACES,
        coins,
        experience: Math.floor(world.random() ** 3 * 200_000),
        vipLevel: world.random() < 0.2 ? 1 : 0,
        wins: Math.floor(world.random() * 400),
        losses: Math.floor(world.random() * 900),
        bestWin: Math.round(coins * world.random()),
        bestHand: luckyHand(world),
      });
      return new ComputerPlayer(account, TEMPERS[index % TEMPERS.length], world, say);
    });
  }

  has(guest: Guest): boolean {
    return guest instanceof ComputerPlayer;
  }

  /** Somebody who is free, looks like none of the others and has the coins, if need be fresh ones. */
  pick(config: Stake, others: readonly Guest[]): ComputerPlayer | undefined {
    const free = this.players.filter((player) => player.room === null);
    const isNew = (player: Guest) => !others.some((other) => looksOf(other) === looksOf(player));
    const isAtHome = ({ account }: Guest) => {
      const stacks = balance(account) / config.usualBuyIn;
      return stacks >= 1 && stacks <= AT_HOME;
    };
    const unlike = free.filter(isNew);
    const choices = [unlike.filter(isAtHome), unlike, free];
    const candidates = choices.find((choice) => choice.length > 0) ?? [];
    const player = oneOf(candidates, this.#world);
    if (player) this.provide(player, config);
    return player;
  }

  release(guest: Guest): void {
    if (guest instanceof ComputerPlayer) guest.room = null;
  }

  provide(player: ComputerPlayer, { usualBuyIn }: Stake): void {
    const wanted = Math.round(usualBuyIn * (1 + 5 * this.#world.random()));
    const { coins } = player.account;
    if (coins < usualBuyIn) give(player, [COINS, wanted - coins], this.#world.now());
  }
}

const looksOf = ({ account: { gender, faceID } }: Guest) => `${gender === 0} ${faceID}`;

/** The best of some showdowns. */
function luckyHand({ random }: World): number[] {
  const hands = Array.from({ length: SHOWDOWNS }, () => shuffledDeck(random).slice(0, 7));
  return bestFive(hands.reduce((best, hand) => (strengthOf(hand) > strengthOf(best) ? hand : best)));
}
