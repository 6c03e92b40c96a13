/*
 * Claims what is attached to a mail by tapping in the page, then checks both ends: the server's
 * account has 500 coins more, and the system messages say so.
 */
import { expect, onTestFinished, test } from 'vitest';
import { openGame } from './game.ts';
import { ways } from './ways.ts';

test("a friend's present is claimed from the mailbox, and noted there", async () => {
  const game = await openGame();
  onTestFinished(game.close);
  await ways.mailbox(game);
  const [{ account }] = game.server.hall.people();
  const before = account.coins;
  await game.tap('领取按钮');
  await expect.poll(() => account.coins).toBe(before + 500);
  await game.tap('系统消息按钮');
  expect((await game.waitFor('描述Label')).text).toBe('附件领取成功，获得500*游戏币');
});
