/*
 * Tests the exchange of goods and the windows around it, with the test playing the server. Each
 * test starts in a newly entered session, feeds replies with game.receive, works the windows
 * through their handlers and reads the requests with game.sent. Reading takes the messages away,
 * so every check counts what was sent since the last one. Where a list has to redraw or a window
 * has to go, pass is called before looking.
 */
import { beforeEach, expect, test } from 'vitest';
import { open } from '../vek/testing.ts';
import '../screens.ts';
import { type ExchangeGoodInfo, PaidWith } from '../base/ExchangeGoodInfo.ts';
import { columns } from '../base/testing/game.ts';
import { stage } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { openSession } from '../session/testing.ts';
import { AddressWindowUI } from './AddressWindowUI.ts';
import type { ExchangeAddressWin } from './ExchangeAddressWin.ts';
import { ExchangeHistoryItem } from './ExchangeHistoryItem.ts';
import type { ExchangeHistoryWin } from './ExchangeHistoryWin.ts';
import { ExchangeHistoryWindowUI } from './ExchangeHistoryWindowUI.ts';
import type { ExchangePhoneFeeWin } from './ExchangePhoneFeeWin.ts';
import { ExchangePhoneFeeWindowUI } from './ExchangePhoneFeeWindowUI.ts';
import { exchange } from './exchange.ts';
import { OwnPropWindowUI } from './OwnPropWindowUI.ts';
import type { OwnPropWindowView } from './OwnPropWindowView.ts';
import { PropCell } from './PropCell.ts';

const PHONE = '13812345678';
const HOME = { uName: '王小明', phone: PHONE, address: '杭州市西湖路1号' };

let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  game.enter();
  // Equal to the default price of goods below, so these can just be paid for, while a price of 501
  // is one ticket short.
  game.appData.userData.ticket = 500;
});

const opened = () => game.addWindow.mock.calls.map(([key]) => key);
const goods = (tp: number, price = 500): ExchangeGoodInfo => ({
  goodID: 9,
  goodName: '礼品',
  tp,
  price,
  path: '',
});

const { Copy, Tickets } = PaidWith;
const FORM = 'prefab/ExchangePhoneFeeWindowUI';
const ADDRESS = 'prefab/AddressWindowUI';
const SHORT = '你还差1奖券才能兑换该物品，努力赚取更多奖券吧！';
const SURE = '是否花费500奖券兑换礼品？';
/**
 * The receiver when no address is saved: the player's nickname and id, and no phone.
 */
const toSelf = { UName: 'ace', Phone: null, Address: 7 };
const toHome = { UName: HOME.uName, Phone: PHONE, Address: HOME.address };

// Each row holds the goods, the way of paying, the saved address and what must be shown, which is
// a window's key or the text of a question. A sixth value is the receiver in the message that must
// go out; rows without it must send nothing.
test.each([
  ['phone credit', goods(51), Tickets, null, FORM],
  ['phone credit that is too dear', goods(1, 501), Tickets, null, SHORT],
  ['coins', goods(12), Tickets, null, SURE, toSelf],
  ['a prop, with an address', goods(70), Tickets, HOME, SURE, toHome],
  ['a parcel', goods(71), Tickets, HOME, SURE, toHome],
  ['a parcel without an address', goods(71), Tickets, null, ADDRESS],
  ['a won parcel, whatever it costs', goods(71, 501), Copy, HOME, '', toHome],
  ['a won parcel without an address', goods(71, 501), Copy, null, ADDRESS],
  ['won phone credit', goods(1, 501), Copy, HOME, FORM],
])('%s', (_, goods, paidWith, home, shown, sent?: object) => {
  game.appData.exchangeAddData = home;
  exchange(game.appData, goods, paidWith);
  const [question] = game.popups;
  // A question counts before an opened window; a won parcel with an address shows neither.
  expect(question?.text ?? opened()[0] ?? '').toBe(shown);
  // Goods paid with tickets wait for this answer, while a won parcel has already been sent by now.
  if (sent) question?.ok?.();
  const asked = sent ? [{ data: { GoodID: 9, tp: paidWith, Num: 1, ...sent } }] : [];
  // Arrays must agree in length here, so an empty one demands that no exchange was sent.
  expect(game.sent('205,6')).toMatchObject(asked);
});

