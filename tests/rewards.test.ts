import { afterEach, expect, test } from 'vitest';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

let game: Game;
afterEach(() => game?.close());

test('a day pays for playing, and the next one begins with the wheel', { timeout: 180_000 }, async () => {
  game = await openGame({ server: { speed: 20 } });
  await ways.lobby(game);
  const [player] = game.server.hall.people();
  const { account } = player;
  account.losses = 4;
  await ways.table(game);
  await expect.poll(() => account.wins + account.losses, { timeout: 20_000 }).toBe(5);
  game.server.hall.leaveRoom(player);
  await game.page.reload();
  await ways.lobby(game);

  expect((await game.find('任务按钮'))?.source).toContain('hot_taskBtn2');
  await game.tap('任务按钮');
  const coins = account.coins;
  await game.tap('TaskItemUI/领取按钮');
  await game.tap('RewardEffectWindowUI/遮罩');
  expect(account.coins).toBe(coins + 1_000);
  await game.tap('TaskWindowUI/内容/关闭按钮');

  await ways['next day'](game);
  await game.tap('指针背景');
  await game.tap('RewardEffectWindowUI/遮罩');
  expect((await game.find('天数label'))?.text).toBe('1');
  await game.tap('LotteryWindowUI/返回按钮');
  await game.tap('查看详情');
  expect((await game.waitFor('活动描述')).text).toContain('累计签到');
  await game.tap('参与按钮');
  await game.waitFor('LotteryWindowUI/右边区');
  expect(await game.errors()).toEqual([]);
});
