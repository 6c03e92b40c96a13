/*
 * Drives the chat window, built from its real layout, in a test scene: taps, tab events and
 * touches go in, and the tests check what was sent, which banners and alerts came up and what the
 * lists show. A new scene and window are made before each test, and the helpers read them from the
 * shared game and chat.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { UserStatus } from '../../base/enums.ts';
import { TouchEvent } from '../../kelo/gui/index.ts';
import { touches } from '../../kelo/gui/touches.ts';
import type { Component } from '../../kelo/index.ts';
import { pass, run } from '../../kelo/testing.ts';
import { globals, Window } from '../../vek/index.ts';
import { isShown, openScene } from '../testing/scene.ts';
import { ChatWindow } from './ChatWindow.ts';
import { ChatWindowUI } from './ChatWindowUI.ts';
import { FaceListItem } from './FaceListItem.ts';
import { HistoryRecordItem } from './HistoryRecordItem.ts';

let game: ReturnType<typeof openScene>;
let chat: ChatWindow;
// The order counts: the window needs the scene, and the view gets the window before the first
// pass. The last call drops what was sent while opening, so that a test sees only its own
// messages.
beforeEach(() => {
  game = openScene();
  chat = new ChatWindowUI().init().getComponent(ChatWindow) as ChatWindow;
  game.view.chatWindow = chat;
  pass();
  game.sentNow();
});

/** What was said at the table, as this player's phone sent it. */
const said = () =>
  game.sentNow('23,200').map(([, data]) => (data as { szChatMessage: string }).szChatMessage);

/** The tapped tab is told by its object. */
const choose = (bar: { buttons: readonly Component[] }, tab: number) => {
  const target = bar.buttons[tab].gameObject;
  target.sendMessage(TouchEvent.TouchTab, { target });
  pass();
};

const rowsOf = (list: Component) => list.transform.children.map(({ gameObject }) => gameObject);

test('a typed line is masked, sent as it is counted, and seen only when the server repeats it', () => {
  chat.messTextInput.text = ' 你好 ';
  game.tap(chat.sendButton);
  // The length is counted in UTF-8 bytes: two blanks of one byte and two characters of three make
  // 8. The outer blanks are sent as typed.
  expect(game.sentNow('23,200')).toEqual([
    [
      '23,200',
      { szChatMessage: ' 你好 ', wChatLength: 8, crFontColor: '', dwSendUserID: 1, dwTargetUserID: null },
    ],
  ]);
  // Sending empties the field and hides the window, but adds nothing to the history, since no
  // answer from the server has been played in.
  expect([chat.messTextInput.text, isShown(chat)]).toEqual(['', false]);
  expect(game.gameData.chatWindowData?.chatData).toEqual([]);
});

// The fourth value is what is left in the field. The button empties it whenever the socket is
// connected, even if the line is refused; blanks return before that, and a lost connection keeps
// the words.
test.each([
  [
    'an onlooker',
    () => Object.assign(game.appData.userData, { status: UserStatus.LOOKON }),
    '你好',
    '',
    /旁观/,
  ],
  ['too long a line', () => {}, '长'.repeat(31), '', /30/],
  ['only blanks', () => {}, '  ', '  ', null],
  [
    'a line that is down',
    () => vi.spyOn(globals.socket, 'connected', 'get').mockReturnValue(false),
    '你好',
    '你好',
    /网络/,
  ],
])('%s says nothing, and the window stays', (_, prepare, text, left, told) => {
  prepare();
  // The layout gives the field a limit of 26, which would keep the line of 31 from reaching the
  // check for 30.
  chat.messTextInput.maxChars = 0;
  chat.messTextInput.text = text;
  game.tap(chat.sendButton);
  expect([said(), isShown(chat), chat.messTextInput.text]).toEqual([[], true, left]);
  if (told) expect(game.shown.banners).toEqual([expect.stringMatching(told)]);
  else expect(game.shown.banners).toEqual([]);
});

test('each face says its number, in the words of its list', () => {
  game.appData.userVip.vip = 1;
  const tapFace = (list: Component, row: number, cell: number) => {
    const item = rowsOf(list)[row].getComponent(FaceListItem) as FaceListItem;
    game.tap(item.faces[cell]);
    // Saying a face hides the window, so it is shown again for the next tap.
    chat.gameObject.active = true;
    return item;
  };
  tapFace(chat.faceList.normallist, 1, 2);
  choose(chat.faceList.faceTabbar, 1);
  const last = tapFace(chat.faceList.vipFacelist, 5, 2);
  // Rows hold four faces and numbers begin at 1: row 1, cell 2 is 1 * 4 + 2 + 1 = 7, and row 5,
  // cell 2 is 23. The fourth cell of that last row is hidden, as there are 23 VIP faces.
  expect(said()).toEqual(['[7]', 'vip_[23]']);
  expect(last.faces.map(isShown)).toEqual([true, true, true, false]);
});

test('without a VIP card their faces stay closed', () => {
  choose(chat.faceList.faceTabbar, 1);
  expect(game.shown.alerts).toEqual(['您不是vip用户']);
  expect([chat.faceList.normallist, chat.faceList.vipFacelist].map(isShown)).toEqual([true, false]);
  // The bar itself must go back too, or it would mark a tab whose list is not shown.
  expect(chat.faceList.faceTabbar.selected).toBe(0);
});

test('a thousand messages stand in order down to the first, whoever said them and whatever they are', () => {
  const messages = ['777', 'vip_[5]', '[3]', '[', '', '你好', '[99]'];
  for (let i = 0; i < 1000; i++) {
    // The first seven are the special cases, the others are numbered phrases. The senders
    // alternate between 2 and 77.
    game.receive('23,200', { szChatMessage: messages[i] ?? `第${i}句`, dwSendUserID: i % 2 ? 2 : 77 });
  }
  choose(chat.chatTabBar, 2);
  // Rows are read from top to bottom by their y, not in the order of the children. Each gives its
  // animation source if that is shown, otherwise its words.
  const shown = () =>
    rowsOf(chat.historyRecordList.list)
      .map((row) => row.getComponent(HistoryRecordItem) as HistoryRecordItem)
      .sort((a, b) => a.transform.y - b.transform.y)
      .map(({ massage, chatAnim }) => (isShown(chatAnim) ? chatAnim.animationSource : massage.text));
  expect(shown().slice(0, 2)).toEqual(['第999句', '第998句']);
  for (const [step, y] of [
    ['down', 300],
    ['move', 280],
    ['move', -90_000],
    ['up', -90_000],
  ] as const) {
    touches[step]({ id: 1, x: 200, y });
  }
  run(3_000);
  // The newest stands on top, so the end of the list holds the first seven in reverse. Only '[3]'
  // and 'vip_[5]' become faces; '[', '[99]' and the empty message stay words.
  expect(shown()).toEqual([
    '[99]',
    '你好',
    '',
    '[',
    'chatFace.plist/face3_{0}.png',
    'vipface.plist/vip_face5_{0}.png',
    '777',
  ]);
});

test('Back and a change of table leave the chat where it is', () => {
  Window.cleanAll();
  pass();
  expect(chat.isDestroyed).toBe(false);
});
