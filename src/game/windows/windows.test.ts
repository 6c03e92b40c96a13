/*
 * Plays the windows of the game scene against a simulated table: each test opens a window, feeds
 * it server messages, taps it and checks what is shown and what is sent. The helpers find visible
 * rows, make rooms and open a player's card. The order of steps matters, since sentNow also
 * empties the record of sent commands and many closings show just after pass.
 */
import { expect, test } from 'vitest';
import { UserStatus } from '../../base/enums.ts';
import { NOWHERE } from '../../base/PlayerData.ts';
import { RoomData } from '../../base/RoomData.ts';
import { columns, room } from '../../base/testing/game.ts';
import { touches } from '../../kelo/gui/touches.ts';
import type { Component } from '../../kelo/index.ts';
import { pass, run } from '../../kelo/testing.ts';
import { open } from '../../vek/testing.ts';
import { isShown, openScene } from '../testing/scene.ts';
import { BuySitDownUI } from './BuySitDownUI.ts';
import type { ChangeRoomWin } from './ChangeRoomWin.ts';
import { ChangeRoomWindowUI } from './ChangeRoomWindowUI.ts';
import type { DeskPlayerInfoWindow } from './DeskPlayerInfoWindow.ts';
import { DeskPlayerInfoWindowUI } from './DeskPlayerInfoWindowUI.ts';
import { DeskPlayerMagicFaceItem } from './DeskPlayerMagicFaceItem.ts';
import type { GameSceneRoomList } from './GameSceneRoomList.ts';
import { GameSceneRoomListItem } from './GameSceneRoomListItem.ts';
import { GameSceneRoomListUI } from './GameSceneRoomListUI.ts';
import type { GameSceneTask } from './GameSceneTask.ts';
import { GameSceneTaskItem } from './GameSceneTaskItem.ts';
import { GameSceneTaskUI } from './GameSceneTaskUI.ts';
import type { InviteFriendPanel } from './InviteFriendPanel.ts';
import { InviteFriendPanelUI } from './InviteFriendPanelUI.ts';
import { InviteFriendRow } from './InviteFriendRow.ts';
import type { MatchResult, SNGResultWindow } from './SNGResultWindow.ts';
import { SNGResultWindowUI } from './SNGResultWindowUI.ts';

type Game = ReturnType<typeof openScene>;

/**
 * Hidden rows are dropped, so the number of rows is what the user can see.
 */
const rowsOf = <Row extends Component>(list: Component, Row: new () => Row): Row[] =>
  list.gameObject.getComponentsInChildren(Row).filter(isShown);

/**
 * A room as the server describes it, with the fields in more replacing the defaults.
 */
const otherRoom = (id: number, more = {}) => {
  const other = new RoomData();
  other.setData(room(id, more));
  return other;
};

/** The card of the player in chair 1. */
function card(game: Game, record: object = {}) {
  const playerData = game.view.players[1].data ?? undefined;
  // Changes the player's live data before the card opens, so the card reads the new values from
  // the start.
  Object.assign(playerData ?? {}, record);
  const window = open<DeskPlayerInfoWindow>(DeskPlayerInfoWindowUI, (window) =>
    Object.assign(window, { playerData }),
  );
  // Forgets what was sent up to here, so that the tests see just what a tap sends.
  game.sentNow();
  return { window, faces: rowsOf(window.listFace, DeskPlayerMagicFaceItem) };
}

// 3 won of 7 hands are 42.857 percent, shown as 42.86%. Without any hand the rate must be 0.00%,
// not the outcome of a division by zero.
test.each([
  [3, 4, '7', '42.86%'],
  [0, 0, '0', '0.00%'],
])('a card tells of %i hands won and %i lost', (lWinCount, lLostCount, hands, rate) => {
  const score = { lScore: 25_000, lWinCount, lLostCount, lDrawCount: 0, lFleeCount: 0, lExperience: 9 };
  // The number of wins serves as VIP level too, so one case has a badge and the other, with level
  // 0, has none.
  const { window } = card(openScene(), { UserScoreInfo: score, vipLevel: lWinCount });
  const { txtName, txtMoney, txtNum, txtRate, txtLevel, vip } = window;
  expect([txtName, txtMoney, txtNum, txtRate, txtLevel].map(({ text }) => text)).toEqual([
    'P2',
    '2.5万',
    hands,
    rate,
    'Lv：3',
  ]);
  expect(isShown(vip)).toBe(lWinCount > 0);
});

