/*
 * Follows the player from the lobby to a chair by feeding server messages into a session whose
 * socket, popups and scenes the test controls. `openLobby` logs in first and adds a `QuickGame`;
 * the tests then play the server, with answers to the request for a room (`100,...`), to the login
 * there (`7,...`) and about the chair (`8,...`). What the game sends, shows and loads is compared
 * in between, so the order of the messages matters.
 */
import { expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Application, GameObject } from '../kelo/index.ts';
import { pass } from '../kelo/testing.ts';
import { LoadGameSceneMaskUI } from './LoadGameSceneMaskUI.ts';
import { QuickGame } from './QuickGame.ts';
import { openSession } from './testing.ts';

function openLobby() {
  const game = openSession();
  game.enter();
  return { ...game, quick: new GameObject().addComponent(QuickGame) };
}

test('a quick game ends on a free chair in the room that the server has chosen', () => {
  const game = openLobby();
  game.quick.quickGame();
  expect(game.busy.key).toBe('prefab/gameScene/LoadGameSceneMaskUI');
  expect(game.sent()).toEqual([{ command: '100,1', data: { addr: 'host', port: 0 } }]);
  game.receive('100,100', { sid: 2, port: 102 });
  game.receive('7,102');
  // Rooms 2 and 3 share port 102. `quickGame` asked with port 0 and so named neither, and the game
  // settles on room 3.
  expect(game.appData.currentRoom?.id).toBe(3);
  expect(game.sent('8,1')).toMatchObject([{ data: { wTableID: 0, wChairID: 65535, CellScore: 50 } }]);
  // Somebody else sits down: table and status are those of the message that counts, but `dwUserID`
  // is 8 and `welcome` logged in 7, so `getGameStatus` passes over it and the scene stays.
  game.receive('8,101', { dwUserID: 8, wTableID: 1, wChairID: 1, cbUserStatus: 2 });
  expect(Application.loadedLevelName).toBe('MainSceneUI');
  game.receive('8,101', { dwUserID: 7, wTableID: 1, wChairID: 4, cbUserStatus: 2 });
  expect(Application.loadedLevelName).toBe('GameSceneUI');
  expect(game.busy.isUp).toBe(false);
  expect(game.appData.userData).toMatchObject({ tableID: 1, chairID: 4 });
});

test('a room that shares its port with another stays the one that was chosen', () => {
  const game = openLobby();
  const [chosen] = game.appData.roomList.filter(({ id }) => id === 2);
  game.quick.enterRoom(chosen);
  game.receive('100,100', { sid: 2, port: 102 });
  game.receive('7,102');
  // `toBe` asks for the very object: room 3 has the same port, so a look-up by port alone could
  // replace the choice.
  expect(game.appData.currentRoom).toBe(chosen);
});

test.each([
  ['has let the player in', '100,100', { sid: 2, port: 102 }],
  ['refuses', '100,101', {}],
])('whoever follows a friend on the way to a room that %s comes to the friend', (_, command, data) => {
  const game = openLobby();
  const [friends] = game.appData.roomList.filter(({ port }) => port === 101);
  game.quick.quickGame();
  // This second wish comes before any answer to the first, so the next message still belongs to
  // the room that is no longer wanted.
  game.quick.enterRoom(friends);
  game.receive(command, data);
  game.receive('100,100', { sid: 1, port: 101 });
  game.receive('7,102');
  expect(game.appData.currentRoom).toBe(friends);
  expect(game.sent('8,1')).toHaveLength(1);
});

test('a room may end a stay, but a late answer of the hall does not end the way there', () => {
  const game = openLobby();
  const moved = vi.fn();
  const answerAsHall = () => game.receive('100,100', { sid: 0, port: 0 });
  game.globalBehaviour.changeServerLogic.changeServer(game.appData.roomList[0], false, moved);
  answerAsHall();
  game.receive('100,100', { sid: 1, port: 101 });
  answerAsHall();
  expect([moved.mock.calls.length, game.busy.isUp]).toEqual([0, true]);
  game.receive('7,102');
  answerAsHall();
  // `changeServer` keeps `moved` after the arrival, so the hall's answer, ignored twice on the
  // way, now counts: two calls in all.
  expect([moved.mock.calls.length, game.busy.isUp]).toEqual([2, false]);
});

test('whoever has too few coins is offered some, and goes nowhere', () => {
  const game = openLobby();
  // `welcome` has given the player 5000 coins; with 50 the way ends before anything is sent.
  game.appData.userData.money = 50;
  game.quick.quickGame();
  expect(game.sent()).toEqual([]);
  expect(game.addWindow.mock.lastCall?.[0]).toBe('prefab/GetDoleWindowUI');
});

