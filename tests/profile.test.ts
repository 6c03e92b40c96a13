import { md5 } from 'js-md5';
import { expect, onTestFinished, test } from 'vitest';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

const PHONE = '13812345678';

async function type(game: Game, field: string, text: string): Promise<void> {
  await game.tap(field);
  await game.page.keyboard.insertText(text);
}

async function close(game: Game, window: string): Promise<void> {
  await game.tap(`${window}/内容/关闭按钮`);
  await game.waitUntilGone(window);
}

test('a guest gets a name, a face, and a phone number and password to log in with', async () => {
  const messages: string[] = [];
  const game = await openGame({ server: { log: (line) => messages.push(line) } });
  onTestFinished(game.close);
  await ways.nickname(game);
  const [{ account }] = game.server.hall.people();
  await type(game, '昵称输入', '山间明月');
  await game.tap('ChangeNickNameWindowUI/内容/修改按钮');
  await game.waitUntilGone('ChangeNickNameWindowUI');
  await game.tap('更换头像按钮');
  await game.tap('item4');
  await game.waitFor('item4/正在使用背景');
  await close(game, 'ChooseAvaterWindowUI');
  expect(account).toMatchObject({ nickName: '山间明月', faceID: 4 });

  await game.tap('绑定手机按钮');
  await type(game, '手机号码输入框', PHONE);
  await type(game, '密码输入框', 'secret1');
  await game.tap('发送验证码按钮');
  const code = () => messages.find((line) => line.includes(PHONE))?.match(/\d+$/)?.[0] ?? '';
  await expect.poll(code).not.toBe('');
  await type(game, '验证码输入框', code());
  await game.tap('BlindPhoneWindowUI/内容/修改按钮');
  expect((await game.waitFor('AlertUI/内容/消息label')).text).toContain('手机绑定成功，系统送你');
  await game.tap('AlertUI/内容/确认按钮');
  await close(game, 'UserInfoWindowUI');

  await game.tap('设置按钮');
  await game.tap('账号升级按钮');
  await type(game, '原密码输入框', 'secret1');
  await type(game, '新密码输入框', 'secret2');
  await type(game, '确认密码输入框', 'secret2');
  await game.tap('ChangePassWordWindowUI/内容/修改按钮');
  await game.waitUntilGone('ChangePassWordWindowUI');
  expect(account.digest).toBe(md5('secret2'));

  await game.tap('切换账号按钮');
  await game.waitForScene('LoginSceneUI');
  await game.tap('账号登陆1');
  // The new login is filled in.
  await game.tap('登陆按钮');
  await game.waitForScene('MainSceneUI');
  expect(game.server.hall.people().map((player) => player.account)).toEqual([account]);
});