// The price is 20: with exactly 20 the throw goes out, with 19 it does not. An onlooker is refused
// even with enough money.
test.each([
  ['a player with just the price', {}, 20, [['17,52', { wChairID: 0, wToChairID: 1, expId: 2 }]], []],
  ['one with less', {}, 19, [], ['金币不足无法使用互动表情']],
  ['an onlooker', { status: UserStatus.LOOKON }, 20, [], ['旁观时无法聊天或使用互动表情']],
])('%s throws something: %o', (_, scene, money, sent, told) => {
  const game = openScene(scene);
  const { window, faces } = card(game);
  // Price and money are set after the card has opened, so the check has to take place at the tap.
  Object.assign(game.appData.currentRoom ?? {}, { ExpreCost: 20 });
  game.appData.userData.money = money;
  game.tap(faces[1].face);
  pass();
  // The card closes after a throw that went out and stays open after a refusal.
  expect([game.sentNow(), window.isDestroyed]).toEqual([sent, sent.length > 0]);
  // Whoever is refused has read so in an alert, and misses no answer.
  run(10_100);
  // More than ten seconds later there is still just the one refusal, or no banner at all for the
  // throw that was sent.
  expect(game.shown.banners).toEqual(told);
});

// A throw names its target by chair. Player 8 takes chair 1 after player 2 has left, and would be
// hit if the old card still sent to that chair.
test('nobody else is hit when the player has left', () => {
  const game = openScene();
  const { window, faces } = card(game);
  game.change({ id: 2, chair: NOWHERE, status: UserStatus.NULL });
  game.enter({ id: 8, chair: 1 });
  game.tap(faces[0].face);
  pass();
  expect([game.sentNow('17,52'), window.isDestroyed]).toEqual([[], true]);
});

// The card is opened twice, before and after the friend list arrives with player 2 in it, and the
// second one has no button to add a friend.
test('the card of a friend offers no friendship', () => {
  const game = openScene();
  expect(isShown(card(game).window.btnAdd)).toBe(true);
  game.receive('208,101', columns([{ FriendID: 2, NickName: 'P2' }]));
  expect(isShown(card(game).window.btnAdd)).toBe(false);
});

// The faces are still listed, but none of them can be tapped. Their number is checked too, as a
// list without rows would also have no enabled face.
test('the card of the user offers neither friendship nor anything to throw', () => {
  const game = openScene();
  const playerData = game.view.players[0].data ?? undefined;
  const { btnAdd, listFace } = open<DeskPlayerInfoWindow>(DeskPlayerInfoWindowUI, (window) =>
    Object.assign(window, { playerData }),
  );
  const faces = rowsOf(listFace, DeskPlayerMagicFaceItem);
  expect([isShown(btnAdd), faces.some(({ face }) => face.enabled), faces.length > 4]).toEqual([
    false,
    false,
    true,
  ]);
});

