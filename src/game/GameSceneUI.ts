/*
 * Names the files the table needs, now and later, and builds its scene with a GameView made from
 * the parts tableScene hands over.
 */
import { Parser, piece } from '../kelo/index.ts';
import { GameView } from './GameView.ts';
import { LATER_TABLE_FILES, TABLE_FILES } from './table/files.ts';
import { tableScene } from './table/tableScene.ts';

/** The table for coins, and for matches. */
export class GameSceneUI extends Parser {
  override readonly resource = TABLE_FILES;
  override readonly laterResource = LATER_TABLE_FILES;
  readonly root = tableScene((parts) => piece(GameView, parts));
}
