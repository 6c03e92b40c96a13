/** What the practice server offers. Figures and texts may be changed freely; pictures lie in `res/remote/`. */
import type { RoomConfig } from '../contract.ts';

/** What a new account starts with. */
export const WELCOME = { coins: 50_000, diamonds: 20, tickets: 0 };

const room = (
  id: number,
  name: string,
  seats: 5 | 9,
  smallBlind: number,
  [leastBuyIn, usualBuyIn, mostBuyIn]: [number, number, number],
  ante = 0,
): RoomConfig => ({
  id,
  port: 9000 + id,
  name,
  seats,
  tables: 8,
  smallBlind,
  ante,
  leastBuyIn,
  usualBuyIn,
  mostBuyIn,
  tableFee: 0,
  rake: smallBlind < 100 ? 0 : 0.02,
  dealerTip: smallBlind * 2,
  magicFacePrice: smallBlind * 2,
});

/** From small to large blinds. The list shows them in the order of their names. */
export const ROOMS: RoomConfig[] = [
  room(1, '1', 9, 10, [400, 2_000, 4_000]),
  room(2, '2', 5, 25, [1_000, 5_000, 10_000]),
  room(3, '3', 9, 50, [2_000, 10_000, 20_000]),
  room(4, '11', 5, 100, [4_000, 20_000, 40_000], 20),
  room(5, '12', 9, 250, [10_000, 50_000, 100_000]),
  room(6, '13', 9, 500, [20_000, 100_000, 200_000], 100),
  room(7, '21', 5, 1_000, [40_000, 200_000, 400_000]),
  room(8, '22', 9, 2_500, [100_000, 500_000, 1_000_000]),
  room(9, '41', 9, 5_000, [200_000, 1_000_000, 2_000_000], 1_000),
  room(10, '51', 5, 10_000, [400_000, 2_000_000, 4_000_000]),
];

export type Currency = 'coins' | 'diamonds' | 'yuan';

/** What the shop sells. */
export interface Goods {
  id: number;
  name: string;
  about: string;
  picture: string;
  kind: 'coins' | 'vip' | 'treasure';
  price: number;
  currency: Currency;
  /** Coins of a coin pack, else the number of pieces or days. */
  count: number;
  /** The prop that the buyer then owns. */
  prop?: number;
}

const coins = (id: number, price: number, count: number, step: number): Goods => ({
  id,
  name: `${count / 10_000}万游戏币`,
  about: '游戏币可用于牌桌带入和购买道具',
  picture: `shop/coins${step}.png`,
  kind: 'coins',
  price,
  currency: 'yuan',
  count,
});

const vip = (level: number, name: string, price: number): Goods => ({
  id: 349 + level,
  name,
  about: `每天领取礼包，有效期30天`,
  picture: `shop/vip${level}.png`,
  kind: 'vip',
  price,
  currency: 'yuan',
  count: 30,
  prop: 1 + level,
});

export const GOODS: Goods[] = [
  coins(7001, 6, 60_000, 1),
  coins(7002, 12, 130_000, 2),
  coins(7003, 30, 350_000, 3),
  coins(7004, 68, 850_000, 4),
  coins(7005, 128, 1_700_000, 5),
  coins(7006, 328, 4_600_000, 6),
  vip(1, '普通VIP', 10),
  vip(2, '白银VIP', 30),
  vip(3, '黄金VIP', 60),
  vip(4, '钻石VIP', 100),
  {
    id: 226,
    name: '改名卡',
    about: '修改一次昵称',
    picture: 'shop/rename.png',
    kind: 'treasure',
    price: 5_000,
    currency: 'coins',
    count: 1,
    prop: 226,
  },
  {
    id: 224,
    name: '喇叭',
    about: '向所有在线玩家喊话一次',
    picture: 'shop/horn.png',
    kind: 'treasure',
    price: 2_000,
    currency: 'coins',
    count: 1,
    prop: 224,
  },
  {
    id: 20480,
    name: '首充礼包',
    about: '首次充值后即可领取',
    picture: 'shop/gift.png',
    kind: 'treasure',
    price: 6,
    currency: 'yuan',
    count: 1,
  },
];
