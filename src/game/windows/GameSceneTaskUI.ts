/*
 * Puts the list of daily tasks into a panel at the right edge, each row drawn by
 * GameSceneTaskItemUI. GameSceneTask and sidePanel share one mask and one list piece, so what the
 * window refreshes is what the panel shows.
 */
import { List } from '../../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../../kelo/index.ts';
import { mask } from '../../vek/ui/index.ts';
import { GameSceneTask } from './GameSceneTask.ts';
import { GameSceneTaskItemUI } from './GameSceneTaskItemUI.ts';
import { sidePanel } from './sidePanel.ts';

const maskBg = mask(0);
const taskList = piece(List, { itemRenderer: Resource.load(GameSceneTaskItemUI) });

export class GameSceneTaskUI extends Parser {
  override readonly resource = sheet('gameScene');
  readonly root = thing(
    'GameSceneTaskUI',
    [piece(GameSceneTask, { maskBg, taskList })],
    sidePanel(
      maskBg,
      'right',
      { source: 'taskTitle', width: 167, height: 31 },
      { name: '任务列表', piece: taskList, y: 58, height: 340, gap: 7 },
    ),
  );
}
