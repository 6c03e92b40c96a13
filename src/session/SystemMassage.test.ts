/*
 * Plays out lost connections, slow logins, payments and pauses against `SystemMassage`, with time
 * moved on by `run` and `pass`. A mocked `connect` opens nothing: a test counts its calls as tries
 * and then plays the server with `onOpen`, `onClose` and `receive`. The waits are set just past
 * the limits in `SystemMassage`: 5 seconds to a heartbeat, 4 to its echo, 3 to a retry and 8 for a
 * login. Where a wait is longer than that, an echo (`0,1`) has to come in between, or the
 * heartbeat closes the line instead of the rule under test.
 */
import { expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { expectLogin, rememberAccount } from '../base/lastLogin.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { Application, Input, RuntimePlatform } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { openSession } from './testing.ts';

function openLobby() {
  const game = openSession();
  game.enter();
  // Tries are counted from the lobby on, whatever the start of the session did.
  game.connect.mockClear();
  return game;
}

test('a server that no longer answers loses the connection, which comes back by itself', () => {
  const game = openLobby();
  run(5100);
  expect(game.sent()).toEqual([{ command: '0,1', data: {} }]);
  game.receive('0,1');
  run(5100);
  expect(game.connect).not.toHaveBeenCalled();
  // The echo at 5.1 s set the next heartbeat for 10.1 s, and its echo is due by 14.1 s. This run
  // ends at 14.2 s, just after the line was closed, and the first try follows without a delay.
  run(4000);
  expect([game.socket.connected, game.connect.mock.calls.length]).toEqual([false, 1]);

  game.socket.onOpen();
  game.welcome();
  // A first try that succeeds goes unnoticed: banners begin with the second close in a row.
  expect([game.banners, game.popups, game.busy.isUp]).toEqual([[], [], false]);
  expect(game.sent('21,1')).toHaveLength(1);
  // This one call is from the first login; coming back must not load the scene anew.
  expect(game.loadLevel.mock.calls).toEqual([['MainSceneUI']]);
});

test.each([
  ['MainSceneUI', 'MainSceneUI'],
  ['GameSceneUI', 'LoginSceneUI'],
])('in %s the player hears of each try, and of the last that there is no connection', (scene, next) => {
  const game = openLobby();
  Application.loadedLevelName = scene;
  // A heartbeat is under way when the connection goes.
  run(5100);
  // The first close leads to a try at once and without a banner, the second and third to one after
  // 3 seconds with banners 1 and 2. The fourth shows banner 3 and the popup instead of trying:
  // three tries in all.
  for (let closes = 0; closes < 4; closes++) {
    game.socket.onClose();
    run(3100);
  }
  expect(game.connect).toHaveBeenCalledTimes(3);
  expect(game.banners).toEqual(
    [1, 2, 3].map((tries) => LanguageConfig.reConnectedTip.replace('{0}', String(tries))),
  );
  expect(game.popups).toMatchObject([{ text: LanguageConfig.noNetworkTip }]);

  game.popups[0].ok?.();
  expect(Application.loadedLevelName).toBe(next);
  // Reading the popup sets the count back to 0. In the lobby `onSocketClose` then makes a fourth
  // try at once; from the table the way leads to the login, without one.
  expect(game.connect).toHaveBeenCalledTimes(next === 'LoginSceneUI' ? 3 : 4);
});

test('a phone without a network is told also when the tries after that fail', () => {
  const answers = { getNetworkInfo: '0' };
  const game = openSession({}, { platform: RuntimePlatform.Android, answers });
  game.enter();
  for (let closes = 0; closes < 4; closes++) {
    game.socket.onClose();
    run(3100);
  }
  // The mocked `callNative` looks into this same object at each call, so the network is back from
  // here on.
  answers.getNetworkInfo = '1';
  game.popups.at(-1)?.ok?.();
  // `connectAndLogin` gives up at any count from 4 upwards, not just at 4 itself, so a further
  // close still ends in the popup.
  game.socket.onClose();
  run(3100);
  expect(game.popups.at(-1)?.text).toBe(LanguageConfig.noNetworkTip);
});

test('whoever goes to the login between two tries is not logged in by the next', () => {
  const game = openLobby();
  // The first close has made its try at once, the one call expected below; the second has left a
  // try due in 3 seconds.
  for (let closes = 0; closes < 2; closes++) game.socket.onClose();
  game.loadLevel('LoginSceneUI');
  run(3100);
  expect(game.connect).toHaveBeenCalledOnce();
});

test('a login that the server answers in part starts anew', () => {
  const game = openLobby();
  game.socket.onClose();
  game.socket.onOpen();
  game.receive('18,100', { dwUserID: 7 });
  run(4000);
  // Puts the next heartbeat off to 9 s, so that the close at 8 s can come from `checkLogin` alone.
  game.receive('0,1');
  run(4100);
  expect([game.socket.connected, game.connect.mock.calls.length]).toEqual([false, 2]);
});

test('whoever comes back to no room, and then to no server, is told as after any cut', () => {
  const game = openLobby();
  game.socket.onClose();
  game.socket.onOpen();
  game.receive('18,100', { dwUserID: 7 });
  game.receive('19,104');
  game.socket.onClose();
  run(3100);
  // `18,100` has set the count to 0, and banner 1 stands for a count of 2. The end of a room list
  // without rooms is thus the first close, and the test's own `onClose` the second.
  expect(game.banners).toEqual([LanguageConfig.reConnectedTip.replace('{0}', '1')]);
});

test('a login whose answers are slow to come goes on as long as they come', () => {
  const game = openLobby();
  game.socket.onClose();
  game.socket.onOpen();
  for (const [command, data] of [
    ['18,101', { lErrorCode: 1 }],
    ['18,100', { dwUserID: 7 }],
  ] as const) {
    run(3_000);
    game.receive('0,1');
    run(3_000);
    game.receive(command, data);
  }
  // The answers came 6 and 12 seconds after the opening and each began the 8 seconds anew, so at
  // 15 seconds the login still has time.
  run(3_000);
  expect(game.socket.connected).toBe(true);
});

test('after a cut the player comes back with the same account, whoever has logged in in another tab', () => {
  const game = openSession();
  game.globalBehaviour.loginLogic.connectAndLogin('13800000000', 'digest', false, false);
  game.enter();
  rememberAccount('13900000000', 'other');
  // The server may have taken a new password, whose answer was cut off.
  expectLogin('13800000000', 'new');
  game.socket.onClose();
  game.socket.onOpen();
  // The password in use is tried first, then the one that `expectLogin` noted. When both are
  // refused no third login goes out, and the account remembered by the other tab is left alone.
  for (const szPassWord of ['digest', 'new']) {
    expect(game.sent('18,11')).toMatchObject([{ data: { szAccounts: '13800000000', szPassWord } }]);
    game.receive('18,101', { lErrorCode: 48 });
  }
  expect(game.sent('18,11')).toEqual([]);
});

test('a login that replaces another has all its time', () => {
  const game = openLobby();
  const { loginLogic } = game.globalBehaviour;
  for (let logins = 0; logins < 2; logins++) {
    loginLogic.connectAndLogin('ace', 'secret', true, false);
    game.socket.onOpen();
    // Twice 4.5 seconds make 9: if the first login's limit of 8 were not cancelled, it would close
    // the second one after 3.5 seconds.
    run(4500);
  }
  expect(game.socket.connected).toBe(true);
});

test.each([
  ['refused the login', '18,101', { lErrorCode: 48 }],
  ['put the player out', '23,300', { wMessageType: 1000, szContent: 34 }],
])('after the server has %s, only the player starts a new login', (_, command, data) => {
  const game = openLobby();
  // Set by hand, to show that the busy indicator is taken down.
  game.busy.isUp = true;
  game.receive(command, data);
  game.socket.onClose();
  const ask = () => {
    game.socket.send('21,1');
    run(10_000);
  };
  ask();
  expect([game.connect.mock.calls.length, game.popups.length, game.busy.isUp]).toEqual([0, 1, false]);
  // Whatever scene comes before it is read: without it there is no way on.
  expect(game.popups[0].isNews).toBe(true);
  game.popups[0].ok?.();
  expect(Application.loadedLevelName).toBe('LoginSceneUI');
  // A tap on the scene before it would lead elsewhere, and what that still asks for would open the line.
  expect(game.busy.isUp).toBe(true);
  ask();
  expect(game.connect).not.toHaveBeenCalled();
});

test('whoever was put out and has logged in again is kept connected', () => {
  const game = openLobby();
  game.receive('23,300', { wMessageType: 1000, szContent: 34 });
  // The popup was not read, so `serverForceExit` is cleared by `onLogin` and not by `leave`; if it
  // stayed set, the next close would bring no try.
  game.enter();
  game.socket.onClose();
  expect(game.connect).toHaveBeenCalledOnce();
});

test('what is sent while a login is under way does not begin another', () => {
  const game = openLobby();
  vi.spyOn(game.socket, 'connected', 'get').mockReturnValue(false);
  const connecting = vi.spyOn(game.socket, 'connecting', 'get').mockReturnValue(true);
  game.socket.send('21,1');
  expect(game.connect).not.toHaveBeenCalled();
  connecting.mockReturnValue(false);
  game.socket.send('21,1');
  expect(game.connect).toHaveBeenCalledOnce();
});

test.each([
  ['is in front again', () => NativeBridge.onResume()],
  ['has told the end', () => NativeBridge.onGetPayResult()],
  ['is touched', () => vi.spyOn(Input, 'getMouseButtonDown').mockReturnValueOnce(true)],
])('a connection lost during a payment comes back when the game %s', (_, comeBack) => {
  const game = openLobby();
  Application.loadedLevelName = 'GameSceneUI';
  // As during a payment: `onSocketClose` then leaves a lost line alone, and at the table a send
  // does not bring it back either.
  NativeBridge.getInstance().isShouldCloseSocket = false;
  game.socket.onClose();
  run(10_000);
  expect(game.connect).not.toHaveBeenCalled();
  comeBack();
  // A touch is noticed only when a frame runs.
  pass();
  expect(game.connect).toHaveBeenCalledOnce();
});

test('whoever leaves during the login, or while paying, keeps no connection for long', () => {
  const game = openSession();
  const bridge = NativeBridge.getInstance();
  NativeBridge.onStop();
  game.enter();
  // The heartbeat due after 5 seconds finds the player gone and calls `onStop` again, which can
  // close the line now that the login is through.
  run(5100);
  expect(game.socket.connected).toBe(false);
  NativeBridge.onResume();
  game.enter();
  bridge.isShouldCloseSocket = false;
  NativeBridge.onStop();
  run(5100);
  game.receive('0,1');
  expect(game.socket.connected).toBe(true);
  NativeBridge.onGetPayResult();
  run(5100);
  expect(game.socket.connected).toBe(false);
});

test.each([
  ['the next try', 2],
  ['the last word', 4],
])('in the background nothing opens the connection, and coming back does, when %s was due', (_, all) => {
  const game = openLobby();
  for (let closes = 0; closes < all; closes++) game.socket.onClose();
  // The first close has already made its try, which must not be counted.
  game.connect.mockClear();
  NativeBridge.onStop();
  game.socket.send('21,1');
  run(10_000);
  expect(game.connect).not.toHaveBeenCalled();
  // The try that fell due in the background has set the count to 0. Left at 4, it would make
  // `onBack` take the connection for given up and do nothing.
  NativeBridge.onResume();
  expect(game.connect).toHaveBeenCalledOnce();
});
