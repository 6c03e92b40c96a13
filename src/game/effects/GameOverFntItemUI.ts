/*
 * Lays out one glyph: a root with the BitMapLabelItem and a child with the picture.
 */
import { Sprite } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { BitMapLabelItem } from '../../vek/index.ts';

/**
 * Shared by the item's field and the child, so the item changes the sprite that is seen.
 */
const numSprite = piece(Sprite, { source: 'gameOverFnt.plist/1.png' });

/** One character of the winner's text. */
export class GameOverFntItemUI extends Parser {
  override readonly resource = sheet('gameOverFnt');
  readonly root = thing(
    'GameOverFntItemUI',
    [piece(BitMapLabelItem, { numSprite })],
    [thing('Sprite', [numSprite])],
  );
}
