/**
 * A card is one byte: the value in the low four bits (1 ace, 11 jack, 12 queen, 13 king), the suit in the
 * high four (0 diamonds, 1 clubs, 2 hearts, 3 spades). 0 is a card that is not seen.
 */
export type Card = number;

export const DECK: readonly Card[] = [0, 1, 2, 3].flatMap((suit) =>
  Array.from({ length: 13 }, (_, index) => (suit << 4) | (index + 1)),
);

/** `random` gives at least 0, below 1. */
export function shuffledDeck(random: () => number): Card[] {
  const deck = [...DECK];
  for (let last = deck.length - 1; last > 0; last--) {
    const other = Math.floor(random() * (last + 1));
    [deck[last], deck[other]] = [deck[other], deck[last]];
  }
  return deck;
}
