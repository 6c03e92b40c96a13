import type { Account, Guest, RoomConfig } from '../contract.ts';
import { balance } from '../hall/record.ts';
import { Code, Kind, notify } from '../notices.ts';
import type { Game, Result } from './game.ts';
import type { Seat } from './seat.ts';
import type { Table } from './table.ts';

/** Said to whoever was not ready for so long. The client has a text for it. */
const SENT_AWAY = 39;
/** Whoever is not ready for this many hands in a row keeps the chair from others. */
const PATIENCE = 4;

export const canBuyIn = (account: Account, config: RoomConfig) => balance(account) >= config.leastBuyIn;

/** With fewer chips nobody is dealt in. */
export const leastStack = ({ tableFee, ante, smallBlind }: RoomConfig) => tableFee + ante + smallBlind * 2;

/** Played for coins: whoever sits down buys chips, and takes home what is left of them. */
export class CashGame implements Game {
  readonly terms: RoomConfig;
  readonly leastStack: number;
  readonly #table: Table;

  constructor(table: Table) {
    const { config } = table;
    this.#table = table;
    this.terms = config;
    this.leastStack = leastStack(config);
  }

  sitDown({ account }: Guest): Account {
    bring(account, this.#buyIn(account));
    return account;
  }

  getUp({ guest }: Seat): void {
    bring(guest.account, 0);
  }

  isIn({ ready, connected }: Seat): boolean {
    return ready && connected;
  }

  buyChips(seat: Seat, wanted: number): void {
    seat.wanted = wanted;
    if (!this.#table.dealer.isPlaying(seat.guest)) this.fillUp(seat);
  }

  fillUp(seat: Seat): void {
    const { account } = seat.guest;
    const chips = seat.wanted && this.#buyIn(account, seat.wanted);
    seat.wanted = 0;
    if (chips > account.chips || (chips > 0 && chips < account.chips && seat.fresh)) {
      bring(account, chips);
      this.#table.tellStack(seat);
    }
    // Nobody's coins come to the table unasked.
    if (account.chips < this.leastStack) this.#standUp(seat.guest);
  }

  settled(results: Result[]): void {
    const played = new Set(results.map(({ seat }) => seat));
    for (const result of results) this.#afterHand(result);
    for (const seat of this.#table.seated) {
      if (!played.has(seat) && seat.connected && !seat.ready) seat.missed += 1;
      if (seat.missed < PATIENCE) continue;
      notify(seat.guest, Kind.Error, SENT_AWAY);
      this.#table.sendAway(seat.guest);
    }
  }

  #afterHand({ seat: { guest }, before }: Result): void {
    const { account } = guest;
    account.bestWin = Math.max(account.bestWin ?? 0, account.chips - before);
    this.#table.tellBalance(guest);
    // Whoever can buy new chips has until the next hand to ask for them.
    if (account.chips < this.leastStack && !canBuyIn(account, this.terms)) this.#standUp(guest);
  }

  #standUp(guest: Guest): void {
    notify(guest, Kind.Error, Code.OutOfCoins);
    this.#table.standUp(guest);
  }

  /** The stack that a player who asks for `wanted` may have; needs `canBuyIn`. */
  #buyIn(account: Account, wanted = this.terms.usualBuyIn): number {
    const most = Math.min(balance(account), this.terms.mostBuyIn || Number.POSITIVE_INFINITY);
    return Math.min(Math.max(wanted, this.terms.leastBuyIn), most);
  }
}

/** Moves coins to the table or back until `chips` lie there. */
function bring(account: Account, chips: number): void {
  account.coins += account.chips - chips;
  account.chips = chips;
}
