/*
 * Plays the sit-and-go screens against a simulated session: the tests press buttons, feed in
 * server messages and check requests, popups, banners and scene changes. init() builds a scene or
 * window and pass() lets start() run, so whatever start() reads has to be set before pass(). Scene
 * changes are recorded by a mock, not carried out. sent() also empties its record, which is why
 * the helpers call it once they have set things up.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { joinTable } from '../base/joinTable.ts';
import type { MatchRecord } from '../base/MatchRoomInfo.ts';
import { requests } from '../base/testing/http.ts';
import { Application } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { SNGMatchItem } from './SNGMatchItem.ts';
import { SNGMatchItemUI } from './SNGMatchItemUI.ts';
import { SNGSignUpSceneUI } from './SNGSignUpSceneUI.ts';
import { SNGSignUpWindow } from './SNGSignUpWindow.ts';
import { SNGSignUpWindowUI } from './SNGSignUpWindowUI.ts';
import { SNGWaitScene } from './SNGWaitScene.ts';
import { SNGWaitView } from './SNGWaitView.ts';

// Requests land in the `requests` array, where a test answers them when it likes.
vi.mock('../platform/http.ts', () => import('../base/testing/http.ts'));

/**
 * The ID is text despite its type, so comparisons have to cope with both forms. Each prize reads
 * place, kind, amount: "1,2,18000;1,6,20" gives the first place 18000 coins and 20 lottery
 * tickets.
 */
const match = (changes: Partial<MatchRecord> = {}): MatchRecord => ({
  matchID: '12' as unknown as number,
  wServerID: 1,
  title: '周末赛',
  chipsFee: 5000,
  intScore: 1500,
  tableUserCount: 9,
  type: 1,
  smallType: 1,
  prizeList: '1,2,18000;1,6,20;3,6,10;',
  ...changes,
});

let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  game.enter();
  // Entering may load a scene of its own, which must not count in the tests.
  game.loadLevel.mockClear();
});

function openList(...matches: MatchRecord[]) {
  // The store is filled first, since the scene shows what is in it on starting.
  game.appData.initMatchRoomList(matches);
  new SNGSignUpSceneUI().init();
  // The row is built by itself and given its match by hand, so the test holds it directly.
  const row = new SNGMatchItemUI().init().getComponent(SNGMatchItem) as SNGMatchItem;
  pass();
  row.onDataChange(game.appData.sngRoomList[0]);
  game.sent();
  return row;
}

/** The room lets the player in. */
function enterRoom() {
  // The first message answers the request for a server, the second completes the entry. After that
  // the callback in signUp() sends the sign-up.
  game.receive('100,100', { sid: 1, port: 101 });
  game.receive('7,102');
}

test('a player who can pay is signed up once, and waits for the match', () => {
  const row = openList(match());
  row.onSignUpBtn();
  enterRoom();
  // The first sign-up is still unanswered here, so this press must not lead to a second request.
  row.onSignUpBtn();
  enterRoom();
  expect(game.sent('43,1')).toEqual([{ command: '43,1', data: { dwMatchID: '12' } }]);
  game.receive('43,101', { code: 1, MatchID: '12', Operate: 1 });
  expect(game.loadLevel).toHaveBeenLastCalledWith('SNGWaitScene');
  // A chair for the player's own ID, 7, with the status for sitting down leads to the table.
  game.receive('8,101', { dwUserID: 7, wTableID: 1, wChairID: 3, cbUserStatus: 2 });
  expect(game.loadLevel).toHaveBeenLastCalledWith('GameSceneUI');
});

// The balance is 5000, so a fee of 5001 is the smallest that is too dear. No open room belongs to
// server 99.
test.each([
  ['too dear', { chipsFee: 5001 }, '游戏币不足，报名失败！'],
  ['closed', { wServerID: 99 }, '房间正在维护'],
])('a match that is %s is refused at once', (_, changes, text) => {
  openList(match(changes)).onSignUpBtn();
  expect(game.popups.map((popup) => popup.text)).toEqual([text]);
  // Not even a change of server is asked for, as both checks come before the move.
  expect(game.sent()).toEqual([]);
});

test('a ticket is good for a match that is too dear', () => {
  // Item 505 is one of the tickets that signUp() accepts in place of the fee.
  game.appData.propList.set(505, 1);
  openList(match({ chipsFee: 5001 })).onSignUpBtn();
  enterRoom();
  expect(game.sent('43,1')).toHaveLength(1);
});

