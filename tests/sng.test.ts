/*
 * Plays a whole match without touching the table, by moving the server's clock past all levels,
 * and compares the result shown with the prize list and the player's balance.
 */
import { expect, onTestFinished, test } from 'vitest';
import { LEVEL_SECONDS, LEVELS, MATCHES } from '../server/data/matches.ts';
import { openGame } from './game.ts';
import { signUp } from './ways/sng.ts';

const COINS = 50_000;
const [{ prizes }] = MATCHES;

test('a match goes from the lobby to its result and back, also for a player who falls asleep', async () => {
  // A small window is drawn sooner.
  const game = await openGame({ width: 480, height: 320, server: { speed: 20 } });
  onTestFinished(game.close);
  await signUp(game);
  await game.waitForScene('GameSceneUI');
  // The last blinds are more than anybody has, so that the next hand decides.
  game.server.skip(LEVELS.length * LEVEL_SECONDS * 1000);
  await game.hurry(2);
  await game.waitFor('SNGResultWindowUI/内容/背景');

  const result = (await game.find('奖励内容'))?.text ?? '';
  // A text with 第2名 gives rank 2 and so the second entry of the prizes. Without a rank this is
  // NaN, no entry is found, and the prize falls back to 0.
  const rank = Number(result.match(/第(\d)名/)?.[1]);
  const [, prize = 0] = prizes[rank - 1] ?? [];
  // Without a prize, either of two other messages will do.
  expect(result).toMatch(prize ? `${prize}游戏币` : /再接再厉|当前比赛已结束/);

  await game.tap('再来一场按钮');
  await game.waitForScene('SNGSignUpSceneUI');
  const [player] = game.server.hall.people();
  expect(player.account.coins).toBe(COINS + prize);
  expect(await game.errors()).toEqual([]);
});
