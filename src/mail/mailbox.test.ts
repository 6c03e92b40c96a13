/*
 * Plays the server towards a mailbox window and checks what the window shows, what is sent and
 * what the device keeps. Before each test a fresh session logs in under a new user number; `open`
 * then builds the window and feeds it the mails as `207,102`. The tests go on with taps and
 * further messages: `201,107` brings a list of rewards, `207,101` the answer to a claim.
 */
import { beforeEach, expect, test } from 'vitest';
import { MailStorage } from '../base/MailStorage.ts';
import { article, columns } from '../base/testing/game.ts';
import { pass } from '../kelo/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { Window } from '../vek/index.ts';
import { MailAttechmentItem } from './MailAttechmentItem.ts';
import { MailItem } from './MailItem.ts';
import { MailSystemItem } from './MailSystemItem.ts';
import type { MailWin } from './MailWin.ts';
import { MailWindowUI } from './MailWindowUI.ts';

const HOUR = 60 * 60 * 1000;
/** As the server writes it, so many hours ago. */
const ago = (hours: number) => new Date(Date.now() + (8 - hours) * HOUR).toLocaleString('sv');

/**
 * Nothing is attached unless `more` says so: that takes both a `PropID` and a `PropNum` above 0.
 */
const mail = (Mid: number, hours: number, more: object = {}) => ({
  Mid,
  NickName: '系统',
  Msg: `第${Mid}封`,
  isLook: 0,
  PropID: 0,
  PropNum: 0,
  RewardType: 0,
  Times: ago(hours),
  ...more,
});
const COINS = { PropID: 20, PropNum: 5000 };
/**
 * With `RewardType` 1, `PropID` names a list of rewards and `PropNum` its row, counted from 1:
 * here the second row of list 300.
 */
const PARCEL = { RewardType: 1, PropID: 300, PropNum: 2 };

let user = 500;
let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  user++;
  logIn();
  // Takes away what logging in has sent, so that a test finds only its own commands.
  game.sent();
});

/**
 * Called again after a cut, it logs the same user in, as only `beforeEach` counts up. Articles 20
 * and 21 must be in the shop: a claim's text leaves out whatever has no name there.
 */
function logIn() {
  game.socket.onOpen();
  game.welcome({ user: { dwUserID: user } });
  game.receive('203,101', columns([article(20, { CateName: '游戏币' }), article(21, { CateName: '钻石' })]));
}

function open(...mails: object[]) {
  const window = new MailWindowUI().init().getComponent(Window) as MailWin;
  pass();
  game.receive('207,102', columns(mails));
  pass();
  const texts = <Row>(list: MailWin['mailList'], type: new () => Row, text: (row: Row) => string) =>
    list.getComponentsInChildren(type as never).map(text as never);
  return {
    window,
    rows: () => window.mailList.getComponentsInChildren(MailItem),
    notices: () => texts(window.sysList, MailSystemItem, ({ sysDescLabel }) => sysDescLabel.text),
    attached: () => texts(window.attechmentList, MailAttechmentItem, ({ propNumLabel }) => propNumLabel.text),
    tap(row: number) {
      window.mailList.getComponentsInChildren(MailItem)[row].onChooseItem();
      pass();
    },
    showTab(tab: 0 | 1) {
      window.tabs.selected = tab;
      pass();
    },
  };
}

test('the oldest mail opens by itself, and each is new until it was opened on this device', () => {
  // By age the rows are mails 1, 2, 3 and 4. The first opens by itself and the server calls the
  // second read, which leaves two new ones.
  const mails = [mail(3, 1), mail(1, 30, COINS), mail(2, 20, { isLook: 1 }), mail(4, 0)];
  const { window, rows, tap } = open(...mails);
  const icons = () => rows().map(({ mailIconImg }) => mailIconImg.source.match(/open|close/)?.[0]);
  const framed = () => rows().findIndex(({ choosedObj }) => choosedObj.active);
  expect(window.mailDetialLabel.text).toBe('第1封');
  expect(icons()).toEqual(['open', 'open', 'close', 'close']);
  expect([window.hotTipsLabel.text, game.appData.utilGlobalModule.MailUnReardNum, framed()]).toEqual([
    '2',
    2,
    0,
  ]);
  game.sent();
  tap(2);
  expect([window.mailDetialLabel.text, window.hotTipsLabel.text, framed()]).toEqual(['第3封', '1', 2]);
  tap(2);
  // One with an attachment stays new for the server until that is claimed.
  expect(game.sent('207,3')).toEqual([{ command: '207,3', data: { mid: 3 } }]);

  // The server still lists mails 1 and 3 with `isLook` 0, yet only mail 4 counts as new: the
  // device remembers the others.
  game.receive('207,102', columns(mails));
  expect(game.appData.utilGlobalModule.MailUnReardNum).toBe(1);
  expect(window.mailDetialLabel.text).toBe('第3封');
});

