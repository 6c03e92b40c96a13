// @ts-expect-error: the package brings no types.
import pokersolver from 'pokersolver';
import { expect, test } from 'vitest';
import { CardType } from '../base/enums.ts';
import { CardLogic } from './CardLogic.ts';

/**
 * A single instance serves all checks here, the random deals as well as the fixed rows.
 */
const logic = new CardLogic();

/**
 * Each suit starts 16 above the last, so suit 2 with i = 12 gives 45, or 0x2d.
 */
const DECK = [0, 1, 2, 3].flatMap((suit) => Array.from({ length: 13 }, (_, i) => suit * 16 + i + 1));
/**
 * From the solver's names to the enum. Mind that a flush is STRAIGHT here, and five in a row is
 * LINE.
 */
const KINDS: Record<string, CardType> = {
  'High Card': CardType.SINGLE,
  Pair: CardType.DOUBLE,
  'Two Pair': CardType.TWODOUBLE,
  'Three of a Kind': CardType.THREE,
  Straight: CardType.LINE,
  Flush: CardType.STRAIGHT,
  'Full House': CardType.FullHouse,
  'Four of a Kind': CardType.FOUR,
  'Straight Flush': CardType.STRAIGHTLINE,
  'Royal Flush': CardType.BIGSTRAIGHTLINE,
};

/** The same deals at every run. */
let seed = 1;
/**
 * The product stays below 2 ** 53 and so is exact. The modulus is prime, so a seed of 1 never
 * leads to 0, and the result lies between 0 and 1, both excluded.
 */
function random(): number {
  seed = (seed * 48271) % 2147483647;
  return seed / 2147483647;
}

/**
 * Shuffles just the first seven places. Swapping keeps all 52 cards in DECK, so no deal holds a
 * card twice, and the next deal goes on from the order this one left.
 */
function deal(): number[] {
  for (let i = 0; i < 7; i++) {
    const k = i + Math.floor(random() * (DECK.length - i));
    [DECK[i], DECK[k]] = [DECK[k], DECK[i]];
  }
  return DECK.slice(0, 7);
}

test('100,000 deals are named as an independent solver names them', () => {
  const wrong: unknown[] = [];
  for (let i = 0; i < 100_000; i++) {
    const cards = deal();
    // The blank in front moves the ace to index 1: 0x1d has value 13 and suit 1, which makes 'Kc'.
    const names = cards.map((card) => ' A23456789TJQK'[card & 15] + 'dchs'[card >> 4]);
    const { name, descr } = pokersolver.Hand.solve(names);
    const { cardType } = logic.getCardTypeCards(cards.slice(0, 2), cards.slice(2));
    // The solver tells a royal flush from other straight flushes by descr alone. Misses are
    // gathered, so that a failure lists the cards of every one.
    if (cardType !== KINDS[descr === 'Royal Flush' ? descr : name]) wrong.push([names, cardType, descr]);
  }
  expect(wrong).toEqual([]);
}, 60_000);

// Each row gives a name, the hand, the board, and the kind and cards expected. A zero on the board
// is a card not yet seen.
test.each([
  ['nothing in the hand', [], [], CardType.ERROR, []],
  ['no board yet', [0x01, 0x15], [0, 0, 0, 0, 0], CardType.SINGLE, []],
  ['a pair in the hand', [0x02, 0x12], [0, 0, 0, 0, 0], CardType.DOUBLE, [0x02, 0x12]],
  [
    'the lowest of three pairs goes',
    [0x01, 0x11],
    [0x09, 0x19, 0x04, 0x14, 0x0d],
    CardType.TWODOUBLE,
    [0x01, 0x11, 0x09, 0x19],
  ],
  [
    'of equal cards the one in the hand',
    [0x08, 0x02],
    [0x09, 0x18, 0x07, 0x36, 0x25],
    CardType.LINE,
    [0x09, 0x08, 0x07, 0x36, 0x25],
  ],
  [
    'a six-high straight leaves the ace out',
    [0x01, 0x12],
    [0x03, 0x24, 0x05, 0x16, 0x2b],
    CardType.LINE,
    [0x16, 0x05, 0x24, 0x03, 0x12],
  ],
  [
    'the five highest of six of a suit',
    [0x21, 0x23],
    [0x25, 0x27, 0x29, 0x2b, 0x02],
    CardType.STRAIGHT,
    [0x21, 0x2b, 0x29, 0x27, 0x25],
  ],
  [
    'a second three is a pair',
    [0x07, 0x17],
    [0x27, 0x05, 0x15, 0x25, 0x02],
    CardType.FullHouse,
    [0x07, 0x17, 0x27, 0x05, 0x15],
  ],
  [
    'the higher of two pairs fills the house',
    [0x07, 0x17],
    [0x27, 0x0d, 0x1d, 0x05, 0x15],
    CardType.FullHouse,
    [0x07, 0x17, 0x27, 0x0d, 0x1d],
  ],
  [
    'four of a kind without a kicker',
    [0x07, 0x17],
    [0x27, 0x37, 0x01, 0, 0],
    CardType.FOUR,
    [0x07, 0x17, 0x27, 0x37],
  ],
  [
    'the ace below the two',
    [0x01, 0x02],
    [0x03, 0x04, 0x05, 0x19, 0x2b],
    CardType.STRAIGHTLINE,
    [0x01, 0x05, 0x04, 0x03, 0x02],
  ],
  [
    'the ace above the king',
    [0x01, 0x0d],
    [0x0c, 0x0b, 0x0a, 0x19, 0x2b],
    CardType.BIGSTRAIGHTLINE,
    [0x01, 0x0d, 0x0c, 0x0b, 0x0a],
  ],
])('%s', (_, hand, board, cardType, cards) => {
  // The order of the cards counts too. In a straight flush from ace to five the ace still comes
  // first, since the result is sorted with the ace at 14.
  expect(logic.getCardTypeCards(hand, board)).toEqual({ cardType, cards });
});