// The server's code is the same in both cases, and the fee decides the text: 5000 is not above the
// balance and gives the text for the code, while 5001 gives the one about money, ticket or not.
test.each([
  ['', 5000, '比赛报名或退赛失败，请稍后重试'],
  [' with a ticket for another match', 5001, '游戏币不足，报名失败！'],
])('whom the server refuses%s is told so, and back among the matches', (_, chipsFee, reason) => {
  game.appData.propList.set(505, 1);
  openList(match({ chipsFee })).onSignUpBtn();
  enterRoom();
  game.receive('43,101', { code: 1031, MatchID: '12', Operate: 1 });
  // The reason is held back until the move to the hall is done, or it would vanish with the old
  // scene.
  expect(game.banners).toEqual([]);
  game.receive('100,100', { sid: 0, port: 0 });
  expect(game.loadLevel).toHaveBeenLastCalledWith('SNGSignUpSceneUI');
  expect(game.banners).toEqual([reason]);
});

test('whoever has turned back for want of an answer is sent nowhere by a late one, nor by a chair', () => {
  openList(match()).onSignUpBtn();
  enterRoom();
  // Giving up the wait and confirming the popup turns the player back to the hall. From then on
  // both messages below have to be ignored.
  game.busy.giveUp?.();
  game.popups.at(-1)?.ok?.();
  game.receive('43,101', { code: 1, MatchID: '12', Operate: 1 });
  game.receive('8,101', { dwUserID: 7, wTableID: 1, wChairID: 3, cbUserStatus: 2 });
  expect(game.loadLevel).not.toHaveBeenCalled();
});

test('a list of matches that does not come is told, and one that comes late is shown', () => {
  new SNGSignUpSceneUI().init();
  pass();
  // Just over five seconds without an answer bring the banner, yet the request can still be
  // answered afterwards.
  run(5_100);
  expect(game.banners).toEqual(['获取比赛房间列表失败']);
  requests.at(-1)?.answer({ ErrorCode: 0, Data: [match()] });
  expect(game.appData.sngRoomList).toHaveLength(1);
});

test('a row shows another match as if it were new', () => {
  const row = openList(match());
  const texts = () =>
    [row.matchPlayerNum, row.entryFee, row.rewardText0, row.rewardText1].map(({ text }) => text);
  expect(texts()).toEqual(['9人桌', '5000', '冠军：1.8万金币+20奖券', '']);
  // Here the fee is the text "0.00", which has to count as free, and the first place has no prize.
  // Its old text must go, because a row is used again for other matches.
  game.appData.initMatchRoomList([match({ chipsFee: '0.00', tableUserCount: 6, prizeList: '2,3,5;' })]);
  row.onDataChange(game.appData.sngRoomList[0]);
  expect(texts()).toEqual(['6人桌', '免费', '', '亚军：5钻石']);
});

test('the details tell prizes and blinds, whenever these come', () => {
  openList(match());
  const window = new SNGSignUpWindowUI().init().getComponent(SNGSignUpWindow) as SNGSignUpWindow;
  // Set between init() and pass(), because start() reads it.
  [window.data] = game.appData.sngRoomList;
  pass();
  expect(window.overviewList.dataSource.source).toEqual([
    { labelText1: '第1名', labelText2: '1.8万金币+20奖券' },
    { labelText1: '第3名', labelText2: '10奖券' },
    { labelText1: '报名费', labelText2: '5000' },
    { labelText1: '开赛人数', labelText2: '9人' },
    { labelText1: '起始筹码', labelText2: '1500' },
  ]);
  // The tab is opened before the answer comes, so the answer itself has to fill the list.
  window.tabbar.selected = 1;
  const level = { blindAmt: 10, preScore: 0, freamTime: 180 };
  requests.at(-1)?.answer({ ErrorCode: 0, Data: [level, level] });
  // Two equal levels still get different numbers, as these come from their order.
  expect(window.mangzhuList.dataSource.source.map(({ jibie }) => jibie)).toEqual([1, 2]);
});

