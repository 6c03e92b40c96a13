/*
 * Drives the bridge from both sides with a fake shell: what the game asks of the phone is read
 * from the spied `shell.call`, and what the phone tells comes in through `onAnswer` or the static
 * handlers. Those statics work on the bridge constructed last, so `openGlobals` has to run before
 * each test. Web requests land in `requests`, where a test answers them by hand or lets them run
 * out.
 */
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { Application, Behaviour, GameObject, Input, RuntimePlatform } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { shell } from '../platform/shell.ts';
import { AppType } from './enums.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { NativeBridge } from './NativeBridge.ts';
import type { ShopInfo } from './ShopInfo.ts';
import { openGlobals } from './testing/game.ts';
import { requests } from './testing/http.ts';

vi.mock('../platform/http.ts', () => import('./testing/http.ts'));

/**
 * Read while the module loads, before `beforeEach` turns the platform into an Android; it both
 * restores the platform and lets a test play the browser.
 */
const browser = { isWebPlayer: Application.isWebPlayer, platform: Application.platform };
const goods = { nResID: 300, lPrice: 6, name: 'n', desc: 'd', targetID: 2 } as ShopInfo;
const order = { OrderID: 'o', PayCode: 'p', NotifyUrl: 'u' };

let game: ReturnType<typeof openGlobals>;
let call: MockInstance<typeof shell.call>;

beforeEach(() => {
  game = openGlobals();
  game.logIn(1);
  call = vi.spyOn(shell, 'call').mockReturnValue('');
  Object.assign(Application, { isWebPlayer: false, platform: RuntimePlatform.Android });
});
afterEach(() => {
  Object.assign(Application, browser);
});

// `leaveFor` clears `isShouldCloseSocket`, so the first `onStop` spares the socket. The pay result
// sets it again through `comeBack`, and the second `onStop` closes.
test('keeps the connection while the player is away to pay', () => {
  const close = vi.spyOn(game.bridge.socket, 'close').mockReturnValue();
  game.bridge.doSDKPay(AppType.Alipay, goods, order);
  expect(JSON.parse(call.mock.lastCall?.[1] ?? '')).toMatchObject({
    payWay: 22,
    price: 6,
    extInfo: 'o|2|300',
  });
  NativeBridge.onStop();
  expect(close).not.toHaveBeenCalled();
  game.bridge.showLoading();
  game.bridge.onAnswer("base.NativeBridge.onGetPayResult('')");
  expect(game.shown.isBusy).toBe(false);
  NativeBridge.onStop();
  expect(close).toHaveBeenCalled();
});

// The unreadable order ends in an alert before `leaveFor` is reached. In the browser `leaveFor`
// returns at once, so the flag stays true in both cases.
test('can still lose the connection after a payment that never began', () => {
  game.bridge.doSDKPay(AppType.WeiXinPay, goods, 'no JSON');
  expect(game.shown.alerts).toEqual([LanguageConfig.GetOrderError]);
  Object.assign(Application, browser);
  game.bridge.doSDKPay(AppType.Alipay, goods, order);
  game.bridge.localPhoto('1');
  expect(game.bridge.isShouldCloseSocket).toBe(true);
  expect(call).not.toHaveBeenCalled();
});

// The pattern is greedy and captures up to the last quote before the closing bracket, so quotes
// and brackets inside the text survive. Only "|" divides it, and for type 16 the third and fourth
// parts are joined again as the token.
test('takes the text of an answer as it stands', () => {
  Application.loadedLevelName = 'LoginSceneUI';
  game.bridge.onAnswer("base.NativeBridge.onGetSDKLoginSuccess('16|it's \\|a');alert('|b')");
  expect(requests[0]).toMatchObject({
    call: 'thirdpartylogin',
    data: { uin: "it's \\", token: "a');alert('|b" },
  });
});

