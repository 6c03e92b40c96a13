/*
 * Spends in two ways: real money for coins after running out of them, and coins on a present for a
 * friend. The second test checks the mailbox and the balance on the server.
 */
import { afterEach, expect, test } from 'vitest';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

let game: Game;
afterEach(() => game?.close());

test('whoever runs out of coins buys some, and is at a table again', async () => {
  game = await openGame({ server: { speed: 10 } });
  await ways['money not enough'](game);
  await game.tap('item1/购买按钮');
  await game.tap('支付宝按钮');
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitUntilGone('GetDoleWindowUI/内容');
  await game.tap('立即游戏');
  await game.waitForScene('GameSceneUI');
  expect(await game.errors()).toEqual([]);
});

test('a present is bought with coins, and waits in the mailbox of the friend', async () => {
  game = await openGame();
  await ways.friends(game);
  const { hall } = game.server;
  const [me] = hall.people();
  const friends = hall.everyone().filter(({ account }) => me.account.friends.has(account.userID));
  // Looks through the mails of all friends, so a present that went to a wrong one or was sent
  // twice shows up too.
  const presents = () =>
    friends.flatMap(({ account }) => account.mails.filter(({ text }) => text === '送您喇叭'));
  const { coins } = me.account;
  await game.tap('FriendItemUI/按钮2');
  await game.tap('propitemList/ShopItemUI/item0');
  await game.tap('增加数量按钮');
  await game.tap('BuyPropWindowUI/内容/购买按钮');
  // The lists must be equally long, so exactly one mail may be there. One tap on the plus button
  // makes the amount 2.
  await expect.poll(presents).toMatchObject([{ from: me.account.nickName, attached: [224, 2] }]);
  // Two pieces at 2,000 each cost 4,000.
  expect(me.account.coins).toBe(coins - 2 * 2_000);
});
