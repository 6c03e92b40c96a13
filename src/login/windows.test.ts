/*
 * Drives the login, registration and password windows against a session from openSession. The
 * tests fill in text fields and call the handlers, then play the server themselves with onOpen,
 * receive, welcome or a message to a request. They check what was sent, what is visible, which
 * scene is loaded and what lastLogin keeps. In these exchanges '18,11' carries the account with
 * its password digest, and '18,101' is a refusal with its error code.
 */
import { expect, test, vi } from 'vitest';
import { ChannelConfig } from '../base/ChannelConfig.ts';
import { expectedLogin, lastLogin, rememberAccount } from '../base/lastLogin.ts';
import type { PhoneForm } from '../base/PhoneForm.ts';
import { Utils } from '../base/Utils.ts';
import { Application, HttpEvent } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { open } from '../vek/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import type { FindPassWin } from './FindPassWin.ts';
import { FindPassWordWindowUI } from './FindPassWordWindowUI.ts';
import { LoginSceneUI } from './LoginSceneUI.ts';
import { LoginView } from './LoginView.ts';
import type { LoginWin } from './LoginWin.ts';
import { LoginWindowUI } from './LoginWindowUI.ts';
import { RegWindowUI } from './RegWindowUI.ts';

const PHONE = '13812345678';
/**
 * A digest and not a password: a session starts with the digest that was kept, and it is compared
 * as it is with what goes to the server.
 */
const OLD = Utils.md5('forgotten');

test.each([
  [
    'full features on a channel of platforms',
    100_000,
    true,
    '账号登陆2 微信登陆2 QQ登陆 微博登陆 注册账号 分割线 忘记密码',
  ],
  ['full features elsewhere', 110_000, true, '账号登陆1 微信登陆1 注册账号 分割线 忘记密码'],
  ['a store that reviews the game', 100_000, false, '账号登陆1 注册账号 分割线 忘记密码'],
  ['a channel with a login of its own', 100_011, true, ''],
])('with %s, beside the quick game there is: %s', (_, channel, isHideExchange, offered) => {
  const { appData, loadLevel } = openSession();
  loadLevel('LoginSceneUI');
  // The channel, its app type and this flag are set before the scene is built, so that the view
  // finds them when it chooses its buttons.
  appData.isHideExchange = isHideExchange;
  ChannelConfig.channelID = channel;
  ChannelConfig.appTyppe = ChannelConfig.GetAppTypeByChannelId(channel);
  const view = new LoginSceneUI().init().getComponent(LoginView) as LoginView;
  pass();
  const controls = [
    view.normalLoginButton1,
    view.normalLoginButton2,
    view.wxLoginButton1,
    view.wxLoginButton2,
    view.qqLoginButton,
    view.weiboButton,
    view.registerLabel,
    view.linkDivider,
    view.forgotPasswordLabel,
  ];
  // The filter keeps the order of the list above, so the expected names must stand in that order
  // too, whatever their places on the screen.
  const shown = controls.filter(({ gameObject }) => gameObject.renderer.isVisible);
  expect(shown.map(({ name }) => name).join(' ')).toBe(offered);
});

test('an account that is remembered logs in with its digest as it was kept', () => {
  const { loadLevel, sent, socket } = openSession({ account: PHONE, password: OLD });
  loadLevel('LoginSceneUI');
  const window = open<LoginWin>(LoginWindowUI);
  // Changes the stored login after the window has opened. The window must still send PHONE with
  // OLD, the pair it began with.
  rememberAccount('13912345678', 'of another tab');
  window.onLoginButton();
  socket.onOpen();
  expect(sent('18,11')).toMatchObject([{ data: { szAccounts: PHONE, szPassWord: OLD } }]);

  // Whoever types another one begins with an empty field.
  window.passwordTextField.setFocus();
  expect(window.passwordTextField.text).toBe('');
});

