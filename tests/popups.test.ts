/*
 * Plays three failures of the line in a real page: a login whose answer is lost, a part of the
 * program that does not load, and a main program that does not load. The tests share one variable
 * for the game, which each of them fills and afterEach closes, so they have to run one after
 * another.
 */
import type { Route } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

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

test.each<[string, (route: Route) => unknown]>([
  ['cut off', (route) => route.abort()],
  ['never answered', () => {}],
])('a window whose code is %s opens with the next tap', async (_, lose) => {
  game = await openGame();
  let isDown = true;
  // The flag is looked up at every request, so clearing it later mends the line without a new
  // route. The empty handler neither aborts nor continues, which leaves the request hanging.
  await game.page.route('**/windows-*.js*', (route) => (isDown ? lose(route) : route.continue()));
  await ways.login(game);
  await game.tap('账号登陆1');
  const banner = await game.waitFor('BannerUI/内容label1');
  expect(banner.text).toContain('请检查您的网络');
  isDown = false;
  await game.tap('账号登陆1');
  await game.waitFor('LoginWindowUI');
});

test('the page begins anew when the program did not come, but not for a script of somebody else', async () => {
  game = await openGame();
  await game.page.route('**/assets/index-*.js', (route) => route.abort(), { times: 1 });
  await game.page.reload();
  await ways.lobby(game);
  let reloads = 0;
  // Counting starts after the wanted reload, so that one is not included.
  game.page.on('framenavigated', () => reloads++);
  // Nothing is expected to answer at that address, and the rejected promise must not end the test.
  await game.page.addScriptTag({ type: 'module', url: 'http://localhost:9/extension.js' }).catch(() => {});
  await game.page.waitForTimeout(5_000);
  expect(reloads).toBe(0);
});
