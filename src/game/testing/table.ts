import { openGame } from '../../base/testing/game.ts';
import { Parser, piece, thing } from '../../kelo/index.ts';
import { pass } from '../../kelo/testing.ts';
import { GameData } from '../GameData.ts';

class TableDataTree extends Parser {
  readonly root = thing('GameData', [piece(GameData)]);
}

/** The game with the data of a table, before any scene of one. The user has the id 1. */
export function openTable() {
  const game = openGame();
  const gameData = new TableDataTree().init().getComponent(GameData) as GameData;
  game.appData.gameData = gameData;
  game.logIn(1, { nickname: '我' });
  pass();
  return { ...game, gameData };
}
