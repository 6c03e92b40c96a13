/*
 * Lays out a single chip sprite of fixed size, on the root because Stock fetches it from there.
 */
import { Sprite } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../../kelo/index.ts';

/** A chip on its way. */
export class ScoreUI extends Parser {
  override readonly resource = sheet('gameScene');
  readonly root = thing('ScoreUI', [
    piece(Sprite, { source: 'gameScene.plist/score1.png', width: 23, height: 23 }),
  ]);
}
