// @ts-expect-error: the package brings no types.
import pokersolver from 'pokersolver';
import { expect, test } from 'vitest';
import { Clock } from '../net/clock.ts';
import { type Card, shuffledDeck } from './cards.ts';
import { bestFive, Kind, kindOf, laidOut, strengthOf } from './strength.ts';

/**
 * Undoes the packing of a card into the notation that the solver reads: 0x21 becomes 'Ah'.
 */
const named = (card: Card) => ' A23456789TJQK'[card & 15] + 'dchs'[card >> 4];

const KINDS: Record<string, Kind> = {
  'High Card': Kind.HighCard,
  Pair: Kind.Pair,
  'Two Pair': Kind.TwoPairs,
  'Three of a Kind': Kind.Three,
  Straight: Kind.Straight,
  Flush: Kind.Flush,
  'Full House': Kind.FullHouse,
  'Four of a Kind': Kind.Four,
  'Straight Flush': Kind.StraightFlush,
  'Royal Flush': Kind.RoyalFlush,
};

test('hands rank as an independent solver ranks them', () => {
  const { random } = new Clock(1, 7);
  const met = new Set<Kind>();
  for (let deal = 0; deal < 5000; deal++) {
    // Every other deal comes from a short deck, which brings the rare hands.
    const short = (card: Card) => [1, 9, 10, 11, 12, 13].includes(card & 15);
    // Odd deals keep all 52 cards, even ones the 24 of these six values.
    const deck = shuffledDeck(random).filter((card) => deal % 2 || short(card));
    const board = deck.splice(0, 5);
    // Both hands share the board, so ties come up too.
    const ours = [...board, ...deck.splice(0, 2)];
    const theirs = [...board, ...deck.splice(0, 2)];
    const [our, their] = [ours, theirs].map((cards) => pokersolver.Hand.solve(cards.map(named)));
    // On a tie the solver returns both hands, and the expected outcome below is 1 - 1 = 0.
    const winners = pokersolver.Hand.winners([our, their]);
    const kind = kindOf(strengthOf(ours));
    met.add(kind);
    // The five cards picked by `bestFive` must be worth as much as all seven.
    expect(
      {
        outcome: Math.sign(strengthOf(ours) - strengthOf(theirs)),
        kind,
        five: strengthOf(bestFive(ours)),
      },
      `${ours.map(named)} against ${theirs.map(named)}`,
    ).toEqual({
      outcome: Number(winners.includes(our)) - Number(winners.includes(their)),
      kind: KINDS[our.descr === 'Royal Flush' ? our.descr : our.name],
      five: strengthOf(ours),
    });
  }
  // Without this, a kind that never came up would pass untested.
  expect(met.size).toBe(10);
});

test('the ace is low only in the five-high straight', () => {
  // King and queen lie beside the ace here, yet make no higher straight with it.
  const wheel = strengthOf([0x01, 0x12, 0x23, 0x34, 0x05, 0x1d, 0x2c]);
  expect(kindOf(wheel)).toBe(Kind.Straight);
  expect(strengthOf([0x12, 0x23, 0x34, 0x05, 0x16])).toBeGreaterThan(wheel);
  // Q K A 2 3 does not run on around the ace.
  expect(kindOf(strengthOf([0x0c, 0x1d, 0x21, 0x32, 0x03]))).toBe(Kind.HighCard);
});

test('a hand is laid out with what belongs together first', () => {
  // Cards of equal value keep the order they came in, since the sort is stable: Jd stays before
  // Js.
  expect(laidOut([0x0b, 0x31, 0x21, 0x3b, 0x01]).map(named)).toEqual(['As', 'Ah', 'Ad', 'Jd', 'Js']);
  // The number of equal cards weighs more than the value, so a pair of twos goes before the ace.
  expect(laidOut([0x02, 0x1d, 0x12, 0x31, 0x07]).map(named)).toEqual(['2d', '2c', 'As', 'Kc', '7d']);
});
