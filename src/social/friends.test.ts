/*
 * Plays the server against the friends panel, the friends window and the player card. Each test
 * opens a view in a fresh session, feeds it messages by their command, such as 208,101 for the
 * friends and 208,108 for the requests, and compares what the view shows or sends. Reading
 * game.sent() empties the log, so some tests call it just to drop what opening the view has sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { columns } from '../base/testing/game.ts';
import { Application, destroyImmediate } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { FriendsListItem } from './FriendsListItem.ts';
import { FriendsListWin } from './FriendsListWin.ts';
import { FriendsListWindowUI } from './FriendsListWindowUI.ts';
import { openCard, openFriends, person } from './testing.ts';

let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  game.enter();
  Application.loadedLevelName = 'MainSceneUI';
});

const AT_TABLE = { ServerID: 2, TableID: 4 };
const IN_MATCH = { ServerID: 99, TableID: 4 };

/**
 * The list arrives after the first pass, as an answer to what the panel asks for when it starts.
 * Rows are looked up anew at each call, because a refresh may change them.
 */
function openPanel(friends: object[] = []) {
  const panel = new FriendsListWindowUI().init().getComponent(FriendsListWin) as FriendsListWin;
  pass();
  game.receive('208,101', columns(friends));
  pass();
  return { panel, rows: () => panel.friendListView.getComponentsInChildren(FriendsListItem) };
}

test('the panel asks for the friends every half a minute, until the lobby is left', () => {
  const { panel } = openPanel();
  expect(game.sent().map(({ command }) => command)).toEqual(['208,8', '208,1']);
  const wait = () => {
    // 18 beats of 3.4 seconds make 61.2 seconds, room for two rounds of half a minute.
    for (let beat = 0; beat < 18; beat++) {
      pass(3_400);
      game.receive('0,1');
      game.receive('208,101', {});
    }
  };
  wait();
  expect(game.sent('208,1')).toHaveLength(2);
  // Somebody else has logged in.
  game.receive('19,104');
  // No time has passed since the last look, so this one request comes from the login alone.
  expect(game.sent('208,1')).toHaveLength(1);
  destroyImmediate(panel.gameObject);
  wait();
  expect(game.sent('208,1')).toEqual([]);
});

// Joining takes both a fitting room and a table: { ServerID: 2 } keeps the TableID 65535 of
// person() and counts as strolling, and so does room 99 with table 4. Where the join button is
// hidden, pangguanObj shows instead.
test.each([
  ['is offline', { Online: 0 }, '离线', false],
  ['strolls', {}, '闲逛中', false],
  ['plays in a cash room', AT_TABLE, '游戏中', true],
  ['looks on there', { ServerID: 2 }, '闲逛中', false],
  ['plays elsewhere', IN_MATCH, '闲逛中', false],
])('a friend who %s can be followed to a table, or not', (_, more, state, canJoin) => {
  const [row] = openPanel([person(5, more)]).rows();
  const button = row.joinBtn.gameObject.active;
  expect([row.statusLabel.text, button, row.pangguanObj.active]).toEqual([state, canJoin, !canJoin]);
});

test('a tap leads to the table of the friend, and back to the lobby after it', () => {
  const [row] = openPanel([person(5, AT_TABLE)]).rows();
  game.sent();
  row.joinBtn.sendMessage('onTouchTab');
  game.receive('100,100', { sid: 2, port: 102 });
  game.receive('7,102');
  expect(game.sent('8,1')).toMatchObject([{ data: { wTableID: 4, wChairID: 0, cbPassLen: 0 } }]);
  // Puts the player, whose own number is 7, at the table of the friend, and the scene changes.
  game.receive('8,101', { dwUserID: 7, wTableID: 4, wChairID: 1, cbUserStatus: 2 });
  expect([Application.loadedLevelName, game.appData.gameData.backScene]).toEqual([
    'GameSceneUI',
    'MainSceneUI',
  ]);
});

