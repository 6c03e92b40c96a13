/*
 * Takes the connection away in several ways, at login, in the lobby and at a table, and checks
 * what the player sees and whom the server still counts as present. The last test takes away the
 * graphics context instead. Most steps pair something done to the server with a wait in the page,
 * and their order matters, because a wait that starts too late can miss its event.
 */
import { afterEach, expect, test } from 'vitest';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

let game: Game;
afterEach(() => game?.close());

/**
 * Looks at the game when called, so it can stand here before any test has opened one.
 */
const players = () => game.server.hall.people().map(({ account }) => account.nickName);

test('a login whose answer is lost says so, and the player gets in all the same', async () => {
  game = await openGame({ server: { faults: [{ kind: 'lost', at: '18,100' }] } });
  await game.waitFor('版权文本');
  // The page's own pictures stay beneath the start screen: on a bad line those of the game come late.
  const cover = game.page.locator('#cover');
  expect(await cover.isVisible()).toBe(true);
  await game.hurry(5);
  expect((await game.waitFor('AlertUI/内容/消息label')).text).toContain('请检查您的网络连接');
  await game.tap('AlertUI/内容/确认按钮');
  await game.tap('快速游戏');
  // Gone from the document altogether, not merely hidden.
  expect(await cover.count()).toBe(0);
  await game.waitForScene('MainSceneUI');
});

test('a connection that is cut comes back unnoticed', async () => {
  game = await openGame();
  await game.waitForScene('MainSceneUI');
  const [guest] = game.server.hall.people();
  // Kept in order to tell the new connection from this one, as the player object stays the same.
  const { connection } = guest;
  game.server.faults.add({ kind: 'cut', at: '0,1' });
  await game.hurry(5);
  // While the connection is still the old one this gives false, which has no length, so the poll
  // goes on. After that exactly one player must be there, not an old and a new one.
  await expect.poll(() => guest.connection !== connection && players(), { timeout: 20_000 }).toHaveLength(1);
  expect([await game.scene(), await game.find('AlertUI')]).toEqual(['MainSceneUI', null]);
});

test('a server that is gone for a while is told, and the game goes on when it is back', async () => {
  game = await openGame();
  await ways.lobby(game);
  // What is still asked of the web API would fail with an alert of its own.
  await game.page.waitForLoadState('networkidle');
  await game.hurry(5);
  await game.server.stop();
  expect((await game.waitFor('AlertUI/内容/消息label')).text).toContain('请检查网络连接');
  await game.server.start();
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitUntilGone('AlertUI');
  await game.tap('立即游戏');
  await expect.poll(players, { timeout: 20_000 }).toHaveLength(1);
});

test.each(['lobby', 'table'])('without a line, the %s leads to a login scene with buttons', async (place) => {
  game = await openGame();
  await ways[place](game);
  // Waiting begins before the reload, as the picture could otherwise arrive unheard.
  const buttons = game.page.waitForResponse(/loginScene\.webp/, { timeout: 60_000 });
  await game.page.reload();
  await buttons;
  await game.page.waitForLoadState('networkidle');
  const [player] = game.server.hall.people();
  // This message brings up the alert. The server stops while it is open, so the tap on its button
  // already finds no line.
  player.send('23,300', { wMessageType: 1000, szContent: 34 });
  await game.waitFor('AlertUI/内容/确认按钮');
  await game.server.stop();
  await game.tap('AlertUI/内容/确认按钮');
  expect((await game.waitFor('快速游戏')).source).toBe('loginScene.plist/quickLogin.png');
});

test('a picture that the graphics card has lost comes back whole', async () => {
  game = await openGame();
  const { page } = game;
  await ways.profile(game);
  const card = await game.waitFor('牌型背景/牌4');
  // Only the rectangle of the card is taken, so that movement elsewhere does not count.
  const picture = () => page.screenshot({ clip: card });
  const before = await picture();
  await page.evaluate(async () => {
    // Asking a canvas again for the same kind of context returns the one that the game draws with.
    const memory = document.querySelector('canvas')?.getContext('webgl2')?.getExtension('WEBGL_lose_context');
    memory?.loseContext();
    // The page hears of the loss in an event of its own, which needs time to arrive before the
    // context can be restored.
    await new Promise((resolve) => setTimeout(resolve, 100));
    memory?.restoreContext();
  });
  // The pictures are compared byte by byte, and taken anew until they agree.
  await expect.poll(async () => before.equals(await picture())).toBe(true);
});
