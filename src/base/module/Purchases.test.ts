/*
 * Checks how the game module buys articles with coins over the socket, and how it orders and pays
 * for packs over HTTP. Each test drives the module directly, plays the server through game.receive
 * or the answer of a recorded request, and then compares what was sent and what the player was
 * shown. The screen is busy while an answer is awaited, so many tests also check that it is given
 * back. Time passes only through run, and 5100 outlasts the waits that are tested here.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { run } from '../../kelo/testing.ts';
import { config } from '../../platform/config.ts';
import { AppType, PayType } from '../enums.ts';
import { LanguageConfig } from '../LanguageConfig.ts';
import type { ShopInfo } from '../ShopInfo.ts';
import { article, columns, openGlobals } from '../testing/game.ts';
import { requests } from '../testing/http.ts';
import type { OrderData } from './Purchases.ts';

// Vitest lifts this above the imports, so whatever loads the HTTP module gets the recording one,
// whose calls turn up in requests.
vi.mock('../../platform/http.ts', () => import('../testing/http.ts'));

const ME = 1;
const FRIEND = 2;

let game: ReturnType<typeof openGlobals>;

/**
 * For example, goods(303, 30, 300000, PayType.rmb) is a pack of 300000 coins with the price "30",
 * which the payment request later carries as that same string.
 */
const goods = (id: number, price: number, coins: number, PayType: PayType) =>
  article(id, { Price: String(price), PropCount: coins, PayType });

/**
 * The cast hides a missing article, so the id has to be one of those listed in beforeEach.
 */
const known = (id: number) => game.appData.getShopInfo(id) as ShopInfo;

beforeEach(() => {
  game = openGlobals();
  // The three packs for money are not listed by size. Taking the first one that suffices would
  // pick 301 for a need of 100000, and the test of the packs would fail.
  game.appData.setShopList(
    columns([
      goods(300, 100, 0, PayType.money),
      goods(201, 1, 0, PayType.money),
      goods(350, 1, 0, PayType.money),
      goods(301, 98, 980000, PayType.rmb),
      goods(302, 6, 60000, PayType.rmb),
      goods(303, 30, 300000, PayType.rmb),
    ]),
  );
  game.logIn(ME);
});

// At 100 apiece, 10 cost 1000 and 11 cost 1100, so these rows rely on a player who holds at least
// 1000 coins but fewer than 1100. The row of a friend's card with VIP 5 settles the order of the
// checks: the level held is complained of before the ban on giving cards away.
test.each([
  {
    what: 'as many as the coins allow',
    id: 300,
    count: 10,
    sent: { CateID: 300, dwCount: 10, RcvUserID: ME },
  },
  { what: 'more than that', id: 300, count: 11, banner: LanguageConfig.chipsNotEnoughToBuy },
  { what: 'none', id: 300, count: 0 },
  { what: 'a card below the VIP level held', id: 201, vip: 5, banner: LanguageConfig.vipTooHigh },
  { what: 'a card of the VIP level held', id: 201, vip: 3, sent: { CateID: 201, dwCount: 1, RcvUserID: ME } },
  { what: 'a card for a friend', id: 350, for: FRIEND, banner: LanguageConfig.dialog_vipcannotgive },
  {
    what: 'a card below the VIP level held for a friend',
    id: 350,
    vip: 5,
    for: FRIEND,
    banner: LanguageConfig.vipTooHigh,
  },
  { what: 'a gift', id: 300, for: FRIEND, sent: { CateID: 300, dwCount: 1, RcvUserID: FRIEND } },
])('buys $what', ({ id, count, vip, for: targetID, sent, banner }) => {
  if (vip) game.appData.setPropListAndVIP({ data: [{ nResID: vip, nTime: 60 }] });
  // A row without a count buys one, while a count of 0 sends nothing and says nothing. Without a
  // target the buyer is the receiver.
  game.module.dealBuyProp({ ...known(id), targetID }, count);
  // The whole list is compared, so a refused purchase must not send anything at all.
  expect(game.sent).toEqual(sent ? [['203,3', sent]] : []);
  expect(game.shown).toMatchObject({ banners: banner ? [banner] : [], isBusy: Boolean(sent) });
  game.receive('203,103', { code: 1, CateID: id });
  expect(game.shown.isBusy).toBe(false);
});

