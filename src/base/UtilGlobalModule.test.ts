/*
 * Plays server messages into the game-wide module and checks the requests, counters, banners and
 * windows that follow. Each test opens the globals anew with user 1 logged in. `game.receive`
 * brings a reply in, after which `game.sent` and `game.shown` hold what went out and what the
 * player sees; HTTP lookups wait in `requests` until a test answers them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Application } from '../kelo/index.ts';
import type { ExchangeGoodInfo } from './ExchangeGoodInfo.ts';
import { columns, openGlobals } from './testing/game.ts';
import { requests } from './testing/http.ts';

// Vitest hoists this above the imports, so the lookups land in the same `requests` array that the
// tests read.
vi.mock('../platform/http.ts', () => import('./testing/http.ts'));

let game: ReturnType<typeof openGlobals>;
beforeEach(() => {
  game = openGlobals();
  game.logIn(1);
});

test('asks for what the lobby shows, and for the relief task when the coins run out or come back', () => {
  game.receive('19,104', {});
  expect(game.sent).toEqual([
    ['207,2'],
    ['201,9', { tp: 1 }],
    ['201,9', { tp: 15 }],
    ['201,9', { tp: 6 }],
    ['201,3', { tp: 0 }],
    ['201,9', { tp: 4 }],
    ['208,1', { kindID: 620 }],
    ['208,8'],
  ]);
  game.logIn(1, { dwFortuneCoin: 999 });
  game.module.onLoginSuccess();
  expect(game.sent).toContainEqual(['201,3', { tp: 4 }]);
  game.sent.length = 0;
  // Four balances make two requests: one for the step up from 998 to 2998, one on the way down to
  // 0. A change that stays on one side of the limit asks nothing.
  for (const Gold of [998, 2998, 2000, 0]) game.receive('21,101', { Gold });
  expect(game.sent).toEqual([
    ['201,3', { tp: 4 }],
    ['201,3', { tp: 4 }],
  ]);
});

const relief = { TaskID: 1, states: 1, RequestID: 63, RequestNum: '5000' };
/**
 * States match these ids by position: 20480 at state 1 shows the shop gift and at 3 hides it,
 * while the outer two at 1 show the guide.
 */
const globalTasks = { TaskID: [4000, 20480, 22000] };

test.each([
  ['201,109', { tp: 1, TaskID: [1, 2, 3], State: [1, 2, 3] }, { DayTaskCanReceiveNum: 1 }],
  ['201,109', { tp: 15, TaskID: [1, 2], State: [2, 2] }, { DayBiZuoCanReceiveNum: 2 }],
  ['201,109', { tp: 4 }, { FreeGiftCanReceiveNum: 0 }],
  ['201,109', { tp: 6 }, { isShowShopGift: true }],
  ['201,109', { tp: 255, ...globalTasks, State: [3, 1, 3] }, { isShowGuide: false, isShowShopGift: true }],
  ['201,103', { ttp: 0, ...globalTasks, states: [1, 3, 1] }, { isShowGuide: true, isShowShopGift: false }],
  ['201,103', { ttp: 4, ...columns([relief]) }, { FreeGiftCanReceiveNum: 1 }],
  ['201,103', { ttp: 4, ...columns([{ ...relief, RequestNum: '1000' }]) }, { FreeGiftCanReceiveNum: 0 }],
  ['201,103', { ttp: 3, TaskID: [1], states: [2] }, { FreeGiftCanReceiveNum: 0, DayTaskCanReceiveNum: 0 }],
  ['201,108', { code: 1, taskid: 20480 }, { isShowShopGift: false }],
  ['201,106', { get: 0, gold: 8000 }, { VipDayReward: 0 }],
  ['207,102', { Mid: [1, 2, 3], isLook: [1, 0, 0] }, { MailUnReardNum: 2 }],
])('counts from %s %j', (command, reply, expected) => {
  game.receive(command, reply);
  expect(game.module).toMatchObject(expected);
});

test('marks the daily gift of a VIP card when that comes, and no longer when it goes', () => {
  const change = (props: object, gold: number) => {
    game.receive('203,102', props);
    // `splice(0)` empties the list as it reads it, so the next check sees only its own requests.
    expect(game.sent.splice(0)).toEqual([['201,6', { get: 0 }]]);
    game.receive('201,106', { get: 0, gold });
    return game.module.VipDayReward;
  };
  game.sent.length = 0;
  expect(change({ CateID: [3], PropCount: [60] }, 8000)).toBe(1);
  game.receive('203,102', { CateID: [3, 224], PropCount: [59, 1] });
  expect(game.sent).toEqual([]);
  // Back from a table, where a new day may have begun.
  game.module.onLoginSuccess();
  expect(game.sent.splice(0)).toContainEqual(['201,6', { get: 0 }]);
  expect(change({}, 0)).toBe(0);
});

test('shows nobody the phone of the account before', () => {
  game.receive('18,105', { SessionID: 'a' });
  requests[0].answer({ ErrorCode: 0, Data: '13800000000|x' });
  expect(game.module.blindInfo).toEqual({ phoneNum: '13800000000', userId: 1 });
  game.receive('18,105', { SessionID: 'b' });
  expect(requests).toHaveLength(1);

  game.logIn(2);
  game.receive('18,105', { SessionID: 'c' });
  expect(game.module.blindInfo.phoneNum).toBeNull();
  game.logIn(3, { accounts: '13900000000' });
  game.receive('18,105', { SessionID: 'd' });
  // The lookup for user 2 answers only now. Without the abort in `initData` this number would be
  // filed under user 3, since the handler takes the id of whoever is logged in.
  requests[1].answer({ ErrorCode: 0, Data: '13700000000|' });
  expect(game.module.blindInfo).toEqual({ phoneNum: '13900000000', userId: 3 });
});

// A price of 500 leaves nothing missing and goes through; 501 is 1 short, so the method returns
// before it asks the server.
test.each([
  [1, 500, '恭喜你成功兑换卡，订单将于3个工作日内处理完毕，你也可以通过商城右上角兑换记录查询订单处理进度！'],
  [12, 500, '恭喜你成功兑换卡，已自动添加到你的账户中！'],
  [65, 500, '恭喜你成功兑换卡，请注意查收！'],
  [7, 501, null],
])('exchanges goods of kind %i for %i of 500 tickets', (tp, price, banner) => {
  game.appData.userData.ticket = 500;
  game.module.sendExchangeMsg({ goodID: 9, goodName: '卡', tp, price } as ExchangeGoodInfo, 'n', null, 1);
  if (banner) {
    game.receive('205,106', { c: 0 });
    expect(game.shown.banners).toEqual([banner]);
  } else {
    expect(game.shown.alerts).toEqual(['你还差1奖券才能兑换该物品，努力赚取更多奖券吧！']);
    expect(game.sent).toEqual([]);
  }
});

test('opens what a task asks for', () => {
  const load = vi.spyOn(Application, 'loadLevel').mockResolvedValue();
  // One id opens the shop on tab 2, one loads a scene, and the one without a jump does nothing.
  for (const id of [0, 62, 25]) game.module.dealTaskRequestId(id);
  expect(game.shown.windows).toEqual([{ key: 'prefab/ShopWindowUI', given: [2] }]);
  expect(load.mock.calls).toEqual([['RoomListSceneUI']]);
});
