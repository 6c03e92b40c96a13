/*
 * Follows the user out of a seat: standing up, leaving, changing table or room, and coming back
 * after a lost connection. Each test asks through the view, checks the request that goes out, and
 * then plays the server's part by hand. The answer is a report about the user's own chair and
 * table, and only that report moves the user; until then the old table goes on. Trips to a room
 * and requests for a chair are answered by the test too, with success or failure.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { BackStatusConfig, UserStatus } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { RoomData } from '../base/RoomData.ts';
import { UserData } from '../base/UserData.ts';
import { SocketEvent } from '../kelo/index.ts';
import { run } from '../kelo/testing.ts';
import { isShown, ME, openScene } from './testing/scene.ts';

const LEAVE = [
  ['8,4', {}],
  ['8,5', {}],
];
/**
 * The chair of whoever has none, also sent in requests that name no chair.
 */
const NOWHERE = 65535;

let game: ReturnType<typeof openScene>;
beforeEach(() => {
  game = openScene();
  // Lets the messages that follow taking a seat go out, then empties the list, so that a test
  // finds only its own requests.
  run(3_100);
  game.sentNow();
});

/**
 * The second argument is the table. Leaving gives up table and chair, whereas looking on keeps the
 * table.
 */
const left = () => game.change({ id: ME, chair: NOWHERE, status: UserStatus.NULL }, NOWHERE);
const looksOn = () => game.change({ id: ME, chair: NOWHERE, status: UserStatus.LOOKON });
/**
 * Places in the view, counted from the user's own seat, not chair numbers at the server.
 */
const seatsTaken = () => game.view.players.flatMap(({ data }, i) => (data ? i : []));

function open() {
  game.tap(game.view.backButton);
  return game.view.backPanelView;
}

function otherRoom(baseScore = 100): RoomData {
  return Object.assign(new RoomData(), { id: 6, baseScore, cellScore: 500 });
}

test.each([
  ['before a hand', () => {}, '牌局即将开始，确定退出?'],
  ['while looking on', looksOn, '牌局即将开始，确定退出?'],
  ['in a hand', () => game.hear.start(), '您正在游戏中，强制退出会失去已下的筹码，确定退出?'],
  [
    'after a fold',
    () => {
      game.hear.start();
      game.hear.action({ wAddScoreUser: 0, bAddGiveUp: 1 });
    },
    '牌局即将开始，确定退出?',
  ],
])('leaving %s asks first, and ends in the scene where the user came from', async (_, prepare, text) => {
  prepare();
  game.gameData.backScene = 'RoomListSceneUI';
  game.tap(open().backButton);
  expect(game.questions.map((question) => question.text)).toEqual([text]);
  // Nothing may be sent before the user confirms.
  expect(game.sentNow('8,4', '8,5')).toEqual([]);
  game.questions[0].confirm();
  expect(game.sentNow('8,4', '8,5')).toEqual(LEAVE);
  // The last chips were lost with the hand.
  game.receive('23,300', { wMessageType: 2, szContent: 5 });
  left();
  expect(game.trips).toMatchObject([{ room: null }]);
  // Even when this trip fails, the user gets to the scene they came from.
  game.trips[0].answer(false);
  expect(game.loadLevel.mock.calls).toEqual([['RoomListSceneUI']]);
});

test('standing up leaves the seat to others', () => {
  const panel = open();
  game.tap(panel.standUpButton);
  expect(game.sentNow()).toMatchObject([['8,2', { wTableID: 3, wChairID: NOWHERE }]]);
  looksOn();
  // The report of looking on makes the client ask for the view of an onlooker.
  expect(game.sentNow()).toEqual([['23,1', { bAllowLookon: 1 }]]);
  expect([seatsTaken(), isShown(game.view.buyScoreBtn)]).toEqual([[1, 2], false]);
  // The user's place moves from seat 0, for playing, to seat 9, for looking on.
  expect([0, 9].map((seat) => isShown(game.view.players[seat]))).toEqual([false, true]);
  open();
  expect([panel.standUpButton.enabled, panel.changeTableButton.enabled]).toEqual([false, true]);
});

