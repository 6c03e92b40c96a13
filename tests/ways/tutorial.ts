import type { Game } from '../game.ts';
import { lobby } from './play.ts';

export async function tutorial(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('设置按钮');
  await game.tap('SettingWindowUI/内容/查看按钮');
  await game.waitForScene('TutorialSceneUI');
  await game.waitFor('提示框');
}

export const tutorialWays = { tutorial };
