import type { Card } from '../poker/cards.ts';
import type { Limits } from '../poker/hand.ts';
import { winChance } from '../poker/odds.ts';

/** How a computer player plays. */
export interface Temper {
  /** How much better than its price a call must be; below 0 for players who pay to see cards. */
  caution: number;
  /** How often a good hand is raised instead of called. */
  boldness: number;
  /** How often nothing is bet as if it were something. */
  bluff: number;
}

export const TEMPERS: readonly Temper[] = [
  { caution: 0.05, boldness: 0.35, bluff: 0.02 }, // tight
  { caution: -0.1, boldness: 0.3, bluff: 0.06 }, // loose
  { caution: -0.02, boldness: 0.75, bluff: 0.14 }, // bold
  { caution: 0.02, boldness: 0.12, bluff: 0.01 }, // timid
];

/** What a player can see from a chair at the table. */
export interface Sight {
  cards: readonly Card[];
  board: readonly Card[];
  /** Players still in the hand beside this one. */
  rivals: number;
  pot: number;
  bigBlind: number;
  limits: Limits;
}

/** Before the flop some of the rivals will still give up. */
const CALLERS_AHEAD = 2;

/** The chips to put in, or null to fold. */
export function decide(sight: Sight, temper: Temper, random: () => number): number | null {
  const { cards, board, pot, bigBlind, limits } = sight;
  const rivals = board.length ? sight.rivals : Math.min(sight.rivals, CALLERS_AHEAD);
  const chance = winChance(cards, board, Math.max(1, rivals), random);
  const raise = () => raiseOf(sight, chance, random);

  if (limits.call === 0) {
    const even = 1 / (rivals + 1);
    const good = chance > even + (1 - even) * 0.2;
    return random() < (good ? 0.4 + 0.5 * temper.boldness : temper.bluff) ? raise() : 0;
  }

  const price = limits.call / (pot + limits.call);
  // Whoever bets has better than just any cards, and a lost stack hurts more than a lost pot.
  const respect = board.length ? 0.08 + 0.4 * price : limits.call > bigBlind ? 0.08 : 0.05;
  const risk = 0.25 * (limits.call / limits.allIn);
  const worth = chance - price - respect - risk - temper.caution;
  // Good cards are raised before the flop more readily than a good hand after it.
  const [good, eagerness] = board.length ? [0.2, temper.boldness] : [0.04, (1 + temper.boldness) / 2];
  if (worth > good && random() < eagerness) return raise();
  if (worth > 0) return limits.call;
  return limits.call < pot / 3 && random() < temper.bluff ? raise() : null;
}

function raiseOf({ pot, bigBlind, limits }: Sight, chance: number, random: () => number): number {
  const wished = limits.call + (pot + limits.call) * (0.4 + 0.6 * random());
  const round = Math.round(wished / bigBlind) * bigBlind;
  const amount = Math.min(Math.max(round, limits.raise), limits.allIn);
  // More than half the stack is as good as all of it, and needs a hand for that.
  if (amount * 2 < limits.allIn) return amount;
  return chance > 0.6 ? limits.allIn : limits.call;
}
