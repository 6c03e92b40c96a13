/*
 * Holds every act of the player to the same promises: one request for two taps, one notice for a
 * failure, another try afterwards, and no trouble from a late answer or a closed window. Each row
 * of the table brings a function that prepares a session and returns the tap, along with the
 * request and the answers to give. The shared tests then tap, reply, wait or cut the line, and
 * count requests and notices. Two more tests use the purchase alone, for a missing connection and
 * a missing answer. The session is opened anew before each test.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { PaidWith } from './base/ExchangeGoodInfo.ts';
import { AppType, PayType } from './base/enums.ts';
import type { OrderData } from './base/module/Purchases.ts';
import type { PhoneForm } from './base/PhoneForm.ts';
import type { TaskList } from './base/tasks.ts';
import { requests } from './base/testing/http.ts';
import type { ExchangePhoneFeeWin } from './exchange/ExchangePhoneFeeWin.ts';
import { ExchangePhoneFeeWindowUI } from './exchange/ExchangePhoneFeeWindowUI.ts';
import type { GameSceneTask } from './game/windows/GameSceneTask.ts';
import { GameSceneTaskItem } from './game/windows/GameSceneTaskItem.ts';
import { GameSceneTaskUI } from './game/windows/GameSceneTaskUI.ts';
import { Debug, type Parser } from './kelo/index.ts';
import { pass, run } from './kelo/testing.ts';
import { FindPassWordWindowUI } from './login/FindPassWordWindowUI.ts';
import { RegWindowUI } from './login/RegWindowUI.ts';
import { claimMail } from './mail/testing.ts';
import { BlindPhoneWindowUI } from './profile/BlindPhoneWindowUI.ts';
import * as profile from './profile/testing.ts';
import { TaskItem } from './rewards/TaskItem.ts';
import { TaskWindowUI } from './rewards/TaskWindowUI.ts';
import './screens.ts';
import { openSession } from './session/testing.ts';
import type { FeedBackWin } from './settings/FeedBackWin.ts';
import { FeedBackWindowUI } from './settings/FeedBackWindowUI.ts';
import { GetDoleWindowUI } from './shop/GetDoleWindowUI.ts';
import { ShopGiftWindowUI } from './shop/ShopGiftWindowUI.ts';
import type { ChatWorldWin } from './social/ChatWorldWin.ts';
import { ChatWorldWindowUI } from './social/ChatWorldWindowUI.ts';
import { openCard, openFriends, person } from './social/testing.ts';
import { globals, Window } from './vek/index.ts';

// Vitest lifts this above the imports, so the screens load with the testing module in place of the
// real one, and their web calls land in the same `requests` that the tests read.
vi.mock('./platform/http.ts', () => import('./base/testing/http.ts'));

/** What a player has the server do, once a tap. Whatever pays, claims, binds or sends joins with a line. */
const acts: [
  what: string,
  /** Opens what there is to open, and answers what a tap does. */
  open: () => () => void,
  /** The command, or the call of the web API; and a command's answer. */
  request: string,
  answer: string,
  done: object,
  refused: object,
  /** How much success has to say: nothing, where it can be seen. */
  says?: 0 | 1,
][] = [
  ['buying', buy, '203,3', '203,103', { code: 1, CateID: 300 }, { code: 5, CateID: 300 }],
  [
    'paying with a prepaid card',
    payWithCard,
    'shengfutong',
    '',
    web(0),
    { ErrorCode: 1, ErrorStr: '卡号错误' },
    0,
  ],
  ['exchanging tickets', exchange, '205,6', '205,106', { c: 0, cs: '' }, { c: 1, cs: '没有了' }],
  [
    'changing the gender',
    () => profile.gender(game),
    '21,105',
    '21,106',
    profile.changed(1),
    profile.changed(2),
  ],
  ['changing the name', profile.name, '21,105', '21,106', profile.changed(1), profile.changed(1065)],
  ['changing the password', profile.password, '21,105', '21,202', profile.changed(1), profile.changed(2)],
  ['binding a phone', form(BlindPhoneWindowUI, 'onBlindButton'), 'mobileupgrade', '', web(0), web(32)],
  ['claiming a mail', () => claimMail(game), '207,1', '207,101', { code: 1, mid: 5 }, { code: 1037, mid: 5 }],
  ['exchanging for phone credit', phoneCredit, '205,6', '205,106', { c: 0, cs: '' }, { c: 1, cs: '没有了' }],
  [
    'claiming relief money',
    tap(GetDoleWindowUI, 'onGetDoleBtn'),
    '201,13',
    '201,113',
    { get: 1, Score: 2000 },
    { get: 1, Score: 0 },
  ],
  [
    'claiming the gift for the first recharge',
    tap(ShopGiftWindowUI, 'onGetBtn'),
    '201,8',
    '201,108',
    { code: 1, taskid: 20480 },
    { code: 1003, taskid: 20480 },
  ],
  ['claiming a task', claimTask, '201,8', '201,108', { code: 1, taskid: 8 }, { code: 1003, taskid: 8 }],
  [
    'claiming a task at the table',
    claimAtTable,
    '201,8',
    '201,108',
    { code: 1, taskid: 8 },
    { code: 1003, taskid: 8 },
  ],
  ['registering', form(RegWindowUI, 'onRegisterButton'), '/mobileregister', '', web(0), web(1)],
  ['befriending', card(false), '208,2', '208,102', { code: 1 }, { code: 1021 }],
  ['ending a friendship', card(true), '208,5', '208,105', { code: 1 }, { code: 1030 }],
  ['agreeing to a friendship', row(1, 2), '208,3', '208,103', { code: 1 }, { code: 1030 }],
  ['refusing a friendship', row(1, 1), '208,4', '208,104', { code: 1 }, { code: 1030 }, 0],
  ['giving a friend coins', row(0, 1), '208,6', '208,106', friend(1), friend(1023)],
  ['shouting to everybody', shout, '203,4', '203,104', { code: 1 }, { code: 3 }, 0],
  ['recovering', form(FindPassWordWindowUI, 'onSetPassButton'), 'findpasswordbymobile', '', web(0), web(1)],
  ['asking the service', askService, 'submitfeedback', '', web(0), web(1)],
];

