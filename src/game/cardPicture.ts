/** 0 shows its back. */
export const cardPicture = (card: number): string => `cards.plist/card_${card}.png`;

/** Around a card that belongs to the best hand: to the user's own while it is played, to a winner's after it. */
export const FRAME = 'gameScene.plist/cardTypeTip1.png';
export const WINNING_FRAME = 'gameScene.plist/cardTypeTip2.png';
