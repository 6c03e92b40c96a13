/*
 * Plays the shop's windows against a session without a real server. A test opens a window, taps by
 * sending 'onTouchTab', feeds in answers with game.receive, and then looks at the requests,
 * banners and windows that came of it. Requests read through game.sent are used up, so a later
 * read counts afresh. Many windows close or change only after pass(), which is why it stands
 * before such checks. The session is new for each test and starts with GOODS in the shop.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ChannelConfig } from '../base/ChannelConfig.ts';
import { AppType, GoodsType, PayType } from '../base/enums.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import type { RoomData } from '../base/RoomData.ts';
import type { ShopInfo } from '../base/ShopInfo.ts';
import { article, columns } from '../base/testing/game.ts';
import type { List } from '../kelo/gui/index.ts';
import { stage } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { config } from '../platform/config.ts';
import { open } from '../vek/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import type { BuyPropWin } from './BuyPropWin.ts';
import { BuyPropWindowUI } from './BuyPropWindowUI.ts';
import type { ChoosePayWayWin } from './ChoosePayWayWin.ts';
import { ChoosePayWayWindowUI } from './ChoosePayWayWindowUI.ts';
import type { GetDoleWin } from './GetDoleWin.ts';
import { GetDoleWindowUI } from './GetDoleWindowUI.ts';
import type { ShengFuTongPayWin } from './ShengFuTongPayWin.ts';
import { ShengFuTongPayWindowUI } from './ShengFuTongPayWindowUI.ts';
import type { ShopGiftWin } from './ShopGiftWin.ts';
import { ShopGiftWindowUI } from './ShopGiftWindowUI.ts';
import type { ShopWin } from './ShopWin.ts';
import { ShopWindowUI } from './ShopWindowUI.ts';

/**
 * Must differ from the player's own id, since a purchase for oneself is not a gift.
 */
const FRIEND = 8;

/**
 * The price is for one piece: two of them cost 4000 coins.
 */
const prop = { ClientType: GoodsType.TREASURE, PayType: PayType.money, Price: '2000' };
/**
 * Beside the goods on offer stand some that the lists must leave out: 20, 7200 and 20480, 303
 * without a picture, and 304 and 226, which cost diamonds. They can still be fetched by id, as the
 * test of buying with diamonds does with 226.
 */
const GOODS = [
  article(300),
  article(301, { PropCount: 130_000, Price: '12' }),
  article(302, { PropCount: 350_000, Price: '30' }),
  article(20),
  article(7200),
  article(20480),
  article(303, { Img: '' }),
  article(304, { PayType: PayType.diamond }),
  article(224, prop),
  article(226, { ...prop, PayType: PayType.diamond, Price: '10' }),
  article(227, prop),
  article(350, { ClientType: GoodsType.EXTRAVIP }),
];

let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  game.enter();
  // The same shape in which the server's answer 203,101 brings the goods.
  game.appData.setShopList(columns(GOODS));
});

/**
 * The cast holds only for ids that are in GOODS.
 */
const goods = (id: number) => game.appData.getShopInfo(id) as ShopInfo;
/**
 * Reduces each row to the ids of its two articles. An odd number leaves item1 null in the last
 * row, which reads as undefined here: 300, 301 and 302 give [300, 301] and [302, undefined].
 */
const shown = (list: List) =>
  (list.dataSource.source as { item0: ShopInfo; item1: ShopInfo | null }[]).map(({ item0, item1 }) => [
    item0.nResID,
    item1?.nResID,
  ]);

test('the shop lists what is on offer, two in a row', () => {
  const shop = open<ShopWin>(ShopWindowUI);
  expect(shown(shop.chipListView)).toEqual([
    [300, 301],
    [302, undefined],
  ]);
  shop.propsSpr.sendMessage('onTouchTab');
  expect(shown(shop.propListView)).toEqual([[224, 227]]);
});

