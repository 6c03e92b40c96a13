import type { Game } from '../game.ts';
import { lobby } from './play.ts';

async function settings(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('设置按钮');
  await game.waitFor('SettingWindowUI');
}

const help = (tab: string) => async (game: Game) => {
  await settings(game);
  await game.tap('游戏帮助按钮');
  await game.tap(`按钮s背景/${tab}`);
  await game.waitFor(`展示集合/${tab}`);
};

async function feedback(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('客服按钮');
  await game.waitFor('FeedBackWindowUI');
}

export const settingsWays = {
  settings,
  'help rules': help('玩法介绍'),
  'help controls': help('操作简介'),
  'help hands': help('牌型说明'),
  'help keys': help('功能键说明'),
  'help questions': help('常见问题'),
  feedback,
};
