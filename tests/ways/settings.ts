/*
 * Opens the settings, the help pages behind them and the feedback window.
 */
import type { Inspect } from '../../src/platform/inspect.ts';
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

/**
 * Lives in the page and not in the test's process; this line only gives it a type for the function
 * that is sent there.
 */
declare const inspect: Inspect;

async function settings(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('设置按钮');
  await game.waitFor('SettingWindowUI');
}

/** Each page is one large picture, which may come later than its place. */
const help =
  (tab: string, picture = `展示集合/${tab}`) =>
  async (game: Game) => {
    await settings(game);
    await game.tap('游戏帮助按钮');
    await game.tap(`按钮s背景/${tab}`);
    // The function runs in the page and sees nothing of this scope, so the picture's name goes
    // along as an argument. An object without a source counts as not ready.
    await game.page.waitForFunction((name) => inspect.find(name)?.source, picture);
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
  'help questions': help('常见问题', '常见问题/问题图片'),
  feedback,
};
