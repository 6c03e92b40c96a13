/*
 * Feeds table messages to a `PlayerData` and checks the chips and cards that it derives from them.
 * Messages hold one entry for each chair, so a record's `wChairID` decides which entry counts.
 */
import { beforeEach, expect, test } from 'vitest';
import { PlayerData } from './PlayerData.ts';
import type { BoardDeal, HandStart, HandState } from './tableMessages.ts';
import { openGlobals } from './testing/game.ts';

// `carry` compares the player with the logged-in user in the globals, so these must exist before a
// hand is played.
beforeEach(() => {
  openGlobals();
});

function player(record: object): PlayerData {
  const data = new PlayerData();
  data.setData({ dwUserID: 7, ...record });
  return data;
}

// Heads repeat after seven: face 9 gives 9 % 7 + 1 = 3, while 12 is above 9 and falls back to head
// 0, frame 1. An experience of 0 counts as given, but null gives way to `lExperience`.
test.each([
  [
    { accounts: 'a', cbGender: 255 },
    { nickName: 'a', header: 'avater.plist/man1.png' },
  ],
  [
    { nickname: 'n', accounts: 'a', wFaceID: 9 },
    { nickName: 'n', header: 'avater.plist/women3.png' },
  ],
  [
    { cbGender: 1, wFaceID: 12 },
    { avatar: 0, faceID: 12, header: 'avater.plist/man1.png' },
  ],
  [{ cbMember: 0, dwVIP: 2 }, { vipLevel: 2 }],
  [{ dwExperience: 0, lExperience: 9 }, { level: 1 }],
  [{ dwExperience: null, lExperience: 9 }, { level: 3 }],
  [{}, { level: 0, chairID: 65535 }],
])('reads the record %j', (record, expected) => {
  expect(player(record)).toMatchObject(expected);
});

// The ante of 10 leaves 990 of 1000, and the bet of 90 leaves 900 with 100 in the pot. New board
// cards clear the round's chips but not the hand's.
test('follows a hand', () => {
  const data = player({ nickname: 'n', wChairID: 1 });
  data.setStartData({ lTakeMoney: [0, 1000], PreScore: 10, cbCardData: [[], [1, 2]] } as HandStart);
  expect(data).toMatchObject({ lTakeMoney: 990, lTotalScore: 10, operateAction: 'n', cardData: [1, 2] });
  data.setOperateOverData({ lAddScoreCount: 90, bAddGiveUp: 0, operateAction: '加注' });
  data.onGetCardsData({ cbLastCardKind: [0, 2] } as BoardDeal);
  expect(data).toMatchObject({ lTakeMoney: 900, lAddScoreCount: 0, lTotalScore: 100, cardType: 2 });

  const end = {
    lTakeMoney: [0, 1100],
    lGameScore: [0, 100],
    lGameTax: [0, 5],
    cbCardData: [[], [1, 2]],
    cbLastCardKind: [0, 7],
    UserRank: [0, 1],
  };
  data.setGameEndData({ ...end, cbLastCenterCardData: [[], [1, 2, 3, 4, 5]] });
  // The 100 put in and the score of 100 make 200.
  expect(data).toMatchObject({ lTakeMoney: 1100, lGameScore: 200, cardType: 7 });
  // A zero among the five means that they were not shown, so the type 7 is not taken over.
  data.setGameEndData({ ...end, cbLastCenterCardData: [[], [1, 2, 0, 0, 0]] });
  expect(data).toMatchObject({ cardType: 0, cbLastCenterCardData: [1, 2] });
});

test('takes up a hand after a lost connection', () => {
  const data = player({ wChairID: 0 });
  data.onReConnectedData({ lTakeMoney: [1000], lTableScore: [20], lTotalScore: [50] } as HandState);
  // Here the stack still includes what was put in during the hand: 1000 - 50 = 950.
  expect(data).toMatchObject({ lTakeMoney: 950, lAddScoreCount: 20, lTotalScore: 50 });
  // Without `lTotalScore` no hand is running, and the stack is taken whole.
  data.onReConnectedData({ lTakeMoney: [1000] });
  expect(data.lTakeMoney).toBe(1000);
});