// 499 and 500 coins are the two sides of the limit between an offer of coins and a mere notice.
test.each([
  ['is offered coins', 499, ['prefab/GetDoleWindowUI'], 0],
  ['with enough coins reads how to get new chips', 500, [], 1],
])('whoever has lost all chips stands up when the hand was shown, and %s', (_, money, windows, alerts) => {
  game.appData.userData.money = money;
  game.hear.start();
  game.hear.end();
  game.receive('23,300', { wMessageType: 2, szContent: '5' });
  looksOn();
  run(1_700);
  // The notice waits for the hand to be seen: nothing after 1.7 seconds, but there by 1.9.
  expect([game.windows, game.shown.alerts]).toEqual([[], []]);
  run(200);
  expect(game.windows.map(({ key }) => key)).toEqual(windows);
  expect(game.shown.alerts).toHaveLength(alerts);
  expect(seatsTaken()).toEqual([1, 2]);
});

test('another table of the room takes the place of this one', () => {
  const panel = open();
  game.tap(panel.changeTableButton);
  expect(game.sentNow()).toMatchObject([['8,1', { wTableID: 0, wChairID: NOWHERE }]]);
  expect(game.shown.isBusy).toBe(true);
  // The end of a hand that the user has folded tells of the old chair once more.
  game.change({ id: ME, chair: 0 });
  // Somebody at the new table may be announced before the user is, and must survive the clearing
  // of the old table.
  game.enter({ id: 8, chair: 4 }, 7);
  game.enter({ id: ME, chair: 3 }, 7);
  game.change({ id: ME, chair: 3 }, 7);
  // The user's chair 3 becomes seat 0, so chair 4 is the next one, seat 1.
  expect(game.view.players.map(({ data }) => data?.id ?? 0)).toEqual([ME, 8, 0, 0, 0, 0, 0, 0, 0, 0]);
  expect(game.gameData.playerList).toHaveLength(2);
  expect([game.shown.isBusy, panel.isBackstatus]).toEqual([false, BackStatusConfig.back]);
  run(3_100);
  expect(game.sentNow('23,2')).toHaveLength(1);
});

test('a change of table may end at the old one', () => {
  game.tap(open().changeTableButton);
  // A report with the old chair ends the wait: the others are still there, and the user is made
  // ready for a hand as after any arrival.
  game.change({ id: ME, chair: 0 });
  expect([seatsTaken(), game.shown.isBusy]).toEqual([[0, 1, 2], false]);
  run(3_100);
  expect(game.sentNow('23,2')).toHaveLength(1);
});

/**
 * Each way brings its request, the report that grants it and a check that it took effect. Leaving
 * and another room send the same request and differ only in where the trip goes.
 */
const WAYS: [what: string, ask: () => void, request: string, done: () => void, isDone: () => boolean][] = [
  ['standing up', () => game.tap(open().standUpButton), '8,2', looksOn, () => !seatsTaken().includes(0)],
  ['leaving', () => game.tap(open().backButton), '8,5', left, () => game.trips[0]?.room === null],
  ['another room', () => game.view.changeRoom(otherRoom()), '8,5', left, () => game.trips[0]?.room?.id === 6],
  [
    'another table',
    () => game.tap(open().changeTableButton),
    '8,1',
    () => game.change({ id: ME, chair: 3 }, 7),
    () => game.appData.userData.tableID === 7 && seatsTaken().length === 1,
  ],
];
/**
 * The server says no, says nothing for longer than the 10 seconds allowed, or the connection
 * closes.
 */
