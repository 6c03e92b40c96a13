/*
 * Scrolls the help with a simulated finger, then sends a question to the service and reads both it
 * and the answer in the list.
 */
import { afterEach, expect, test } from 'vitest';
import { SERVICE } from '../server/data/catalogue.ts';
import { fingers, type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

let game: Game;
afterEach(() => game?.close());

test('the help is read to its end with a thumb, and a question gets its answer', async () => {
  // Page and test share this object with the server only through this process, so the change works
  // without a message.
  SERVICE.answersAfter = 0;
  game = await openGame();
  await ways['help questions'](game);
  const page = await game.waitFor('问题图片');
  const finger = await fingers(game.page);
  await finger.down({ id: 1, x: 480, y: 500 });
  // Fifteen steps from 480 to 200 make a drag of 300 with the first one from 500. The picture has
  // to follow by more than 200 of them.
  for (let y = 480; y >= 200; y -= 20) await finger.move({ id: 1, x: 480, y });
  await finger.up();
  await expect.poll(async () => (await game.find('问题图片'))?.y).toBeLessThan(page.y - 200);
  await game.tap('HelpWindowUI/内容/关闭按钮');
  await game.waitUntilGone('HelpWindowUI');

  await game.tap('联系客服按钮');
  await game.type('意见输入label', '怎样才能拿到更多的奖券？');
  await game.tap('提交按钮');
  await game.tap('AlertUI/内容/确认按钮');
  expect((await game.waitFor('FeedBackItem/ask')).text).toContain('怎样才能拿到更多的奖券？');
  expect((await game.waitFor('FeedBackItem/answer')).text).toBe(`客服反馈: ${SERVICE.answer}`);
});
