/*
 * Checks the ticker that passes announcements, shouts and notices by, and the world chat that
 * lists messages. The tests send messages of kind 4 or 8 through the session, answer HTTP requests
 * by hand and let simulated time run. Messages outlive the views: what came while a ticker was
 * open is read by a chat opened after it is gone.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { requests } from '../base/testing/http.ts';
import { destroyImmediate } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { Window } from '../vek/index.ts';
import { BroadcastWin } from './BroadcastWin.ts';
import { BroadcastWindowUI } from './BroadcastWindowUI.ts';
import { ChatWorldItem } from './ChatWorldItem.ts';
import type { ChatWorldWin } from './ChatWorldWin.ts';
import { ChatWorldWindowUI } from './ChatWorldWindowUI.ts';

vi.mock('../platform/http.ts', () => import('../base/testing/http.ts'));

let game: ReturnType<typeof openSession>;
beforeEach(() => {
  // Static fields outlive a session, so one test would otherwise leak into the next.
  Object.assign(BroadcastWin, { brocadcaseWin: null, SYSMessage: '' });
  game = openSession();
  game.enter();
});

function openTicker(): BroadcastWin {
  const ticker = new BroadcastWindowUI().init().getComponent(BroadcastWin) as BroadcastWin;
  pass();
  return ticker;
}

function openChat() {
  const window = new ChatWorldWindowUI().init().getComponent(Window) as ChatWorldWin;
  pass();
  // Sorted by height, top row first, since the order of the children need not be that on the
  // screen.
  const rows = () =>
    window.listView
      .getComponentsInChildren(ChatWorldItem)
      .sort((a, b) => a.transform.y - b.transform.y)
      .map(({ chatLabel }) => chatLabel.text);
  return { window, rows };
}

const announce = (szContent: string) => game.receive('23,300', { wMessageType: 4, szContent });
const shout = (szContent: string) => game.receive('23,300', { wMessageType: 8, szContent });
const notices = () => requests.filter(({ call }) => call === 'getsystemnotice');

/** Every text that passes by, until the strip stays empty. */
function watch(ticker: BroadcastWin, seconds: number): string[] {
  const seen: string[] = [];
  for (let time = 0; time < seconds; time += 0.5) {
    const { text, transform, width } = ticker.textLabel;
    // A text counts until its right end has passed the left edge, and once for as long as it
    // stays.
    if (transform.x > -width && text !== seen.at(-1)) seen.push(text);
    pass(500);
  }
  return seen;
}

test('ten long messages pass by one after another, also when the lobby is entered again', () => {
  const long = Array.from({ length: 10 }, (_, i) =>
    `${i} 恭喜玩家 山间明月 在牌桌上赢得 128万 游戏币！`.repeat(3),
  );
  for (const visit of [1, 2]) {
    const ticker = openTicker();
    for (const text of long) announce(text);
    expect(watch(ticker, 400), `visit ${visit}`).toEqual(long);
    // Leaves most of ten messages unshown when the ticker is destroyed. If they came along, the
    // second visit would see more than its own ten.
    for (const text of long) announce(text);
    run(1000);
    destroyImmediate(ticker.gameObject);
  }
});

test('a text rises into the strip, rests and leaves it', () => {
  const ticker = openTicker();
  const place = () => [ticker.textLabel.transform.x, Math.round(ticker.textLabel.transform.y)];
  announce('好');
  expect(place()).toEqual([270, 25]);
  run(300);
  expect(place()).toEqual([270, 3]);
  run(1000);
  expect(place()[0]).toBeLessThan(270);
});

// A shout is cut at its first colon, so the one in 20:30 stays. Braces and $& typed by a player
// are kept as text and fill no placeholder.
test.each([
  [8, '小雨点:20:30 见:)', '【小雨点】:20:30 见:)'],
  [8, '{1}:$&{0}', '【{1}】:$&{0}'],
  [8, ':\n\n', '【】: '],
  [8, '没有名字', '没有名字'],
  [4, '恭喜:小雨点', '恭喜:小雨点'],
  [2, '5', ''],
])('a message of kind %i, %j, reads %j', (wMessageType, szContent, text) => {
  const ticker = openTicker();
  game.receive('23,300', { wMessageType, szContent });
  expect(ticker.textLabel.text).toBe(text);
});

test('the notices pass by once, and are asked for until there are some', () => {
  const visit = (reply: object) => {
    const ticker = openTicker();
    notices()[0]?.answer(reply);
    requests.length = 0;
    const seen = watch(ticker, 20);
    destroyImmediate(ticker.gameObject);
    return seen.filter((text) => text !== '');
  };
  // Neither an error nor empty data settles it: the next visit asks again.
  expect(visit({ ErrorCode: 10 })).toEqual([]);
  expect(visit({ ErrorCode: 0, Data: '' })).toEqual([]);
  const txt = (value: string) => ({ type: 'txt', value });
  expect(visit({ ErrorCode: 0, Data: [[txt('一'), { type: 'img', value: 'x' }], [txt('二')]] })).toEqual([
    '一',
    '二',
  ]);
  // Once the notices were shown, the next ticker neither repeats nor requests them, and the chat
  // keeps the last one, 二.
  expect([openTicker().msgList, notices(), openChat().window.sysLabel.text]).toEqual([[], [], '二']);
});

test('the chat begins with the newest announcements and shouts, and what comes then is on top', () => {
  destroyImmediate(openTicker().gameObject);
  expect(openChat().rows()).toEqual([]);
  const ticker = openTicker();
  for (let i = 0; i < 20; i++) shout(`甲:${i}`);
  announce('赢了');
  shout('乙:好');
  announce('又赢了');
  destroyImmediate(ticker.gameObject);
  const { rows } = openChat();
  expect(rows()).toHaveLength(20);
  // 23 messages came and 20 rows are there. Announcements stand above shouts when the chat opens,
  // even above the later 乙; a shout heard while it is open goes on top of them.
  expect(rows().slice(0, 4)).toEqual(['又赢了', '赢了', '【乙】  好', '【甲】  19']);
  shout('丙:来了');
  expect(rows().slice(0, 2)).toEqual(['【丙】  来了', '又赢了']);
});

test('a shout takes a horn and a text, and stays in its field until it was heard', () => {
  const { window } = openChat();
  const say = (text: string) => {
    window.chatInput.text = text;
    window.chatBtn.sendMessage('onTouchTab');
    return game.sent('203,4').map(({ data }) => data);
  };
  game.appData.userData.nickName = '雨:点';
  // The horn is checked before the text: an empty text without a horn brings the banner about
  // horns.
  expect([say(''), game.banners.splice(0)]).toEqual([[], ['发送世界消息需要喇叭，你的喇叭数量不足！']]);
  game.appData.propList.set(224, 1);
  expect([say('  '), game.banners.splice(0)]).toEqual([[], ['请输入内容']]);
  // The colon in the name turns into a wide one, or said() would cut the name after 雨. clen
  // matches the UTF-8 bytes: five characters of 3 and two of 1 make 17.
  expect(say(' 你好')).toEqual([{ PropID: 224, num: 1, clen: 17, context: '雨：点: 你好' }]);
  game.receive('203,104', { code: 3 });
  expect(window.chatInput.text).toBe(' 你好');
  say(' 你好');
  game.receive('203,104', { code: 1 });
  expect(window.chatInput.text).toBe('');
});
