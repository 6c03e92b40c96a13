/*
 * Opens the shop, its tabs and the windows for buying, and two offers that are reached from the
 * lobby: relief money and the gift. Ways into the shop go through shop(), which ends at the coin
 * packs. broke() also changes the player's account on the server before it taps.
 */
import { COINS } from '../../server/data/catalogue.ts';
import { charge } from '../../server/hall/props.ts';
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

/** With the coin packs before the player. */
export async function shop(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('商城按钮');
  await game.waitFor('chipitemList/ShopItemUI');
}

async function openTab(game: Game, tab: string, sight: string): Promise<void> {
  await shop(game);
  await game.tap(tab);
  await game.waitFor(sight);
}

export async function payWay(game: Game): Promise<void> {
  await shop(game);
  await game.tap('item0/购买按钮/价格label');
  await game.waitFor('ChoosePayWayWindowUI/内容');
}

/** With too few coins for any room. */
export async function broke(game: Game): Promise<void> {
  await lobby(game);
  const [player] = game.server.hall.people();
  // Charges all but 300 coins: of 10,000 it takes 9,700. This must come before the tap, since the
  // lack of coins is what brings up the relief window.
  charge(player, [COINS, player.account.coins - 300], game.server.hall.world.now());
  await game.tap('立即游戏');
  await game.waitFor('GetDoleWindowUI/内容');
}

/** Its button never stands still. */
export async function gift(game: Game): Promise<void> {
  await lobby(game);
  // Tells where the button is at this moment, so the tap at its centre has to follow at once;
  // anything awaited in between would let the button move on.
  const button = await game.find('礼包领取按钮');
  if (!button) throw new Error('There is no gift.');
  await game.page.touchscreen.tap(button.x + button.width / 2, button.y + button.height / 2);
  await game.waitFor('ShopGiftWindowUI/内容');
}

export const shopWays = {
  shop,
  'shop props': (game: Game) => openTab(game, '道具按钮', 'propitemList/ShopItemUI'),
  'shop vip': (game: Game) => openTab(game, 'VIP按钮', 'vip信息'),
  'shop exchange': (game: Game) => openTab(game, '奖券专区按钮', '兑换记录按钮'),
  quantity: async (game: Game) => {
    await openTab(game, '道具按钮', 'propitemList/ShopItemUI');
    await game.tap('propitemList/ShopItemUI/item0');
    await game.waitFor('BuyPropWindowUI/内容');
  },
  'quantity in diamonds': async (game: Game) => {
    // No rename card is given here, so saving the nickname leads to buying one; in profile.ts,
    // where the player has the card, the same button opens the input.
    await lobby(game);
    await game.tap('头像组/头像');
    await game.tap('保存昵称按钮');
    await game.waitFor('BuyPropWindowUI/内容');
  },
  'pay way': payWay,
  'prepaid card': async (game: Game) => {
    await payWay(game);
    await game.tap('盛付通按钮');
    await game.waitFor('ShengFuTongPayWindowUI/内容');
  },
  'money not enough': broke,
  'relief money': async (game: Game) => {
    await broke(game);
    await game.tap('GetDoleWindowUI/内容/关闭按钮');
    await game.waitFor('item2/领取按钮');
  },
  'first recharge gift': gift,
};
