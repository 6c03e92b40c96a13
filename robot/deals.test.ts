/*
 * Makes random deals in random weather and holds each against the server's account. A deal names
 * its action and the exact change it may cause; the test takes the state before and after, and
 * compares the difference. What the player is told is caught from banners and alerts, so words and
 * account can be checked against each other. After each deal the line is fair again and the login
 * complete before the account is read.
 */
import { expect, test, vi } from 'vitest';
import { HORN, RENAME_CARD } from '../server/data/catalogue.ts';
import { PRIZES } from '../server/data/exchange.ts';
import type { Member } from '../server/hall/member.ts';
import { Clock } from '../server/net/clock.ts';
import { PaidWith, readExchangeGoodInfo } from '../src/base/ExchangeGoodInfo.ts';
import { AppType } from '../src/base/enums.ts';
import { LanguageConfig } from '../src/base/LanguageConfig.ts';
import type { ShopInfo } from '../src/base/ShopInfo.ts';
import { Application } from '../src/kelo/index.ts';
import { BaseBehaviour, globals, Window } from '../src/vek/index.ts';
import type { Weather } from './network.ts';
import { Phone } from './phone.ts';

const { SEED = 1, DEALS = 300 } = process.env;
/**
 * Enough for the whole run: 300 horns at 2,000 coins take 600,000.
 */
const PLENTY = 100_000_000;
const COIN_PACK = 7001;

/** What is said of a deal that was not made. */
const RETRY = [LanguageConfig.connectClose, LanguageConfig.windowLoadFailTip];

/** What the player does, and what has changed afterwards on the account if it was done. */
type Deal = [name: string, act: () => void, change: Record<string, number>];

/**
 * expect.fail throws, so a catalogue without such a prize stops the file here and not in the
 * middle of a deal.
 */
const won = PRIZES.find(({ kind }) => kind === 12) ?? expect.fail();
const [credit] = PRIZES;
const parcel = PRIZES.find(({ kind }) => kind === 2) ?? expect.fail();

/**
 * Returns the action without doing it; the prize is looked up at each tap.
 */
const exchange = (id: number, paidWith: PaidWith, address: string) => () => {
  const { name, kind, price } = PRIZES.find((prize) => prize.id === id) ?? expect.fail();
  const goods = readExchangeGoodInfo({ GoodID: id, GoodName: name, tp: kind, Price: price });
  globals.appData.utilGlobalModule.sendExchangeMsg(goods, 'Ace', '13812345678', address, paidWith);
};
const article = (id: number) => globals.appData.getShopInfo(id) as ShopInfo;
const buy = (id: number) => () => globals.appData.utilGlobalModule.dealBuyProp(article(id));
const pay = (way: AppType) => () => globals.appData.utilGlobalModule.requestOrderId(way, article(COIN_PACK));

let friend: Member;
/**
 * Reads friend only when called, because the test registers that account long after this table is
 * built. The spread leaves the shop's own article without a target.
 */
const give = () =>
  globals.appData.utilGlobalModule.dealBuyProp({ ...article(HORN), targetID: friend.userID });

/**
 * The keys must be those of state() in the test below. Whatever is not listed must stay as it was,
 * so the empty change of the parcel without an address means that nothing may move.
 */
const deals: Deal[] = [
  [
    'tickets for phone credit',
    exchange(credit.id, PaidWith.Tickets, ''),
    { tickets: -credit.price, orders: 1 },
  ],
  [
    'tickets for coins',
    exchange(won.id, PaidWith.Tickets, ''),
    { tickets: -won.price, coins: 10_000, orders: 1 },
  ],
  ['a won copy', exchange(won.id, PaidWith.Copy, ''), { copies: -1, coins: 10_000, orders: 1 }],
  ['a parcel to nowhere', exchange(parcel.id, PaidWith.Tickets, ''), {}],
  ['coins for a horn', buy(HORN), { coins: -2000, horns: 1 }],
  ['a horn for a friend', give, { coins: -2000, presents: 1 }],
  ['diamonds for a card', buy(RENAME_CARD), { diamonds: -10, cards: 1 }],
  ['money for coins', pay(AppType.Alipay), { coins: 60_000 }],
  ['money for coins in two steps', pay(AppType.WeiXinPay), { coins: 60_000 }],
];

const troubles: Partial<Weather>[] = [
  {},
  { delay: 2_000 },
  { delay: 6_000 },
  { loss: 0.5 },
  { loss: 1 },
  { echoes: 1 },
  { cuts: 0.3 },
  { delay: 300, cuts: 0.2, loss: 0.2, echoes: 0.2 },
  { missing: 0.3 },
];

