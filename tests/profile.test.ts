/*
 * Turns a guest into a player with a phone number and follows that one account through a new
 * password, two ways of logging in and a reload. What the page does is checked against the
 * accounts of the server, which runs in the same process and can be asked directly.
 */
import { md5 } from 'js-md5';
import { expect, onTestFinished, test } from 'vitest';
import { openGame } from './game.ts';
import { ways } from './ways.ts';

const PHONE = '13812345678';

test('a guest gets a phone number to log in with, and a new password, and keeps the account', async () => {
  const messages: string[] = [];
  const game = await openGame({ server: { log: (line) => messages.push(line) } });
  onTestFinished(game.close);
  await ways['phone binding'](game);
  // This very object is compared again at the end, which shows that no second account was made on
  // the way.
  const [{ account }] = game.server.hall.people();
  await game.type('手机号码输入框', PHONE);
  await game.type('密码输入框', 'secret1');
  await game.tap('发送验证码按钮');
  // The code is read from the server's log, as the digits that end the first line with the phone
  // number. Until there is such a line the result is empty, and the poll goes on.
  const code = () => messages.find((line) => line.includes(PHONE))?.match(/\d+$/)?.[0] ?? '';
  await expect.poll(code).not.toBe('');
  await game.type('验证码输入框', code());
  await game.tap('BlindPhoneWindowUI/内容/修改按钮');
  expect((await game.waitFor('AlertUI/内容/消息label')).text).toContain('手机绑定成功，系统送你');
  await game.tap('AlertUI/内容/确认按钮');
  await game.tap('UserInfoWindowUI/内容/关闭按钮');
  await game.waitUntilGone('UserInfoWindowUI');

  // The guest's own way in leads to the same account from now on.
  await game.tap('设置按钮');
  await game.tap('切换账号按钮');
  await game.tap('快速游戏');
  await game.waitForScene('MainSceneUI');
  await game.tap('设置按钮');
  await game.tap('账号升级按钮');
  await game.type('原密码输入框', 'secret1');
  await game.type('新密码输入框', 'secret2');
  await game.type('确认密码输入框', 'secret2');
  await game.tap('ChangePassWordWindowUI/内容/修改按钮');
  await game.waitUntilGone('ChangePassWordWindowUI');
  // The accounts are asked with the MD5 of a password, not with its text.
  const login = (password: string) => game.server.hall.accounts.login(PHONE, md5(password));
  expect([login('secret1'), login('secret2')]).toEqual(['wrong', account]);

  await game.tap('切换账号按钮');
  await game.waitForScene('LoginSceneUI');
  await game.tap('账号登陆1');
  // The new login is filled in.
  await game.tap('登陆按钮');
  await game.waitForScene('MainSceneUI');
  await game.page.reload();
  await game.waitForScene('MainSceneUI');
  await expect.poll(() => game.server.hall.people().map((player) => player.account)).toEqual([account]);
});
