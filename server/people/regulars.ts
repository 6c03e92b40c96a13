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

const CAST = [
  ...WOMEN.map((nickName) => ({ nickName, gender: 0 })),
  ...MEN.map((nickName) => ({ nickName, gender: 1 })),
];

type Stake = Pick<RoomConfig, 'usualBuyIn'>;

/** The computer players, who are people like all others to the hall. Whoever is in no room can be asked to one. */
export class Regulars {
  readonly players: ComputerPlayer[] = [];
  readonly #accounts: Accounts;
  readonly #world: World;
  readonly #say: Say;
  readonly #onCome: (player: ComputerPlayer) => void;

  /** `onCome` hears of each of them, also of those who come later. */
  constructor(
    accounts: Accounts,
    world: World,
    say: Say,
    onCome: (player: ComputerPlayer) => void = () => {},
  ) {
    this.#accounts = accounts;
    this.#world = world;
    this.#say = say;
    this.#onCome = onCome;
    while (this.players.length < CAST.length) this.#come();
  }

  /** One more. Those beyond the cast are called like somebody of it, with a number. */
  #come(): ComputerPlayer {
    const world = this.#world;
    const index = this.players.length;
    const { nickName, gender } = CAST[index % CAST.length];
    const round = Math.floor(index / CAST.length) + 1;
    const account = this.#accounts.addResident(round > 1 ? `${nickName}${round}` : nickName, gender);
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
    const player = new ComputerPlayer(account, TEMPERS[index % TEMPERS.length], world, this.#say);
    this.players.push(player);
    this.#onCome(player);
    return player;
  }

  has(guest: Guest): boolean {
    return guest instanceof ComputerPlayer;
  }

  /**
   * Somebody who is free, looks like none of the others and has the coins, if need be fresh ones. When all are busy
   * another comes: nobody sits alone because strangers keep the others at many tables.
   */
  pick(config: Stake, others: readonly Guest[]): ComputerPlayer {
    const free = this.players.filter((player) => player.room === null);
    const isNew = (player: Guest) => !others.some((other) => looksOf(other) === looksOf(player));
    const isAtHome = ({ account }: Guest) => {
      const stacks = balance(account) / config.usualBuyIn;
      return stacks >= 1 && stacks <= AT_HOME;
    };
    const unlike = free.filter(isNew);
    const choices = [unlike.filter(isAtHome), unlike, free];
    const candidates = choices.find((choice) => choice.length > 0);
    const player = candidates ? oneOf(candidates, this.#world) : this.#come();
    this.provide(player, config);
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
