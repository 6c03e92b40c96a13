/*
 * Pairs the picture of one character, 36 by 46, with BitMapLabelItem: the sprite handed to that
 * behaviour is the same one that hangs in the tree.
 */
import { Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { BitMapLabelItem } from '../vek/index.ts';

const numSprite = piece(Sprite, { source: 'lotteryFnt.plist/lotteryFnt1_0.png', width: 36, height: 46 });

/** One character in the font of the lucky wheel. */
export class LotteryFontUI extends Parser {
  override readonly resource = sheet('lotteryFnt');
  readonly root = thing(
    'LotteryFontUI',
    [piece(BitMapLabelItem, { numSprite })],
    [thing('Sprite', [numSprite])],
  );
}