function wait() {
  game.appData.initMatchRoomList([match()]);
  // A number here and text in the list: the view has to find the match all the same, or it would
  // not know its size.
  game.appData.matchID = 12;
  game.globalBehaviour.changeServerLogic.changeServer(game.appData.roomList[0], false);
  enterRoom();
  const view = new SNGWaitScene().init().getComponent(SNGWaitView) as SNGWaitView;
  pass();
  game.sent();
  return view;
}

test('the counter fills, and signing out leads back', () => {
  const view = wait();
  game.receive('43,113', { MatchUserCount: 7 });
  // The 9 is the table size of the match found in the list.
  expect(view.watingLabel.text).toBe('当前匹配玩家：7/9');
  view.onBackBtn();
  // Pressed again before an answer, the button sends nothing more.
  view.onBackBtn();
  expect(game.sent('43,3')).toHaveLength(1);
  // A refusal keeps the player in the scene, and the next press may ask again.
  game.receive('43,101', { code: 1032, MatchID: 12, Operate: 3 });
  view.onBackBtn();
  expect(game.sent('43,3')).toHaveLength(1);
  game.receive('43,101', { code: 1, MatchID: 12, Operate: 3 });
  // The scene changes after the hall's server has answered, not already on the sign-out.
  game.receive('100,100', { sid: 0, port: 0 });
  expect(game.loadLevel).toHaveBeenLastCalledWith('SNGSignUpSceneUI');
});

test('whoever follows a friend in vain is back among the matches', () => {
  wait();
  game.loadLevel.mockClear();
  // Set by hand, because the mocked loadLevel does not change it.
  Application.loadedLevelName = 'SNGWaitScene';
  joinTable(game.appData.roomList[1], 3);
  game.receive('100,100', { sid: 2, port: 102 });
  game.receive('7,102');
  // The friend's table refuses the player, who has left the match's room by now. Confirming the
  // popup must lead to the list, not back to the waiting scene.
  game.receive('8,103', { wOperatorValue: 58 });
  game.popups.at(-1)?.ok?.();
  expect(game.loadLevel).toHaveBeenLastCalledWith('SNGSignUpSceneUI');
});

test('whoever signs out while a login is under way is not led back to the waiting', () => {
  wait();
  game.receive('18,100', { dwUserID: 7, wChairID: 65535, cbUserStatus: 16 });
  game.receive('18,106', { ServerID: 1 });
  game.receive('43,101', { code: 1, MatchID: 12, Operate: 3 });
  game.receive('18,105', { SessionID: 'session' });
  // The one request for a server names no room, although the login had been told of server 1.
  expect(game.sent('100,1')).toEqual([{ command: '100,1', data: {} }]);
});

test('whoever has turned back from the way to a friend is sent to no table by a late chair there', () => {
  wait();
  Application.loadedLevelName = 'SNGWaitScene';
  joinTable(game.appData.roomList[1], 3);
  game.receive('100,100', { sid: 2, port: 102 });
  game.receive('7,102');
  game.busy.giveUp?.();
  game.popups.at(-1)?.ok?.();
  // The chair is the player's own, but it comes after they gave up the way there.
  game.receive('8,101', { dwUserID: 7, wTableID: 3, wChairID: 0, cbUserStatus: 2 });
  expect(game.loadLevel).not.toHaveBeenCalled();
});

test('a match that begins while the waiting scene loads is not missed', () => {
  // The chair is known before the view starts, so no message will announce it. start() has to look
  // for itself.
  game.appData.userData.chairID = 3;
  wait();
  expect(game.loadLevel).toHaveBeenLastCalledWith('GameSceneUI');
});

test('whoever has not heard of their chair comes to the match with its first hand', () => {
  wait();
  game.loadLevel.mockClear();
  // The status is 5, not the 2 of sitting down: the waiting view goes by the chair alone.
  game.receive('8,101', { dwUserID: game.appData.userData.id, wChairID: 3, cbUserStatus: 5 });
  expect(game.loadLevel).toHaveBeenLastCalledWith('GameSceneUI');
});

test('a player who still waits for a match after a lost connection is back among the waiting', () => {
  game.socket.onClose();
  game.socket.onOpen();
  // After the reconnection the player has no seat at a table but still a last server, and entering
  // that room leads back to the waiting scene.
  game.welcome({ user: { wChairID: 65535, cbUserStatus: 16 }, lastServer: 1 });
  enterRoom();
  run(100);
  expect(game.loadLevel).toHaveBeenLastCalledWith('SNGWaitScene');
});