test('friends who could come are asked once', () => {
  const game = openScene();
  const home = game.appData.currentRoom as RoomData;
  game.appData.normalRoomList = [home, otherRoom(6)];
  const panel = open<InviteFriendPanel>(InviteFriendPanelUI);
  // Opening asks for the list once. The text for no friends stays hidden, because an answer has
  // yet to come.
  expect([game.sentNow('208,1').length, isShown(panel.notHavefriendText)]).toEqual([1, false]);
  const friend = (FriendID: number, Online: number, ServerID: number, TableID = 1) => ({
    FriendID,
    NickName: `F${FriendID}`,
    Gender: 0,
    FaceID: 0,
    Online,
    ServerID,
    TableID,
  });
  // In the hall, in a cash room, at this table, in a match, offline.
  const list = columns([
    friend(95, 1, 0),
    friend(94, 1, 6),
    friend(93, 1, 5, 3),
    friend(92, 1, 99),
    friend(91, 0, 0),
  ]);
  // Read anew at each use, since every refresh may change the rows.
  const rows = () => rowsOf(panel.friendListView, InviteFriendRow);
  game.receive('208,101', list);
  pass();
  // Three of five are left: 92 is in room 99, which is not among the normal rooms, and 91 is
  // offline.
  expect(rows().map(({ nickNameLabel, statusLabel }) => nickNameLabel.text + statusLabel.text)).toEqual([
    'F95闲逛中',
    'F94游戏中',
    'F93游戏中',
  ]);
  // Friend 95 is tapped twice but asked once. Friend 93 sits at this very table, so that tap leads
  // to a banner and no command.
  for (const row of [0, 0, 2]) game.tap(rows()[row].inviteBtn);
  expect(game.sentNow('208,15')).toEqual([['208,15', { wTableID: 3, dwUserID: 95 }]]);
  expect(game.shown.banners).toEqual(['该玩家与您在同一桌，无需邀请！']);
  // Also when the list comes anew.
  game.receive('208,101', { ...list, TableID: [2, 2, 2, 2, 2] });
  // Friend 93 is at another table now, but stays disabled: the panel remembers everyone tapped,
  // also where no invitation was sent. Friend 94 was not tapped.
  expect(rows().map(({ inviteBtn }) => inviteBtn.enabled)).toEqual([false, true, false]);
  // An answer without any friends empties the list, and now the text appears.
  game.receive('208,101', {});
  expect([rows().length, isShown(panel.notHavefriendText)]).toEqual([0, true]);
});

test('the other rooms lead there', () => {
  const game = openScene();
  const rich = otherRoom(7, { lBaseScore: 20_000, MaxScore: 200_000, lCellScore: 5_000 });
  // The current room stands between two others and must be left out, so two rows are shown and the
  // second one is the rich room.
  game.appData.normalRoomList = [otherRoom(4), game.appData.currentRoom as RoomData, rich];
  const window = open<GameSceneRoomList>(GameSceneRoomListUI, (window) =>
    Object.assign(window, { gameView: game.view }),
  );
  game.view.gameSceneRoomList = window;
  // Exactly the base score of the rich room.
  game.appData.userData.money = 20_000;
  const [, row, ...more] = rowsOf(window.roomListView, GameSceneRoomListItem);
  // The empty rest shows that there is no third row.
  expect([row.xieDaLabel.text, row.mangZhuLabel.text, more]).toEqual(['2万-20万', '5000/1万', []]);
  game.tap(row.roomListItemBg);
  pass();
  // The tap leaves the chosen room with the view and closes the list.
  expect([game.view.changeRoomData, window.isDestroyed]).toEqual([rich, true]);
  expect(game.sentNow('8,5')).toHaveLength(1);
});

// The answer holds the earnings here, the room and the earnings there at places 1, 2 and 3: 12,000
// reads "1.2万", 50,000 reads "5万". Room 99 is not in the room list, so its offer is shown but ends
// in a banner. An empty answer shows nothing.
test.each([
  ['tells what is earned there, and leads there', [0, 12_000, 7, 50_000], ['1.2万', '5万'], 7, []],
  ['leads to no room that is closed', [0, 12_000, 99, 50_000], ['1.2万', '5万'], undefined, ['房间正在维护']],
  ['is nothing without a room', [], null, undefined, []],
])('the offer of a better room %s', (_, info, earnings, room, told) => {
  const game = openScene();
  game.appData.roomList = [otherRoom(7)];
  const window = open<ChangeRoomWin>(ChangeRoomWindowUI, (window) =>
    Object.assign(window, { gameView: game.view }),
  );
  // The window asks on opening and stays hidden until the answer comes.
  expect([isShown(window), game.sentNow('209,2')]).toEqual([false, [['209,2', { score: 1000 }]]]);
  game.receive('209,102', info);
  expect(isShown(window)).toBe(earnings !== null);
  if (earnings) {
    expect([window.currentEarn.text, window.aimEarn.text]).toEqual(earnings);
    game.tap(window.goBtn);
  }
  pass();
  // In all three cases the window is gone at the end, also where it was not shown at all.
  expect([game.view.changeRoomData?.id, game.shown.banners, window.isDestroyed]).toEqual([room, told, true]);
});