/**
 * Task 8 is handed straight to the window rather than received as a message. The row is looked up
 * once, after `pass` has let the window take the list in, so both taps hit the same row.
 */
function claimAtTable() {
  const window = new GameSceneTaskUI().init().getComponent(Window) as GameSceneTask;
  window.onTaskAchievementSuccess({ TaskID: [8], states: [2], ttp: 1 } as unknown as TaskList);
  pass();
  const row = window.taskList.gameObject.getComponentInChildren(GameSceneTaskItem) as GameSceneTaskItem;
  return () => row.onGetBtn();
}

/**
 * The article is changed in place to number 300, the `CateID` that both answers in its table row
 * carry.
 */
function buy() {
  const goods = globals.appData.getShopInfo(20);
  Object.assign(goods ?? {}, { nResID: 300, lPrice: 1, payType: PayType.money });
  return () => globals.appData.utilGlobalModule.dealBuyProp(goods as NonNullable<typeof goods>);
}

function payWithCard() {
  const { utilGlobalModule, shopList } = globals.appData;
  const [goods] = shopList;
  const order = { ErrorCode: 0, OrderID: 'order', PropID: goods.nResID, PayWay: AppType.ShengFuTong };
  utilGlobalModule.requestOrderId(order.PayWay, goods);
  // The order is a web request of its own and is answered during the preparation, so that the tap
  // does nothing but pay.
  requests.at(-1)?.answer(order);
  return () => utilGlobalModule.onShengFuTongPay(goods, order as OrderData, '123', '456');
}

function exchange() {
  const goods = { goodID: 1, goodName: '手机', price: 0, tp: 2 };
  return () => globals.appData.utilGlobalModule.sendExchangeMsg(goods as never, 'Ace', '1', 'here');
}

function phoneCredit() {
  const window = new ExchangePhoneFeeWindowUI().init().getComponent(Window) as ExchangePhoneFeeWin;
  pass();
  window.setGoodData({ goodID: 1, goodName: '话费', price: 0, tp: 1, path: '' }, PaidWith.Tickets);
  window.phoneNumInput.text = window.phoneRepeatInput.text = '13812345678';
  return () => window.onExChangeButton();
}

/** A window's button, by the method that hears it. */
function tap(screen: new () => Parser, button: string) {
  // Deferred twice: `tap` itself runs while the table is built, before there is a session. The
  // function it returns opens the window inside the test, and the innermost one is the tap.
  return () => {
    const window = new screen().init();
    pass();
    return () => window.sendMessage(button);
  };
}

function claimTask() {
  const window = new TaskWindowUI().init();
  // Lets the window start before the task list arrives by message.
  pass();
  game.receive('201,103', { ttp: 15, TaskID: [8], states: [2] });
  pass();
  // Looked up at each tap, in case the list has been drawn anew. Without a row the tap does
  // nothing, and the count of requests would show it.
  return () => window.getComponentInChildren(TaskItem)?.onGetBtn();
}

/**
 * Serves binding, registering and recovering, whose windows share these three inputs. Like `tap`,
 * it runs while the table is built and opens nothing until a test calls its result.
 */
function form(screen: new () => Parser, button: string) {
  return () => {
    const window = new screen().init().getComponent(Window) as PhoneForm;
    pass();
    window.phoneNum.text = '13812345678';
    window.verificationCode.text = '123456';
    window.passWorld.text = 'secret1';
    return () => window.sendMessage(button);
  };
}

function askService() {
  const window = new FeedBackWindowUI().init().getComponent(Window) as FeedBackWin;
  pass();
  // Opening the window has already made a web request; it gets an empty list, so that it is out of
  // the way before the question is sent.
  requests.at(-1)?.answer({ ErrorCode: 0, Data: [] });
  return () => {
    // Typed again at each tap, so that a second tap is not held back merely for want of text.
    window.adviceInput.text = '怎样才能拿到更多的奖券？';
    window.onFeedBtn();
  };
}