test('a login over the lobby leaves the player there', () => {
  const game = openSession();
  game.enter();
  const window = open<LoginWin>(LoginWindowUI);
  window.accountTextField.text = PHONE;
  window.passwordTextField.text = 'secret1';
  window.onLoginButton();
  game.socket.onOpen();
  // Entering the lobby has loaded a level already; that call is dropped so that the check below
  // sees only what the second login loads.
  game.loadLevel.mockClear();
  game.welcome();
  pass();
  expect(window.isDestroyed).toBe(true);
  expect(game.loadLevel).not.toHaveBeenCalled();
  expect(lastLogin()).toEqual({ isGuest: false, type: 0, account: PHONE, password: Utils.md5('secret1') });
});

test('whoever is refused logs in the next time as before', () => {
  const game = openSession({ isGuest: '1', account: PHONE, password: OLD });
  game.loadLevel('LoginSceneUI');
  const window = open<LoginWin>(LoginWindowUI);
  window.accountTextField.text = '13912345678';
  window.passwordTextField.text = 'secret1';
  window.onLoginButton();
  game.socket.onOpen();
  // The typed account was never accepted, so the stored one must still be PHONE with its old
  // digest.
  game.receive('18,101', { lErrorCode: 48 });
  expect(lastLogin()).toMatchObject({ account: PHONE, password: OLD });
});

test('a password with blanks around it is tried without them too: so it was taken with a phone', () => {
  const game = openSession();
  game.loadLevel('LoginSceneUI');
  const window = open<LoginWin>(LoginWindowUI);
  window.accountTextField.text = PHONE;
  window.passwordTextField.text = ' secret1';
  window.onLoginButton();
  game.socket.onOpen();
  // Code 2 sets off a second try. The first digest is made of the text as typed, with its leading
  // blank, the second of 'secret1' alone; welcome then answers the second, and so that one is
  // kept.
  game.receive('18,101', { lErrorCode: 2 });
  expect(game.sent('18,11')).toMatchObject([
    { data: { szPassWord: Utils.md5(' secret1') } },
    { data: { szPassWord: Utils.md5('secret1') } },
  ]);
  game.welcome();
  expect(lastLogin().password).toBe(Utils.md5('secret1'));
});

test.each([
  ['nobody is logged in', 'LoginSceneUI'],
  ['a new account is', 'MainSceneUI'],
])('while %s, closing the window over the lobby leads to %s', (who, scene) => {
  const game = openSession();
  game.enter();
  // After this nobody is logged in, though the lobby is still behind the window. In the second
  // case another account comes in before the window closes, so the same close ends in the lobby
  // instead of the login scene.
  game.receive('18,101', { lErrorCode: 55 });
  const window = open<LoginWin>(LoginWindowUI);
  if (who === 'a new account is') {
    game.globalBehaviour.loginLogic.connectAndLogin(PHONE, OLD, false, false);
    game.enter();
  }
  window.onCloseButton();
  expect(Application.loadedLevelName).toBe(scene);
});

/** Asks for another password. */
function recover(): FindPassWin {
  const window = open<FindPassWin>(FindPassWordWindowUI);
  window.phoneNum.text = PHONE;
  window.verificationCode.text = '123456';
  window.passWorld.text = 'secret1';
  // With ask replaced no request leaves, and no answer comes unless a test sends one itself.
  vi.spyOn(window.changePassHttpRequest, 'ask').mockReturnValue();
  window.onSetPassButton();
  return window;
}

test('a new password is remembered, and the platform of before only until the player has come in with it', () => {
  const game = openSession({ isGuest: '1', isLoginType: '16', password: OLD });
  const window = recover();
  // Typed after the request was made: what is remembered must be the digest of 'secret1', which
  // the request was about, and not of this text.
  window.passWorld.text = 'another';
  window.changePassHttpRequest.sendMessage(HttpEvent.Data, { ErrorCode: 0 });
  const login = { isGuest: false, type: 16, account: PHONE, password: Utils.md5('secret1') };
  expect(lastLogin()).toEqual(login);
  pass();
  expect(window.isDestroyed).toBe(true);
  game.popups[0].ok?.();
  expect(game.connect).toHaveBeenCalledOnce();
  game.enter();
  // Type 16 came from the session's start and outlasts the change of password; it turns to 0 only
  // when the login has gone through.
  expect(lastLogin()).toEqual({ ...login, type: 0 });
});