// The first has the right form but a name outside `ANSWERS`; the second fails at the start of the
// pattern.
test.each(["base.NativeBridge.onDestroy('')", "alert('base.NativeBridge.onGetPayResult()')"])(
  'does not run %s',
  (expression) => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const destroy = vi.spyOn(game.bridge, 'onDestroy');
    // Had `onGetPayResult` run, `comeBack` would have turned this to true.
    game.bridge.isShouldCloseSocket = false;
    game.bridge.onAnswer(expression);
    expect(destroy).not.toHaveBeenCalled();
    expect(game.bridge.isShouldCloseSocket).toBe(false);
    expect(warn).toHaveBeenCalled();
  },
);

test('logs in with the account that belongs to another, or says that it cannot', () => {
  Application.loadedLevelName = 'LoginSceneUI';
  const connectAndLogin = vi.fn();
  Object.assign(game.globalBehaviour, { loginLogic: { connectAndLogin } });
  NativeBridge.onGetSDKLoginSuccess('15|open|more');
  // For type 15 the account is sent as the token too, and "more" is dropped.
  expect(requests[0].data).toMatchObject({ uin: 'open', token: 'open', loginType: '15' });
  requests[0].answer({ ErrorCode: 0, Account: 'a', Password: 'b' });
  expect(connectAndLogin).toHaveBeenCalledWith('a', 'b', false, false);

  NativeBridge.onGetSDKLoginSuccess('15|open');
  // Nobody answers this request, so it ends in the error event, which takes the loading sign away
  // and shows the alert.
  run(5100);
  expect(game.shown).toMatchObject({ isBusy: false, alerts: [LanguageConfig.loginErrorTip] });
});

test('leaves whoever has come in as somebody else where they are, however late a platform answers', () => {
  const connectAndLogin = vi.fn();
  Object.assign(game.globalBehaviour, { loginLogic: { connectAndLogin } });
  const load = vi.spyOn(Application, 'loadLevel').mockResolvedValue();
  Application.loadedLevelName = 'LoginSceneUI';
  NativeBridge.onGetSDKLoginSuccess('15|open');
  // The scene changes while the request is under way, so `isBeforeGame` stops the reply, and after
  // it a second success before it can ask anything.
  Application.loadedLevelName = 'GameSceneUI';
  requests[0].answer({ ErrorCode: 0, Account: 'a', Password: 'b' });
  NativeBridge.onGetSDKLoginSuccess('15|open');
  NativeBridge.onGetSDKLoginFail();
  expect([requests.length, connectAndLogin.mock.calls, load.mock.calls]).toEqual([1, [], []]);
});

// The empty account is handled as a failed login, which changes the scene only from LoadSceneUI.
test('does not log in without an account', () => {
  const load = vi.spyOn(Application, 'loadLevel').mockResolvedValue();
  Application.loadedLevelName = 'LoadSceneUI';
  NativeBridge.onGetSDKLoginSuccess('10|');
  expect(requests).toEqual([]);
  expect(load).toHaveBeenCalledWith('LoginSceneUI');
});

test('gives a device without a shell an id that stays', () => {
  Object.assign(Application, browser);
  const id = game.bridge.getIMEI();
  expect(id).toMatch(/^[0-9a-f]{32}$/);
  expect([game.bridge.getIMEI(), game.bridge.getMACAddress()]).toEqual([id, id]);
  expect(game.bridge.getChannelId()).toBe(110000);
});

test('Back finds a window that has come since the last pass', () => {
  const heard: string[] = [];
  class Question extends Behaviour {
    start() {
      heard.push('start');
    }
    onApplicationQuit() {
      heard.push('back');
      Application.cancelQuit();
    }
  }
  const root = new GameObject();
  root.addComponent(Question);
  root.complete(true);
  // True for one call only, which is enough: the check for Back comes first and Escape is then not
  // asked.
  vi.spyOn(Input, 'getKeyDown').mockReturnValueOnce(true);
  pass();
  expect(heard).toEqual(['start', 'back']);
});
