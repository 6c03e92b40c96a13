import { oneOf } from '../chance.ts';
import type { Guest, Room, World } from '../contract.ts';
import type { Regulars } from '../people/regulars.ts';
import type { Seat } from './seat.ts';
import type { Table } from './table.ts';

const FIRST = 3;
const MOST = 6;
/** Chairs kept free for people. */
const FREE = 1;
const LOOK_AROUND = 8_000;

/**
 * A player who asked somebody to the table waits this long for company of flesh and blood: nearly until the next
 * invitation. The lobby asks for its friends twice a minute, so whoever goes sooner is often followed in vain.
 */
const HOSTING = 165_000;

/** Brings computer players to a table while people are there, and takes them away again. */
export class Company {
  readonly #room: Room;
  readonly #table: Table;
  readonly #regulars: Regulars;
  readonly #world: World;
  /** Who is at which table of the room. */
  readonly #at: Map<Guest, Table>;
  #watching = false;
  #wished = FIRST;
  #patience = 0;

  constructor(room: Room, table: Table, regulars: Regulars, world: World, at: Map<Guest, Table>) {
    this.#room = room;
    this.#table = table;
    this.#regulars = regulars;
    this.#world = world;
    this.#at = at;
  }

  /** Somebody is about to come: nobody sits alone, nor beside a double. */
  gather(expected: Guest): void {
    this.#patience = this.#world.now() + this.#world.forPeople(HOSTING);
    const company = this.#regulars.has(expected) ? FIRST - 1 : FIRST;
    while (this.#seated.length < company && this.#table.freeChairs.length > FREE + 1) this.#bring(expected);
    // With one too many, somebody goes as soon as people come: maybe the friend they have followed.
    this.#wished = Math.max(this.#wished, this.#seated.length);
    if (!this.#watching) this.#watch();
  }

  /** For somebody who finds no chair, a computer player gives up one; better one who has no cards to lose. */
  makeRoom(): boolean {
    const { dealer } = this.#table;
    const stake = ({ guest }: Seat) => Number(dealer.isBound(guest)) + Number(dealer.isAllIn(guest));
    const [leaver] = this.#seated.sort((a, b) => stake(a) - stake(b));
    if (leaver) this.#sendOff(leaver.guest);
    return leaver !== undefined;
  }

  get #seated() {
    return this.#table.seated.filter(({ guest }) => this.#regulars.has(guest));
  }

  #watch(): void {
    this.#watching = true;
    this.#world.after(LOOK_AROUND * (0.5 + this.#world.random()), () => {
      this.#watching = this.#table.guests.length > 0;
      this.#lookAround();
      if (this.#watching) this.#watch();
    });
  }

  /** Now and then one comes or goes. Once the last of the people has left, all go. */
  #lookAround(): void {
    const players = this.#table.guests.filter((guest) => this.#regulars.has(guest));
    const alone = players.length === this.#table.guests.length;
    const over = alone && this.#world.now() >= this.#patience;
    for (const player of players) if (over || !this.#table.seatOf(player)) this.#sendOff(player);
    if (alone) return;
    const idle = this.#seated.filter(({ guest }) => !this.#table.dealer.isBound(guest));
    if (this.#world.random() < 0.1)
      this.#wished = FIRST + Math.floor(this.#world.random() * (MOST - FIRST + 1));
    const free = this.#table.freeChairs.length;
    if (this.#seated.length < this.#wished && free > FREE) this.#bring();
    else if ((this.#seated.length > this.#wished || free < FREE) && idle.length) this.#sendOff(idle[0].guest);
  }

  #bring(...expected: Guest[]): void {
    const player = this.#regulars.pick(this.#room.config, [...this.#table.guests, ...expected]);
    player.room = this.#room;
    this.#at.set(player, this.#table);
    this.#table.sit(player, oneOf(this.#table.freeChairs, this.#world));
    this.#table.buyChips(player, Math.round(player.account.chips * (0.5 + this.#world.random())));
  }

  #sendOff(guest: Guest): void {
    this.#room.leave(guest);
    this.#regulars.release(guest);
  }
}
