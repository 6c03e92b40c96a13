import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, RoomConfig, World } from '../contract.ts';
import { NO_CHAIR, playerRecord, scoreBlock } from '../hall/record.ts';
import { CashGame } from './cashGame.ts';
import { Dealer } from './dealer.ts';
import type { Game } from './game.ts';
import { byChair } from './payloads.ts';
import type { Seat } from './seat.ts';
import { Status } from './status.ts';

/** A client may need this long to open the table, and this long from then on to be ready. */
const ARRIVAL = 10_000;
const OPENED = 4_500;

/** Who sits and who looks on at one table, and what they are told of each other. */
export class Table {
  readonly number: number;
  readonly config: RoomConfig;
  readonly game: Game;
  readonly dealer: Dealer;
  /** Takes somebody's chair away and leads them out of the room. */
  sendAway: (guest: Guest) => void = (guest) => this.moveOn(guest);
  readonly #world: World;
  #seats: Seat[] = [];
  readonly #onlookers = new Set<Guest>();

  constructor(
    number: number,
    config: RoomConfig,
    world: World,
    gameAt: (table: Table) => Game = (table) => new CashGame(table),
  ) {
    this.number = number;
    this.config = config;
    this.#world = world;
    this.game = gameAt(this);
    this.dealer = new Dealer(this, world);
  }

  get now(): number {
    return this.#world.now();
  }