test('what is bought in a shop for a friend is for the friend, and nothing bought elsewhere', () => {
  // Kept as text, because a second reference to the list would change along with it. The friend's
  // id must not be written into the shop's own articles, or later purchases of them would go to
  // the friend too.
  const before = JSON.stringify(game.appData.shopList);
  const shop = open<ShopWin>(ShopWindowUI, (window) => {
    // Index 1 is the tab of props, whose list is read below.
    window.setChoosedIndex(1);
    window.targetId = FRIEND;
  });
  const [[row]] = [shop.propListView.dataSource.source as { item0: ShopInfo }[]];
  const quantity = open<BuyPropWin>(BuyPropWindowUI, (window) => window.setData(row.item0));
  expect(quantity.buyBtn.text).toBe('赠  送');
  quantity.onBuyBtn();
  expect(game.sent('203,3')).toMatchObject([{ data: { CateID: 224, dwCount: 1, RcvUserID: FRIEND } }]);
  expect(JSON.stringify(game.appData.shopList)).toBe(before);
});

test('whoever pays for a friend reads so before', () => {
  // Spreads the article into a new object, so the target does not stay on the shop's own. The
  // player's own id as the target leaves the name plain.
  const nameOf = (targetID: number) =>
    open<ChoosePayWayWin>(ChoosePayWayWindowUI, (way) => way.setShopData({ ...goods(300), targetID }))
      .shopNameLabel.text;
  const { name } = goods(300);
  expect([nameOf(FRIEND), nameOf(game.appData.userData.id)]).toEqual([`${name}（赠送好友）`, name]);
});

test('goods that do not come are asked for again with the next tap on a tab', () => {
  // With an empty list the shop has to ask the server.
  game.appData.shopList = [];
  const shop = open<ShopWin>(ShopWindowUI);
  const tap = () => shop.chipsSpr.sendMessage('onTouchTab');
  tap();
  // Opening the shop and tapping the tab make one request together, not two.
  expect(game.sent('203,1')).toHaveLength(1);
  // Lets 10200 pass in three steps, with a '0,1' received after each, while the request for the
  // goods stays unanswered.
  for (let beat = 0; beat < 3; beat++) {
    run(3400);
    game.receive('0,1');
  }
  expect(game.banners).toEqual(['数据加载失败，请检查您的网络链接后重试']);
  // Clears what was sent while waiting, so that the count below belongs to the new tap.
  game.sent();
  tap();
  expect(game.sent('203,1')).toHaveLength(1);
  game.receive('203,101', columns(GOODS));
  expect(shown(shop.chipListView)).toHaveLength(2);
});

/**
 * The answer for one kind, with a single article whose id tells the answers apart.
 */
const ticketGoods = (GoodID: number) => columns([{ GoodID, GoodName: 'a', tp: 1, Price: 5 }]);

test('the exchange list comes kind by kind, and only a whole one is kept', () => {
  const first = open<ShopWin>(ShopWindowUI);
  expect(game.sent('205,1')).toHaveLength(1);
  // Names the kinds there are. Each is then asked for with a 205,2 of its own, so two kinds make
  // two requests.
  game.receive('205,101', { TypeID: [1, 2] });
  expect(game.sent('205,2')).toHaveLength(2);
  game.receive('205,102', ticketGoods(1));
  // Closed after one answer of two: half a list must not be kept, or the next window would take it
  // for the whole.
  first.close();
  pass();
  expect(game.appData.exchangeList).toEqual([]);

  open<ShopWin>(ShopWindowUI);
  expect(game.sent('205,1')).toHaveLength(1);
  // What the first window had asked for.
  game.receive('205,102', ticketGoods(2));
  // The answer before this one came while the new window did not know its kinds yet. Had it
  // counted, the ids below would not be exactly 1 and 2.
  game.receive('205,101', { TypeID: [1, 2] });
  game.receive('205,102', ticketGoods(1));
  game.receive('205,102', ticketGoods(2));
  expect(game.appData.exchangeList.map(({ goodID }) => goodID)).toEqual([1, 2]);
  // The whole list is kept by now, so a third window asks for nothing.
  open<ShopWin>(ShopWindowUI);
  expect(game.sent('205,1')).toEqual([]);
});