test.each([
  ['made', 1, ['21,1', '203,2']],
  ['refused', 5, []],
])('asks for balances and props after a purchase only if it was made: %s', (_, code, asked) => {
  game.module.dealBuyProp(known(300));
  // Drops the purchase itself, so that only what its result sets off is left to compare.
  game.sent.length = 0;
  game.receive('203,103', { code, CateID: 300 });
  expect(game.sent.map(([command]) => command)).toEqual(asked);
});

test('what was bought can be used at once, unless a friend gets it', () => {
  const hasAfterBuying = (targetID: number) => {
    game.module.dealBuyProp({ ...known(300), targetID });
    game.receive('203,103', { code: 1, CateID: 300 });
    return game.appData.isOwnTool(300);
  };
  // The friend has to come first: once the player owns the article, the other purchase could no
  // longer show that it adds nothing.
  expect([hasAfterBuying(FRIEND), hasAfterBuying(ME)]).toEqual([false, true]);
});

test('buys for the user who is logged in, whoever was before', () => {
  game.module.dealBuyProp(known(300));
  game.logIn(FRIEND);
  // The first purchase is still unanswered here. The second must go to the new user all the same,
  // and so must the order, which names the receiver as a string.
  game.module.dealBuyProp(known(300));
  game.module.requestOrderId(AppType.Alipay, known(303));
  expect(game.sent.at(-1)?.[1]).toMatchObject({ RcvUserID: FRIEND });
  expect(requests[0].data).toMatchObject({ targetUserID: String(FRIEND) });
});

test('knows a gift as one when its result comes, whatever was bought meanwhile', () => {
  // The result names an article but no receiver, so the module has to remember that 303 was meant
  // for a friend, even after 302 was chosen for the player.
  game.module.dealBuyProp({ ...known(303), targetID: FRIEND });
  game.module.dealBuyProp(known(302));
  game.receive('39,1000', { orderId: 'a', nPropertyID: 303 });
  expect(game.shown.alerts[0]).toMatch(/^goods 303已赠送成功.*\n.*400-000-0000$/);
});

test('knows a gift also when it is paid after the next start', () => {
  // Both orders are for the same article, so after the restart only the order number can tell a
  // gift from another payment.
  for (const [i, OrderID] of ['gift', 'another'].entries()) {
    game.module.requestOrderId(AppType.Alipay, { ...known(303), targetID: FRIEND });
    requests[i].answer({ ErrorCode: 0, PropID: 303, PayWay: AppType.Alipay, OrderID });
  }
  const { shopList } = game.appData;
  // The new globals stand for the next start. The shop list is handed over so that 303 is still
  // known, while the gift has to be found in what was stored.
  game = openGlobals();
  Object.assign(game.appData, { shopList });
  for (const orderId of ['gift', 'other', '']) game.receive('39,1000', { orderId, nPropertyID: 303 });
  const told = game.shown.alerts.map((text) => text.includes('赠送成功'));
  expect(told).toEqual([true, false, false]);
});

test('tells of each payment once, also of those without a number', () => {
  // "a" and "b" are told once each, which makes two. The two empty numbers and the undefined one
  // cannot be recognised as repeats, so they add three more.
  const orders = ['a', 'b', 'a', 'b', '', '', undefined];
  for (const orderId of orders) game.receive('39,1000', { orderId, nPropertyID: 303 });
  expect(game.shown.alerts).toHaveLength(5);
});