const FAILURES: [how: string, fail: () => void][] = [
  ['is refused', () => game.receive('8,103', { wOperatorValue: 58 })],
  ['gets no answer', () => run(10_100)],
  ['is cut off', () => game.view.socket.sendMessage(SocketEvent.Close)],
];
// Four ways times three failures make twelve tests.
test.each(
  WAYS.flatMap(([what, ...way]) => FAILURES.map(([how, fail]) => [what, how, fail, ...way] as const)),
)(
  'while %s is asked for the hand goes on; when it %s, the player is told and can ask again',
  (_what, _how, fail, ask, request, done, isDone) => {
    const asked = () => {
      ask();
      // Questions are taken out of the list, so that a second call confirms only its own.
      for (const { confirm } of game.questions.splice(0)) confirm();
      return game.sentNow(request).length;
    };
    expect(asked()).toBe(1);
    game.hear.start();
    // The new hand lifts the busy state although the request is still open, or the player could
    // not act.
    expect(game.shown.isBusy).toBe(false);
    game.tap(game.view.operatePanelView.genzhuButton);
    game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 100, wCurrentUser: 1 });
    game.hear.end();
    // This report comes from the end of the hand and must not pass for the answer; the failure
    // below still has to be told.
    game.change({ id: ME, chair: 0 });
    expect(game.sentNow('17,1')).toHaveLength(1);
    run(2_000);
    // With the request open, the player is still made ready for the next hand, and just once.
    expect(game.sentNow('23,2')).toHaveLength(1);

    fail();
    expect([...game.shown.banners.splice(0), ...game.shown.alerts.splice(0)]).toHaveLength(1);
    // Waits past the time limit again: a request that has already failed must not be reported
    // twice.
    run(10_100);
    expect([...game.shown.banners, ...game.shown.alerts]).toEqual([]);
    open();
    expect(game.view.backPanelView.standUpButton.enabled).toBe(true);
    // The failed request must leave nothing behind that blocks a second one.
    expect(asked()).toBe(1);
    done();
    expect(isDone()).toBe(true);
  },
);

test.each(WAYS)('%s counts when the answer is late', (_, ask, _request, done, isDone) => {
  ask();
  for (const { confirm } of game.questions) confirm();
  // The request has been given up by now, yet the server may have granted it, and its report is
  // what counts.
  run(10_100);
  done();
  expect(isDone()).toBe(true);
});

test('nobody changes the table in the middle of a hand', () => {
  game.hear.start();
  game.tap(open().changeTableButton);
  expect(game.shown.banners).toEqual(['游戏过程中不能换桌！']);
  expect(game.sentNow('8,1')).toEqual([]);
});

test('another room is entered with its own server and a chair there', () => {
  const room = otherRoom(1000);
  // An amount chosen for the old room, which must be gone after the move.
  game.gameData.buyScoreValue = 2000;
  game.view.changeRoom(room);
  expect(game.sentNow('8,4', '8,5')).toEqual(LEAVE);
  left();
  expect(game.trips).toMatchObject([{ room }]);
  game.trips[0].answer(true);
  expect(game.sits).toMatchObject([{ table: 0, chair: NOWHERE }]);
  expect(game.sitDownLogic.gameObject.active).toBe(true);
  // The user's entry arrives before the request for a chair is answered; the seat has to be right
  // in this order too.
  game.enter({ id: ME, chair: 2 }, 1);
  game.sits[0].answer(true);
  expect([game.sitDownLogic.gameObject.active, seatsTaken()]).toEqual([false, [0]]);
  // The room's cell score of 500 is the small blind, and the big one is twice that.
  expect(game.view.mangzhuLabel.text).toBe('盲注：500/1000');
  expect(game.sentNow('23,1')).toHaveLength(1);
  expect(game.gameData.buyScoreValue).toBe(0);
});

