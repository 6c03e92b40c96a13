import type { Game } from '../game.ts';
import { table, waysOut } from './play.ts';

/** What opens over the table. */
const opened = (button: string, window: string) => async (game: Game) => {
  await table(game);
  await game.tap(button);
  await game.waitFor(window);
};

async function lookingOn(game: Game): Promise<void> {
  await waysOut(game);
  await game.tap('站起按钮');
  await game.tap('DialogUI/内容/确认按钮');
  await game.waitFor('player9');
}

export const tableWays = {
  'looking on': lookingOn,
  'add chips': opened('按钮组/增加筹码', 'BuySitDownUI/窗口内容/背景'),
  'buy in': async (game: Game) => {
    await lookingOn(game);
    await game.tap('player9');
    await game.waitFor('BuySitDownUI/窗口内容/背景');
  },
};
