/*
 * Checks the buy-in window from its first amounts to the command that it sends. `open` sets the
 * coins and the room and then builds the window, `slideTo` moves the choice, and `balances` plays
 * the server's answer about the user's coins. The tests cover a player who adds chips, with a
 * good, a dead and a missing connection, and an onlooker who gets a chair or is refused one.
 * Closing takes effect in a later frame, so `pass` usually comes before a look at `isDestroyed`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CMDConfig } from '../../base/CMDConfig.ts';
import { UserStatus } from '../../base/enums.ts';
import { NOWHERE } from '../../base/PlayerData.ts';
import type { RoomData } from '../../base/RoomData.ts';
import { pass, run } from '../../kelo/testing.ts';
import { globals, Window } from '../../vek/index.ts';
import { isShown, ME, openScene } from '../testing/scene.ts';
import { BuySitDownUI } from './BuySitDownUI.ts';
import { BuySitDownView } from './BuySitDownView.ts';
import { InviteFriendPanelUI } from './InviteFriendPanelUI.ts';

let game: ReturnType<typeof openScene>;
beforeEach(() => {
  game = openScene();
});

/**
 * The order matters: the room and the coins must be there before `start` reads them, and `start`
 * runs in `pass`, so `given` can still set the type after `init`. The last call throws away what
 * was sent while opening.
 */
function open(given: Partial<BuySitDownView> = {}, coins = 5000, room: Partial<RoomData> = {}) {
  Object.assign(game.appData.currentRoom ?? {}, { baseScore: 1000, maxTakeScore: 2000, ...room });
  game.appData.userData.money = coins;
  const window = new BuySitDownUI().init().getComponent(BuySitDownView) as BuySitDownView;
  Object.assign(window, given);
  pass();
  game.sentNow();
  return window;
}

/**
 * The slider goes from 0 to 100. The change is sent by hand, so that the view computes the amount
 * from the new value.
 */
function slideTo(window: BuySitDownView, value: number): void {
  window.sliderMoney.value = value;
  window.sliderMoney.sendMessage('onChange');
}

/** What the server answers to any question for the balances. */
const balances = () => game.receive(CMDConfig.GET_REFRESH_USERINFO, { Gold: 5000, Score: 0, TaScore: 0 });

// With limits 1000 and 2000 the middle is 1000 + 1000 * 50 / 100 = 1500, and with 0 and 999 it is
// 499.5, rounded down to 499. Exactly 1000 coins leave nothing to slide but still allow buying,
// since the slider needs more than the base score and the button just as much.
test.each([
  ['more coins than the room takes', 5000, {}, [1000, 2000, 1500, true, true]],
  ['a room without a limit', 5000, { maxTakeScore: 0 }, [1000, 5000, 3000, true, true]],
  ['just the coins to enter', 1000, {}, [1000, 1000, 1000, false, true]],
  ['too few coins', 800, {}, [800, 800, 800, false, false]],
  ['no least amount', 5000, { baseScore: 0, maxTakeScore: 999 }, [0, 999, 499, true, true]],
])('what can be brought with %s', (_, coins, room, expected) => {
  const window = open({}, coins, room);
  // Before the slider is touched, the most that can be brought is chosen.
  expect(window.takeScoreValue).toBe(expected[1]);
  slideTo(window, 50);
  const { takeMinScore, takeMaxScore, takeScoreValue, sliderMoney, buyScoreBtn } = window;
  const limits = [takeMinScore, takeMaxScore].map(({ text }) => Number(text));
  expect([...limits, takeScoreValue, sliderMoney.enabled, buyScoreBtn.enabled]).toEqual(expected);
});

test('coins that were bought can be brought at once, and other news leaves the choice alone', () => {
  const window = open({}, 800);
  // The coins go from 800 to 5000, so the window starts over with the most, 2000. The second
  // answer brings the same 5000 and must leave the 1500 alone.
  balances();
  expect([window.takeScoreValue, window.buyScoreBtn.enabled]).toEqual([2000, true]);
  slideTo(window, 50);
  balances();
  expect(window.takeScoreValue).toBe(1500);
});

test('more chips are asked for, and told', () => {
  const window = open();
  slideTo(window, 50);
  game.tap(window.buyScoreBtn);
  pass();
  expect(game.sentNow('17,6')).toEqual([['17,6', { lTakeMoney: 1500 }]]);
  expect([game.shown.banners, window.isDestroyed]).toEqual([['筹码增加成功,下局生效!'], true]);
  expect(game.gameData.buyScoreValue).toBe(1500);
  // This answers the question that went out with the purchase. Without it, the wait below would
  // end in a second banner about the missing reply.
  balances();
  run(10_100);
  expect(game.shown.banners).toHaveLength(1);
});

