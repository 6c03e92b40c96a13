/*
 * Buys in the shop through the page and compares the account on the server after each stage. The
 * same goods are ordered twice: the first attempt ends in the address form, the second, with an
 * address on file, in a purchase. Then a prize among the belongings is turned into coins.
 */
import { afterEach, expect, test } from 'vitest';
import { type Game, openGame } from './game.ts';
import { belongings } from './ways/exchange.ts';
import { ways } from './ways.ts';

let game: Game;
// `game` may be unset if opening it failed.
afterEach(() => game?.close());

test('goods that come by post need an address first, and stand in the records; what was won is redeemed', async () => {
  game = await openGame();
  await ways.prizes(game);
  const [player] = game.server.hall.people();
  const tickets = player.account.tickets;
  /** Of the second row; the first is phone credit. */
  const order = async () => {
    // The card stands there before its name can be drawn.
    const names = await game.findAll('ShopExchangeItemUI/item1/名称label');
    const cards = await game.findAll('ShopExchangeItemUI/item1');
    // Names and cards come in the same order, so the index of one finds the other.
    const { x, y } = cards[names.findIndex(({ text }) => text === '耳机')];
    await game.tapAt(x + 40, y + 70);
  };
  await order();
  for (const [field, text] of [
    ['姓名输入框', '王小明'],
    ['手机号码输入框', '13812345678'],
    ['收货地址输入框', '杭州市西湖路1号'],
  ]) {
    await game.type(field, text);
  }
  await game.tap('AddressWindowUI/内容/修改按钮');
  await game.waitUntilGone('AddressWindowUI');
  // Saving the address buys nothing: the tickets are untouched and no exchange is recorded.
  expect(player.account).toMatchObject({ tickets, address: { name: '王小明' }, exchanges: [] });

  await order();
  await game.tap('DialogUI/内容/确认按钮');
  await expect.poll(() => player.account.tickets).toBe(tickets - 12_000);
  await game.waitUntilGone('DialogUI');
  await game.tap('兑换记录按钮');
  expect((await game.waitFor('ExchangeHistoryItemUI/名称label')).text).toBe('耳机');

  await game.tap('ExchangeHistoryWindowUI/内容/关闭按钮');
  await game.waitUntilGone('ExchangeHistoryWindowUI');
  await game.tap('ShopWindowUI/内容面板/关闭按钮');
  await game.waitUntilGone('ShopWindowUI');
  // Read just before the prize is used, so that the difference is the prize alone: 1万 is 10,000.
  const { coins } = player.account;
  await belongings(game);
  expect((await game.waitFor('道具名称label')).text).toBe('1万游戏币');
  await game.tap('使用按钮');
  await expect.poll(() => player.account.coins).toBe(coins + 10_000);
});