// Each row gives the name, phone and address as typed, then the expected warnings. The first row
// leaves all three fields empty and expects a single fault, so checking stops at the first wrong
// field. One character is too short for a name and nine are too many.
test.each([
  [['', '', ''], ['请输入收货人姓名']],
  [['  ', PHONE, 'a'], ['请输入收货人姓名']],
  [['王', PHONE, 'a'], ['请输入正确的姓名']],
  [['一二三四五六七八九', PHONE, 'a'], ['请输入正确的姓名']],
  [
    ['王明', ' ', 'a'],
    ['', '请输入收货人手机号码'],
  ],
  [
    ['王明', '12812345678', 'a'],
    ['', '填写正确的手机号码'],
  ],
  [
    ['王明', '1381234567', 'a'],
    ['', '填写正确的手机号码'],
  ],
  [
    ['王明', PHONE, ' '],
    ['', '', '请输入收货地址'],
  ],
  [['王明', PHONE, 'a'], []],
])('the address %j is answered with %j', (typed, faults) => {
  const window = open<ExchangeAddressWin>(AddressWindowUI);
  const fields = [window.nameInput, window.phoneInput, window.addressInput];
  for (const [i, field] of fields.entries()) field.text = typed[i];
  window.onChangeButton();
  const warnings = [window.nameWaring, window.phoneWaring, window.addressWaring].map(({ text }) => text);
  // The rows leave out trailing blanks, so the list is filled up to three: one fault becomes that
  // fault and two empty texts.
  expect(warnings).toEqual([...faults, '', '', ''].slice(0, 3));
  // A refused form keeps what was typed, even the spaces.
  expect(fields.map(({ text }) => text)).toEqual(typed);
  expect(game.sent('205,5')).toHaveLength(faults.length ? 0 : 1);
});

test('what the server has saved is the address, whatever is typed meanwhile', () => {
  const window = open<ExchangeAddressWin>(AddressWindowUI);
  // The loading sign is a root of its own on the stage, not a part of the address window.
  const isBusy = () => stage.roots.some(({ gameObject }) => gameObject.name === 'WindowLoadingUI');
  expect(isBusy()).toBe(true);
  // A reply without an address still ends the waiting, and the button then offers to save.
  game.receive('205,104', {});
  expect(isBusy()).toBe(false);
  expect(window.btnTxtImg.source).toContain('baocun');
  window.nameInput.text = '王明';
  window.phoneInput.text = PHONE;
  window.addressInput.text = HOME.address;
  // This reply comes after the player has begun to type and must not replace the text in the
  // fields.
  game.receive('205,104', { UName: ['老王'], Phone: [PHONE], Address: ['旧地址'] });
  expect(window.nameInput.text).toBe('王明');
  // Empties the record of messages, so that the count below covers just the two presses.
  game.sent();
  window.onChangeButton();
  // The first save is still unanswered, so this press must not send another.
  window.onChangeButton();
  // Changed after the save was sent: the address to keep is the one that was sent, not the one in
  // the field.
  window.addressInput.text = '没有保存';
  expect(game.sent('205,5')).toHaveLength(1);
  game.receive('205,105');
  pass();
  expect(game.appData.exchangeAddData).toEqual({ ...HOME, uName: '王明' });
  expect([game.banners, window.isDestroyed]).toEqual([['收货地址保存成功'], true]);
  const next = open<ExchangeAddressWin>(AddressWindowUI);
  expect([next.nameInput.text, next.btnTxtImg.source]).toEqual(['王明', 'userInfo.plist/txt_xiugai.png']);
});

/**
 * Opens the address window with HOME filled in. The save function presses the button and returns
 * how many save requests went out since the last look, so 1 means that this press was accepted.
 */
function typeAddress() {
  const window = open<ExchangeAddressWin>(AddressWindowUI);
  window.nameInput.text = HOME.uName;
  window.phoneInput.text = PHONE;
  window.addressInput.text = HOME.address;
  const save = () => {
    window.onChangeButton();
    return game.sent('205,5').length;
  };
  return { window, save };
}

test('an address that is not saved in time can be saved again, and a late answer counts', () => {
  const { save } = typeAddress();
  expect(save()).toBe(1);
  // Leaves the save unanswered for 3 × 3400 = 10200 while other messages keep arriving. After that
  // one banner has been shown and the button works again.
  for (let beat = 0; beat < 3; beat++) {
    run(3_400);
    game.receive('0,1');
  }
  expect(game.banners).toHaveLength(1);
  expect(save()).toBe(1);
  // One answer is enough, though the address went out twice.
  game.receive('205,105');
  expect(game.appData.exchangeAddData).toEqual(HOME);
});

