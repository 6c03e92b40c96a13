import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, RoomConfig, World } from '../contract.ts';
import { shuffledDeck } from '../poker/cards.ts';
import { Hand, type Player } from '../poker/hand.ts';
import { buyIn, canBuyIn, leastStack } from './money.ts';
import { actionOf, endOf, startOf, stateOf, streetOf } from './payloads.ts';
import type { Seat } from './seat.ts';
import type { Table } from './table.ts';

/** Clients play by themselves after 13 seconds; this is a little later, for those that have gone silent. */
const TURN = 15_000;
const CLIENT_TURN = 13_000;
/** For a player who has let a turn of this hand pass. */
const SHORT_TURN = 1_000;
const BEFORE_STREET = 500;
/** Between streets when nobody can bet any more, so that every card is seen to fall. */
const BETWEEN_CARDS = 1_500;
/** Clients show the settlement this long, and once more for each winner. */
const SETTLEMENT = 1_800;
const GRACE = 2_500;
/** Clients ask for chips right after they are ready. */
const BREATH = 300;
/** Nobody keeps the others waiting longer than this, however often the client starts anew. */
const LONGEST_WAIT = 15_000;

/** Runs one hand after the other at a table. */
export class Dealer {
  readonly #table: Table;
  readonly #config: RoomConfig;
  readonly #world: World;
  #hand: Hand | null = null;
  #running = false;
  /** Who was dealt into the last hand and has not left it. */
  readonly #players = new Map<Guest, Player>();
  /** Whom the server had to play for in this hand. */
  readonly #absent = new Set<Guest>();
  #button = -1;
  #turnEnds = 0;
  #settledAt = 0;
  /** Since when two players are ready for the next hand. */
  #readySince: number | null = null;
  #cancel = () => {};

  constructor(table: Table, config: RoomConfig, world: World) {
    this.#table = table;
    this.#config = config;
    this.#world = world;
  }

  get running(): boolean {
    return this.#running;
  }

  /** Dealt into the running hand, folded or not. */
  isPlaying(guest: Guest): boolean {
    return this.#running && this.#players.has(guest);
  }

  /** Has cards that a player would lose by leaving. */
  isBound(guest: Guest): boolean {
    return this.#running && this.#players.get(guest)?.folded === false;
  }

  /** A chair that somebody left in the middle of the hand stays free until its end. */
  isTaken(chair: number): boolean {
    return this.#running && this.#hand?.player(chair) !== undefined;
  }

