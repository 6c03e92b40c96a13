import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, Room, World } from '../contract.ts';
import { COINS, type Reward } from '../data/catalogue.ts';
import type { MatchPlan } from '../data/matches.ts';
import { charge, give } from '../hall/props.ts';
import type { Regulars } from '../people/regulars.ts';

const DONE = 1;
const REFUSED = 1031;
const LAST_MATCH_GOES_ON = 1050;
/** `Operate` of 43,101. */
const SIGNED_UP = 1;
const SIGNED_OUT = 3;
/** A client opens the waiting scene in this time, and hears nothing meanwhile. */
const SCENE_OPENS = 1_500;
/** Who signs up alone has company within this time. */
const ALONE = 24_000;

/** Who waits for the next match. It begins as soon as there are enough. */
export class SignUps {
  #waiting: Guest[] = [];
  /** What each has paid with. */
  readonly #paid = new WeakMap<Guest, Reward>();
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
    return this.#waiting.includes(guest);
  }

  /** Asked again, it costs nothing more. */
  signUp(guest: Guest, isFree: boolean, isStillIn = false): void {
    const isIn = this.has(guest) || (isFree && !isStillIn && this.#charge(guest));
    const refusal = isStillIn ? LAST_MATCH_GOES_ON : REFUSED;
    this.#answer(guest, isIn ? DONE : refusal, SIGNED_UP);
    if (isIn && !this.has(guest)) this.#add(guest);
  }

  /** A ticket goes first. */
  #charge(guest: Guest): boolean {
    const { fee, ticket } = this.#plan;
    const prices: Reward[] = [
      [ticket, 1],
      [COINS, fee],
    ];
    const price = prices.find((price) => charge(guest, price, this.#world.now()));
    if (price) this.#paid.set(guest, price);
    return price !== undefined;
  }

  /** Whoever did not hear that it was done may ask again. */
  signOut(guest: Guest, isFree: boolean): void {
    this.#answer(guest, this.remove(guest) || isFree ? DONE : REFUSED, SIGNED_OUT);
  }

  /** Gives the fee back. Answers whether there was one. */
  remove(guest: Guest): boolean {
    if (!this.has(guest)) return false;
    this.#waiting = this.#waiting.filter((other) => other !== guest);
    give(guest, this.#paid.get(guest) ?? [COINS, 0], this.#world.now());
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

  #add(guest: Guest): void {
    this.#waiting.push(guest);
    this.#tellCount();
    // Who has just come hears it once the scene is open.
    this.#world.after(this.#world.forPeople(SCENE_OPENS), () => this.#tellCount());
    this.#goOn();
  }

  #tellCount(): void {
    for (const guest of this.#waiting) {
      guest.send(CMD.GETSNGPLAYER_IN, { MatchUserCount: this.#waiting.length });
    }
  }

  #goOn(): void {
    this.#cancel();
    const { players } = this.#plan;
    const people = this.#waiting.filter((guest) => !this.#regulars.has(guest));
    if (this.#waiting.length >= players) {
      this.#cancel = this.#world.after(this.#world.forPeople(SCENE_OPENS), () => {
        this.#begin(this.#waiting.splice(0, players));
        this.#goOn();
      });
    } else if (people.length > 0) {
      const pause = (ALONE / (players - 1)) * (0.6 + 0.4 * this.#world.random());
      this.#cancel = this.#world.after(pause, () => this.#bring());
    } else {
      for (const guest of this.#waiting) this.remove(guest);
    }
  }

  #bring(): void {
    const player = this.#regulars.pick(this.#room.config, this.#waiting);
    if (player) {
      player.room = this.#room;
      this.signUp(player, true);
    } else {
      this.#goOn();
    }
  }
}