test('a new password logs in though its window was closed before the answer, and waits until it does', () => {
  const game = openSession({ isGuest: '1', account: PHONE, password: OLD });
  const window = recover();
  window.close();
  game.socket.onOpen();
  // The first refusal answers the try with the old digest, the second the try with the new one.
  // The comparison of arrays below includes their length, so there was no third try, yet the new
  // password is still the expected one.
  for (let refusals = 0; refusals < 2; refusals++) game.receive('18,101', { lErrorCode: 48 });
  const szPassWord = Utils.md5('secret1');
  expect(game.sent('18,11')).toMatchObject([{ data: { szPassWord: OLD } }, { data: { szPassWord } }]);
  expect(expectedLogin()).toEqual({ account: PHONE, password: szPassWord });
});

test('a form is checked line by line before it is sent', () => {
  openSession();
  const window = open<PhoneForm & { onRegisterButton(): void }>(RegWindowUI);
  // Presses the button and reads the three warnings. Each step below mends one line, which must
  // clear its warning and move the complaint on to the next.
  const warnings = () => {
    window.onRegisterButton();
    return [window.phoneWaring.text, window.codeWaring.text, window.passWorldWaring.text];
  };
  expect(warnings()).toEqual(['请输入手机号码', '', '']);
  // Has eleven digits like PHONE and differs from it only in the second, so it is refused for its
  // beginning and not for its length.
  window.phoneNum.text = '12812345678';
  expect(warnings()).toEqual(['请输入正确的手机号码', '', '']);
  window.phoneNum.text = PHONE;
  expect(warnings()).toEqual(['', '请输入验证码', '']);
  window.verificationCode.text = '123456';
  expect(warnings()).toEqual(['', '', '请输入密码']);
  // Five characters are one too few. The next text has six, which passes the check of length, so
  // only the check for Chinese characters can refuse it.
  window.passWorld.text = '12345';
  expect(warnings()).toEqual(['', '', '密码长度请控制在6-12个字符']);
  window.passWorld.text = '密码密码密码';
  expect(warnings()).toEqual(['', '', '密码中不能有中文字符']);
});

test('another code can be asked for after a minute, or at once when there came none', () => {
  openSession();
  const { phoneNum, getCodeButton, getCodeHttpRequest, codeWaring } = open<PhoneForm>(RegWindowUI);
  vi.spyOn(getCodeHttpRequest, 'send').mockReturnValue();
  // Asks for a code and plays the answer: null stands for a request that failed, a number for the
  // server's ErrorCode. Gives the state of the button afterwards.
  const ask = (ErrorCode: number | null) => {
    phoneNum.text = PHONE;
    getCodeButton.sendMessage('onTouchTab');
    if (ErrorCode === null) getCodeHttpRequest.sendMessage(HttpEvent.Error);
    else getCodeHttpRequest.sendMessage(HttpEvent.Data, { ErrorCode });
    pass();
    return [getCodeButton.enabled, getCodeButton.text];
  };
  expect(ask(null)).toEqual([true, '获取验证码']);
  // Neither a failure nor a refusal may start the countdown, or the button would be disabled for
  // the next try.
  expect(ask(21)).toEqual([true, '获取验证码']);
  expect(codeWaring.text).toBe('获取验证码太频繁');
  expect(ask(0)).toEqual([false, '(59s)重新获取']);
  // 58 of the 59 seconds pass and leave 1; the 1100 ms after them reach beyond the last second,
  // and the button is free again.
  run(58_000);
  expect(getCodeButton.text).toBe('(1s)重新获取');
  run(1100);
  expect([getCodeButton.enabled, getCodeButton.text]).toEqual([true, '重新获取']);
});