const { connectClose } = LanguageConfig;
// The last column is how often the failure must come before the player is told: the two refusals
// allow a second try, the system message does not.
test.each([
  ['cannot be reached', '100,101', {}, connectClose, 2],
  ['refuses the player', '7,101', { szErrorDescribe: '已满' }, '已满', 2],
  ['fails', '23,300', { wMessageType: 2000, szContent: 34 }, LanguageConfig.error_34, 1],
])('a server that %s is told, and the player stays in the lobby', (_, command, data, text, tries) => {
  const game = openLobby();
  const moved = vi.fn();
  game.globalBehaviour.changeServerLogic.changeServer(game.appData.roomList[0], false, moved);
  // The room's own refusal comes after the hall's answer, so this case needs that step first.
  if (command === '7,101') game.receive('100,100', { sid: 1, port: 101 });
  for (let i = 0; i < tries; i++) game.receive(command, data);
  // Once it was told, a second try that succeeds changes nothing.
  game.receive('7,102');
  expect(game.popups).toMatchObject([{ text }]);
  // It may take long to read.
  expect(game.busy.giveUp).toBeNull();
  game.sent();
  game.popups[0].ok?.();
  // Where the game asks for the hall again once the popup was read, a new wait with its own time
  // limit begins, and `sid: 0` ends it.
  if (game.sent('100,1').length > 0) {
    expect(game.busy.giveUp).not.toBeNull();
    game.receive('100,100', { sid: 0 });
  }
  // The other try may be refused only when this was read.
  if (tries > 1) game.receive(command, data);
  expect(game.popups).toHaveLength(1);
  expect(moved.mock.calls).toEqual([[false]]);
  expect([game.busy.isUp, Application.loadedLevelName]).toEqual([false, 'MainSceneUI']);
});

type Lobby = ReturnType<typeof openLobby>;
/**
 * The code comes as a string here; `getSysMessage` compares what `codeOf` makes of it.
 */
const full = { wMessageType: 1, szContent: '58' };
test.each([
  ['refused', (game: Lobby) => game.receive('8,103', { wOperatorValue: 5 }), LanguageConfig.error_5],
  ['taken', (game: Lobby) => game.receive('23,300', full), LanguageConfig.error_58],
  ['never granted', (game: Lobby) => game.busy.giveUp?.(), connectClose],
])('a chair that is %s is told', (_, happen, text) => {
  const game = openLobby();
  const answered = vi.fn();
  game.globalBehaviour.sitDownLogic.sitDown(0, 65535, '', 0, 0, 0, answered);
  happen(game);
  expect(game.popups).toMatchObject([{ text }]);
  // `keepLoading` has dropped the time limit; otherwise `onNoAnswer` could raise a second popup
  // while the first is being read.
  expect(game.busy.giveUp).toBeNull();
  game.popups[0].ok?.();
  expect(game.busy.isUp).toBe(false);
  expect(answered.mock.calls).toEqual([[false]]);
});

test('on the way to a table, a step that gets no answer is taken once more', () => {
  const game = openLobby();
  game.quick.quickGame();
  const arrive = () => game.receive('100,100', { sid: 2, port: 102 });
  for (const [step, answer] of [
    ['100,1', arrive],
    ['7,11', () => game.receive('7,102')],
  ] as const) {
    // `sent` empties the whole record, so the second count sees just the repeat that falls due
    // within 5.1 seconds.
    expect(game.sent(step)).toHaveLength(1);
    pass(5_100);
    expect(game.sent(step)).toHaveLength(1);
    answer();
    // Echoes the heartbeat that went out during the wait. Without an echo within 4 seconds the
    // line would be closed in the next round.
    game.receive('0,1');
  }
  // The first answers were only late.
  game.sent();
  arrive();
  game.receive('7,102');
  pass(5_100);
  expect(game.sent('100,1', '7,11', '8,1')).toEqual([]);
});

test.each([0, 1])('whoever is on the way to a table is told of a cut after %i frames', (frames) => {
  const game = openLobby();
  // The mocked `showLoading` builds no prefab, so the mask is made by hand.
  new LoadGameSceneMaskUI().init();
  if (frames) pass();
  game.socket.onClose();
  expect(game.banners).toEqual([connectClose]);
});

test('whoever wants to a table while the player is being logged in again is told that the line is down', () => {
  const game = openLobby();
  // After `onOpen` the line is up but the login is unanswered, which must count as down too. Taken
  // off the socket, the handlers need `call` for their `this`.
  for (const happen of [game.socket.onClose, game.socket.onOpen]) {
    happen.call(game.socket);
    game.quick.quickGame();
    expect([game.banners.splice(0), game.busy.isUp]).toEqual([[connectClose], false]);
  }
  expect(game.sent('100,1')).toEqual([]);
  game.welcome();
  game.quick.quickGame();
  expect(game.sent('100,1')).toHaveLength(1);
});

test('the lobby hears of the next day, also from whoever got no chair and talks to a room still', () => {
  const game = openLobby();
  game.quick.quickGame();
  const nextHalfHour = (scene: string) => {
    Application.loadedLevelName = scene;
    pass(30 * 60_000 + 3_000);
    game.receive('0,1');
    return game.sent('201,3').length;
  };
  // `map` goes in order: the first half hour passes at the table, the second in the lobby. `sent`
  // empties the record between them, so the 1 is no leftover from the table.
  expect(['GameSceneUI', 'MainSceneUI'].map(nextHalfHour)).toEqual([0, 1]);
});
