/*
 * Lays out a single sprite, kept on the root because Stock looks for it there.
 */
import { Sprite } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../../kelo/index.ts';

/** A card on its way. */
export class CardUI extends Parser {
  override readonly resource = sheet('cards');
  readonly root = thing('CardUI', [piece(Sprite, { source: 'cards.plist/card_0.png' })]);
}