test('each choice is sent, also the first once more: the last one counts', () => {
  // The third choice equals the first and is sent all the same, because the server goes by the
  // last one it got.
  for (const value of [50, 100, 50]) {
    const window = open();
    slideTo(window, value);
    game.tap(window.buyScoreBtn);
    expect(game.sentNow('17,6')).toHaveLength(1);
  }
});

test('a line that turns out to be dead is told, since the chips may not come', () => {
  game.tap(open().buyScoreBtn);
  run(10_100);
  expect(game.shown.banners).toEqual(['筹码增加成功,下局生效!', expect.stringMatching('没有收到回复')]);
});

test('without a connection nothing is told as done, and the choice stays', () => {
  const window = open();
  // Cut off after opening. The view still hands its messages to the socket, then sees that there
  // is no connection and returns before it closes or stores the choice.
  vi.spyOn(globals.socket, 'connected', 'get').mockReturnValue(false);
  game.tap(window.buyScoreBtn);
  pass();
  expect([game.shown.banners, window.isDestroyed]).toEqual([[expect.stringMatching(/网络/)], false]);
});

test('a stack is never made smaller; one at another table does not count', () => {
  // A leftover stack of 9000 in the user's data does not block the purchase while there is no
  // stack at this table. After the hand starts with 1800 in chair 0, the least choice of 1000 is
  // below it and is refused.
  game.appData.userData.lTakeMoney = 9_000;
  game.tap(open().buyScoreBtn);
  expect(game.sentNow('17,6')).toHaveLength(1);
  game.hear.start({ lTakeMoney: [1800, 1000, 1000, 0, 0, 0, 0, 0, 0] });
  const window = open();
  slideTo(window, 0);
  game.tap(window.buyScoreBtn);
  expect(game.sentNow('17,6')).toEqual([]);
  expect(game.shown.banners.at(-1)).toBe('增加筹码时，目标携带不能小于当前牌桌现有筹码!');
});

test('whoever stands up is offered no chips any more, and no friends to invite', () => {
  const windows = [open(), new InviteFriendPanelUI().init().getComponent(Window)];
  pass();
  // A player who is ready still has a chair, so both windows stay. Looking on gives up the chair
  // and closes them.
  game.change({ id: ME, chair: 0, status: UserStatus.READY });
  pass();
  expect(windows.map((window) => window?.isDestroyed)).toEqual([false, false]);
  game.change({ id: ME, chair: NOWHERE, status: UserStatus.LOOKON });
  pass();
  expect(windows.map((window) => window?.isDestroyed)).toEqual([true, true]);
});

test('an onlooker sits down with the chips chosen at the tap', () => {
  game = openScene({ status: UserStatus.LOOKON });
  const window = open({ type: 1, chairID: 4, gameView: game.view });
  expect([window.buySitDownBtn, window.buyScoreBtn].map(isShown)).toEqual([true, false]);
  slideTo(window, 50);
  game.tap(window.buySitDownBtn);
  // A new hand makes the window choose the most again, 2000. The 1500 was handed over at the tap,
  // and that is the amount expected below.
  game.hear.start();
  expect(game.sits).toMatchObject([{ table: 3, chair: 4 }]);
  game.change({ id: ME, chair: 4 });
  expect(window.isDestroyed).toBe(false);
  game.sits[0].answer(true);
  pass();
  expect(window.isDestroyed).toBe(true);
  expect(game.sentNow('17,6')).toEqual([['17,6', { lTakeMoney: 1500 }]]);
  // The seats are turned so that the user comes first. From chair 4, chair 1 lies at (1 - 4 + 9) %
  // 9 = 6 and chair 2 at 7; the tenth seat is the onlooker's and is empty now.
  expect(game.view.players.map(({ data }) => data?.id ?? 0)).toEqual([ME, 0, 0, 0, 0, 0, 2, 3, 0, 0]);
  expect([isShown(game.view.buyScoreBtn), game.sitDownLogic.gameObject.active]).toEqual([true, false]);
});

test('an onlooker who is refused a chair looks on, and sees everybody', () => {
  game = openScene({ status: UserStatus.LOOKON });
  const window = open({ type: 1, chairID: 1, gameView: game.view });
  game.tap(window.buySitDownBtn);
  game.sits[0].answer(false);
  pass();
  expect(window.isDestroyed).toBe(true);
  // Both commands are asked for in one call, so this also proves that no chips were requested
  // after the refusal.
  expect(game.sentNow('8,2', '17,6')).toMatchObject([['8,2', { wTableID: 3, wChairID: NOWHERE }]]);
  expect(game.gameData.playerList).toHaveLength(3);
  expect(game.sitDownLogic.gameObject.active).toBe(false);
});
