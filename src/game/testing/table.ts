import { vi } from 'vitest';
import { openGame } from '../../base/testing/game.ts';
import { AudioTool, Parser, piece, thing } from '../../kelo/index.ts';
import { pass } from '../../kelo/testing.ts';
import { BaseBehaviour } from '../../vek/index.ts';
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
  const sounds: string[] = [];
  const audioTool = new AudioTool();
  vi.spyOn(audioTool, 'playEffect').mockImplementation((source) => void sounds.push(source));
  vi.spyOn(BaseBehaviour.prototype, 'audioTool', 'get').mockReturnValue(audioTool);
  pass();
  return { ...game, gameData, sounds };
}