test('whoever looks at the exchange list while it comes sees all of it in the end', async () => {
  const { exchangeListView, chipsSpr, ticketSpr } = open<ShopWin>(ShopWindowUI);
  // The sign of waiting is a window of its own, found by name among the roots of the stage.
  const isBusy = () => stage.roots.some(({ gameObject }) => gameObject.name === 'WindowLoadingUI');
  expect(isBusy()).toBe(false);
  ticketSpr.sendMessage('onTouchTab');
  expect(isBusy()).toBe(true);
  // Leaving the tab takes the sign of waiting away, though the list is still on its way.
  chipsSpr.sendMessage('onTouchTab');
  expect(isBusy()).toBe(false);
  ticketSpr.sendMessage('onTouchTab');
  // The rows appear only after dynamic imports have settled and a further pass, so reading the
  // length at once would be too early.
  const goods = async () => {
    await vi.dynamicImportSettled();
    pass();
    return exchangeListView.dataSource.length;
  };
  game.receive('205,101', { TypeID: [1, 2, 3, 4] });
  for (const kind of [1, 2, 3]) game.receive('205,102', ticketGoods(kind));
  // Three kinds of four have come, and nothing is shown yet. The fourth completes the list: four
  // articles, two in a row, give a length of 2.
  expect(await goods()).toBe(0);
  game.receive('205,102', ticketGoods(4));
  expect([await goods(), isBusy()]).toEqual([2, false]);
});

test.each([
  { what: 'all the coins', id: 224, coins: 4000, buys: true },
  { what: 'one coin too few', id: 224, coins: 3999, missing: 1 },
  { what: 'diamonds and no coins', id: 226, coins: 0, diamonds: 20, buys: true },
  { what: 'too few diamonds', id: 226, coins: 4000, diamonds: 19 },
])('two of an article are bought with $what', ({ id, coins, diamonds = 0, buys = false, missing }) => {
  // The coins are in money, the diamonds in gold.
  Object.assign(game.appData.userData, { money: coins, gold: diamonds });
  const window = open<BuyPropWin>(BuyPropWindowUI, (quantity) => quantity.setData(goods(id)));
  // Raises the quantity from one to two, so 224 costs 4000 coins and 226 costs 20 diamonds.
  window.onAddBtn();
  window.onBuyBtn();
  pass();
  expect(game.sent('203,3')).toHaveLength(buys ? 1 : 0);
  // Whoever buys coins first finds the window as it was.
  expect(window.isDestroyed).toBe(missing === undefined);
  // Missing coins open the window that sells them, on top of this one. Missing diamonds open
  // nothing, and the window closes without a request.
  expect(game.addWindow.mock.calls.map(([key]) => key)).toEqual(missing ? ['prefab/GetDoleWindowUI'] : []);
});

test('an article that the shop no longer has is told, and closes its window', () => {
  // The null stands for an article that could not be found.
  const window = open<BuyPropWin>(BuyPropWindowUI, (quantity) => quantity.setData(null));
  expect([game.banners, window.isDestroyed]).toEqual([['该商品不存在或已下架'], true]);
});

test.each([
  { where: 'in a browser', ways: [AppType.Alipay, AppType.WeiXinPay, AppType.ShengFuTong] },
  {
    where: 'on an iPhone',
    isIPhone: true,
    ways: [AppType.Alipay, AppType.WeiXinPay, AppType.ShengFuTong, AppType.IAP],
  },
  {
    where: 'on an iPhone whose store reviews the game',
    isIPhone: true,
    isReviewed: true,
    ways: [AppType.IAP],
  },
  { where: 'on a channel with a platform of its own', channel: AppType.XiaoMi, ways: [AppType.XiaoMi] },
])('$where money is paid in the ways $ways', ({ isIPhone = false, isReviewed = false, channel, ways }) => {
  // Replaced on the prototype, so that it holds for every instance.
  vi.spyOn(NativeBridge.prototype, 'isIPhone', 'get').mockReturnValue(isIPhone);
  game.appData.isHideExchange = !isReviewed;
  // A static field outlives the test, so each case sets it, with Normal where it names no channel.
  ChannelConfig.appTyppe = channel ?? AppType.Normal;
  const order = vi.spyOn(game.appData.utilGlobalModule, 'requestOrderId').mockReturnValue(true);
  const icons = ['iconAlipay', 'iconWeiXin', 'iconShengfuTong', 'iconIos'] as const;
  // Each icon gets a fresh window and is tapped twice. One order for each way shows that the
  // second tap does not order again.
  for (const icon of icons) {
    const window = open<ChoosePayWayWin>(ChoosePayWayWindowUI, (way) => way.setShopData(goods(300)));
    if (!window[icon].gameObject.active) continue;
    window[icon].sendMessage('onTouchTab');
    window[icon].sendMessage('onTouchTab');
  }
  expect(order.mock.calls.map(([way]) => way)).toEqual(ways);
});