function card(isFriend: boolean) {
  // Calls `openCard` again at each tap, so the second tap does not rely on the card of the first.
  // For a friend the button ends the friendship with 208,5, for others it asks for one with 208,2.
  return () => () => openCard(isFriend).btn.sendMessage('onTouchTab');
}

/** Of a friend, or of somebody who asks to be one. */
function row(tab: 0 | 1, button: 1 | 2) {
  // Tab 0 lists the friends, where button 1 gives coins; tab 1 lists those who ask, where button 1
  // refuses and button 2 agrees.
  return () => {
    const friends = openFriends(game, [person(5)], [person(5)]);
    friends.show(tab);
    return () => friends.rows()[0]?.[`btn${button}`].sendMessage('onTouchTab');
  };
}

function shout() {
  globals.appData.propList.set(224, 2);
  const window = new ChatWorldWindowUI().init().getComponent(Window) as ChatWorldWin;
  pass();
  window.chatInput.text = '有人吗？';
  return () => window.chatBtn.sendMessage('onTouchTab');
}

/**
 * The id has to be that of `person(5)`, whom `row` puts into the lists.
 */
function friend(code: number) {
  return { code, dwFriendID: 5 };
}

/**
 * Code 0 stands for success in the table, any other for a refusal. A function declaration, like
 * the helpers above, because the table calls it before this point is reached.
 */
function web(ErrorCode: number) {
  return { ErrorCode, UserID: 7 };
}

/**
 * The table above is built before this has a value, so its functions may read it only once a test
 * runs them.
 */
let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  game.enter();
});

/**
 * A function of its own because the list for `test.each` below is put together before a session
 * exists; `game.waitInVain` could not be read there yet.
 */
const wait = () => game.waitInVain();

describe.each(acts)('%s', (_, open, request, answer, done, refused, says = 1) => {
  const calls = () => requests.filter(({ call }) => call === request);
  // An empty `answer` marks an act that goes over the web, counted among the HTTP requests; the
  // others are counted among the commands sent on the socket.
  const sent = () => (answer ? game.sent(request) : calls()).length;
  const reply = (data: object) => {
    // Commands are answered by their number, web calls through the latest request of that name, so
    // after a second try it is the second one that gets the reply.
    if (answer) game.receive(answer, data);
    else calls().at(-1)?.answer(data);
    // Among the free gifts is what a phone is rewarded with.
    if (game.sent('201,3').length > 0) game.receive('201,103', { ttp: 4 });
  };
  // Breaks both ways in every row, whichever the act uses. No login reply is given after the
  // socket reopens, so the getter is made to answer true for the tap that follows.
  const cut = () => {
    calls().at(-1)?.fail();
    game.socket.onClose();
    game.socket.onOpen();
    vi.spyOn(game.socket, 'isLoggedIn', 'get').mockReturnValue(true);
  };
  // Empties both lists as it counts, so each call tells what was said since the one before.
  const said = () => [...game.banners.splice(0), ...game.popups.splice(0)].length;

  test('is not done twice by two taps, nor told twice', () => {
    const tap = open();
    tap();
    tap();
    expect(sent()).toBe(1);
    reply(done);
    expect(said()).toBe(says);
    // The same answer once more has to pass in silence.
    if (answer) reply(done);
    expect(said()).toBe(0);
  });

  test.each([
    ['is refused', () => reply(refused)],
    ['gets no answer', wait],
    ['is cut off', cut],
  ])('%s, and can be done again', (_, fail) => {
    const tap = open();
    tap();
    fail();
    // A failure is told exactly once in every row, even in those where success says nothing.
    expect(said()).toBe(1);
    tap();
    reply(done);
    expect(said()).toBe(says);
  });

  test('is told as done when the answer is only late', () => {
    open()();
    wait();
    // Throws away the notice about the missing answer, so that the count below is that of the late
    // one alone.
    said();
    reply(done);
    expect(said()).toBe(says);
  });

  test('goes on without its window', () => {
    const error = vi.spyOn(Debug, 'logError').mockReturnValue();
    open()();
    Window.cleanAll();
    // Lets the removal of the windows take effect before the answer arrives.
    pass();
    reply(done);
    // What a form sends over the web goes with it.
    if (answer) expect(said()).toBe(says);
    // Runs on for a while, so that a timer left behind by the window would still show up as a
    // logged error.
    run(10_100);
    expect(error).not.toHaveBeenCalled();
  });
});

test('without a connection the player is told at once', () => {
  const tap = buy();
  game.socket.onClose();
  // Nothing is waited for here: the banner has to be there as soon as the tap returns.
  tap();
  expect(game.banners).toHaveLength(1);
});

test('the balances tell whether a purchase without an answer was made', () => {
  buy()();
  // While the answer is out, the busy sign is up and 21,1 is not sent. Giving up takes the sign
  // down and sends 21,1 once, so that a purchase that did go through still comes to light.
  expect([game.busy.isUp, game.sent('21,1')]).toEqual([true, []]);
  wait();
  expect([game.busy.isUp, game.sent('21,1').length]).toEqual([false, 1]);
});