test('after a window that was closed too soon the server is asked which address it has', () => {
  const { window, save } = typeAddress();
  save();
  // The save has no answer yet, so the client can't know which address counts and has to ask.
  window.onCloseButton();
  expect(game.sent('205,4')).toHaveLength(1);
  game.appData.exchangeAddData = HOME;
  // Nothing was saved in this second window, so closing it asks nothing.
  typeAddress().window.onCloseButton();
  expect(game.sent('205,4')).toEqual([]);
});

test('after a login under open windows the server is asked again where goods are sent', () => {
  game.appData.exchangeAddData = HOME;
  game.welcome();
  // The old address is dropped at the login itself and stays null until the server's reply.
  expect([game.appData.exchangeAddData, game.sent('205,4').length]).toEqual([null, 1]);
  game.receive('205,104', { UName: [HOME.uName], Phone: [PHONE], Address: [HOME.address] });
  expect(game.appData.exchangeAddData).toEqual(HOME);
});

// Each row gives the number, its repetition and the warnings below both fields. The repetition is
// judged once the first number is right, so the first two rows expect nothing below the second
// field.
test.each([
  ['', '', ['请输入手机号码', '']],
  ['12812345678', '', ['请输入正确的手机号码', '']],
  [PHONE, '', ['', '请输入手机号码']],
  [PHONE, '138', ['', '请输入正确的手机号码']],
  [PHONE, '13812345679', ['', '输入手机号不一致']],
  [PHONE, PHONE, ['', '']],
])('credit for %s and again %s is answered with %j', (first, second, warnings) => {
  const window = open<ExchangePhoneFeeWin>(ExchangePhoneFeeWindowUI);
  window.setGoodData(goods(1), Tickets);
  window.phoneNumInput.text = first;
  window.phoneRepeatInput.text = second;
  window.onExChangeButton();
  expect([window.phoneWaring.text, window.phoneRepeatWaring.text]).toEqual(warnings);
  expect(game.sent('205,6')).toHaveLength(warnings.join('') ? 0 : 1);
});

test('the form for phone credit stays until its own exchange is made', () => {
  const window = open<ExchangePhoneFeeWin>(ExchangePhoneFeeWindowUI);
  window.setGoodData(goods(1), Tickets);
  // Delivers the answer to an exchange and tells whether the form has gone.
  const after = (reply: object) => {
    game.receive('205,106', reply);
    pass();
    return window.isDestroyed;
  };
  // The form has sent nothing yet, so this success belongs to another exchange and must not close
  // it.
  expect(after({ c: 0, cs: '' })).toBe(false);
  window.phoneNumInput.text = window.phoneRepeatInput.text = PHONE;
  window.onExChangeButton();
  // A refusal leaves the form open with its number, ready for another try.
  expect(after({ c: 1, cs: '没有了' })).toBe(false);
  expect(window.phoneNumInput.text).toBe(PHONE);
  window.onExChangeButton();
  expect(after({ c: 0, cs: '' })).toBe(true);
});

test('past exchanges are listed with their day and state', () => {
  const window = open<ExchangeHistoryWin>(ExchangeHistoryWindowUI);
  const shown = () => [window.labelsObj.active, window.noItemTips.active];
  // Neither the headings nor the notice may show before the server has answered.
  expect(shown()).toEqual([false, false]);
  // A reply without the list and one with an empty text in its place both mean that there are no
  // exchanges.
  for (const nothing of [{}, { Times: '' }]) {
    game.receive('205,107', nothing);
    expect(shown()).toEqual([false, true]);
  }
  // The time of day is cut off in each form. There are three times but two names, so the third
  // line is expected with a gap where its name would be; states may come as numbers or as text.
  const Times = ['2026-12-30 09:05:03', '2026-12-29', '2026-12-28 1:00 2'];
  game.receive('205,107', { Times, GoodName: ['耳机', '888'], Status: [1, '2', 3] });
  expect(shown()).toEqual([true, false]);
  const rows = window.listView.transform.children.map((row) => {
    const { timeLabel, nameLabel, stateLabel } = row.getComponent(ExchangeHistoryItem) as ExchangeHistoryItem;
    return [timeLabel, nameLabel, stateLabel].map(({ text }) => text).join(' ');
  });
  expect(rows).toEqual(['2026-12-30 耳机 未审核', '2026-12-29 888 已审核', '2026-12-28  已发货']);
});