test('a refresh leaves the list where it is, and touches no row without a change', () => {
  const many = Array.from({ length: 50 }, (_, i) => person(i + 1));
  const { panel, rows } = openPanel(many);
  const work = vi.spyOn(FriendsListItem.prototype, 'onDataChange');
  game.receive('208,101', columns(many));
  // The server's order means nothing to the panel: the reversed list ends up the same, so no row
  // is drawn again.
  game.receive('208,101', columns([...many].reverse()));
  expect(work).not.toHaveBeenCalled();
  // Index 49 is number 50. Once offline it drops behind the others, and 49 leads as the highest
  // number online.
  game.receive('208,101', columns(many.map((friend, i) => (i === 49 ? { ...friend, Online: 0 } : friend))));
  expect(rows()[0].nickNameLabel.text).toBe('友49');
  game.receive('208,101', {});
  expect([rows(), panel.noFriendText.text]).toEqual([[], '点击上方添加好友，邀请小伙伴一起玩耍！']);
});

test('a dot marks the panel while somebody waits for an answer', () => {
  const { panel } = openPanel();
  // Each list replaces the one before: two requests, then one, then none.
  const dots = [[person(3), person(4)], [person(4)], []].map((requests) => {
    game.receive('208,108', columns(requests));
    return panel.newMsgTipObj.active;
  });
  expect(dots).toEqual([true, true, false]);
});

test('the window shows friends or requests, and says what to do when there are none', () => {
  const { window, rows, show } = openFriends(
    game,
    [person(5), person(9, IN_MATCH)],
    [person(3, { Online: 1 })],
  );
  const look = () => [
    rows().map(({ nameLabel, descLabel, btn1, btn2 }) =>
      [nameLabel, descLabel, btn1, btn2].map(({ text }) => text).join(' '),
    ),
    window.noItemTips.text.slice(0, 6),
  ];
  // Number 9 stands first though it came second, and the window calls it playing in room 99, where
  // the panel says strolling.
  const friends = ['友9 游戏中 赠送筹码 赠送礼物', '友5 闲逛中 赠送筹码 赠送礼物'];
  expect([...look(), window.hotTipsLabel.text]).toEqual([friends, '', '1']);
  show(1);
  expect(look()).toEqual([['友3 请求加您为好友 拒绝 同意'], '']);
  game.receive('208,108', {});
  expect([...look(), window.hotTipsObj.active]).toEqual([[], '没有新的好友', false]);
  // Arrives while the requests are open, so the hint for friends can show only once the tab
  // changes.
  game.receive('208,101', {});
  show(0);
  expect(look()).toEqual([[], '哎呀，你暂时']);
});

test('a friend who was given coins can be given none till tomorrow, whoever gave them', () => {
  const { rows } = openFriends(game, [person(5)]);
  // No button was tapped before: the message alone marks friend 5.
  game.receive('208,106', { code: 1, dwFriendID: 5 });
  const [{ btn1 }] = rows();
  expect([btn1.text, btn1.enabled, btn1.sprite?.source]).toEqual([
    '无法赠送',
    false,
    'friends.plist/friendbtn_0.png',
  ]);
});

test('a row that comes to show somebody else takes no finger that meant the former', () => {
  const { rows, show } = openFriends(game, [], [person(3), person(4)]);
  show(1);
  // Request 3 is gone, so the first row now shows 4 and its button rests at once; half a second
  // later it can be used again.
  game.receive('208,108', columns([person(4)]));
  const { btn1 } = rows()[0];
  expect(btn1.sprite?.isResting).toBe(true);
  run(500);
  expect(btn1.sprite?.isResting).toBe(false);
});

test('a present is bought in the shop, for that friend', () => {
  const { rows } = openFriends(game, [person(5)]);
  rows()[0].btn2.sendMessage('onTouchTab');
  const shop = { setChoosedIndex: vi.fn(), targetId: null };
  // addWindow is a mock, so the test takes the callback it was given and calls it with a plain
  // object as the window.
  const [key, tell] = game.addWindow.mock.lastCall as never as [string, (_: null, window: object) => void];
  tell(null, shop);
  expect([key, shop.setChoosedIndex.mock.calls, shop.targetId]).toEqual(['prefab/ShopWindowUI', [[1]], 5]);
});