  /** Clockwise. */
  get seated(): Seat[] {
    return [...this.#seats];
  }

  get guests(): Guest[] {
    return [...this.#seats.map((seat) => seat.guest), ...this.#onlookers];
  }

  /** Also one that somebody has just left in the middle of a hand: it looks free, and friends are asked to it. */
  get freeChairs(): number[] {
    return Array.from({ length: this.config.seats }, (_, chair) => chair).filter(
      (chair) => !this.#seats.some((seat) => seat.chair === chair),
    );
  }

  seatOf(guest: Guest): Seat | undefined {
    return this.#seats.find((seat) => seat.guest === guest);
  }

  guestAt(chair: number): Guest | undefined {
    return this.#seats.find((seat) => seat.chair === chair)?.guest;
  }

  tell(command: string, data: unknown): void {
    this.tellEach(command, () => data);
  }

  tellEach(command: string, dataFor: (guest: Guest) => unknown): void {
    for (const guest of this.guests) guest.send(command, dataFor(guest));
  }

  tellStatus({ guest }: Seat): void {
    this.#tellChange(guest, this.#statusOf(guest));
  }

  tellBalance({ account }: Guest): void {
    this.tell(CMD.GET_IN_GAME_GOLD_CHANGE, { dwUserID: account.userID, UserScore: scoreBlock(account) });
  }

  tellStack({ chair, stack }: Seat): void {
    this.tell(CMD.GET_PLAYER_TAKEMONEY, { wChairID: chair, lTakeMoney: stack.chips });
  }

  stackAt(chair: number): number {
    return this.#seats.find((seat) => seat.chair === chair)?.stack.chips ?? 0;
  }

  stacks(): object {
    return { lTakeMoney: byChair((chair) => this.stackAt(chair)) };
  }

  /** Takes the wished chair, or the next free one; there must be one. */
  sit(guest: Guest, wished: number): void {
    const free = this.freeChairs;
    const chair = free.find((other) => other >= wished) ?? free[0];
    this.#onlookers.delete(guest);
    const seat: Seat = {
      guest,
      chair,
      stack: this.game.sitDown(guest),
      ready: false,
      connected: guest.online,
      patience: this.#world.now() + this.#world.forPeople(ARRIVAL),
      wanted: 0,
      fresh: true,
      missed: 0,
    };
    this.#seats = [...this.#seats, seat].sort((a, b) => a.chair - b.chair);
    this.#introduce(guest);
    this.tellStatus(seat);
    this.tellStack(seat);
    this.dealer.prepare();
  }

  lookOn(guest: Guest): void {
    this.#onlookers.add(guest);
    this.#introduce(guest);
    this.#tellChange(guest, Status.LookingOn);
  }

  /** From a chair to the onlookers. */
  standUp(guest: Guest): void {
    if (!this.#vacate(guest)) return;
    this.#onlookers.add(guest);
    this.#tellChange(guest, Status.Standing);
    // The client forgot everybody before it asked to stand up.
    this.#tellAll(guest);
    this.#tellChange(guest, Status.LookingOn);
    this.dealer.prepare();
  }

  /** Out of the match, but still there to look on: only the others see the player go. */
  retire({ guest, chair }: Seat): void {
    this.#vacate(guest);
    this.#onlookers.add(guest);
    const change = { dwUserID: guest.account.userID, wTableID: this.number, wChairID: chair };
    this.tellEach(CMD.GET_STATUS_CHANGE, (other) => ({
      ...change,
      cbUserStatus: other === guest ? Status.Seated : Status.Left,
    }));
    this.dealer.prepare();
  }

  /** Somebody else keeps the chair from now on, whom nobody sees. */
  replace(seat: Seat, guest: Guest): void {
    seat.guest = guest;
    seat.connected = false;
    seat.ready = false;
    this.tellStatus(seat);
    this.dealer.prepare();
  }

  /** The player goes elsewhere, which only the others are told. */
  moveOn(guest: Guest): void {
    this.#vacate(guest);
    this.#onlookers.delete(guest);
    this.#tellChange(guest, Status.Left);
    this.dealer.prepare();
  }

  /** The connection is lost, or there again. */
  connect(guest: Guest, connected: boolean): void {
    const seat = this.seatOf(guest);
    if (!seat) return;
    seat.connected = connected;
    seat.ready = false;
    seat.patience = this.#world.now() + this.#world.forPeople(ARRIVAL);
    if (connected) {
      this.dealer.welcomeBack(guest);
      this.#tellAll(guest);
    }
    this.tellStatus(seat);
    this.dealer.prepare();
  }

  /** The client has opened the table. */
  open(guest: Guest): void {
    this.dealer.describe(guest);
    const seat = this.seatOf(guest);
    if (!seat || seat.ready) return;
    seat.patience = this.#world.now() + this.#world.forPeople(OPENED);
    this.dealer.prepare();
  }

  ready(guest: Guest): void {
    const seat = this.seatOf(guest);
    if (!seat || seat.ready || this.dealer.isPlaying(guest)) return;
    seat.ready = true;
    this.tellStatus(seat);
    this.dealer.prepare();
  }

  /** The stack that the player wants from the next hand on. */
  buyChips(guest: Guest, wanted: number): void {
    const seat = this.seatOf(guest);
    if (seat && wanted > 0) this.game.buyChips(seat, wanted);
  }

  #vacate(guest: Guest): boolean {
    this.dealer.withdraw(guest);
    const seat = this.seatOf(guest);
    if (!seat) return false;
    this.#seats = this.#seats.filter((other) => other !== seat);
    this.game.getUp(seat);
    return true;
  }

  #statusOf(guest: Guest): Status {
    const seat = this.seatOf(guest);
    if (!seat) return Status.LookingOn;
    if (this.dealer.isPlaying(guest)) return Status.Playing;
    if (!seat.connected) return Status.Offline;
    return seat.ready ? Status.Ready : Status.Seated;
  }

  #tellChange(guest: Guest, cbUserStatus: Status): void {
    this.tell(CMD.GET_STATUS_CHANGE, {
      dwUserID: guest.account.userID,
      wTableID: this.number,
      wChairID: this.seatOf(guest)?.chair ?? NO_CHAIR,
      cbUserStatus,
    });
  }

  #recordOf(guest: Guest): object {
    const place = {
      table: this.number,
      chair: this.seatOf(guest)?.chair ?? NO_CHAIR,
      status: this.#statusOf(guest),
    };
    // What else somebody owns is nobody's business at a table.
    return { ...playerRecord(guest.account, place), dwGold: 0, dwScore: 0 };
  }

  #tellAll(guest: Guest): void {
    for (const other of this.guests) guest.send(CMD.GET_PLAYER_ENTER, this.#recordOf(other));
  }

  #introduce(guest: Guest): void {
    for (const other of this.guests) {
      if (other !== guest) other.send(CMD.GET_PLAYER_ENTER, this.#recordOf(guest));
    }
    this.#tellAll(guest);
  }
}