test('an offer of a better room that comes late waits for the end of the hand', () => {
  const game = openScene();
  const window = open<ChangeRoomWin>(ChangeRoomWindowUI, (window) =>
    Object.assign(window, { gameView: game.view }),
  );
  // Set beforehand, so that the null at the end proves that it was cleared and not just empty from
  // the start.
  game.view.changeRoomTipInfo = { roomId: 5 };
  // The hand starts between the question and the answer, which is what makes the offer late.
  game.hear.start();
  game.receive('209,102', [0, 12_000, 7, 50_000]);
  pass();
  expect([window.isDestroyed, game.view.changeRoomTipInfo]).toEqual([true, null]);
});

test('a daily task is claimed once, and the list goes with the hand', () => {
  const game = openScene();
  const window = open<GameSceneTask>(GameSceneTaskUI);
  // In states, 1 is a task under way, 2 one that can be claimed and 3 one already claimed.
  const task = (TaskID: number, states: number) => ({
    TaskID,
    states,
    Title: `奖${TaskID}`,
    Context: '玩',
    Num: '25000',
    RequestNum: '100000',
    reward: `2:礼${TaskID}:1`,
  });
  const list = (...tasks: object[]) => game.receive('201,103', { ...columns(tasks), ttp: 1 });
  list(task(7, 2), task(5, 1), task(9, 3), task(3, 2), task(1, 1));
  // A new login asks for others.
  game.receive('201,103', { ...columns([task(4000, 1)]), ttp: 0 });
  pass();
  const rows = () => rowsOf(window.taskList, GameSceneTaskItem);
  const titles = () => rows().map(({ txtRewardGroupText }) => txtRewardGroupText.text);
  // Those to be claimed come first, then those under way, each group by rising id. Task 9 is
  // claimed and left out, and task 4000 came with another list type and changed nothing.
  expect(titles()).toEqual(['奖3', '奖7', '奖1', '奖5']);
  expect(rows().map(({ btnGet }) => isShown(btnGet))).toEqual([true, true, false, false]);
  expect(rows()[2].progressText.text).toBe('2.5万/10万');
  game.sentNow();
  game.tap(rows()[1].btnGet);
  game.tap(rows()[1].btnGet);
  // The second tap sends nothing, although the task stays claimable until the answer comes.
  expect(game.sentNow()).toEqual([['201,8', { taskid: 7 }]]);
  game.receive('201,108', { code: 1, taskid: 7 });
  game.tap(rows()[1].btnGet);
  // Success asks for the list once more. The tap on the old row sends no second claim, since its
  // task is marked as claimed.
  expect(game.sentNow('201,3', '201,8')).toEqual([['201,3', { tp: 1 }]]);
  list(task(7, 3), task(3, 2));
  expect(titles()).toEqual(['奖3']);
  game.receive('201,108', { code: 1003, taskid: 3 });
  // The first banner takes its words from the reward "2:礼7:1": the count 1, then the name. The
  // second belongs to the refused claim, which asks for no new list.
  expect(game.shown.banners).toEqual(['任务完成，获得1礼7！', '任务未完成']);
  expect(game.sentNow('201,3')).toEqual([]);
  game.hear.end();
  pass();
  expect(window.isDestroyed).toBe(true);
});

/**
 * Types 1 and 6 are written as a number with a unit, type 4 by its name alone, without its count.
 */
const prizes = [
  { wType: 1, dwCount: 5000, gName: '' },
  { wType: 6, dwCount: 10, gName: '' },
  { wType: 4, dwCount: 1, gName: '购物卡' },
];