// The columns are the typed text, the banner and what is left in the field. Only the player's own
// number, 7, is cleared away; the other refused texts stay as they were typed.
test.each([
  ['', '请输入要搜索的玩家ID', ''],
  ['  ', '请输入要搜索的玩家ID', '  '],
  ['012', '请输入正确的玩家ID', '012'],
  ['-5', '请输入正确的玩家ID', '-5'],
  ['五', '请输入正确的玩家ID', '五'],
  [' 7 ', '禁止添加自己为好友', ''],
])('nobody is searched for by "%s"', (typed, banner, left) => {
  const { window } = openFriends(game, []);
  game.sent();
  window.searchIdInput.text = typed;
  window.searchButton.sendMessage('onTouchTab');
  expect([game.banners, window.searchIdInput.text, game.sent()]).toEqual([[banner], left, []]);
});

test('a search finds the player with that very number', () => {
  const { window } = openFriends(game, []);
  const search = (found: object[]) => {
    window.searchIdInput.text = ' 88 ';
    window.searchButton.sendMessage('onTouchTab');
    expect(game.sent('208,7')).toEqual([{ command: '208,7', data: { szSearch: '88' } }]);
    game.receive('208,107', columns(found));
  };
  // A player called 88 whose number is 5 is no match.
  search([person(5, { NickName: '88' })]);
  expect(game.banners).toEqual(['用户ID不存在，请确认后重新输入！']);
  // Number 88 is a friend by now, yet the card is told isFriend false, so that it offers
  // friendship rather than its end.
  game.receive('208,101', columns([person(88)]));
  search([person(5, { NickName: '88' }), person(88)]);
  const [key, tell] = game.addWindow.mock.lastCall as never as [string, (_: null, card: object) => void];
  const card = { setPlayerInfo: vi.fn() };
  tell(null, card);
  expect(key).toBe('prefab/FriendInfoWindowUI');
  expect(card.setPlayerInfo.mock.lastCall).toMatchObject([{ userID: 88, isFriend: false }]);
});

test('of two searches in a row the last one counts', () => {
  const { window } = openFriends(game, []);
  for (const id of ['88', '99']) {
    window.searchIdInput.text = id;
    window.onSearchBtn();
  }
  // While 99 is still being fetched, this answer for 88 is passed over without a banner or a card.
  game.receive('208,107', columns([person(88)]));
  expect([game.banners, game.addWindow.mock.calls]).toEqual([[], []]);
  game.receive('208,107', columns([person(99)]));
  expect(game.addWindow.mock.lastCall?.[0]).toBe('prefab/FriendInfoWindowUI');
  // Asked for twice, it is answered twice.
  game.receive('208,107', columns([person(99)]));
  expect(game.addWindow).toHaveBeenCalledOnce();
});

test('a search that was cut off goes on after the next login', () => {
  const { window } = openFriends(game, []);
  window.searchIdInput.text = '88';
  window.onSearchBtn();
  game.socket.onClose();
  game.socket.onOpen();
  // Drops whatever went out before the login, so that the count below holds just the search sent
  // again after it.
  game.sent();
  game.welcome();
  expect([game.sent('208,7').length, game.banners]).toEqual([1, []]);
  game.receive('208,107', columns([person(88)]));
  expect(game.addWindow.mock.lastCall?.[0]).toBe('prefab/FriendInfoWindowUI');
});

test('the card tells who a player is, and how the player plays', () => {
  const card = openCard(false);
  const { chipsLabel, gameTimesLabel, winRateLabel } = card;
  const read = () => [chipsLabel, gameTimesLabel, winRateLabel].map(({ text }) => text);
  game.receive('21,204', { lScore: 1234567, lAllCount: 328, cbWinRate: 41 });
  expect(read()).toEqual(['1,234,567', '328', '41%']);
  // Missing values read as zero.
  game.receive('21,204', {});
  expect(read()).toEqual(['0', '0', '0%']);
  expect([card.btnLabel.text, openCard(true).btnLabel.text]).toEqual(['加为好友', '删除好友']);
});