test('whatever the network does, nobody pays twice, or for nothing, or without a word', {
  timeout: 600_000,
}, async () => {
  const { random } = new Clock(1, Number(SEED));
  const any = <Value>(list: readonly Value[]) => list[Math.floor(random() * list.length)];
  const phone = new Phone(Number(SEED));
  const words: string[] = [];
  // The real methods do not run; their text is only collected. Both write to the one list that is
  // emptied before each deal.
  for (const kind of ['showBanner', 'showAlert'] as const) {
    vi.spyOn(BaseBehaviour.prototype, kind).mockImplementation(
      (_: unknown, text: string) => void words.push(text),
    );
  }
  phone.open();
  while (Application.loadedLevelName !== 'MainSceneUI') await phone.run(1000, 100);
  const account = phone.account ?? expect.fail();
  friend = phone.hall.accounts.register('friend', '0'.repeat(32), 'Friend') ?? expect.fail();
  // Written straight into the server's account. There is one won copy for each deal, so copies
  // last even if every draw falls on that deal.
  Object.assign(account, {
    coins: PLENTY,
    diamonds: PLENTY,
    tickets: PLENTY,
    won: Array(Number(DEALS)).fill(won.id),
  });
  globals.appData.utilGlobalModule.upDataPlayerChip(true);
  await phone.run(1000);

  const state = (): Record<string, number> => ({
    coins: account.coins,
    diamonds: account.diamonds,
    tickets: account.tickets,
    horns: account.props.get(HORN) ?? 0,
    cards: account.props.get(RENAME_CARD) ?? 0,
    presents: friend.mails.length,
    copies: account.won.length,
    orders: account.exchanges.length,
  });
  for (let i = 0; i < Number(DEALS); i++) {
    const [name, act, change] = any(deals);
    const weather = any(troubles);
    // The friend has taken what came before, and the list of orders never gets full.
    friend.mails = [];
    // Cleared before the state is taken, or the clearing itself would count as a change.
    account.exchanges = [];
    const before = state();
    words.length = 0;
    // The weather comes last, so its own delay replaces the 60 ms.
    phone.network.change({ delay: 60, ...weather });
    // One to three taps: a draw of 0.5 starts at 2.5, taps at 2.5 and 1.5, and stops at 0.5.
    // However many there are, the change allowed is that of a single deal.
    for (let taps = 1 + 3 * random(); taps >= 1; taps--) {
      act();
      // Half of the taps are followed by the next without any time between them.
      if (random() < 0.5) await phone.run(30, 30);
    }
    if (random() < 0.2) phone.network.cut();
    // Stops at the first word, or after 20 seconds of silence.
    for (let seconds = 0; words.length === 0 && seconds < 20; seconds++) await phone.run(1000, 200);
    const what = `deal ${i}, ${name}, in ${JSON.stringify(weather)}: ${words}`;
    // Whoever still waits to be logged in again sees that, and not what became of an order.
    if (!weather.loss || !name.startsWith('money')) expect(words, what).not.toEqual([]);

    phone.network.change({});
    // Runs at least once, so late answers have 7 seconds to arrive even if the connection never
    // broke.
    do await phone.run(7000, 500);
    while (!globals.socket.connected || !globals.globalBehaviour.loginLogic.isComplete);
    const after = state();
    // Keeps only what differs: a horn bought gives coins -2000 and horns 1, and nothing else.
    const changed = Object.fromEntries(
      Object.keys(after).flatMap((key) =>
        after[key] === before[key] ? [] : [[key, after[key] - before[key]]],
      ),
    );
    const successes = words.filter((word) => word.includes('成功')).length;
    expect(successes, what).toBeLessThan(2);
    // Either sign of success, a word or a change, demands the full change. So a success without
    // goods fails, and so does a payment along with the advice to try again.
    if (successes > 0 || Object.keys(changed).length > 0) {
      expect(changed, what).toEqual(change);
      for (const retry of RETRY) expect(words, what).not.toContain(retry);
    }
    const { money, ticket } = globals.appData.userData;
    // Where messages were lost the game may show old figures, so it asks for them again instead of
    // being compared.
    if (!weather.loss) expect([money, ticket], what).toEqual([account.coins, account.tickets]);
    else globals.appData.utilGlobalModule.upDataPlayerChip();
    Window.cleanAll();
  }
  await phone.finish();
});
