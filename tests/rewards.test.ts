/*
 * Follows the first visit of a day from the wheel over the list of activities to a finished task,
 * then compares the coins on the server with those from before.
 */
import { afterEach, expect, test } from 'vitest';
import { playedOn } from '../server/table/records.ts';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

let game: Game;
afterEach(() => game?.close());

test('a day begins with the wheel, and pays for playing', { timeout: 180_000 }, async () => {
  game = await openGame({ isFirstVisit: true });
  await ways.lobby(game);
  const { hall } = game.server;
  const [{ account }] = hall.people();
  // Five hands are written straight into the account's record for the server's current day, so
  // that none has to be played here.
  account.played = { ...playedOn(account, hall.world.now()), hands: 5 };
  await game.waitFor('转盘img/item0/道具img');
  await game.tap('指针背景');
  // The effect has to be seen first: waiting only for its end could succeed before it has begun.
  await game.waitUntilSeen('RewardEffectWindowUI/遮罩');
  await game.waitUntilGone('RewardEffectWindowUI/遮罩');
  expect((await game.find('天数label'))?.text).toBe('1');
  await game.tap('LotteryWindowUI/返回按钮');
  await game.tap('查看详情');
  expect((await game.waitFor('活动描述')).text).toContain('夺杯');
  await game.tap('ActiveItem');
  await expect.poll(async () => (await game.find('活动描述'))?.text).toContain('累计签到');
  await game.tap('参与按钮');
  await game.tap('LotteryWindowUI/返回按钮');

  expect((await game.find('任务按钮'))?.source).toContain('hot_taskBtn2');
  await game.tap('任务按钮');
  // Read before the tap, since the account object changes in place.
  const { coins } = account;
  await game.tap('TaskItemUI/领取按钮');
  await expect.poll(() => account.coins).toBe(coins + 1_000);
  expect(await game.errors()).toEqual([]);
});