test('pays an order in the way that the reply names', () => {
  const pay = vi.spyOn(game.bridge, 'doSDKPay').mockReturnValue();
  vi.spyOn(game.bridge, 'isPhone', 'get').mockReturnValue(true);
  // A pack for money sends no order yet; it first opens the window in which the way to pay is
  // chosen.
  game.module.dealBuyProp(known(303));
  expect(game.shown.windows[0]).toMatchObject({
    key: 'prefab/ChoosePayWayWindowUI',
    given: [{ nResID: 303 }],
  });

  game.module.requestOrderId(AppType.Alipay, known(303));
  // Alipay was asked for, but the reply says WeiXinPay, and the reply decides. This way needs a
  // second request before the SDK can be called, so the screen stays busy in between.
  requests[0].answer({ ErrorCode: 0, PropID: 303, PayWay: AppType.WeiXinPay, OrderID: 'order' });
  expect(game.shown.isBusy).toBe(true);
  expect(requests[1]).toMatchObject({ call: 'dealweixinorder', data: { orderID: 'order', price: '30' } });

  requests[1].answer({ ErrorCode: 0, Data: '{"sign":"a"}' });
  expect(game.shown.isBusy).toBe(false);
  // The data of the second reply reaches the SDK as the unparsed string.
  expect(pay).toHaveBeenCalledWith(
    AppType.WeiXinPay,
    expect.objectContaining({ nResID: 303 }),
    '{"sign":"a"}',
  );
});

test('says in a browser that the server completes an order, or that there only a prepaid card can pay it', () => {
  game.module.requestOrderId(AppType.IAP, known(303));
  requests[0].answer({ ErrorCode: 0, PropID: 303, PayWay: AppType.IAP });
  expect(game.shown).toMatchObject({ isBusy: false, banners: [LanguageConfig.paidByServer] });
  config.needsShellToPay = true;
  game.module.requestOrderId(AppType.IAP, known(303));
  // Still the one request from before: with the flag set, this order is turned down before it is
  // sent.
  expect(requests).toHaveLength(1);
  expect(game.shown).toMatchObject({
    isBusy: false,
    banners: [LanguageConfig.paidByServer, LanguageConfig.payByCard],
  });
  // The prepaid card is the way that remains open, so its order does go out as the second request.
  game.module.requestOrderId(AppType.ShengFuTong, known(303));
  expect(requests).toHaveLength(2);
});

// Article 9 is not in the shop list, so even a successful reply leaves nothing to pay for.
test.each([
  { what: 'refused', reply: { ErrorCode: 70 }, alerts: ['订单创建失败'] },
  {
    what: 'for goods that nobody knows',
    reply: { ErrorCode: 0, PropID: 9 },
    alerts: [LanguageConfig.GetOrderError],
  },
])('gives the screen back after an order $what', ({ reply, alerts }) => {
  game.module.requestOrderId(AppType.Alipay, known(303));
  requests[0].answer(reply);
  expect(game.shown).toMatchObject({ isBusy: false, alerts });
});

test.each([
  { who: 'the same player is made again', id: ME, sessions: ['old', 'new'] },
  { who: 'somebody else is dropped', id: FRIEND, sessions: ['old'] },
])('an order overtaken by a login of $who', ({ id, sessions }) => {
  game.appData.sessionID = 'old';
  game.module.requestOrderId(AppType.Alipay, known(303));
  game.logIn(id);
  game.appData.sessionID = 'new';
  // Code 10 refuses the old session when the new one is already known. The same player's order is
  // therefore repeated at once and keeps the screen busy, while the order of somebody else ends
  // here.
  requests[0].answer({ ErrorCode: 10 });
  expect(requests.map(({ data }) => data.sessionID)).toEqual(sessions);
  expect(game.shown.isBusy).toBe(sessions.length === 2);
});

test('an order refused before the new session is known waits for it, but not for ever', () => {
  game.appData.sessionID = 'old';
  game.module.requestOrderId(AppType.Alipay, known(303));
  // Unlike in the test before, no newer session is known yet, so the order is held back until the
  // server announces one.
  requests[0].answer({ ErrorCode: 10 });
  game.appData.sessionID = 'new';
  game.receive('18,105', { SessionID: 'new' });
  const orders = () => requests.filter(({ call }) => call === 'createorder');
  expect(orders().map(({ data }) => data.sessionID)).toEqual(['old', 'new']);

  // The repeated order was refused with the newest session there is, so it waits once more,
  // silently at first, and gives up when the time has run out.
  orders()[1].answer({ ErrorCode: 10 });
  expect(game.shown).toMatchObject({ isBusy: true, alerts: [] });
  run(5100);
  expect(game.shown).toMatchObject({ isBusy: false, alerts: [LanguageConfig.connectClose] });
  // A session that comes after giving up must not revive the order: there are still two orders and
  // one alert.
  game.receive('18,105', { SessionID: 'new' });
  run(5100);
  expect([orders().length, game.shown.alerts.length]).toEqual([2, 1]);
});