  /** Lets the next hand begin as soon as everybody is ready, or patience with the others is over. */
  prepare(): void {
    if (this.#running) return;
    this.#cancel();
    const seats = this.#table.seated.filter((seat) => seat.connected);
    const now = this.#world.now();
    const canPlay = seats.filter((seat) => seat.ready).length >= 2;
    this.#readySince = canPlay ? (this.#readySince ?? now) : null;
    if (this.#readySince === null) return;
    const latest = Math.max(this.#settledAt, this.#readySince) + this.#world.forPeople(LONGEST_WAIT);
    const waits = seats.filter((seat) => !seat.ready).map((seat) => seat.patience);
    const start = Math.min(latest, Math.max(now + BREATH, this.#settledAt, ...waits));
    this.#wait(start - now, () => this.#start());
  }

  /** Check, call, raise or all-in: the chips that the player puts in. */
  bet(guest: Guest, amount: number): void {
    const player = this.#onTurn(guest);
    const chips = player && this.#hand?.act(amount);
    if (!player || typeof chips !== 'number') return;
    this.#absent.delete(guest);
    this.#acted(player.chair, chips, false);
  }

  fold(guest: Guest): void {
    const player = this.#onTurn(guest);
    if (!player) return;
    this.#absent.delete(guest);
    this.#fold(player);
  }

  /** The player leaves the chair: the hand is given up, what is left of the stack is not. */
  withdraw(guest: Guest): void {
    if (this.#running && this.#hand?.over) this.#settle();
    const player = this.#players.get(guest);
    if (!player) return;
    this.#players.delete(guest);
    if (!this.#running) return;
    this.#hand?.takeBack(player);
    guest.account.chips = player.stack;
    this.#table.tellBalance(guest);
    if (!player.folded) this.#fold(player);
  }

  /** The player is there again and gets a full turn. */
  welcomeBack(guest: Guest): void {
    this.#absent.delete(guest);
  }

  /** Shows the own cards to everybody, once the hand is over. */
  show(guest: Guest): void {
    const player = this.#players.get(guest);
    if (!player || this.#running) return;
    this.#players.delete(guest);
    this.#table.tell(CMD.GET_SHOWCARDS, { wChairID: player.chair, card: player.cards });
  }

  /** What somebody needs who opens the table now. */
  describe(guest: Guest): void {
    const hand = this.#running ? this.#hand : null;
    guest.send(CMD.GET_GAMECONFIG, { bGameStatus: hand ? 100 : 0 });
    const stackAt = (chair: number) => this.#table.stackAt(chair);
    if (!hand) {
      guest.send(CMD.GET_GAMESTATUS, this.#table.stacks());
      return;
    }
    const left = this.#turnEnds - (TURN - CLIENT_TURN) - this.#world.now();
    const seconds = Math.max(2, Math.ceil(left / 1000));
    guest.send(CMD.GET_GAMESTATUS, stateOf(hand, this.#players.get(guest), seconds, stackAt));
  }

  #wait(ms: number, step: () => void): void {
    this.#cancel();
    this.#cancel = this.#world.after(ms, step);
  }

  #onTurn(guest: Guest): Player | undefined {
    const player = this.#players.get(guest);
    return this.#running && player && player.chair === this.#hand?.turn ? player : undefined;
  }

  #start(): void {
    const table = this.#table;
    for (const seat of table.seated) if (seat.ready) table.bringWanted(seat);
    const dealt = table.seated.filter(
      ({ ready, connected, guest }) => ready && connected && guest.account.chips >= leastStack(this.#config),
    );
    this.#readySince = null;
    if (dealt.length < 2) return;

    this.#running = true;
    this.#players.clear();
    this.#absent.clear();
    const stacks = dealt.map(({ guest: { account }, chair }) => {
      account.chips -= this.#config.tableFee;
      return { chair, stack: account.chips };
    });
    const chairs = stacks.map(({ chair }) => chair);
    this.#button = chairs.find((chair) => chair > this.#button) ?? chairs[0];
    const hand = new Hand(stacks, this.#button, shuffledDeck(this.#world.random), this.#config);
    this.#hand = hand;
    for (const seat of dealt) {
      this.#players.set(seat.guest, hand.player(seat.chair) as Player);
      seat.fresh = false;
      seat.ready = false;
    }
    for (const seat of dealt) table.tellStatus(seat);
    table.tellEach(CMD.GET_GAMESTART, (guest) => startOf(hand, this.#config.ante, this.#players.get(guest)));
    // The start of a hand tells the stacks of its players alone, since it counts the antes by them.
    for (const seat of table.seated) if (!dealt.includes(seat)) table.tellStack(seat);
    this.#goOn();
  }

  #fold(player: Player): void {
    if (this.#hand?.fold(player.chair)) this.#acted(player.chair, 0, true);
  }

  #acted(chair: number, chips: number, folded: boolean): void {
    const hand = this.#hand as Hand;
    this.#table.tell(CMD.GET_OPERATE, actionOf(hand, chair, chips, folded));
    this.#goOn();
  }

  #goOn(): void {
    const hand = this.#hand as Hand;
    if (hand.over) {
      this.#settle();
    } else if (hand.turn === null) {
      this.#wait(hand.next === null ? BETWEEN_CARDS : BEFORE_STREET, () => this.#street());
    } else {
      const absent = [...this.#absent].some((guest) => this.#onTurn(guest));
      const time = absent ? SHORT_TURN : TURN;
      this.#turnEnds = this.#world.now() + time;
      this.#wait(time, () => this.#playFor(hand));
    }
  }

  #playFor(hand: Hand): void {
    const [guest, player] = [...this.#players].find(([, { chair }]) => chair === hand.turn) ?? [];
    if (!guest || !player) return;
    this.#absent.add(guest);
    if (hand.limits.call > 0) this.#fold(player);
    else this.#acted(player.chair, hand.act(0) as number, false);
  }

  #street(): void {
    const hand = this.#hand as Hand;
    hand.deal();
    this.#table.tellEach(CMD.GET_CARDS, (guest) => streetOf(hand, this.#players.get(guest)));
    if (hand.over) this.#wait(BETWEEN_CARDS, () => this.#settle());
    else this.#goOn();
  }

  #settle(): void {
    const hand = this.#hand as Hand;
    const table = this.#table;
    const payouts = hand.payouts;
    for (const [{ account }, player] of this.#players) {
      const won = payouts.find(({ chair }) => chair === player.chair)?.amount ?? 0;
      account.chips = player.stack + won;
      account.experience += 1;
      if (won > player.paid) account.wins += 1;
      else account.losses += 1;
    }
    const end = endOf(hand, (chair) => table.stackAt(chair));
    table.tellEach(CMD.GET_GAMEEND, (guest) => end(this.#players.get(guest)));

    this.#cancel();
    this.#running = false;
    const winners = payouts.filter(({ rank }) => rank > 0);
    this.#settledAt = this.#world.now() + SETTLEMENT * (1 + winners.length);
    for (const seat of table.seated) if (this.#players.has(seat.guest)) this.#afterHand(seat);
    this.prepare();
  }

  #afterHand(seat: Seat): void {
    const { guest } = seat;
    const { account } = guest;
    const now = this.#world.now();
    seat.patience = now + this.#world.forPeople(this.#settledAt - now + GRACE);
    this.#table.tellBalance(guest);
    const broke = account.chips < leastStack(this.#config);
    if (broke && !canBuyIn(account, this.#config)) {
      guest.send(CMD.GET_SYSMESSAGE, { wMessageType: 2, szContent: 5 });
      this.#table.standUp(guest);
      return;
    }
    if (broke) seat.wanted ||= buyIn(account, this.#config);
    this.#table.tellStatus(seat);
  }
}
