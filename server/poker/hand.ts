import type { Card } from './cards.ts';
import { potsOf } from './pots.ts';
import { strengthOf } from './strength.ts';

export interface Player {
  readonly chair: number;
  /** Chips behind, not bet yet. */
  stack: number;
  /** Chips bet on this street, the ante not counted. */
  bet: number;
  /** Chips put in during the whole hand. */
  paid: number;
  /** Of these, what went to the pot with earlier cards. The others still lie before the player. */
  collected: number;
  folded: boolean;
  cards: Card[];
  /** The highest bet at the table when the player last acted on this street. */
  answered: number | null;
}

export interface Stakes {
  smallBlind: number;
  ante: number;
  /** The house's share of what is won at a showdown. */
  rake: number;
}

/** What the player to act may put in. */
export interface Limits {
  /** Chips that call, 0 for a check. */
  call: number;
  /** The smallest raise; the call where no raise is open, the whole stack where it is too short. */
  raise: number;
  allIn: number;
}

export interface Payout {
  chair: number;
  /** What comes back to the stack, the tax already taken off. */
  amount: number;
  tax: number;
  /** 1 for the best hand that wins, equal for equal hands; 0 where only an uncalled bet comes back. */
  rank: number;
}

const BOARD = 5;

/** One hand of Texas Hold'em. It knows no time: whoever runs it says when the next cards come. */
export class Hand {
  /** Clockwise. */
  readonly players: Player[];
  readonly board: Card[] = [];
  /** The small blind in chips. */
  readonly blind: number;
  /** The chair of the big blind. */
  readonly bigBlind: number;
  /** The chair to act; null while cards are to be dealt and when the hand is over. */
  turn: number | null = null;
  over = false;

  readonly button: number;
  readonly #deck: Card[];
  readonly #stakes: Stakes;
  /** The highest bet on this street, and the least that a raise adds to it. */
  #level = 0;
  #step: number;
  /** Both as they were before the last raise. */
  #before = { level: 0, step: 0 };
  #aggressor: number | null = null;