test('whoever taps a way that only a phone has can choose again', () => {
  config.needsShellToPay = true;
  const window = open<ChoosePayWayWin>(ChoosePayWayWindowUI, (way) => way.setShopData(goods(300)));
  window.iconAlipay.sendMessage('onTouchTab');
  pass();
  // The tap brings a hint instead of an order, and the window stays open for another choice.
  expect([game.banners, window.isDestroyed]).toEqual([['网页版请选择盛付通充值卡支付'], false]);
});

/**
 * The cast covers for the other fields: baseScore is what the text below names.
 */
const room = { baseScore: 2000 } as RoomData;
const tapCross = (window: GetDoleWin) => window.closeBtn.sendMessage('onTouchTab');

test('whoever is broke gets relief money before leaving', () => {
  // One below 1000, from which on no relief is offered.
  game.appData.userData.money = 999;
  const window = open<GetDoleWin>(GetDoleWindowUI, (dole) => dole.setData(room, null, goods(300), 0));
  expect(window.tipLabel.text).toBe('本房间至少需要2000才能进行游戏，你的游戏币不足！');
  const isOffered = [window.firstPack, window.secondPack].map((row) => row.gameObject.renderer.enabled);
  expect(isOffered).toEqual([true, false]);
  // A get of 0 asks what relief there is; the answer to a claim carries 1.
  expect(game.sent('201,13')).toMatchObject([{ data: { get: 0 } }]);
  game.receive('201,113', { Score: 2000, num: 2, get: 0 });

  // The first tap on the cross shows the offer instead of closing. Once the relief is claimed, the
  // second one closes.
  tapCross(window);
  expect(window.doleItem.active).toBe(true);
  window.getDoleBtn.sendMessage('onTouchTab');
  game.receive('201,113', { Score: 2000, num: 1, get: 1 });
  // The new total, not the gain: 999 and the relief of 2000.
  game.receive('21,101', { Gold: 2999, Score: 0, TaScore: 0 });
  expect([window.yilingquGameObj.active, window.getDoleBtn.gameObject.active]).toEqual([true, false]);
  expect(window.tipLabel.text).toBe('');
  tapCross(window);
  pass();
  expect(window.isDestroyed).toBe(true);
});

// Each case lacks one condition for the offer: 1000 coins are just enough, an answer without num
// leaves no claims, and null means that no answer comes. In the last one relief is due, but Back
// does not stop for it.
test.each([
  ['there are coins enough', 1000, { Score: 2000, num: 2 }, tapCross],
  ['all relief is claimed', 0, { Score: 2000 }, tapCross],
  ['nothing is known of relief', 0, null, tapCross],
  ['Back is pressed', 0, { Score: 2000, num: 2 }, (window: GetDoleWin) => window.onApplicationQuit()],
])('the window closes at once when %s', (_, money, relief, leave) => {
  game.appData.userData.money = money;
  const window = open<GetDoleWin>(GetDoleWindowUI, (dole) => dole.setData(null, null, null, 5));
  if (relief) game.receive('201,113', { ...relief, get: 0 });
  leave(window);
  pass();
  expect(window.isDestroyed).toBe(true);
});

test('the window of missing coins goes with the news that they were bought', () => {
  const window = open<GetDoleWin>(GetDoleWindowUI, (dole) => dole.setData(null, null, goods(300), 500));
  const { money } = game.appData.userData;
  expect(window.tipLabel.text).toContain('还缺500游戏币');
  // Gold is a total, so 499 more leaves one coin missing and 500 more closes the window. Closing
  // does not rewrite the text, which is why it still names one coin in the second round.
  for (const [Gold, isDestroyed] of [
    [money + 499, false],
    [money + 500, true],
  ] as const) {
    game.receive('21,101', { Gold, Score: 0, TaScore: 0 });
    pass();
    expect(window.isDestroyed).toBe(isDestroyed);
    expect(window.tipLabel.text).toContain('还缺1游戏币');
  }
});

