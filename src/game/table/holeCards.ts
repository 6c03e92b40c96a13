import { Sprite } from '../../kelo/gui/index.ts';
import { piece, thing } from '../../kelo/index.ts';
import { openCard } from './openCard.ts';

/** Another player's cards fan over the seat when they are shown. */
export const FAN = {
  size: { width: 60, height: 82 },
  places: [
    { x: 6, y: 0, rotation: -5 },
    { x: 40, y: -3, rotation: 5 },
  ],
};

/** The user's stand beside the seat. */
export const HAND = {
  size: { width: 51, height: 70 },
  places: [
    { x: 104, y: 25 },
    { x: 126, y: 25 },
  ],
};

/** The two cards of a seat: small backs at its edge, at the given distances from its left, and the faces. */
export function holeCards(backs: readonly number[], layout: typeof FAN | typeof HAND) {
  const cards = [98, 99].map((back) =>
    piece(Sprite, { source: `cards.plist/card_${back}.png`, width: 21, height: 28 }),
  );
  const faces = layout.places.map((place, i) => {
    const names = { card: `亮牌${i + 1}`, tip: `牌型提示${i + 1}`, rect: `亮牌遮罩${i + 1}` };
    return openCard(names, place, layout.size);
  });
  const object = thing(
    '牌',
    [],
    [
      ...cards.map((card, i) => thing(`手牌${i + 1}`, { x: backs[i], y: 44 }, [card])),
      ...faces.flatMap(({ objects }) => objects),
    ],
  );
  return {
    cards,
    cardShows: faces.map(({ card }) => card),
    cardTypeTips: faces.map(({ tip }) => tip),
    cardRects: faces.map(({ rect }) => rect),
    object,
  };
}
