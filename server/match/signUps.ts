import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, Room, World } from '../contract.ts';
import { COINS, type Reward } from '../data/catalogue.ts';
import type { MatchPlan } from '../data/matches.ts';
import { charge, give } from '../hall/props.ts';
import { Pace } from '../net/pace.ts';
import type { Regulars } from '../people/regulars.ts';

const DONE = 1;
const REFUSED = 1031;
const LAST_MATCH_GOES_ON = 1050;
/** `Operate` of 43,101. */
const SIGNED_UP = 1;
const SIGNED_OUT = 3;
/** A client opens the waiting scene in this time, and hears nothing meanwhile. */
const SCENE_OPENS = 1_500;
/** Whoever signs up alone has company within this time. */
const ALONE = 24_000;

/** All who wait are told each time. */
const signings = new Pace<Guest>(3);

/** Who waits for the next match. It begins as soon as there are enough. */
export class SignUps {
  /** In the order in which they came: what each has paid with, and since when they wait. */
  readonly #waiting = new Map<Guest, { paid: Reward; since: number }>();
  /** When the next computer player comes, unless the match is full by then. */
  #helpAt = 0;
  readonly #plan: MatchPlan;
  readonly #room: Room;
  readonly #world: World;
  readonly #regulars: Regulars;
  readonly #begin: (entrants: Guest[]) => void;
  #cancel = () => {};

  constructor(
    plan: MatchPlan,
    room: Room,
    world: World,
    regulars: Regulars,
    begin: (entrants: Guest[]) => void,
  ) {
    this.#plan = plan;
    this.#room = room;
    this.#world = world;
    this.#regulars = regulars;
    this.#begin = begin;
  }

  has(guest: Guest): boolean {
    return this.#waiting.has(guest);
  }

  /** Asked again, it costs nothing more. */
  signUp(guest: Guest, isFree: boolean, isStillIn = false): void {
    const mayCome = isFree && !isStillIn && !this.has(guest);
    const isHeard = mayCome && !signings.isTooFast(guest, this.#world.now());
    const paid = isHeard ? this.#charge(guest) : undefined;
    const refusal = isStillIn ? LAST_MATCH_GOES_ON : REFUSED;
    this.#answer(guest, paid || this.has(guest) ? DONE : refusal, SIGNED_UP);
    if (paid) this.#add(guest, paid);
  }

  /** A ticket goes first. Answers what was paid with, if it sufficed. */
  #charge(guest: Guest): Reward | undefined {
    const { fee, ticket } = this.#plan;
    const prices: Reward[] = [
      [ticket, 1],
      [COINS, fee],
    ];
    return prices.find((price) => charge(guest, price, this.#world.now()));
  }

  /** Whoever did not hear that it was done may ask again. */
  signOut(guest: Guest, isFree: boolean): void {
    this.#answer(guest, this.remove(guest) || isFree ? DONE : REFUSED, SIGNED_OUT);
  }

  /** Gives the fee back. Answers whether there was one. */
  remove(guest: Guest): boolean {
    const entry = this.#waiting.get(guest);
    if (!entry) return false;
    this.#waiting.delete(guest);
    give(guest, entry.paid, this.#world.now());
    this.#regulars.release(guest);
    this.#tellCount();
    this.#goOn();
    return true;
  }

  /** For a player who is there again. */
  remind(guest: Guest): void {
    this.#world.after(this.#world.forPeople(SCENE_OPENS), () => {
      if (!this.has(guest)) return;
      this.#answer(guest, DONE, SIGNED_UP);
      this.#tellCount();
    });
  }

  #answer(guest: Guest, code: number, Operate: number): void {
    guest.send(CMD.GET_SIGNUP_RESULT, { code, MatchID: this.#plan.id, Operate });
  }

  #add(guest: Guest, paid: Reward): void {
    if (this.#waiting.size === 0) this.#planHelp();
    this.#waiting.set(guest, { paid, since: this.#world.now() });
    this.#tellCount();
    // Whoever has just come hears it once the scene is open.
    this.#world.after(this.#world.forPeople(SCENE_OPENS), () => this.#tellCount());
    this.#goOn();
  }

  #tellCount(): void {
    const MatchUserCount = this.#waiting.size;
    for (const guest of this.#waiting.keys()) guest.send(CMD.GETSNGPLAYER_IN, { MatchUserCount });
  }

  /** Whoever comes and goes without end puts neither the match nor the next computer player off for the others. */
  #goOn(): void {
    this.#cancel();
    const guests = [...this.#waiting.keys()];
    const entrants = guests.slice(0, this.#plan.players);
    const isFull = entrants.length === this.#plan.players;
    if (guests.every((guest) => this.#regulars.has(guest))) {
      for (const guest of guests) this.remove(guest);
    } else if (isFull) {
      const lastCame = Math.max(...entrants.map((guest) => this.#waiting.get(guest)?.since ?? 0));
      this.#at(lastCame + this.#world.forPeople(SCENE_OPENS), () => {
        for (const guest of entrants) this.#waiting.delete(guest);
        this.#begin(entrants);
        this.#goOn();
      });
    } else {
      this.#at(this.#helpAt, () => this.#bring());
    }
  }

  #at(moment: number, act: () => void): void {
    this.#cancel = this.#world.after(Math.max(0, moment - this.#world.now()), act);
  }

  #planHelp(): void {
    const pause = (ALONE / (this.#plan.players - 1)) * (0.6 + 0.4 * this.#world.random());
    this.#helpAt = this.#world.now() + pause;
  }

  #bring(): void {
    this.#planHelp();
    const player = this.#regulars.pick(this.#room.config, [...this.#waiting.keys()]);
    player.room = this.#room;
    this.signUp(player, true);
  }
}
