/*
 * Takes a new player through the lesson on a wide screen with a notch, then checks the reward on
 * the server and the seat at a real table.
 */
import { expect, onTestFinished, test } from 'vitest';
import { openGame } from './game.ts';
import { follow } from './ways/tutorial.ts';
import { ways } from './ways.ts';

test('a new player is offered a lesson, taps what is asked for, is paid, and sits down at a real table', {
  timeout: 240_000,
}, async () => {
  const game = await openGame({ width: 844, height: 390, notch: 47, isNew: true, server: { speed: 5 } });
  onTestFinished(game.close);
  game.page.setDefaultTimeout(60_000);
  await ways.lobby(game);
  // The button has to lie beyond the notch, which is 47 wide.
  expect((await game.find('商城按钮'))?.x).toBeGreaterThan(47);
  const [player] = game.server.hall.people();
  // Copied before the lesson, so that the 2,000 paid for it can be told from what was there.
  const { coins } = player.account;
  await game.tap('GuideWindowUI/内容/确认按钮');
  await follow(game, 'DialogUI/内容/确认按钮');
  expect(player.account.coins).toBe(coins + 2_000);
  await game.tap('DialogUI/内容/确认按钮');
  await game.waitForScene('GameSceneUI');
  await game.waitFor('player0/玩家信息');
  expect(player.room?.placeOf(player)).not.toBeNull();
  expect(await game.errors()).toEqual([]);
});
