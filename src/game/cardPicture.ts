/** The frame of a card; 0 shows its back. */
export const cardPicture = (card: number): string => `cards.plist/card_${card}.png`;
