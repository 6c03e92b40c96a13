/*
 * Lays out five card slots in a row and hands their pieces, sorted by kind, to the panel for the
 * public cards.
 */
import { piece, thing } from '../../kelo/index.ts';
import { PublicCardsPanel } from '../PublicCardsPanel.ts';
import { openCard } from './openCard.ts';

const SLOTS = [0, 1, 2, 3, 4];

/** The five cards in the middle of the table. */
export function board() {
  const slots = SLOTS.map((i) => {
    const names = { card: `牌${i}`, tip: `牌型提示${i}`, rect: `牌型遮罩${i}` };
    // A step of 102 leaves 17 between cards 85 wide; the last runs from 408 to 493.
    return openCard(names, { x: 102 * i, y: 0 }, { width: 85, height: 116 });
  });
  // An index means the same slot in all three lists.
  const publicCardsPanel = piece(PublicCardsPanel, {
    cards: slots.map(({ card }) => card),
    cardTips: slots.map(({ tip }) => tip),
    cardRects: slots.map(({ rect }) => rect),
  });
  const objects = slots.flatMap((slot) => slot.objects);
  return { publicCardsPanel, object: thing('公共牌', { x: 232, y: 243 }, [publicCardsPanel], objects) };
}
