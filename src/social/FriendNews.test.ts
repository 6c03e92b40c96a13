/*
 * Checks what FriendNews does with the server's messages, through the store, the banners and
 * alerts shown, and the commands sent. Each test starts from fresh globals with player 1 logged
 * in, feeds replies in with game.receive and looks at what came of them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { columns, openGlobals } from '../base/testing/game.ts';

let game: ReturnType<typeof openGlobals>;
beforeEach(() => {
  game = openGlobals();
  game.logIn(1);
});

const friend = (FriendID: number, Online = 1, NickName = '友') => ({
  FriendID,
  NickName,
  Gender: 0,
  FaceID: 3,
  Online,
  ServerID: 0,
  TableID: 65535,
  Donated: 0,
});
const friends = () => game.appData.friendListData;

test('friends who are online come first; whoever is as before keeps the record', () => {
  // The name holds a format placeholder, a replacement pattern and markup, and must come through
  // unchanged.
  game.receive('208,101', columns([friend(7, 0), friend(5), friend(9, 1, '{0}$&<b>')]));
  expect(friends().map(({ userID }) => userID)).toEqual([9, 5, 7]);
  const [nine, five, seven] = friends();
  expect(nine).toMatchObject({ nickName: '{0}$&<b>', isFriend: true, tableId: 65535 });

  game.receive('208,101', columns([friend(5), friend(7), friend(9, 1, '{0}$&<b>')]));
  // Player 7 has come online and so moves ahead of 5; the rest of the record is as it was.
  expect(friends()).toEqual([nine, { ...seven, online: 1 }, five]);
  expect(friends()[0]).toBe(nine);
  const before = friends();
  game.receive('208,101', columns([friend(7), friend(9, 1, '{0}$&<b>'), friend(5)]));
  // The same friends in another order must give the very same array: FriendsListWin compares by
  // identity to spare itself a refresh.
  expect(friends()).toBe(before);
});

test.each([{}, { NickName: [] }, { NickName: '', FriendID: '' }])('%j is a list of nobody', (list) => {
  // Begins with a friend in the store, so that an empty list has something to clear.
  game.receive('208,101', columns([friend(5)]));
  game.receive('208,101', list);
  game.receive('208,108', list);
  expect([friends(), game.appData.requestListData]).toEqual([[], []]);
});

const FRIENDS = '208,1';
const REQUESTS = '208,8';
const GIFTS = '201,9';
/**
 * In the order in which they are sent when friendships change; the last comes from counting the
 * free gifts.
 */
const ALL = [FRIENDS, REQUESTS, GIFTS];
/**
 * Empties the record as it reads, so each call tells what was sent since the one before.
 */
const asked = () => game.sent.splice(0).map(([command]) => command);
// The columns: the reply, its banner on success, what is asked for after code 1, and what after
// the refusal 1030.
test.each([
  ['208,102', '好友请求已发送，请等待对方确认！', ALL, []],
  ['208,103', '好友添加成功！', ALL, ALL],
  ['208,104', undefined, [REQUESTS], [REQUESTS]],
  ['208,105', '好友删除成功！', ALL, ALL],
  ['208,106', '免费游戏币赠送成功！', [], [FRIENDS]],
])('%s is told once, and the lists that it may have changed are asked for', (reply, said, done, refused) => {
  game.receive(reply, { code: 1, dwFriendID: 5 });
  expect([game.shown.banners, game.shown.alerts]).toEqual([said ? [said] : [], []]);
  expect(asked()).toEqual(done);
  game.receive(reply, { code: 1030 });
  expect(game.shown.alerts).toHaveLength(1);
  expect(asked()).toEqual(refused);
});

test.each(['208,103', '208,104'])('%s says nothing of a request that was answered before', (reply) => {
  game.receive(reply, { code: 1022 });
  expect([game.shown.banners, game.shown.alerts]).toEqual([[], []]);
  // Not an exact list, since 208,103 asks for the friends and gifts as well.
  expect(asked()).toContain(REQUESTS);
});

test('when an answer is missing, the lists tell what was done', () => {
  // The command is the one that agrees to a request; it may have worked although no reply came.
  game.module.onNoAnswer({ cmd: '208,3' });
  expect(asked()).toEqual(expect.arrayContaining([FRIENDS, REQUESTS]));
});

test('whoever was given coins is marked', () => {
  game.receive('208,101', columns([friend(5), friend(9)]));
  // The id comes as text here and must still find friend 5, who stands second, after 9.
  game.receive('208,106', { code: 1, dwFriendID: '5' });
  expect(friends().map(({ donated }) => donated)).toEqual([0, 1]);
});

test('a request is answered from its banner, wherever the player is', () => {
  game.receive('208,113', { dwFriendID: 5, szNickname: '{0}' });
  expect(game.shown.banners).toEqual(['[{0}]希望和你交朋友，是否同意？']);
  // Takes the request for the list out of the record, so that the two answers stand alone below.
  expect(game.sent.splice(0)).toEqual([[REQUESTS]]);
  // Skips the first three arguments of showBanner: null, the text and the seconds it stays.
  const [, , , agree, refuse] = vi.mocked(game.module.showBanner).mock.lastCall ?? [];
  agree?.();
  refuse?.();
  expect(game.sent).toEqual([
    ['208,3', { dwFriendID: 5 }],
    ['208,4', { dwFriendID: 5 }],
  ]);
  game.receive('208,114', { szNickname: '小雨点' });
  expect(game.shown.banners[1]).toBe('玩家小雨点已同意添加您为好友！');
});
