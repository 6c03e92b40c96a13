/** What the practice server offers. Figures and texts may be changed freely; pictures lie in `res/remote/`. */
import { Genre, type RoomConfig } from '../contract.ts';

/** Some goods, and how much of them. Coins, diamonds and tickets are goods too; time is counted in seconds. */
export type Reward = [goods: number, amount: number];

export const COINS = 20;
export const DIAMONDS = 21;
export const TICKETS = 23;
export const HORN = 224;
export const RENAME_CARD = 226;
export const VIP = 350;

/** What a new account starts with. */
export const WELCOME = { coins: 50_000, diamonds: 20, tickets: 0 };

/** Relief money, for whoever has less than `below`. */
export const RELIEF = { below: 1_000, amount: 2_000, timesADay: 3 };
/** By VIP level, from 0. */
export const VIP_GIFTS = [0, 2_000, 8_000, 20_000, 45_000];
export const PHONE_REWARD: Reward = [COINS, 10_000];
export const TUTORIAL_REWARD: Reward = [COINS, 2_000];
/** What a player can give to a friend once a day, and to how many friends. */
export const FRIEND_GIFT = { amount: 500, friendsADay: 10 };

/** What the customer service answers to every question, after so many milliseconds. */
export const SERVICE = {
  answersAfter: 5_000,
  answer: '您好，您的问题已收到。这里是练习服务器，由程序自动回复，祝您游戏愉快！',
};

export const NOTICES = ['这里是练习服务器：充值不花钱，电脑玩家随时奉陪。', '适度娱乐，理性游戏。'];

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
  genre: Genre.Cash,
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