test.each([
  [
    'out with a prize',
    { wRank: 3, cbEndState: 0, bHave: true, PrzieInfo: prizes },
    /^棒，荣获第3名.*\n5000游戏币,10奖券,购物卡$/,
    true,
  ],
  ['out without one', { wRank: 5, cbEndState: 0, bHave: false }, /^屈居第5名/, true],
  ['the winner', { wRank: 1, cbEndState: 1, bHave: true, PrzieInfo: prizes }, /^棒，荣获第1名/, false],
  ['one whose table was closed', { szContent: '14', wMessageType: 1 }, /^当前比赛已结束/, false],
])('%s reads how the match went, and looks on where it goes on', (_, data, text, canLookOn) => {
  const game = openScene({ genre: 4 });
  game.sentNow();
  // The result is set before the window starts, as its text is made in start.
  const window = open<SNGResultWindow>(SNGResultWindowUI, (window) =>
    Object.assign(window, { data: data as MatchResult, gameView: game.view }),
  );
  expect(window.sngResultText.text).toMatch(text);
  expect(window.retirementBtn.text).toBe(canLookOn ? '旁观' : '');
  // The rank is stored just for those who may look on. The winner has one as well, but it stays 0
  // in the game data.
  expect(game.gameData.sngRank).toBe(canLookOn && 'wRank' in data ? data.wRank : 0);
  // A prize makes the window ask for the player's chips, once.
  expect(game.sentNow('21,1')).toHaveLength('bHave' in data && data.bHave ? 1 : 0);
  game.tap(window.retirementBtn);
  const place = { wTableID: 3, wChairID: NOWHERE, cbPassLen: 0, szTablePass: '' };
  const leave = [
    ['8,4', {}],
    ['8,5', {}],
  ];
  // Looking on sends one command that names the table and no chair. Leaving sends two others, also
  // for the closed table, whose data has no cbEndState at all.
  expect(game.sentNow('8,2', '8,4', '8,5')).toEqual(canLookOn ? [['8,2', place]] : leave);
});

test('whoever just closes the word of being out stays to look on', () => {
  const game = openScene({ genre: 4 });
  const window = open<SNGResultWindow>(SNGResultWindowUI, (window) =>
    Object.assign(window, { data: { wRank: 5, cbEndState: 0 }, gameView: game.view }),
  );
  game.sentNow();
  game.tap(window.closeButton as Component);
  pass();
  // The close button does here what the look-on button does: 8,2 goes out and no 8,5, which would
  // be leaving.
  expect([game.sentNow('8,2', '8,5').map(([command]) => command), window.isDestroyed]).toEqual([
    ['8,2'],
    true,
  ]);
});

test.each([
  ['the card', DeskPlayerInfoWindowUI, [480, 100], [480, 500]],
  ['the chips', BuySitDownUI, [480, 215], [480, 600]],
  ['the offer of a room', ChangeRoomWindowUI, [480, 250], [480, 600]],
  ['the friends', InviteFriendPanelUI, [100, 450], [600, 300]],
  ['the rooms', GameSceneRoomListUI, [100, 450], [600, 300]],
  ['the tasks', GameSceneTaskUI, [860, 450], [300, 300]],
])('%s close with a tap beside them, not on them', (_, Screen, inside, outside) => {
  const game = openScene();
  const window = open(Screen);
  // The offer of a room stays hidden until this answer comes, and could not be tapped before.
  game.receive('209,102', [0, 12_000, 7, 50_000]);
  // A window takes no tap in its first moment.
  run(1_000);
  // Touches go in at points of the screen rather than to a given button, so it is the layout that
  // decides what they hit.
  const tap = ([x, y]: number[]) => {
    for (const step of ['down', 'up'] as const) touches[step]({ id: 1, x, y });
    pass();
    return window.isDestroyed;
  };
  // The order counts: the tap inside must leave the window open for the tap outside to close it.
  expect([tap(inside), tap(outside)]).toEqual([false, true]);
});
