/*
 * Takes three ways into an account, by password, by registration and by recovery, through the
 * page, and checks the outcome in the server behind it. open starts both with an empty list of log
 * lines, so it comes first in a test: accounts are registered in that very server, and receiveCode
 * finds the code in those lines. The lobby scene and the people in the hall then tell that the
 * login went through.
 */
import { md5 } from 'js-md5';
import { afterEach, expect, test } from 'vitest';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

const PHONE = '13812345678';

let game: Game;
let messages: string[];
afterEach(() => game?.close());

async function open(way: string): Promise<void> {
  messages = [];
  game = await openGame({ server: { log: (line) => messages.push(line) } });
  await ways[way](game);
}

/** The code that arrives on the player's phone. */
async function receiveCode(): Promise<string> {
  await game.tap('发送验证码按钮');
  // The line holds the phone number as well, so the digits that count are those that end it.
  const sent = () => messages.find((line) => line.includes(PHONE))?.match(/\d+$/)?.[0];
  await expect.poll(sent).toBeDefined();
  return sent() as string;
}

const players = () => game.server.hall.people().map(({ account }) => account.name);

test('a wrong password is told, the right one leads to the lobby, and from then on the account comes by itself', async () => {
  await open('account login');
  game.server.hall.accounts.register(PHONE, md5('secret1'), '山间明月');
  await game.type('账号输入框', PHONE);
  await game.type('密码输入框', 'secret');
  await game.tap('登陆按钮');
  expect((await game.waitFor('AlertUI/内容/消息label')).text).toBe('登录失败，帐号或密码错误');
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitUntilGone('AlertUI');

  // The field still holds 'secret', so this one character makes it 'secret1'.
  await game.type('密码输入框', '1');
  await game.tap('登陆按钮');
  await game.waitForScene('MainSceneUI');
  expect(players()).toEqual([PHONE]);
  await game.page.reload();
  await game.waitForScene('MainSceneUI');
  // A list of one: the connection from before the reload has to be gone too, which may take a
  // moment.
  await expect.poll(players).toEqual([PHONE]);
});

test('a phone number becomes an account with the code that was sent to it', async () => {
  await open('registration');
  await game.tap('完成注册按钮');
  expect((await game.waitFor('手机号码警告框')).text).toBe('请输入手机号码');
  await game.type('手机号码输入框', PHONE);
  const code = await receiveCode();
  expect((await game.waitFor('发送验证码按钮/TextField')).text).toMatch(/^\(\d+s\)重新获取$/);
  await game.type('密码输入框', 'secret1');
  // Wrong in any case: '0000', unless that is the very code that was sent.
  await game.type('验证码输入框', code === '0000' ? '1111' : '0000');
  await game.tap('完成注册按钮');
  await expect.poll(async () => (await game.find('验证码警告框'))?.text).toContain('验证码错误');

  await game.tap('验证码输入框');
  // One Backspace per digit of the code clears the wrong one, provided that the code has four
  // digits too.
  for (const _ of code) await game.page.keyboard.press('Backspace');
  await game.page.keyboard.insertText(code);
  await game.tap('完成注册按钮');
  expect((await game.waitFor('AlertUI/内容/消息label')).text).toContain(PHONE);
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitForScene('MainSceneUI');
  expect(players()).toEqual([PHONE]);
});

test('whoever has forgotten the password gets a new one by phone', async () => {
  await open('password recovery');
  game.server.hall.accounts.register(PHONE, md5('forgotten'), '山间明月');
  await game.type('手机号码输入框', PHONE);
  const code = await receiveCode();
  await game.type('验证码输入框', code);
  await game.type('密码输入框', 'secret1');
  await game.tap('找回按钮');
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitForScene('MainSceneUI');
  expect(players()).toEqual([PHONE]);
  expect(game.server.hall.accounts.login(PHONE, md5('secret1'))).toBeTypeOf('object');
});
