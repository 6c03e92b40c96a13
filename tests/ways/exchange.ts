/*
 * Steers the game to the windows for spending tickets and for looking at one's belongings. The
 * ways in the table begin at the lobby; those through prizes() also get tickets and open the
 * exchange first. belongings() by itself expects its caller to be in the lobby already.
 */
import { TICKETS } from '../../server/data/catalogue.ts';
import { PRIZES } from '../../server/data/exchange.ts';
import { give } from '../../server/hall/props.ts';
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

/** With tickets to spend, before what they are good for. */
async function prizes(game: Game): Promise<void> {
  await lobby(game);
  const [player] = game.server.hall.people();
  give(player, [TICKETS, 50_000], game.server.hall.world.now());
  await game.tap('按钮集合/兑换按钮');
  await game.waitFor('ShopExchangeItemUI');
}

const open = (button: string, window: string) => async (game: Game) => {
  await prizes(game);
  await game.tap(button);
  await game.waitFor(window);
};

/** From the lobby. */
export async function belongings(game: Game): Promise<void> {
  await game.tap('头像组/头像');
  await game.tap('我的道具按钮');
  await game.waitFor('OwnPropWindowUI/内容/道具描述');
}

export const exchangeWays = {
  prizes,
  'phone credit': open('ShopExchangeItemUI/item0', 'ExchangePhoneFeeWindowUI'),
  'delivery address': open('兑换地址按钮', 'AddressWindowUI'),
  'exchange records': async (game: Game) => {
    await prizes(game);
    const { hall } = game.server;
    const [{ account }] = hall.people();
    // One record for each prize, all dated now, takes the place of what the account had. It is set
    // before the tap so that the window has rows to show.
    account.exchanges = PRIZES.map((prize) => ({ prize, at: hall.world.now() }));
    await game.tap('兑换记录按钮');
    await game.waitFor('ExchangeHistoryWindowUI');
  },
  belongings: async (game: Game) => {
    await lobby(game);
    await belongings(game);
  },
  'ways to tickets': async (game: Game) => {
    await lobby(game);
    await game.tap('奖券获取途径');
    await game.waitFor('GetMoreTicketWindowUI');
  },
};
