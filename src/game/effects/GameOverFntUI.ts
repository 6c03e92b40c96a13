/*
 * Lays out a row of glyph items with no gap between them. List, BitMapLabel and Layout share the
 * root, where Stock fetches the BitMapLabel to hand out.
 */
import { Layout, List } from '../../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../../kelo/index.ts';
import { BitMapLabel } from '../../vek/index.ts';
import { GameOverFntItemUI } from './GameOverFntItemUI.ts';

/** What a winner has won, written over the seat. */
export class GameOverFntUI extends Parser {
  override readonly resource = sheet('gameOverFnt');
  readonly root = thing('GameOverFntUI', [
    piece(List, {
      itemRenderer: Resource.load(GameOverFntItemUI),
      useVirtualLayout: false,
    }),
    piece(BitMapLabel, { spriteFarme: 'gameOverFnt' }),
    piece(Layout, { gap: 0 }),
  ]);
}
