/*
 * Builds the shop's stock from four small factories, one for each kind of shelf, so that a row of
 * the table gives only what differs. What a purchase yields is a `Reward`, a goods id with an
 * amount, and the hidden entries turn such an id back into a name and a picture.
 */
import { COINS, DIAMONDS, HORN, RENAME_CARD, type Reward, TICKETS, VIP, VIP_GIFTS } from './catalogue.ts';

/**
 * In seconds, as rewards count time: 2,592,000.
 */
const MONTH = 30 * 86_400;

export type Currency = 'coins' | 'diamonds' | 'yuan';

export interface Goods {
  id: number;
  name: string;
  about: string;
  picture: string;
  /** Where the shop lists it; `hidden` goods only lend their name and picture to rewards. */
  shelf: 'coins' | 'vip' | 'props' | 'hidden';
  /**
   * Counted in `currency`; the hidden entries carry 0.
   */
  price: number;
  currency: Currency;
  /** What the buyer gets. */
  gives: Reward;
}

const currency = (id: number, name: string, picture: string): Goods => ({
  id,
  name,
  about: '',
  picture,
  shelf: 'hidden',
  price: 0,
  currency: 'yuan',
  gives: [id, 1],
});

/**
 * The name is worked out from the amount, so 60,000 coins read as 6万游戏币; an amount that is no
 * multiple of 10,000 would show a fraction.
 */
const coinPack = (id: number, price: number, amount: number, picture: string): Goods => ({
  id,
  name: `${amount / 10_000}万游戏币`,
  about: '用于牌桌带入\n和购买道具',
  picture,
  shelf: 'coins',
  price,
  currency: 'yuan',
  gives: [COINS, amount],
});

/**
 * Level 1 gets id 350 and level 4 id 353. The level also picks the daily gift from `VIP_GIFTS`,
 * where index 0 stands for no VIP, and the picture's file name.
 */
const vipCard = (level: number, name: string, price: number): Goods => ({
  id: VIP + level - 1,
  name,
  about: `30天内每天领取${VIP_GIFTS[level]}游戏币`,
  picture: `shop/vip${level}.png`,
  shelf: 'vip',
  price,
  currency: 'yuan',
  gives: [VIP + level - 1, MONTH],
});

const prop = (
  id: number,
  name: string,
  about: string,
  [price, currency]: [number, Currency],
  picture: string,
): Goods => ({
  id,
  name,
  about,
  picture,
  shelf: 'props',
  price,
  currency,
  gives: [id, 1],
});

/**
 * Ids 505 to 507 have to equal the `ticket` of matches 2 to 4, which is 504 + id - 1.
 */
export const GOODS: Goods[] = [
  currency(COINS, '游戏币', 'shop/coins1.png'),
  currency(DIAMONDS, '钻石', 'shop/diamonds1.png'),
  currency(TICKETS, '奖券', 'shop/ticket.png'),
  coinPack(7001, 6, 60_000, 'shop/coins1.png'),
  coinPack(7002, 12, 130_000, 'shop/coins2.png'),
  coinPack(7003, 30, 350_000, 'shop/coins3.png'),
  coinPack(7004, 68, 850_000, 'shop/coins4.png'),
  coinPack(7005, 128, 1_700_000, 'shop/coins5.png'),
  coinPack(7006, 328, 4_600_000, 'shop/coins6.png'),
  vipCard(1, '普通VIP', 6),
  vipCard(2, '白银VIP', 30),
  vipCard(3, '黄金VIP', 98),
  vipCard(4, '钻石VIP', 198),
  prop(RENAME_CARD, '改名卡', '修改一次昵称', [10, 'diamonds'], 'shop/rename.png'),
  prop(HORN, '喇叭', '在世界频道\n发送一条消息', [2_000, 'coins'], 'shop/horn.png'),
  prop(505, '五千淘汰赛门票', '报名时代替\n5000游戏币', [4_500, 'coins'], 'shop/ticket.png'),
  prop(506, '两万淘汰赛门票', '报名时代替\n2万游戏币', [18_000, 'coins'], 'shop/ticket.png'),
  prop(507, '奖券大师赛门票', '报名时代替\n20万游戏币', [180_000, 'coins'], 'shop/ticket.png'),
];
