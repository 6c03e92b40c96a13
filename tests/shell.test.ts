/*
 * Runs the game inside a simulated phone shell through one long story: first start, login over
 * another platform, payment, photo, pause at a table, two updates and the way out. It is a single
 * test because each part builds on the state that the one before has left. Calls of the shell
 * stand for what the phone does, while the objects of the server show whether it had the right
 * effect.
 */
import { md5 } from 'js-md5';
import { expect, onTestFinished, test } from 'vitest';
import type { Inspect } from '../src/platform/inspect.ts';
import type { Manifest } from '../src/platform/update.ts';
import { openGame } from './game.ts';
import { Shell, UPDATE_HOST } from './shell.ts';
import { ways } from './ways.ts';

declare const inspect: Inspect;

const DIGEST = md5('ace');
const SOON = { timeout: 20_000 };

test('a life on a phone, from the first start over an update to the last', async () => {
  const phone = new Shell('android', '100000');
  const game = await openGame({ shell: phone });
  onTestFinished(game.close);
  const { page, server } = game;
  const people = () => server.hall.people().map(({ account }) => account.name);
  // Collects the console from the start, so that the last check can look for the token and the
  // password digest in all of it.
  const said: string[] = [];
  page.on('console', (message) => said.push(message.text()));

  await ways.lobby(game);
  expect(people()).toEqual(['android_device-of-mine']);

  // The web API knows who that is on the other platform.
  const member = server.hall.accounts.register('qq_ace', DIGEST, '山间明月');
  await page.route(/thirdpartylogin/, (route) =>
    route.fulfill({ json: { ErrorCode: 0, Account: 'qq_ace', Password: DIGEST } }),
  );
  await game.tap('设置按钮');
  await game.tap('切换账号按钮');

  await game.tap('账号登陆2');
  await game.tap('密码输入框');
  const field = await game.waitFor('密码输入框');
  // The field must move up while the keyboard is open, hence a smaller y than before.
  await phone.call('keyboard', 2, 1);
  await expect.poll(async () => (await game.find('密码输入框'))?.y, SOON).toBeLessThan(field.y);
  await phone.call('keyboard', 2, 0);
  // The back key closes the topmost window, here the login.
  await phone.call('back');
  await game.waitUntilGone('密码输入框');

  await game.tap('QQ登陆');
  await ways.lobby(game);
  expect(people()).toEqual(['qq_ace']);

  await game.tap('商城按钮');
  await game.tap('item0/购买按钮/价格label');
  await game.tap('支付宝按钮');
  expect((await game.waitFor('AlertUI/内容/消息label')).text).toContain('已经充值成功');
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitUntilGone('AlertUI');
  await phone.call('back');
  await game.waitUntilGone('ShopWindowUI');

  await game.tap('头像组/头像');
  await game.tap('更换头像按钮');
  await game.tap('item7');
  await game.tap('手机相册');
  await expect.poll(() => member?.faceID, SOON).toBe(9);
  await game.waitUntilGone('PhoneAvaterWindowUI');
  await phone.call('back');
  await game.waitUntilGone('UserInfoWindowUI');

  await game.tap('立即游戏');
  await game.waitForScene('GameSceneUI');
  const [player] = server.hall.people();
  const seat = () => player.room?.placeOf(player)?.chair;
  // Chair 0 is a seat too, so the type is checked and not whether the value is truthy.
  await expect.poll(seat, SOON).toBeTypeOf('number');
  const taken = seat();
  await phone.call('pause');
  await expect.poll(() => player.connection, SOON).toBeNull();
  // A page that connects again by itself would do so in this time. While paused it must stay away.
  await page.waitForTimeout(2_000);
  expect(player.connection).toBeNull();
  await phone.call('resume');
  await expect.poll(() => player.connection, SOON).not.toBeNull();
  // The seat was kept during the pause, so the player is not placed anew.
  expect(seat()).toBe(taken);

  await game.tap('按钮组/返回按钮');
  await game.tap('返回面板/返回按钮');
  await game.tap('DialogUI/内容/确认按钮');
  await ways.lobby(game);

  /** Puts a version with another title on the update host, and starts the game. */
  const offer = async (version: string, more: Manifest['assets'] = {}) => {
    // The title is the visible mark of a version: only the text between the tags is replaced, and
    // the page shows later which start file it runs on.
    const start = String(phone.read('index.html')).replace(/(?<=<title>).*(?=<)/, version);
    // The changed start file gets its own digest. The other entries stay as they are, so they do
    // not differ from what the phone already has.
    const assets = { ...phone.manifest.assets, 'index.html': { md5: md5(start) }, ...more };
    const files = new Map([
      ['/index.html', start],
      ['/res/project.manifest', JSON.stringify({ ...phone.manifest, version, assets })],
    ]);
    // Of several routes that match, Playwright asks the latest first, so a second offer takes the
    // place of the first.
    await page.route(`${UPDATE_HOST}/**`, (route) => {
      const body = files.get(new URL(route.request().url()).pathname);
      // The page comes from localhost, and a browser hands it files of another host only with this
      // header.
      const headers = { 'access-control-allow-origin': '*' };
      return route.fulfill({ status: body ? 200 : 404, body, headers });
    });
    await page.reload();
    await page.waitForFunction(() => 'inspect' in globalThis && inspect.scene() === 'MainSceneUI');
  };
  await offer('newer');
  expect(await page.title()).toBe('newer');
  // The list names a file that the host answers with 404. The update cannot be completed, and the
  // title has to remain that of the version before.
  await offer('broken', { 'assets/lost.js': { md5: DIGEST } });
  expect(await page.title()).toBe('newer');
  expect(people()).toEqual(['qq_ace']);

  await phone.call('back');
  expect((await game.waitFor('DialogUI/内容/消息label')).text).toBe('您确定要退出游戏？');
  await game.tap('DialogUI/内容/确认按钮');
  await expect.poll(() => phone.asked.at(-1), SOON).toEqual(['quit', '']);
  expect(said.join()).not.toMatch(new RegExp(`the-token|${DIGEST}`));
});
