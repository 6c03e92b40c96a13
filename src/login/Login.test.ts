/*
 * Plays logins from the first message to the scene they end in. openSession gives a game with a
 * pretended socket; the tests open or cut the line, feed in server messages and compare the
 * commands sent, the popups, banners and scene changes. The first tests are about refused, cut and
 * repeated logins, the next about which guest account a phone uses, and the last about players who
 * still hold, or have lost, a place in a room. Reading sent empties it, so a bare call of it
 * discards what came before.
 */
import { expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { lastLogin } from '../base/lastLogin.ts';
import { Utils } from '../base/Utils.ts';
import { Application, RuntimePlatform } from '../kelo/index.ts';
import { run } from '../kelo/testing.ts';
import { openSession } from '../session/testing.ts';
import type { BaseBehaviour } from '../vek/index.ts';

const DEVICE = 'cafebabe00112233';
const digest = Utils.md5('secret');
const account = { isGuest: '1', isLoginType: '0', account: '13800000000', password: digest };

// A guest's password is the digest of the guest's own name. The first login is refused with code
// 1, for an unknown account, and the same name and password are then registered, with the first
// eight characters of the device id in the shown name.
test('a stranger is registered as a guest and enters the lobby when all lists are there', () => {
  const game = openSession({ imei_web: DEVICE });
  game.socket.onOpen();
  const guest = `web_${DEVICE}`;
  const szPassWord = Utils.md5(guest);
  expect(game.sent()).toEqual([
    { command: '18,11', data: { ChannelID: 110000, szAccounts: guest, szPassWord } },
  ]);
  game.receive('18,101', { lErrorCode: 1 });
  expect(game.sent()).toMatchObject([
    { command: '18,3', data: { szAccounts: guest, szPassWord, szTrueName: 'Guest_cafebabe' } },
  ]);
  expect(game.busy).toMatchObject({ isUp: true, key: 'prefab/LoadSceneLoadingUI' });

  game.welcome();
  expect(game.sent('18,5', '203,1')).toHaveLength(2);
  expect(game.loadLevel.mock.calls).toEqual([['MainSceneUI']]);
  expect(game.busy.isUp).toBe(false);

  // The shop list stays for the run.
  game.welcome();
  // With the shop list in the store the second login asks for the session id alone. The player is
  // in the lobby already, so no scene is loaded again.
  expect(game.sent('18,5', '203,1')).toHaveLength(1);
  expect(game.loadLevel).toHaveBeenCalledOnce();
});

test('a stranger who cannot be registered is told so, once', () => {
  const game = openSession();
  game.socket.onOpen();
  // The first refusal leads to a registration; the second comes after it and must end in a popup,
  // not in another try.
  for (let refusals = 0; refusals < 2; refusals++) game.receive('18,101', { lErrorCode: 1 });
  expect(game.sent('18,3')).toHaveLength(1);
  expect(game.popups).toMatchObject([{ text: LanguageConfig.loginFailed }]);
});

test('a login that is cut before the lobby goes on by itself, some times, while the player waits', () => {
  const game = openSession();
  game.socket.onOpen();
  game.receive('18,101', { lErrorCode: 1 });
  game.connect.mockClear();
  const cut = () => {
    game.socket.onClose();
    run(1_600);
  };
  cut();
  expect(game.connect).toHaveBeenCalledOnce();
  game.sent();
  game.socket.onOpen();
  // Nobody knows whether the guest was registered.
  game.receive('18,101', { lErrorCode: 1 });
  expect(game.sent('18,11', '18,3')).toHaveLength(2);
  // One connection was made before these nine cuts, and the total stays at six, so five of them
  // bring a new try and the other four none.
  for (let cuts = 0; cuts < 9; cuts++) cut();
  expect(game.connect).toHaveBeenCalledTimes(6);
  // There is nothing more to wait for.
  expect([game.busy.isUp, game.popups.length]).toEqual([false, 1]);

  game.globalBehaviour.loginLogic.autoLogin();
  game.connect.mockClear();
  // Giving up ends the waiting, and a cut after that is no longer answered with a new connection.
  game.busy.giveUp?.();
  cut();
  expect(game.connect).not.toHaveBeenCalled();
});

// The popup is already open when the server's answer comes, and its button is pressed afterwards.
// A login that has reached the lobby by then must not be thrown out of it, while one still on the
// way to a table has to go to the login scene.
test.each([
  ['has no answer', 'LoginSceneUI', null],
  ['is only late', 'MainSceneUI', { lastServer: 0 }],
  ['was cut on the way back to a table', 'LoginSceneUI', { lastServer: 2 }],
])('whoever reads that the login has failed, when it %s, comes to %s', (_, scene, answer) => {
  const game = openSession();
  game.socket.onOpen();
  game.busy.giveUp?.();
  expect(game.popups).toMatchObject([{ text: LanguageConfig.loginErrorTip }]);
  if (answer) game.welcome(answer);
  game.popups[0].ok?.();
  expect(Application.loadedLevelName).toBe(scene);
});

// Code 1 would have a guest registered, but for a typed account it is a plain failure. Each
// refusal also takes the busy indicator down and closes the line, with nothing more sent.
test.each([
  { why: 'a wrong password', settings: account, code: 48, text: LanguageConfig.loginFailed },
  { why: 'an account that does not exist', settings: account, code: 1, text: LanguageConfig.loginFailed },
  { why: 'a locked account', settings: account, code: 53, text: LanguageConfig.loginFailed_53 },
  { why: 'a guest who has an account now', settings: {}, code: 55, text: LanguageConfig.error_55 },
])('$why is told, and leads to the login scene', ({ settings, code, text }) => {
  const game = openSession(settings);
  game.socket.onOpen();
  game.sent();
  game.receive('18,101', { lErrorCode: code });
  expect(game.popups).toMatchObject([{ text }]);
  expect([game.sent(), game.busy.isUp, game.socket.connected]).toEqual([[], false, false]);
  const [{ ok, cancel }] = game.popups;
  // Some of these popups offer two buttons; where there is a cancel, that is the one leading to
  // the login scene.
  (cancel ?? ok)?.();
  expect(Application.loadedLevelName).toBe('LoginSceneUI');
});

/**
 * In the stored settings '0' marks a guest and '1' a player with an account, the reverse of what
 * the name suggests.
 */
const bound = { ...account, isGuest: '0', boundAccount: account.account };

// The guest login is refused with 55, and the game goes on by itself with the phone's account. In
// the second case account and password are found under newAccount and newPassword. After the
// success the player is no longer remembered as a guest.
test.each([
  ['a guest who has a phone by now', bound],
  [
    'a guest who has opened the game anew before hearing of the phone',
    { boundAccount: account.account, newAccount: account.account, newPassword: digest },
  ],
])('%s is logged in with that, and remembered so', (_, settings) => {
  const game = openSession(settings);
  game.socket.onOpen();
  game.sent();
  game.receive('18,101', { lErrorCode: 55 });
  expect(game.sent()).toMatchObject([
    { command: '18,11', data: { szAccounts: account.account, szPassWord: digest } },
  ]);
  expect(game.busy.isUp).toBe(true);
  game.welcome();
  expect(lastLogin()).toMatchObject({ isGuest: false, account: account.account });
});

// The two rounds show that a failed password is not used again: with a wrong one the first round
// makes one further login, the second none. Where another account was used since, even the first
// makes none. Emptying the popups lets each round expect exactly one.
test.each([
  ['a friend has logged in here since', { ...bound, account: '13900000000' }, 0],
  ['the password is wrong by now', bound, 1],
])('when %s, such a guest is asked for a password, and none is tried again', (_, settings, tries) => {
  const game = openSession(settings);
  for (const left of [tries, 0]) {
    game.globalBehaviour.loginLogic.connectAndLogin(null, null, false, true);
    game.socket.onOpen();
    game.sent();
    game.receive('18,101', { lErrorCode: 55 });
    expect(game.sent('18,11')).toHaveLength(left);
    if (left) game.receive('18,101', { lErrorCode: 48 });
    expect(game.popups.splice(0)).toMatchObject([{ text: LanguageConfig.error_55 }]);
  }
});

// The stored newPassword would fit this account, yet one login is sent and no second with the
// stored password. Two blanks count as typed as well.
test.each(['wrong', '  '])('whoever types "%s" is not let in by a password that is on its way', (typed) => {
  const game = openSession({ newAccount: 'ace', newPassword: digest });
  game.globalBehaviour.loginLogic.connectAndLogin('ace', typed, true, false);
  game.socket.onOpen();
  game.receive('18,101', { lErrorCode: 48 });
  expect(game.sent('18,11')).toHaveLength(1);
});

test('a server without open rooms lets players in, and one whose list was lost tells it again', () => {
  const game = openSession();
  const come = (...commands: string[]) => {
    game.socket.onOpen();
    game.receive('18,100', { dwUserID: 7 });
    game.receive('18,106', { ServerID: 0 });
    // The same reply serves each command, since a handler reads just the field it needs: the
    // session id for 18,105 and the shop's CateID for 203,101.
    for (const command of commands) game.receive(command, { SessionID: 'session', CateID: [20] });
  };
  game.connect.mockClear();
  // No room has come before the end of the list, so the game connects once more to hear it again.
  // The second time it believes the empty list, connects no further and enters the lobby.
  come('19,104');
  expect(game.connect).toHaveBeenCalledOnce();
  come('19,104', '18,105', '203,101');
  expect([game.connect.mock.calls.length, Application.loadedLevelName]).toEqual([1, 'MainSceneUI']);
});

// The first login has been told false. The success belongs to the second, which passes no
// callback, and the first one must not be called again with true.
test('only the latest login is told of its success', () => {
  const game = openSession();
  const wrong = vi.fn();
  const { loginLogic } = game.globalBehaviour;
  loginLogic.connectAndLogin('ace', 'wrong', true, false, wrong);
  game.socket.onOpen();
  game.receive('18,101', { lErrorCode: 48 });
  loginLogic.connectAndLogin('ace', 'right', true, false);
  game.socket.onOpen();
  game.welcome();
  expect(wrong.mock.calls).toEqual([[false]]);
});

const device = `android_${DEVICE}`;
const mac = `User_${Utils.md5('00:11')}`;
// The device's account wins when it is among one or two known ones, and also when none of them is
// the phone's own. The address account is taken when it is the only one known. With three known
// accounts the first of them is chosen. The password is the digest of the account name, except for
// the address account, where it is made from the bare address.
test.each([
  { known: [], chosen: device, secret: device },
  { known: [mac], chosen: mac, secret: '00:11' },
  { known: [mac, device], chosen: device, secret: device },
  { known: ['a', 'b'], chosen: device, secret: device },
  { known: ['a', 'b', device], chosen: 'a', secret: 'a' },
])('a phone with the guest accounts $known logs in as $chosen', ({ known, chosen, secret }) => {
  const answers = { getIMEI: DEVICE, getMACAddress: '00:11', getNetworkInfo: '1' };
  const game = openSession({}, { platform: RuntimePlatform.Android, answers });
  game.globalBehaviour.loginLogic.connectAndLogin(null, null, false, true);
  game.socket.onOpen();
  expect(game.sent()).toEqual([{ command: '250,2', data: { ac1: device, ac2: mac } }]);
  game.receive('250,102', { Accounts: known });
  expect(game.sent()).toMatchObject([
    { command: '18,11', data: { szAccounts: chosen, szPassWord: Utils.md5(secret) } },
  ]);
});

// Recent Android versions tell apps this same fixed address on many phones, so an account named
// after it would be shared by strangers. The name then comes from the stored device id, and no
// second account is offered.
test.each([{ address: '' }, { address: '02:00:00:00:00:00' }])(
  'a phone without an id, and with the address "$address", shares its guest account with no other',
  ({ address }) => {
    const answers = { getMACAddress: address, getNetworkInfo: '1' };
    const game = openSession({ imei_web: DEVICE }, { platform: RuntimePlatform.Android, answers });
    game.globalBehaviour.loginLogic.connectAndLogin(null, null, false, true);
    game.socket.onOpen();
    expect(game.sent()).toEqual([{ command: '250,2', data: { ac1: device, ac2: '' } }]);
  },
);

test('whoever still holds a chair is brought back to the table, also when the table is open', () => {
  const game = openSession();
  game.socket.onOpen();
  // A held chair leads through three steps: the server is asked for room 2, the line moves to port
  // 102, and the player logs in there with the stored digest. Only after 7,102 does the game go to
  // the table.
  const comeBack = () => {
    game.welcome({ user: { wChairID: 3 }, lastServer: 2 });
    expect(game.sent('100,1')).toMatchObject([{ data: { port: 102 } }]);
    game.receive('100,100', { sid: 2, port: 102 });
    expect(game.sent('7,11')).toMatchObject([{ data: { dwUserID: 7, szPassWord: 'digest' } }]);
    game.receive('7,102');
  };
  comeBack();
  // The table rests, as it does when the line was lost on the way to another room. Coming back
  // must wake it and have it set up players and view, without loading the scene a second time.
  const table = { gameObject: { active: false }, sendMessage: vi.fn() };
  game.globalBehaviour.currentScene = table as unknown as BaseBehaviour;
  comeBack();
  expect(game.loadLevel.mock.calls).toEqual([['GameSceneUI']]);
  expect(table.sendMessage.mock.calls.flat()).toEqual(['initPlayers', 'initGameView']);
  expect(game.appData.lastServerId).toBe(0);
});

// Room 9 is not in the list, so there is nowhere to go back to. The request without a port leads
// to the main server, and its answer with sid 0 opens the lobby.
test('whoever held a place in a room that is not open any more is in no other afterwards', () => {
  const game = openSession();
  game.socket.onOpen();
  game.welcome({ lastServer: 9 });
  expect(game.sent('100,1')).toEqual([{ command: '100,1', data: {} }]);
  game.receive('100,100', { sid: 0 });
  expect(game.loadLevel.mock.calls).toEqual([['MainSceneUI']]);
});

test('whoever waited for a match and has no place in it any more after a cut is told so', () => {
  const game = openSession();
  game.socket.onOpen();
  // The scene is set by hand after the line is open, as if the player had been waiting there when
  // the cut came.
  Application.loadedLevelName = 'SNGWaitScene';
  game.welcome();
  expect(game.loadLevel.mock.calls).toEqual([['MainSceneUI']]);
  expect(game.banners).toEqual([LanguageConfig.matchLostTip]);
});

test('whoever has lost the place at a table in a cut is told so, but for an onlooker, who goes on looking on', () => {
  const game = openSession();
  game.socket.onOpen();
  // The onlooker has to go first: the recorded calls and banners are not cleared between the
  // rounds, so nothing may have been added when the second begins.
  for (const looksOn of [true, false]) {
    Application.loadedLevelName = 'GameSceneUI';
    game.globalBehaviour.currentScene = { lookOnAgain: () => looksOn } as unknown as BaseBehaviour;
    game.welcome();
    expect(game.loadLevel.mock.calls).toEqual(looksOn ? [] : [['MainSceneUI']]);
    expect(game.banners).toEqual(looksOn ? [] : ['网络断开期间，您已离开牌桌。']);
  }
});

test('whoever leaves the table while a login is under way is not brought back to it', () => {
  const game = openSession();
  game.enter();
  Application.loadedLevelName = 'GameSceneUI';
  game.receive('18,100', { dwUserID: 7, wChairID: 3 });
  game.receive('18,106', { ServerID: 2 });
  // The login still lacks the session id here, so it is not complete. Leaving sets the remembered
  // room back to 0, and the session id that follows then leads to the lobby, not to room 2.
  game.receive('8,101', { dwUserID: 7, cbUserStatus: 0 });
  game.receive('18,105', { SessionID: 'session' });
  expect(game.sent('100,1')).toEqual([]);
  expect(Application.loadedLevelName).toBe('MainSceneUI');
});

test.each([
  [
    'has lost the chair',
    (game: ReturnType<typeof openSession>) => {
      game.receive('100,100', { sid: 2, port: 102 });
      game.receive('7,102');
      // The room was reached, but the player has no chair there, so both leave commands go out. It
      // is the status that comes back which sends the player home to the lobby.
      expect(game.sent('8,4', '8,5')).toHaveLength(2);
      game.receive('8,101', { dwUserID: 7, cbUserStatus: 0 });
      game.receive('100,100', { sid: 0 });
    },
  ],
  [
    'cannot be brought back',
    (game: ReturnType<typeof openSession>) => {
      // The move to the room is refused. After the popup is confirmed, the answer with sid 0 is
      // enough to reach the lobby.
      game.receive('100,101');
      game.popups[0].ok?.();
      game.receive('100,100', { sid: 0 });
    },
  ],
  [
    'held a chair in a room that is in trouble',
    (game: ReturnType<typeof openSession>) => {
      game.receive('23,300', { wMessageType: 2000, szContent: 30 });
      game.sent();
      game.popups[0].ok?.();
      // A room in trouble has not let go of the player, so the game first moves back to the main
      // server before it opens the lobby.
      expect(game.sent('100,1')).toEqual([{ command: '100,1', data: {} }]);
      game.receive('100,100', { sid: 0 });
    },
  ],
])('whoever %s comes to the lobby', (_, happen) => {
  const game = openSession();
  game.socket.onOpen();
  game.welcome({ user: { wChairID: 65535 }, lastServer: 2 });
  // Knowing the room is not enough to load a scene: until one of the cases has played out, the
  // player stays where the login began.
  expect(game.loadLevel).not.toHaveBeenCalled();
  happen(game);
  expect(game.loadLevel.mock.calls).toEqual([['MainSceneUI']]);
  expect(game.busy.isUp).toBe(false);
});