test('a claim counts for its mail, whichever is open by then, and once', () => {
  const mails = [mail(1, 30, { ...PARCEL, NickName: '小雨点' }), mail(2, 20, PARCEL), mail(3, 10, COINS)];
  const { window, tap, attached, notices, showTab } = open(...mails);
  expect(game.sent('201,7')).toEqual([{ command: '201,7', data: { taskid: 300 } }]);
  expect(window.fujianObj.active).toBe(false);
  // Row 2 splits at the space into 5000 of article 20 and 10 of article 21. `tid` is text here,
  // though the mail's `PropID` is a number.
  game.receive('201,107', { tid: '300', r: { GroupBy: 0, Rwd: ['1:20:1', '1:20:5000 1:21:10'] } });
  pass();
  expect(attached()).toEqual(['5,000', '10']);
  expect(window.mailDetialLabel.text).toBe('小雨点第1封');
  // It stays in sight when the mails are listed again.
  game.receive('207,102', columns(mails));
  expect([attached(), game.sent('201,7')]).toEqual([['5,000', '10'], []]);

  window.onReceiveBtn();
  tap(2);
  // Mail 3 is open by now, so `mid` alone tells whose claim this is. The second, equal answer must
  // not bring a second banner.
  const reply = { code: 1, mid: 1 };
  game.receive('207,101', reply);
  game.receive('207,101', reply);
  const text = '附件领取成功，获得5,000*游戏币+10*钻石';
  expect(game.banners).toEqual([text]);
  expect(MailStorage.onGetMailGetList()).toMatchObject([{ mid: 1, canReceive: false }]);
  expect([window.mailDetialLabel.text, window.receiveButton.enabled]).toEqual(['第3封', true]);
  tap(0);
  expect(window.receiveButton.enabled).toBe(false);
  showTab(1);
  expect(notices()).toEqual([text]);

  // The server lists it no more, and this device keeps it for a while.
  game.receive('207,102', {});
  showTab(0);
  expect([window.mailDetialLabel.text, attached()]).toEqual(['小雨点第1封', ['5,000', '10']]);
});

test('a claim counts though the mailbox was closed', () => {
  // A server without lists of rewards need not say that it has none.
  const { window } = open(mail(1, 1, { ...COINS, RewardType: undefined }));
  expect(window.fujianObj.active).toBe(true);
  window.onReceiveBtn();
  window.close();
  pass();
  game.receive('207,101', { code: 1, mid: 1 });
  expect(MailStorage.onGetMailGetList()).toHaveLength(1);
  expect(game.banners).toEqual(['附件领取成功，获得5,000*游戏币']);
});

// The claim gets no answer before the line is cut. A next list without mail 1 proves that it went
// through; one that still has it makes the button usable again. Each list comes twice, as the
// banner must not.
test.each([
  ['was claimed', [], ['附件领取成功，获得5,000*游戏币']],
  ['is still there', [mail(1, 1, COINS)], []],
])('after a cut the next list tells whether a mail %s', (_, left, said) => {
  const { window } = open(mail(1, 1, COINS));
  window.onReceiveBtn();
  game.socket.onClose();
  game.banners.length = 0;
  logIn();
  for (const list of [left, left]) game.receive('207,102', columns(list));
  expect(game.banners).toEqual(said);
  expect([window.mailDetialLabel.text, window.receiveButton.enabled]).toEqual(['第1封', said.length === 0]);
});

test('a long mail is read on while the mails are listed again', () => {
  const mails = [mail(1, 2, { Msg: '长'.repeat(500) }), mail(2, 1)];
  const { window, tap } = open(...mails);
  const place = () => window.detailScroller.currentPosition.y;
  // A new list must leave the place in the text alone; another mail starts at the top.
  window.detailScroller.shift(-90);
  game.receive('207,102', columns([...mails, mail(3, 0)]));
  expect(place()).toBe(-90);
  tap(1);
  expect(place()).toBe(0);
});

test('whoever has no mails is told so, once that is known', () => {
  const { window } = open();
  expect([window.noItemTips.active, window.mailInfoObj.active]).toEqual([true, false]);
  game.receive('207,102', columns([mail(1, 1)]));
  expect(window.mailList.gameObject.active).toBe(true);
  // An answer without columns counts as an empty list. Mail 1 was not claimed, so the device does
  // not keep it in sight.
  game.receive('207,102', {});
  expect([window.noItemTips.active, window.mailList.gameObject.active]).toEqual([true, false]);
});