/**
 * The entry 100 is known to the shop but must stay hidden among the owned props. A tp of 1 makes
 * the count a time, shown in days.
 */
const shop = columns([
  { CateID: 100, CateName: '游戏币', Desc: '', tp: 2, Img: 'coin.png' },
  { CateID: 224, CateName: '喇叭', Desc: '喊话', tp: 2, Img: 'horn.png' },
  { CateID: 230, CateName: '双倍经验', Desc: '一周', tp: 1, Img: 'double.png' },
]);
const prize = (GoodID: number, GoodName: string, tp: number) => ({ GoodID, GoodName, tp, Price: 9 });

/** The things in the window, the chosen one in brackets, with what is said of that. */
function openOwn() {
  const window = open<OwnPropWindowView>(OwnPropWindowUI);
  const cells = () =>
    stage.roots.flatMap((root) => root.gameObject.getComponentsInChildren(PropCell)) as PropCell[];
  const shown = () => {
    // Lets the list draw its rows before the cells are read.
    pass();
    const names = cells().map(({ propImg, choosedBg }) => {
      // The file name of the picture stands for the thing, so 'horn.png' reads as horn. Empty
      // places show bg_daoju and are dropped below.
      const [name] = /\w+(?=\.png$)/.exec(propImg.source) ?? [''];
      return choosedBg.alpha ? `[${name}]` : name;
    });
    const things = names.filter((name) => name !== 'bg_daoju').join(' ');
    return [things, window.propNum.text, window.useButton.gameObject.active];
  };
  return { window, shown, tap: (place: number) => cells()[place].sendMessage('onTouchTab') };
}

test('props and won goods are counted, kept apart, and chosen one at a time', () => {
  game.receive('203,101', shop);
  const { window, shown, tap } = openOwn();
  // 3 and 100 are not above the hidden range and 999 is unknown to the shop, which leaves two
  // props. For the second, 6539830 seconds are 75.7 days, shown as 75日.
  game.receive('203,102', { CateID: [3, 100, 224, 230, 999], PropCount: ['9', '9', '41', '6539830', '1'] });
  // Two copies of number 5 must become one entry with 2 left.
  const won = [prize(5, '耳机', 2), prize(1, '话费', 1), prize(5, '耳机', 2)];
  game.receive('205,103', columns(won));
  expect(shown()).toEqual(['[horn] double 5 1', '41', true]);
  tap(1);
  expect(shown()).toEqual(['horn [double] 5 1', '75日', false]);
  tap(2);
  // The last of the nine cells is empty, so this tap must leave the choice on the thing tapped
  // before.
  tap(8);
  expect(shown()).toEqual(['horn double [5] 1', '2', true]);

  // A purchase elsewhere: what is chosen stays so, and nothing is there twice.
  game.receive('203,102', { CateID: [224], PropCount: ['42'] });
  // The reply builds new objects, yet number 5 stays chosen because it is found by name. The horn
  // is the only prop in the new list, so the other one disappears.
  game.receive('205,103', columns(won));
  expect(shown()).toEqual(['horn [5] 1', '2', true]);
  game.receive('203,102', {});
  game.receive('205,103', {});
  expect([window.noPropTipObj.active, window.propDetailObj.active]).toEqual([true, false]);
});

test('a thing that is used leads to where it is used, and the window goes', () => {
  game.receive('203,101', shop);
  const { window } = openOwn();
  game.receive('203,102', { CateID: [224], PropCount: ['1'] });
  game.receive('205,103', {});
  window.onUseBtn();
  pass();
  expect([opened(), window.isDestroyed]).toEqual([['prefab/ChatWorldWindowUI'], true]);

  const again = openOwn().window;
  // Without props the won coins are the first thing and therefore chosen without a tap.
  game.receive('203,102', {});
  game.receive('205,103', columns([prize(9, '游戏币', 12)]));
  again.onUseBtn();
  // Won coins go out at once, to the player's own id and without a question.
  expect(game.sent('205,6')).toMatchObject([{ data: { GoodID: 9, tp: Copy, ...toSelf } }]);
});