test('relief money is no longer on offer when coins were bought', () => {
  game.appData.userData.money = 0;
  const window = open<GetDoleWin>(GetDoleWindowUI, (dole) => dole.setData(null, null, goods(300), 5000));
  game.receive('201,113', { Score: 2000, num: 2, get: 0 });
  tapCross(window);
  // At 999 the relief stays on offer, at 1000 it is withdrawn, and at 5000 the missing coins are
  // there and the window closes.
  const seen = [999, 1000, 5000].map((Gold) => {
    game.receive('21,101', { Gold, Score: 0, TaScore: 0 });
    pass();
    return window.isDestroyed ? 'closed' : window.doleItem.active;
  });
  expect(seen).toEqual([true, false, 'closed']);
});

test('a prepaid card is checked line by line, and paid with once', () => {
  // Replaced, so that no payment starts and the calls can be counted.
  const pay = vi.spyOn(game.appData.utilGlobalModule, 'onShengFuTongPay').mockReturnValue();
  const order = { OrderID: 'order' };
  const window = open<ShengFuTongPayWin>(ShengFuTongPayWindowUI, (form) =>
    form.setShopData(goods(300), order as never),
  );
  // Taps first and then reads both warnings. The password is complained about only once there is a
  // number, and a warning goes when its line is filled.
  const warnings = () => {
    window.payButton.sendMessage('onTouchTab');
    return [window.cardNumWaring.text, window.cardPassWorldWaring.text];
  };
  expect(warnings()).toEqual(['请输入充值卡卡号！', '']);
  window.cardNumInput.text = '123';
  expect(warnings()).toEqual(['', '请输入充值卡密码！']);
  // A single blank counts as a password and is passed on untrimmed.
  window.cardPassWorldInput.text = ' ';
  // Two taps with a complete form, yet the payment below is called once.
  expect([warnings(), warnings()]).toEqual([
    ['', ''],
    ['', ''],
  ]);
  expect(pay.mock.calls).toEqual([[goods(300), order, '123', ' ']]);
});

test('the gift for the first recharge is claimed when it is due, whatever else is claimed', () => {
  // Task 1 is due in each answer, while the state of 20480 varies: 1 is not yet due, 2 can be
  // claimed. The window must therefore find its gift by id and not take the first entry.
  const gift = (state: number) => ({
    ttp: 6,
    TaskID: [1, 20480],
    reward: ['', '1:300:2'],
    states: [2, state],
  });
  const window = open<ShopGiftWin>(ShopGiftWindowUI);
  const offered = () => [window.getBtn.gameObject.active, window.cantGetObj.active];
  // Before any answer neither the button nor its counterpart shows.
  expect(offered()).toEqual([false, false]);
  game.receive('201,103', gift(1));
  expect(offered()).toEqual([false, true]);
  game.receive('201,103', { ...gift(2), ttp: 1 });
  game.receive('201,103', gift(2));
  expect(offered()).toEqual([true, false]);

  window.getBtn.sendMessage('onTouchTab');
  // The answer to another task's claim: it brings the banner but must not close this window.
  game.receive('201,108', { code: 1, taskid: 1 });
  pass();
  expect([window.isDestroyed, game.banners]).toEqual([false, ['领取成功']]);
  // Its own answer is lost: it may have been paid all the same.
  game.sent();
  // Once the wait is over, the window asks for the state of the tasks again. The late answer that
  // follows still counts as the claim's.
  game.waitInVain();
  expect(game.sent('201,3')).toContainEqual({ command: '201,3', data: { tp: 6 } });
  game.receive('201,108', { code: 1, taskid: 20480 });
  pass();
  expect(window.isDestroyed).toBe(true);
  expect(game.appData.utilGlobalModule.isShowShopGift).toBe(false);
  // One reward window in all: the claim of task 1 opened none.
  expect(game.addWindow.mock.calls.map(([key]) => key)).toEqual(['prefab/RewardEffectWindowUI']);
});