  /** At least two players with chips, one of them at the button. */
  constructor(stacks: { chair: number; stack: number }[], button: number, deck: Card[], stakes: Stakes) {
    this.players = stacks
      .map(({ chair, stack }) => ({
        chair,
        stack,
        bet: 0,
        paid: 0,
        collected: 0,
        folded: false,
        cards: [],
        answered: null,
      }))
      .sort((a, b) => a.chair - b.chair);
    this.button = button;
    this.#deck = [...deck];
    this.#stakes = stakes;
    this.blind = stakes.smallBlind;
    this.#step = this.blind * 2;

    for (const player of this.players) {
      pay(player, stakes.ante);
      player.bet = 0;
    }
    const order = this.#clockwiseFrom(button);
    // With two players the button posts the small blind and acts first.
    const [small, big] = order.length === 2 ? [order[1], order[0]] : order;
    this.bigBlind = big.chair;
    pay(small, this.blind);
    pay(big, this.blind * 2);
    this.#level = this.blind * 2;

    for (let round = 0; round < 2; round++) for (const player of order) player.cards.push(this.#draw());
    this.#passTurn(big.chair);
  }

  /** A newcomer pays what a big blind is. Answers the chips; nobody may have acted yet. */
  post(chair: number): number {
    const player = this.player(chair) as Player;
    const before = player.paid;
    pay(player, Math.max(0, this.blind * 2 - player.bet));
    if (this.turn !== null && !this.#mustAct(this.player(this.turn) as Player)) this.#passTurn(this.turn);
    return player.paid - before;
  }

  player(chair: number): Player | undefined {
    return this.players.find((player) => player.chair === chair);
  }

  get live(): Player[] {
    return this.players.filter((player) => !player.folded);
  }

  get pot(): number {
    return this.players.reduce((sum, player) => sum + player.paid, 0);
  }

  /** Who acts now, or first after the next cards. */
  get next(): number | null {
    return this.over ? null : (this.turn ?? this.#nextAfter(this.button));
  }

  /** For the player `next`. */
  get limits(): Limits {
    const player = this.next === null ? undefined : this.player(this.next);
    if (!player) return { call: 0, raise: 0, allIn: 0 };
    const call = Math.min(this.#owed(player), player.stack);
    const raise = this.#mayRaise(player) ? this.#level + this.#step - player.bet : call;
    return { call, raise: Math.min(raise, player.stack), allIn: player.stack };
  }

  /**
   * The player whose turn it is puts in `amount` chips, 0 for a check. An amount between call and smallest
   * raise counts as that raise. Answers the chips really put in, or null when the rules forbid it.
   */
  act(amount: number): number | null {
    if (this.turn === null) return null;
    const player = this.player(this.turn) as Player;
    const { call, raise, allIn } = this.limits;
    if (!Number.isSafeInteger(amount) || amount < call || amount > allIn) return null;

    let chips = call;
    if (amount > call && this.#mayRaise(player)) {
      // Nobody could match more than the deepest rival has, so the rest stays where it is.
      const reach = Math.max(...this.#rivals(player).map((rival) => rival.stack + rival.bet)) - player.bet;
      chips = Math.min(Math.max(amount, raise), Math.max(reach, call));
    }
    pay(player, chips);
    if (player.bet > this.#level) {
      this.#before = { level: this.#level, step: this.#step };
      // An all-in for less than a raise leaves the least raise as it was.
      this.#step = Math.max(this.#step, player.bet - this.#level);
      this.#level = player.bet;
      this.#aggressor = player.chair;
    }
    player.answered = this.#level;
    this.#passTurn(player.chair);
    return chips;
  }

  /** A player who leaves takes back what nobody has matched; the big blind stays. */
  takeBack(player: Player): void {
    if (player.folded || this.over) return;
    const betting = this.turn !== null;
    const least = betting && this.board.length === 0 ? this.blind * 2 : 0;
    const back = Math.min(this.#uncalled(player.chair), betting ? player.bet - least : player.paid);
    if (back <= 0) return;
    player.stack += back;
    player.paid -= back;
    player.collected = Math.min(player.collected, player.paid);
    player.bet = Math.max(0, player.bet - back);
    if (!betting) return;
    this.#level = Math.max(least, ...this.players.map(({ bet }) => bet));
    // The raise counts only as far as it was called.
    this.#step = Math.max(this.#before.step, this.#level - this.#before.level);
  }

  /** Also out of turn, for a player who leaves. */
  fold(chair: number): boolean {
    const player = this.player(chair);
    if (!player || player.folded || this.over) return false;
    player.folded = true;
    if (this.live.length === 1) this.#finish();
    else if (
      this.turn !== null &&
      (this.turn === chair || !this.#mustAct(this.player(this.turn) as Player))
    ) {
      this.#passTurn(this.turn);
    }
    return true;
  }

  /** The next street, once the bets of the last one are in. */
  deal(): void {
    if (this.over || this.turn !== null) return;
    const cards = this.board.length === 0 ? 3 : 1;
    for (let dealt = 0; dealt < cards; dealt++) this.board.push(this.#draw());
    for (const player of this.players) player.collected = player.paid;
    this.#aggressor = null;
    this.turn = this.#nextAfter(this.button);
    if (this.turn === null && this.board.length === BOARD) this.#finish();
  }

  /** The chairs that show their cards, in the order in which they do; none when everybody else folded. */
  get showdown(): number[] {
    if (!this.over || this.live.length === 1) return [];
    const order = this.#clockwiseFrom(this.button).filter((player) => !player.folded);
    const first = Math.max(
      0,
      order.findIndex((player) => player.chair === this.#aggressor),
    );
    return [...order.slice(first), ...order.slice(0, first)].map((player) => player.chair);
  }

  /** Who gets what, once the hand is over. */
  get payouts(): Payout[] {
    const strengths = new Map(
      this.showdown.map((chair) => [
        chair,
        strengthOf([...(this.player(chair) as Player).cards, ...this.board]),
      ]),
    );
    const strength = (chair: number) => strengths.get(chair) ?? 0;
    const order = this.#clockwiseFrom(this.button).map((player) => player.chair);
    const payouts = new Map<number, Payout>();

    for (const { amount, contenders } of potsOf(this.players)) {
      const best = Math.max(...contenders.map(strength));
      const winners = order.filter((chair) => contenders.includes(chair) && strength(chair) === best);
      winners.forEach((chair, index) => {
        // Odd chips go to the first winners left of the button.
        const share = Math.floor(amount / winners.length) + (index < amount % winners.length ? 1 : 0);
        const tax = contenders.length > 1 ? Math.floor(share * this.#stakes.rake) : 0;
        const payout = payouts.get(chair) ?? { chair, amount: 0, tax: 0, rank: 0 };
        payout.amount += share - tax;
        payout.tax += tax;
        payouts.set(chair, payout);
      });
    }

    const paid = [...payouts.values()].filter((payout) => payout.amount > 0);
    const winners = paid.filter(({ chair, amount }) => amount > this.#uncalled(chair));
    const places = [...new Set(winners.map(({ chair }) => strength(chair)))].sort((a, b) => b - a);
    for (const winner of winners) winner.rank = places.indexOf(strength(winner.chair)) + 1;
    return paid;
  }

  /** What the player put in beyond everybody else. */
  #uncalled(chair: number): number {
    const [most, next] = this.players.map(({ paid }) => paid).sort((a, b) => b - a);
    return this.player(chair)?.paid === most ? most - next : 0;
  }

  #draw(): Card {
    return this.#deck.shift() as Card;
  }

  #clockwiseFrom(chair: number): Player[] {
    const after = this.players.filter((player) => player.chair > chair);
    return [...after, ...this.players.filter((player) => player.chair <= chair)];
  }

  #rivals(player: Player): Player[] {
    return this.live.filter((other) => other !== player);
  }

  /** Nobody owes more than the others have really bet, even where a blind was posted short. */
  #owed(player: Player): number {
    const rivals = this.#rivals(player);
    const level = rivals.some((rival) => rival.stack > 0)
      ? this.#level
      : Math.min(this.#level, Math.max(...rivals.map((rival) => rival.bet)));
    return Math.max(0, level - player.bet);
  }

  /** Open again for whoever acted before only after raises that add up to a full one. */
  #mayRaise(player: Player): boolean {
    const open = player.answered === null || this.#level - player.answered >= this.#step;
    return open && this.#rivals(player).some((rival) => rival.stack > 0);
  }

  #mustAct(player: Player): boolean {
    if (player.folded || player.stack === 0) return false;
    const answerable = this.#rivals(player).some((rival) => rival.stack > 0);
    return this.#owed(player) > 0 || (answerable && player.answered !== this.#level);
  }

  #nextAfter(chair: number): number | null {
    return this.#clockwiseFrom(chair).find((player) => this.#mustAct(player))?.chair ?? null;
  }

  #passTurn(chair: number): void {
    this.turn = this.#nextAfter(chair);
    if (this.turn !== null) return;
    if (this.board.length === BOARD) {
      this.#finish();
      return;
    }
    for (const player of this.players) {
      player.bet = 0;
      player.answered = null;
    }
    this.#level = 0;
    this.#step = this.blind * 2;
  }

  #finish(): void {
    this.turn = null;
    this.over = true;
  }
}

function pay(player: Player, chips: number): void {
  const paid = Math.min(chips, player.stack);
  player.stack -= paid;
  player.bet += paid;
  player.paid += paid;
}
