/*
 * Checks the table's data by sending it the messages a server would send, and by calling its
 * methods directly where sums or seats are at stake. Every test gets a new table, on which user 1
 * is the one playing. The helpers enter and change report players at table 3, and the tests then
 * read the player list, the user's own data, the pot and the limits. Tests that look for the small
 * blind must put the user at that table first.
 */
import { beforeEach, expect, test } from 'vitest';
import { CMDConfig } from '../base/CMDConfig.ts';
import { UserStatus } from '../base/enums.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import { RoomData } from '../base/RoomData.ts';
import type { GameData } from './GameData.ts';
import { openTable } from './testing/table.ts';

let table: ReturnType<typeof openTable>;
let data: GameData;

beforeEach(() => {
  table = openTable();
  data = table.gameData;
  // This is static and outlives a test, so the tables of five further down would otherwise change
  // the tests after them.
  RoomData.MAX_PLAYER = 9;
});

/**
 * Reports a player with a stack of 500. A second report of the same id renews the record instead
 * of adding one.
 */
function enter(dwUserID: number, wChairID: number, cbUserStatus = UserStatus.PLAY): void {
  const UserScoreInfo = { lScore: 500 };
  table.receive(CMDConfig.GET_PLAYER_ENTER, { dwUserID, wChairID, cbUserStatus, wTableID: 3, UserScoreInfo });
}

/**
 * The table stays 3 even for those who get up or leave; the status and the chair tell the
 * difference.
 */
function change(dwUserID: number, wChairID: number, cbUserStatus: UserStatus): void {
  table.receive(CMDConfig.GET_STATUS_CHANGE, { dwUserID, wChairID, cbUserStatus, wTableID: 3 });
}

// With nine chairs and the user on 3, chair 0 is at place (0 - 3 + 9) % 9 = 6. With five chairs
// and the user on 2 it is at place 3, which fivePlayersChairIndex turns into seat 5. For an
// onlooker place 0 becomes seat 9.
test.each([
  ['nine chairs', 9, 3, NOWHERE, [6, 7, 8, 0, 1, 2, 3, 4, 5]],
  ['five chairs', 5, 2, NOWHERE, [5, 7, 0, 2, 4]],
  ['looking on from the last chair', 9, NOWHERE, 4, [5, 6, 7, 8, 9, 1, 2, 3, 4]],
  ['looking on without a last chair', 9, NOWHERE, NOWHERE, [9, 1, 2, 3, 4, 5, 6, 7, 8]],
  ['looking on at five chairs', 5, NOWHERE, NOWHERE, [9, 2, 4, 5, 7]],
])('the seat of each chair: %s', (_, chairs, chairID, lastChairID, seats) => {
  RoomData.MAX_PLAYER = chairs;
  Object.assign(table.appData.userData, { chairID, lastChairID });
  expect(seats.map((_, chair) => data.getSeatID(chair))).toEqual(seats);
});

test('an onlooker finds the chair behind a seat', () => {
  Object.assign(table.appData.userData, { chairID: NOWHERE, lastChairID: 4 });
  // Counted on from chair 4 and round the table: seat 8 gives (4 + 8) % 9 = 3.
  expect([0, 3, 8].map((seat) => data.getChairID(seat))).toEqual([4, 7, 3]);
});

test.each([
  ['the nearest before the big blind', [3, 7], 0, 7],
  ['past chairs that a small table lacks', [2, 4], 0, 4],
  ['alone', [3], 3, 3],
  ['nobody', [], 3, NOWHERE],
])('the small blind: %s', (_, chairs, bigBlind, smallBlind) => {
  table.appData.userData.tableID = 3;
  for (const chair of chairs) enter(10 + chair, chair);
  // This one merely sits and has no part in the hand. Chair 8 is the nearest before chair 0, so it
  // would be the wrong answer if status were ignored.
  enter(30, 8, UserStatus.SIT);
  expect(data.getNextChairID(bigBlind)).toBe(smallBlind);
});

