/*
 * Opens the lucky wheel, by its button or by the coming of a new day, and the lists of tasks,
 * gifts and activities.
 */
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

async function wheel(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('LotteryBtnUI/按钮');
  await game.waitFor('转盘img/item9');
  // The last item may be there while the turning picture still is, so both are waited for.
  await game.waitUntilGone('旋转img');
}

async function openFrom(game: Game, button: string, row: string): Promise<void> {
  await lobby(game);
  await game.tap(button);
  await game.waitFor(row);
}

/** On a new day the wheel comes by itself. */
async function nextDay(game: Game): Promise<void> {
  await lobby(game);
  await game.sleep();
  await game.waitUntilGone('旋转img');
  await game.waitFor('转盘img/item9');
}

export const rewardWays = {
  'next day': nextDay,
  'activity guide': async (game: Game) => {
    await nextDay(game);
    await game.tap('LotteryWindowUI/返回按钮');
    await game.waitFor('查看详情');
  },
  tasks: (game: Game) => openFrom(game, '任务按钮', 'TaskItemUI'),
  'free gifts': (game: Game) => openFrom(game, '奖励按钮', 'FreeGiftItemUI'),
  activities: (game: Game) => openFrom(game, '活动按钮', 'ActiveItem'),
  'lucky wheel': wheel,
  'spinning wheel': async (game: Game) => {
    await wheel(game);
    await game.tap('指针背景');
    // This way waits a fixed 2.5 seconds and not for the prize; 'reward popup' makes the same tap
    // and waits for the outcome.
    await game.page.waitForTimeout(2_500);
  },
  'reward popup': async (game: Game) => {
    await wheel(game);
    await game.tap('指针背景');
    await game.waitFor('RewardEffectWindowUI');
  },
};
