import { afterEach, expect, test } from 'vitest';
import { type Game, openGame } from './game.ts';

let game: Game;
afterEach(() => game?.close());

test('a login without an answer ends in an alert, which Escape closes', async () => {
  game = await openGame({ server: { faults: [{ kind: 'lost', at: '18,11' }] } });
  const alert = await game.waitFor('AlertUI/内容/消息label');
  expect(alert.text).toContain('请检查您的网络连接');
  expect(await game.findAll('AlertUI')).toHaveLength(1);
  await game.page.keyboard.press('Escape');
  await game.waitUntilGone('AlertUI');
});