test.each([
  ['cannot be reached', () => game.trips[0].answer(false)],
  [
    'has no chair',
    () => {
      game.trips[0].answer(true);
      game.sits[0].answer(false);
    },
  ],
])('from a room that %s the way leads to the hall', (_, fail) => {
  game.view.changeRoom(otherRoom());
  left();
  fail();
  // Either failure starts a second trip, to no room at all, and the hall is loaded after it.
  expect(game.trips).toMatchObject([{}, { room: null }]);
  game.trips[1].answer(true);
  expect(game.loadLevel.mock.calls).toEqual([['MainSceneUI']]);
});

test('an onlooker whose connection was cut looks on again, also when it was on the way to a chair', () => {
  // The way back looks the room up in this list; the other room comes first, so taking any but the
  // user's own would show.
  game.appData.roomList = [otherRoom(), game.appData.currentRoom as RoomData];
  game.change({ id: ME, chair: 0, status: UserStatus.FREE });
  looksOn();
  game.view.standUp();
  game.view.sitDownAt(4, 500);
  game.view.socket.sendMessage(SocketEvent.Close);
  // The table alone hears of the next chair.
  expect(game.sitDownLogic.gameObject.active).toBe(false);
  // A new login brings new user data and an empty list of players, so where the user looked on has
  // to be remembered elsewhere.
  game.appData.userData = Object.assign(new UserData(), { id: ME, money: 1000 });
  game.gameData.playerList = [];
  game.sentNow();
  // Before the new login is through, nobody can give another table.
  game.view.changeTable();
  expect(game.view.lookOnAgain()).toBe(true);
  expect(game.trips).toMatchObject([{ room: { id: 5 } }]);
  game.trips[0].answer(true);
  // The request names table 3, the one the user was watching before the cut.
  expect(game.sentNow('8,2')).toMatchObject([['8,2', { wTableID: 3 }]]);
  game.enter({ id: 3, chair: 2 });
  game.enter({ id: ME, chair: NOWHERE, status: UserStatus.LOOKON });
  looksOn();
  game.hear.state({ wDUser: undefined, lTotalScore: undefined });
  // Whoever has left meanwhile is not there any more.
  expect([seatsTaken(), isShown(game.view.players[9])]).toEqual([[2], true]);
});

test('an onlooker who leaves before the new login is through is not led back', () => {
  looksOn();
  game.view.socket.sendMessage(SocketEvent.Close);
  // The room can be found, so the false below comes from having left.
  game.appData.roomList = [game.appData.currentRoom as RoomData];
  game.view.leaveRoom();
  expect(game.view.lookOnAgain()).toBe(false);
});

test('whoever stands up before the new login is through keeps the chair, and is told', () => {
  vi.spyOn(game.view.socket, 'isLoggedIn', 'get').mockReturnValue(false);
  game.view.backPanelView.sendStandUp();
  expect([game.sentNow('8,2'), game.shown.banners]).toEqual([[], [LanguageConfig.connectClose]]);
});

test('a chair that is chosen during a new login is not asked for', () => {
  game.appData.currentRoom = null;
  game.view.sitDownAt(4, 500);
  expect(game.sits).toEqual([]);
});

test('whoever has too few coins is offered some: here, or in the hall when they went with the hand', async () => {
  // The user's coins reach 1000 but not 1001, so this room is refused on the spot, without leaving
  // the old one.
  game.view.changeRoom(otherRoom(1001));
  expect([game.sentNow('8,5'), game.windows.length]).toEqual([[], 1]);
  game.hear.start();
  game.view.changeRoom(otherRoom(1000));
  game.questions[0].confirm();
  // The coins drop to 900 between the confirmation and the departure, below the 1000 needed, so
  // the trip leads to no room.
  game.receive('8,102', { dwUserID: ME, UserScore: { lScore: 900 } });
  left();
  expect(game.trips).toMatchObject([{ room: null }]);
  game.trips[0].answer(true);
  // The offer opens in the hall only after pending promises have run.
  await Promise.resolve().then(() => {});
  expect(game.windows).toHaveLength(2);
});
