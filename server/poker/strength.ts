import type { Card } from './cards.ts';

/** Numbers as the protocol gives them for the kind of a hand. */
export enum Kind {
  HighCard = 1,
  Pair,
  TwoPairs,
  Three,
  Straight,
  Flush,
  FullHouse,
  Four,
  StraightFlush,
  RoyalFlush,
}

// Values are sets of bits: bit 0 stands for the two, bit 12 for the ace.
const ACE = 1 << 12;
const WHEEL = ACE | 0b1111;
const FIVE = 1 << 3;

const bitOf = (card: Card) => 1 << (((card & 15) + 11) % 13);
const highest = (values: number) => (values ? 1 << (31 - Math.clz32(values)) : 0);

function highestOf(values: number, count: number): number {
  let kept = 0;
  for (let left = count; left > 0; left--) kept |= highest(values & ~kept);
  return kept;
}

function hasFive(values: number): boolean {
  let rest = values;
  for (let gone = 0; gone < 4; gone++) rest &= rest - 1;
  return rest !== 0;
}

/** The top card of the best straight, or 0. */
function straightIn(values: number): number {
  const runs = values & (values << 1) & (values << 2) & (values << 3) & (values << 4);
  if (runs) return highest(runs);
  return (values & WHEEL) === WHEEL ? FIVE : 0;
}

const score = (kind: Kind, first: number, second = 0) => (kind << 26) | (first << 13) | second;

/** What the best five of five to seven cards are worth: the greater number wins, equal numbers split. */
export function strengthOf(cards: readonly Card[]): number {
  const suits = [0, 0, 0, 0];
  let ones = 0;
  let twos = 0;
  let threes = 0;
  let fours = 0;
  for (const card of cards) {
    const bit = bitOf(card);
    fours |= threes & bit;
    threes |= twos & bit;
    twos |= ones & bit;
    ones |= bit;
    suits[card >> 4] |= bit;
  }

  const flush = suits.find(hasFive) ?? 0;
  const straightFlush = flush && straightIn(flush);
  if (straightFlush)
    return score(straightFlush === ACE ? Kind.RoyalFlush : Kind.StraightFlush, straightFlush);
  if (fours) return score(Kind.Four, fours, highest(ones & ~fours));
  const three = highest(threes);
  const pairBelow = highest(twos & ~three);
  if (three && pairBelow) return score(Kind.FullHouse, three, pairBelow);
  if (flush) return score(Kind.Flush, highestOf(flush, 5));
  const straight = straightIn(ones);
  if (straight) return score(Kind.Straight, straight);
  if (three) return score(Kind.Three, three, highestOf(ones & ~three, 2));
  const pairs = highestOf(twos, 2);
  if (pairs & (pairs - 1)) return score(Kind.TwoPairs, pairs, highest(ones & ~pairs));
  if (pairs) return score(Kind.Pair, pairs, highestOf(ones & ~pairs, 3));
  return score(Kind.HighCard, highestOf(ones, 5));
}

export const kindOf = (strength: number): Kind => strength >> 26;

/** The five cards that make the hand. */
export function bestFive(cards: readonly Card[]): Card[] {
  const strength = strengthOf(cards);
  for (let first = 0; first < cards.length; first++) {
    for (let second = first; second < cards.length; second++) {
      const five = cards.filter((_, index) => index !== first && index !== second);
      if (five.length === 5 && strengthOf(five) === strength) return five;
    }
  }
  return [...cards];
}

/** As players lay a hand out: what belongs together first, and the higher before the lower. */
export function laidOut(cards: readonly Card[]): Card[] {
  const worth = (card: Card) => {
    const alike = cards.filter((other) => bitOf(other) === bitOf(card)).length;
    return score(alike, bitOf(card));
  };
  return [...cards].sort((one, other) => worth(other) - worth(one));
}