test('a payment refused since its session has ended begins anew with the order', () => {
  game.appData.sessionID = 'old';
  game.module.requestOrderId(AppType.WeiXinPay, known(303));
  requests[0].answer({ ErrorCode: 0, PropID: 303, PayWay: AppType.WeiXinPay, OrderID: 'a' });
  game.appData.sessionID = 'new';
  // Repeating only the payment would not do: the third request is a new order, not a second
  // dealweixinorder.
  requests[1].answer({ ErrorCode: 10 });
  expect(requests.map(({ call }) => call)).toEqual(['createorder', 'dealweixinorder', 'createorder']);
  expect(game.shown).toMatchObject({ isBusy: true, alerts: [] });
});

test('gives the screen back when no reply comes, and pays nothing when it is only late', () => {
  const pay = vi.spyOn(game.bridge, 'doSDKPay').mockReturnValue();
  game.module.requestOrderId(AppType.Alipay, known(303));
  run(5100);
  expect(game.shown).toMatchObject({ isBusy: false, alerts: [LanguageConfig.noAnswerTip] });
  // The player has already been told that no answer came, so this late success must not start a
  // payment.
  requests[0].answer({ ErrorCode: 0, PropID: 303, PayWay: AppType.Alipay });
  expect(pay).not.toHaveBeenCalled();
});

test('a prepaid card whose answer is lost needs no more words once it has paid', () => {
  game.module.requestOrderId(AppType.ShengFuTong, known(303));
  const order = { ErrorCode: 0, PropID: 303, PayWay: AppType.ShengFuTong, OrderID: 'a' };
  requests[0].answer(order);
  game.module.onShengFuTongPay(known(303), order as OrderData, '1', '2');
  // The payment arrives while the card's own answer is still awaited. It settles the matter, so no
  // alert about a missing answer may follow the one of success.
  game.receive('39,1000', { orderId: 'a', nPropertyID: 303 });
  run(5100);
  expect(game.shown.alerts).toEqual([expect.stringContaining('充值成功')]);
});

test.each([
  ['nothing more when it was paid meanwhile', 'b', 0],
  ['to look first, though an earlier order of the same was paid meanwhile', 'a', 1],
])('an order without a reply tells %s', (_, orderId, told) => {
  game.module.requestOrderId(AppType.Alipay, known(303));
  requests[0].answer({ ErrorCode: 0, PropID: 303, PayWay: AppType.Alipay, OrderID: 'a' });
  game.module.requestOrderId(AppType.Alipay, known(303));
  // The second order never gets its number. A payment of "b" fits no order known by number, so it
  // is taken for that one, while "a" belongs to the first order and leaves the second open.
  game.receive('39,1000', { orderId, nPropertyID: 303 });
  // Removes the alert of the payment itself, so that only the one about the missing reply is
  // counted.
  game.shown.alerts.length = 0;
  run(5100);
  expect(game.shown).toMatchObject({
    isBusy: false,
    alerts: [LanguageConfig.noAnswerTip].slice(0, told),
  });
});

// The smallest pack that covers the need is offered: for 100000 the 60000 of 302 are too few, so
// it is 303. No pack reaches 2000000, so the largest stands in, and a negative need gets the
// smallest.
test.each([
  { need: 100000, pack: 303 },
  { need: 2000000, pack: 301 },
  { need: -5, pack: 302 },
])('offers pack $pack to somebody who needs $need coins', ({ need, pack }) => {
  expect(game.module.getShopByChipNum(need)?.nResID).toBe(pack);
});

test('offers two different packs for a room', () => {
  // The cast allows a room with just these two fields. The first value given to the window is
  // skipped, and the two packs after it must differ.
  game.module.onMoneyNotEnough({ baseScore: 2000, maxTakeScore: 20000 } as never);
  const [, first, second] = game.shown.windows[0].given as ShopInfo[];
  expect([first.nResID, second.nResID]).toEqual([303, 302]);
});
