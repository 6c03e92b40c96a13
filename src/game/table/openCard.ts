import { Box, Sprite } from '../../kelo/gui/index.ts';
import { Color, piece, Rect, thing } from '../../kelo/index.ts';
import { drawn } from './drawn.ts';

interface Place {
  x: number;
  y: number;
  rotation?: number;
}

/** A card face up; over it the frame that marks it, and the veil for a card that does not count. */
export function openCard(
  names: { card: string; tip: string; rect: string },
  place: Place,
  size: { width: number; height: number },
) {
  const card = piece(Sprite, { source: 'cards.plist/card_0.png', ...size });
  // As thick around a small card as around a large one.
  const tip = piece(Sprite, { source: drawn('cardTypeTip1'), scale9Rect: new Rect(9, 9, 67, 98), ...size });
  const rect = piece(Box, { color: new Color(0.2, 0.2, 0.2), alpha: 0.2, ...size });
  const objects = [
    thing(names.card, place, [card]),
    thing(names.tip, place, [tip]),
    thing(names.rect, place, [rect]),
  ];
  return { card, tip, rect, objects };
}
