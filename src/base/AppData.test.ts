/*
 * Feeds replies to `appData` as the server would send them, and reads back the lists and values it
 * makes of them: rooms, goods, VIP cards, matches and what belongs to the user. Each test starts
 * with new globals and user 1 logged in. Within a test the replies build on one another, so their
 * order matters.
 */
import { beforeEach, expect, test } from 'vitest';
import { pass } from '../kelo/testing.ts';
import type { RoomRecord } from './RoomData.ts';
import { article, columns, openGlobals, room } from './testing/game.ts';

let game: ReturnType<typeof openGlobals>;
beforeEach(() => {
  game = openGlobals();
  game.logIn(1);
});

const names = (rooms: readonly { name: string }[]) => rooms.map(({ name }) => Number(name));

test('sorts the rooms of several replies, and the cash rooms by level and place', () => {
  const { appData } = game;
  appData.setRoomList(columns([room(12), room(2), room(31), room(5, { wKindID: 1 })]));
  appData.setRoomList(columns([room(990, { ChangeScore: 1, MaxScore: 10000 }), room(56)]));
  appData.setRoomList(room(1));
  // The replies add up rather than replace each other, and room 5 with its `wKindID` of 1 is left
  // out.
  expect(names(appData.roomList)).toEqual([990, 56, 31, 12, 2, 1]);
  expect(names(appData.normalRoomList)).toEqual([1, 2, 12, 56]);
  // The `MaxScore` of 10000 does not come through for this room with `ChangeScore` 1.
  expect(appData.roomList[0]).toMatchObject({ changeScore: 1, maxTakeScore: 0 });
});

test('offers goods by kind and price', () => {
  const { appData } = game;
  const goods = Object.entries({ 300: '30', 301: '6', 20480: '1', 99: '1' });
  appData.setShopList(columns(goods.map(([id, Price]) => article(Number(id), { Price }))));
  // As text "30" would come before "6", so this order shows that prices are compared as numbers.
  expect(appData.objShopType[1]?.map(({ nResID }) => nResID)).toEqual([301, 300]);
  expect(appData.getShopInfo(99)?.path).toBe('https://update/selvokelotqrn_Image/a.png');
  appData.setShopList({});
  expect(appData.shopList).toEqual([]);
});

test('takes exchange goods in once, and only coins while the prizes are hidden', () => {
  const { appData } = game;
  const reply = columns([1, 12, 50].map((tp) => ({ GoodID: tp, tp, Price: 5 })));
  const kinds = () => appData.exchangeList.map(({ tp }) => tp);
  appData.setExchangeList(reply, true);
  // Without `true` a list that is already there is left as it is, so nothing appears twice.
  appData.setExchangeList(reply);
  expect(kinds()).toEqual([1, 12, 50]);
  // It is `false` that narrows the list, whatever the name suggests: of 1, 12 and 50, 12 is left.
  appData.isHideExchange = false;
  appData.setExchangeList(reply, true);
  expect(kinds()).toEqual([12]);
});

test('takes the VIP level from the highest card, until that has run out', () => {
  const { appData } = game;
  const change = (nResID: number, nTime: number) => appData.setPropListAndVIP({ data: [{ nResID, nTime }] });
  appData.setPropListAndVIP({});
  change(5, 600);
  change(2, 60);
  expect(appData.userVip).toEqual({ vip: 4, time: 600 });
  // A time of 0 takes the card away, and the next highest counts: card 5 gave level 4, card 2
  // gives level 1.
  change(5, 0);
  expect(appData.userVip).toEqual({ vip: 1, time: 60 });
  // For card 3 the `PropCount` is its remaining time, 41; the entry 226 does not touch the level.
  appData.updataShopPropList({ CateID: [226, 3], PropCount: [2, 41] });
  expect(appData.userVip).toEqual({ vip: 2, time: 41 });
  pass(40_000);
  expect([appData.userVip.time, game.sent]).toEqual([1, []]);
  pass(1_000);
  // Which card is left now, the server knows.
  expect([appData.userVip.time, game.sent]).toEqual([0, [['203,2', {}]]]);
  appData.updataShopPropList({});
  expect(appData.userVip).toEqual({ vip: 0, time: 0 });
});

test('reads the matches with their rooms and prizes', () => {
  const { appData } = game;
  const match = (matchID: number, chipsFee: number, more: object = {}) =>
    ({ matchID, chipsFee, wServerID: 1, smallType: 1, type: 1, ...more }) as never;
  appData.initMatchRoomList([
    match(1, 500, { prizeList: '1,1,100000;1,4,手机;2,6,500;3,1,30000' }),
    match(2, 100, { wServerID: 2, type: 2 }),
    match(3, 0, { smallType: 2 }),
  ]);
  // Ordered by fee, 100 before 500; match 3 is missing because of its `smallType`.
  expect(appData.sngRoomList.map(({ matchID }) => matchID)).toEqual([2, 1]);
  const { reward } = appData.matchRoomList[0];
  // An entry reads place, kind and value: kind 1 with 100000 becomes 10万金币, kind 4 keeps its text,
  // kind 6 with 500 becomes 500奖券.
  expect(reward[1].map(({ des }) => des)).toEqual(['10万金币', '手机']);
  expect(reward[2][0].des).toBe('500奖券');
  expect(reward[3]).toBeUndefined();

  // The rooms of a new login take the place of the former ones.
  appData.setRoomList(columns([room(1), room(2)]) as unknown as RoomRecord);
  // Matches 1 and 3 name room 1 and match 2 names room 2, so all are open although the rooms came
  // after the matches.
  expect(appData.matchRoomList.map(({ isOpen }) => isOpen)).toEqual([true, true, true]);
  const [, multi] = appData.matchRoomList;
  appData.currentRoom = multi.roomData;
  expect([appData.isMatch(), appData.isMTTMatch()]).toEqual([false, false]);
  if (appData.currentRoom) appData.currentRoom.gameGenre = 4;
  expect([appData.isMatch(), appData.isMTTMatch()]).toEqual([true, true]);
});

test('forgets the former user, but not the shop', () => {
  const { appData } = game;
  appData.setShopList(columns([{ CateID: 300, ClientType: 1 }]));
  appData.setPropListAndVIP({ data: [{ nResID: 5, nTime: 60 }] });
  appData.exchangeAddData = { uName: 'a', phone: 'b', address: 'c' };
  // Another user's login drops the address and the VIP card.
  game.logIn(2);
  expect(appData).toMatchObject({ exchangeAddData: null, userVip: { vip: 0 }, userData: { id: 2 } });
  expect(appData.shopList).toHaveLength(1);
});
