import { CardType } from '../base/enums.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** A card is one byte: the low half its value, from 1 for the ace to 13, the high half its suit. 0 is unseen. */
type Card = number;
type Cards = readonly Card[];

interface BestHand {
  cardType: CardType;
  /** Those that make the hand, without the ones that only fill it up to five. */
  cards: Cards;
}

const SUITS = [0, 1, 2, 3];
const ACE = 1;
const KING = 13;

const faceOf = (card: Card) => card & 15;
/** The ace stands above the king. */
const rankOf = (card: Card) => (faceOf(card) === ACE ? KING + 1 : faceOf(card));

/** Names the best hand in up to seven cards, for the player's eye; the server decides. */
export class CardLogic extends BaseBehaviour {
  /** Of equal cards those in the hand are preferred to those on the board, which may end in zeros. */
  getCardTypeCards(handCards: Cards, board: Cards): BestHand {
    if (handCards.length === 0) return { cardType: CardType.ERROR, cards: [] };
    const cards = [...handCards, ...board].filter((card) => card > 0).sort((a, b) => rankOf(b) - rankOf(a));

    const flush = SUITS.map((suit) => cards.filter((card) => card >> 4 === suit)).find(hasFive);
    const straightFlush = flush && straightIn(flush);
    if (straightFlush) {
      const isRoyal = faceOf(straightFlush[1]) === KING;
      return { cardType: isRoyal ? CardType.BIGSTRAIGHTLINE : CardType.STRAIGHTLINE, cards: straightFlush };
    }
    const equals = groupsOf(cards);
    const four = equals.find(({ length }) => length === 4);
    if (four) return { cardType: CardType.FOUR, cards: four };
    const three = equals.find(({ length }) => length === 3);
    const pairs = equals
      .filter((group) => group !== three && group.length > 1)
      .map((pair) => pair.slice(0, 2));
    if (three && pairs.length > 0) return { cardType: CardType.FullHouse, cards: [...three, ...pairs[0]] };
    if (flush) return { cardType: CardType.STRAIGHT, cards: flush.slice(0, 5) };
    const straight = straightIn(cards);
    if (straight) return { cardType: CardType.LINE, cards: straight };
    if (three) return { cardType: CardType.THREE, cards: three };
    if (pairs.length > 1) return { cardType: CardType.TWODOUBLE, cards: [...pairs[0], ...pairs[1]] };
    if (pairs.length > 0) return { cardType: CardType.DOUBLE, cards: pairs[0] };
    return { cardType: CardType.SINGLE, cards: [] };
  }
}

const hasFive = (cards: Cards) => cards.length >= 5;

/** The cards by value, in their order. */
function groupsOf(cards: Cards): Card[][] {
  const groups: Card[][] = [];
  for (const card of cards) {
    const last = groups.at(-1);
    if (last && faceOf(last[0]) === faceOf(card)) last.push(card);
    else groups.push([card]);
  }
  return groups;
}

/** The best five in a row. Below the two the ace counts once more. */
function straightIn(cards: Cards): Cards | null {
  const steps = groupsOf(cards).map(([card]) => ({ card, rank: rankOf(card) }));
  if (faceOf(cards[0]) === ACE) steps.push({ card: cards[0], rank: ACE });
  const top = steps.findIndex(({ rank }, i) => rank - steps[i + 4]?.rank === 4);
  if (top < 0) return null;
  const run = steps.slice(top, top + 5).map(({ card }) => card);
  return run.sort((a, b) => rankOf(b) - rankOf(a));
}
