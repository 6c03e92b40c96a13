import { vi } from 'vitest';
import { openGlobals } from '../../base/testing/game.ts';
import { pass } from '../../kelo/testing.ts';

/** The game with the data of a table, before any scene of one. The user has the id 1. */
export function openTable() {
  const game = openGlobals();
  game.logIn(1, { nickname: '我' });
  const sounds: string[] = [];
  vi.spyOn(game.module.audioTool, 'playEffect').mockImplementation((source) => void sounds.push(source));
  pass();
  return { ...game, gameData: game.appData.gameData, sounds };
}