test('the pot takes antes, blinds and bets, and pays out', () => {
  const limits = { lTurnLessScore: 100, lTurnMaxScore: 1000, lAddLessScore: 200 };
  data.gameStartData({
    ...limits,
    wCurrentUser: 1,
    wDUser: 0,
    wMaxChipInUser: 2,
    lCellScore: 50,
    PreScore: 10,
    cbCardData: [],
    lTakeMoney: [1000, 0, 500, 0, 0, 0, 0, 0, 200],
  });
  // Blinds of 50 + 100 and three antes of 10. Chairs with a stack of 0 pay nothing.
  expect(data.dichiValue).toBe(180);
  data.validateOperateData({ ...limits, lTurnLessScore: 0, lAddScoreCount: 120 });
  // A limit of 0 is a value like others and must replace the 100 from the start.
  expect(data).toMatchObject({ dichiValue: 300, lTurnLessScore: 0, lAddLessScore: 200 });
  data.updataDiChi(250);
  expect(data.dichiValue).toBe(50);
});

test('the pot holds what short stacks could pay of ante and blinds', () => {
  table.appData.userData.tableID = 3;
  // The small blind is looked up among the players, so without them nobody would owe the 50 and
  // the sum would differ.
  for (const chair of [0, 1, 2, 3]) enter(10 + chair, chair);
  data.gameStartData({
    lTurnLessScore: 100,
    lTurnMaxScore: 1000,
    lAddLessScore: 200,
    wCurrentUser: 3,
    wDUser: 0,
    wMaxChipInUser: 2,
    lCellScore: 50,
    PreScore: 10,
    cbCardData: [],
    lTakeMoney: [4, 30, 70, 1000, 0, 0, 0, 0, 0],
  });
  // Asked are 4 * 10 + 150 = 190. Chair 0 lacks 6 of its ante, chair 1 lacks 30 of 60, and chair 2
  // lacks 40 of 110, which leaves 114.
  expect(data.dichiValue).toBe(4 + 30 + 70 + 10);
});

test('the state of a table without a hand leaves the last hand as it was', () => {
  const state = {
    lTurnLessScore: 1,
    lTurnMaxScore: 2,
    lAddLessScore: 3,
    lCellScore: 50,
    cbCenterCardData: [44, 25, 59, 0, 0],
    lTotalScore: [100, 50, 0],
    lTableScore: [],
    lTakeMoney: [],
    cbPlayStatus: [],
    cbHandCardData: [],
    wCurrentUser: 0,
  };
  data.onReConnectedData(state);
  // Without wDUser just the limits are taken over; the pot and the board stay untouched.
  expect(data).toMatchObject({ lTurnMaxScore: 2, dichiValue: 0, publicCards: [] });
  // Chair 0 is a real dealer, so the check has to be for undefined and not for a falsy value.
  data.onReConnectedData({ ...state, wDUser: 0 });
  expect(data).toMatchObject({ wDUser: 0, dichiValue: 150, publicCards: [44, 25, 59] });
});

test('the player list follows who comes, moves and goes', () => {
  const { userData } = table.appData;
  enter(1, 6);
  enter(2, 4);
  enter(1, 6, UserStatus.SIT);
  expect(data.playerList.map(({ id, status }) => [id, status])).toEqual([
    [1, UserStatus.SIT],
    [2, UserStatus.PLAY],
  ]);
  expect(userData).toMatchObject({ tableID: 3, chairID: 6, money: 500 });

  change(1, NOWHERE, UserStatus.FREE);
  // Getting up keeps the old chair as lastChairID, from which an onlooker sees the table. Sitting
  // down again clears it.
  expect(userData).toMatchObject({ chairID: NOWHERE, lastChairID: 6, status: UserStatus.FREE });
  change(1, 2, UserStatus.SIT);
  expect(userData).toMatchObject({ chairID: 2, lastChairID: NOWHERE });

  change(2, 4, UserStatus.NULL);
  // Player 7 was never reported, and a change of status alone must not create a record.
  change(7, 4, UserStatus.SIT);
  expect(data.playerList.map(({ id, chairID }) => [id, chairID])).toEqual([[1, 2]]);
});

test('whoever is reported again in the middle of a hand has the same chips', () => {
  enter(2, 4);
  data.playerList[0].carry(800);
  enter(2, 4);
  expect(data.playerList.map(({ lTakeMoney }) => lTakeMoney)).toEqual([800]);
  // Another chair means a new start, so the chips carried at the old one are not kept.
  enter(2, 5);
  expect(data.playerList.map(({ lTakeMoney }) => lTakeMoney)).toEqual([0]);
});

test('whoever left while the connection was lost is forgotten with the next login', () => {
  enter(2, 4);
  // The login itself reports nobody. Those known before must be gone once the next player is
  // entered.
  table.receive(CMDConfig.GET_LOGINSUCESS, {});
  enter(1, 6);
  expect(data.playerList.map(({ id }) => id)).toEqual([1]);
});
