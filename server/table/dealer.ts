import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, World } from '../contract.ts';
import { shuffledDeck } from '../poker/cards.ts';
import { Hand, type Player } from '../poker/hand.ts';
import type { Result } from './game.ts';
import { actionOf, endOf, startOf, stateOf, streetOf } from './payloads.ts';
import { keepRecord } from './records.ts';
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
  readonly #world: World;
  #hand: Hand | null = null;
  #running = false;
  /** How the last hand ended, for whoever comes back while that is shown. */
  #endFor: (own: Player | undefined) => object = () => ({});
  /** Who was dealt into the last hand and has not left it. */
  readonly #players = new Map<Seat, Player>();
  /** For whom the server had to play, until they are heard of or a hand finds them connected. */
  readonly #absent = new Set<Seat>();
  /** The chair of the last big blind, and the newcomer who waits to be the next. */
  #bigBlind = -1;
  #waiting: Seat | undefined;
  #turnEnds = 0;
  #settledAt = 0;
  /** Since when two players are ready for the next hand. */
  #readySince: number | null = null;
  #cancel = () => {};

  constructor(table: Table, world: World) {
    this.#table = table;
    this.#world = world;
  }

  get running(): boolean {
    return this.#running;
  }

  /** Dealt into the running hand, folded or not. */
  isPlaying(guest: Guest): boolean {
    return this.#running && this.#playerOf(guest) !== undefined;
  }

  /** Has cards that a player would lose by leaving. */
  isBound(guest: Guest): boolean {
    return this.#running && this.#playerOf(guest)?.folded === false;
  }

  /** Has nothing left to decide in the running hand, and much to win. */
  isAllIn(guest: Guest): boolean {
    return this.isBound(guest) && this.#playerOf(guest)?.stack === 0;
  }

  /** Lets the next hand begin as soon as everybody is ready, or patience with the others is over. */
  prepare(): void {
    if (this.#running) return;
    this.#cancel();
    const seats = this.#table.seated;
    const now = this.#world.now();
    const canPlay = seats.filter((seat) => this.#table.game.isIn(seat)).length >= 2;
    this.#readySince = canPlay ? (this.#readySince ?? now) : null;
    if (this.#readySince === null) return;
    const latest = Math.max(this.#settledAt, this.#readySince) + this.#world.forPeople(LONGEST_WAIT);
    const waits = seats.filter((seat) => seat.connected && !seat.ready).map((seat) => seat.patience);
    const start = Math.min(latest, Math.max(now + BREATH, this.#settledAt, ...waits));
    this.#wait(start - now, () => this.#start());
  }

  /** Check, call, raise or all-in: the chips that the player puts in. */
  bet(guest: Guest, amount: number): void {
    const seat = this.#onTurn(guest);
    const chips = seat && this.#hand?.act(amount);
    if (!seat || typeof chips !== 'number') return;
    this.#absent.delete(seat);
    this.#acted(seat.chair, chips, false);
  }

  fold(guest: Guest): void {
    const seat = this.#onTurn(guest);
    if (!seat) return;
    this.#absent.delete(seat);
    this.#fold(seat.chair);
  }

  /** The player leaves the chair: the hand is given up, what is left of the stack is not. */
  withdraw(guest: Guest): void {
    if (this.#running && this.#hand?.over) this.#settle();
    const seat = this.#table.seatOf(guest);
    if (!seat) return;
    this.#absent.delete(seat);
    const player = this.#players.get(seat);
    if (!player) return;
    this.#players.delete(seat);
    if (!this.#running) return;
    const { paid } = player;
    this.#hand?.takeBack(player);
    seat.stack.chips = player.stack;
    this.#table.tellBalance(guest);
    // The others count the pot by what they hear.
    this.#fold(player.chair, player.paid - paid);
  }

  /** The player is there again and gets a full turn, also in place of a short one that has begun. */
  welcomeBack(guest: Guest): void {
    const seat = this.#table.seatOf(guest);
    if (seat?.connected && this.#absent.delete(seat) && this.#onTurn(guest)) this.#goOn();
  }

  /** Shows the guest's cards to everybody, once the hand is over. */
  show(guest: Guest): void {
    const seat = this.#table.seatOf(guest);
    const player = seat && this.#players.get(seat);
    if (!player || this.#running) return;
    this.#players.delete(seat);
    this.#table.tell(CMD.GET_SHOWCARDS, { wChairID: player.chair, card: player.cards });
  }

  /** What somebody needs who opens the table now. */
  describe(guest: Guest): void {
    const own = this.#playerOf(guest);
    const hand = this.#running || (own && this.#isEndShown) ? this.#hand : null;
    guest.send(CMD.GET_GAMECONFIG, { bGameStatus: hand ? 100 : 0 });
    // Somebody new may sit where a player of this hand has left.
    const playerAt = (chair: number) => [...this.#players].find(([seat]) => seat.chair === chair)?.[1];
    const stackAt = (chair: number) => playerAt(chair)?.stack ?? this.#table.stackAt(chair);
    if (!hand) {
      guest.send(CMD.GET_GAMESTATUS, this.#table.stacks());
      return;
    }
    const left = this.#turnEnds - (TURN - CLIENT_TURN) - this.#world.now();
    const seconds = Math.max(2, Math.floor(left / 1000));
    guest.send(CMD.GET_GAMESTATUS, stateOf(hand, own, seconds, stackAt));
    if (!this.#running) guest.send(CMD.GET_GAMEEND, this.#endFor(own));
  }

  /** The others still see who has won, and nobody new sits where one of those was who held cards to the end. */
  get #isEndShown(): boolean {
    const held = (chair: number) => this.#hand?.player(chair)?.folded === false;
    const hasNewcomer = this.#table.seated.some(({ fresh, chair }) => fresh && held(chair));
    return this.#world.now() < this.#settledAt && !hasNewcomer;
  }

  #playerOf(guest: Guest): Player | undefined {
    const seat = this.#table.seatOf(guest);
    return seat && this.#players.get(seat);
  }

  #wait(ms: number, step: () => void): void {
    this.#cancel();
    this.#cancel = this.#world.after(ms, step);
  }

  #onTurn(guest: Guest): Seat | undefined {
    const seat = this.#table.seatOf(guest);
    const isOn = this.#running && seat && this.#players.has(seat) && seat.chair === this.#hand?.turn;
    return isOn ? seat : undefined;
  }

  #start(): void {
    const table = this.#table;
    const { game } = table;
    const { terms } = game;
    const willing = table.seated.filter((seat) => game.isIn(seat));
    for (const seat of willing) game.fillUp(seat);
    const able = willing.filter(({ stack }) => stack.chips >= game.leastStack);
    this.#readySince = null;
    if (able.length < 2) return;

    this.#running = true;
    this.#players.clear();
    for (const seat of this.#absent) if (seat.connected) this.#absent.delete(seat);
    // At first the first player has the button. From then on the big blind moves on by one, whoever comes or goes.
    const next = this.#hand ? after(able, this.#bigBlind) : (able[2] ?? able[1]);
    const big = able.find((seat) => seat === this.#waiting) ?? next;
    const dealt = this.#withoutWaiting(able, big);
    const newcomers = isUnderWay(dealt) ? dealt.filter(({ fresh }) => fresh) : [];

    const stacks = dealt.map(({ chair, stack }) => {
      stack.chips -= terms.tableFee;
      return { chair, stack: stack.chips };
    });
    const hand = new Hand(stacks, buttonOf(dealt, big), shuffledDeck(this.#world.random), terms);
    this.#hand = hand;
    for (const seat of dealt) {
      this.#players.set(seat, hand.player(seat.chair) as Player);
      seat.fresh = false;
      seat.ready = false;
      seat.missed = 0;
    }
    for (const seat of dealt) table.tellStatus(seat);
    table.tellEach(CMD.GET_GAMESTART, (guest) => startOf(hand, terms.ante, this.#playerOf(guest)));
    // The start of a hand tells the stacks of its players alone, since it counts the antes by them.
    for (const seat of table.seated) if (!dealt.includes(seat)) table.tellStack(seat);
    for (const { chair } of newcomers) {
      const chips = hand.post(chair);
      if (chips > 0) table.tell(CMD.GET_OPERATE, actionOf(hand, chair, chips, false));
    }
    this.#goOn();
  }

  /** A newcomer right behind the big blind waits one hand for it; wherever else one sits, the big blind is due. */
  #withoutWaiting(able: Seat[], big: Seat): Seat[] {
    const next = after(able, big.chair);
    this.#waiting = next.fresh && able.length >= 4 && isUnderWay(able) ? next : undefined;
    this.#bigBlind = big.chair;
    return able.filter((seat) => seat !== this.#waiting);
  }

  #fold(chair: number, chips = 0): void {
    if (this.#hand?.fold(chair)) this.#acted(chair, chips, true);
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
      const absent = [...this.#absent].some(({ chair }) => chair === hand.turn);
      const time = absent ? SHORT_TURN : TURN;
      this.#turnEnds = this.#world.now() + time;
      this.#wait(time, () => this.#playFor(hand));
    }
  }

  #playFor(hand: Hand): void {
    const seat = [...this.#players.keys()].find(({ chair }) => chair === hand.turn);
    if (!seat) return;
    this.#absent.add(seat);
    if (hand.limits.call > 0) this.#fold(seat.chair);
    else this.#acted(seat.chair, hand.act(0) as number, false);
  }

  #street(): void {
    const hand = this.#hand as Hand;
    hand.deal();
    this.#table.tellEach(CMD.GET_CARDS, (guest) => streetOf(hand, this.#playerOf(guest)));
    if (hand.over) this.#wait(BETWEEN_CARDS, () => this.#settle());
    else this.#goOn();
  }

  #settle(): void {
    const hand = this.#hand as Hand;
    const table = this.#table;
    const payouts = hand.payouts;
    const results: Result[] = [];
    const now = this.#world.now();
    for (const [seat, player] of this.#players) {
      const won = payouts.find(({ chair }) => chair === player.chair)?.amount ?? 0;
      results.push({ seat, before: player.stack + player.paid });
      seat.stack.chips = player.stack + won;
      keepRecord(seat.guest.account, hand, player, won, now);
    }
    this.#endFor = endOf(hand, (chair) => table.stackAt(chair));
    table.tellEach(CMD.GET_GAMEEND, (guest) => this.#endFor(this.#playerOf(guest)));

    this.#cancel();
    this.#running = false;
    const winners = payouts.filter(({ rank }) => rank > 0);
    this.#settledAt = now + SETTLEMENT * (1 + winners.length);
    for (const { seat } of results) {
      seat.patience = now + this.#world.forPeople(this.#settledAt - now + GRACE);
    }
    table.game.settled(results);
    // Somebody who missed that may not know that it takes a word to be dealt in.
    for (const seat of table.seated) if (this.#players.has(seat) || !seat.ready) table.tellStatus(seat);
    this.prepare();
  }
}

/** The next seat clockwise. */
const after = (seats: Seat[], chair: number) => seats.find((seat) => seat.chair > chair) ?? seats[0];

/** The second seat before the big blind; of two players the other one. */
const buttonOf = (seats: Seat[], big: Seat) =>
  (seats.at(seats.indexOf(big) - Math.min(2, seats.length - 1)) as Seat).chair;

/** Two of them have played here before, so that a newcomer is one. */
const isUnderWay = (seats: Seat[]) => seats.filter(({ fresh }) => !fresh).length >= 2;
