/** What the practice server offers. Figures and texts may be changed freely; pictures lie in `res/remote/`. */
import { Genre, type RoomConfig } from '../contract.ts';

/** So much of some goods. Coins, diamonds and tickets are goods too; time is counted in seconds. */
export type Reward = [goods: number, amount: number];

export const COINS = 20;
export const DIAMONDS = 21;
export const TICKETS = 23;
export const HORN = 224;
export const RENAME_CARD = 226;
export const VIP = 350;
const MONTH = 30 * 86_400;

/** What a new account starts with. */
export const WELCOME = { coins: 50_000, diamonds: 20, tickets: 0 };

/** Relief money, for whoever has less than `below`. */
export const RELIEF = { below: 1_000, amount: 2_000, timesADay: 3 };
/** By VIP level, from 0. */
export const VIP_GIFTS = [0, 2_000, 8_000, 20_000, 45_000];
export const PHONE_REWARD: Reward = [COINS, 10_000];
export const TUTORIAL_REWARD: Reward = [COINS, 2_000];
/** What friends can give each other: each friend once a day, and so many friends. */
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

export type Currency = 'coins' | 'diamonds' | 'yuan';

export interface Goods {
  id: number;
  name: string;
  about: string;
  picture: string;
  /** Where the shop lists it; `hidden` goods only lend their name and picture to rewards. */
  shelf: 'coins' | 'vip' | 'props' | 'hidden';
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
];

/** What a task counts; a task that counts nothing is settled elsewhere, as binding a phone is. */
export type Measure = 'logins' | 'hands' | 'wins' | 'spins' | 'signIns' | 'purchases' | 'friends';

export interface Task {
  id: number;
  /** The lists that show it: 0 global, 1 daily, 3 activities, 4 free gifts, 6 first purchase, 15 daily must-do, 60 sign-in. */
  lists: number[];
  title: string;
  about: string;
  counts?: Measure;
  goal: number;
  reward: Reward[];
  /** How often the reward can be had. */
  per: 'day' | 'month' | 'life';
  /** Where its button leads: 13 cash rooms, 16 shop, 24 friends, 63 relief money, 64 phone, 85 wheel. */
  leadsTo?: number;
  picture?: string;
}

/** Ids that the client knows by heart. */
export const TUTORIAL = 4000;
export const RELIEF_TASK = 5099;
export const PHONE_TASK = 5100;
export const FIRST_PURCHASE = 20480;
export const SIGN_IN = 22000;

const daily = (
  id: number,
  list: 1 | 15,
  about: string,
  counts: Measure,
  goal: number,
  reward: Reward,
): Task => ({
  id,
  lists: [list],
  title: `${reward[1]}${reward[0] === TICKETS ? '奖券' : '游戏币'}`,
  about,
  counts,
  goal,
  reward: [reward],
  per: 'day',
  leadsTo: counts === 'spins' ? 85 : 13,
});

const signIns = (id: number, goal: number, reward: Reward[], about: string): Task => ({
  id,
  lists: [60],
  title: `累计签到${goal}天`,
  about,
  counts: 'signIns',
  goal,
  reward,
  per: 'month',
});

export const TASKS: Task[] = [
  { id: TUTORIAL, lists: [0], title: '新手教学', about: '', goal: 1, reward: [TUTORIAL_REWARD], per: 'life' },
  { id: SIGN_IN, lists: [0], title: '每日签到', about: '', goal: 1, reward: [], per: 'day' },
  {
    id: FIRST_PURCHASE,
    lists: [0, 6],
    title: '首充礼包',
    about: '首次充值后领取',
    counts: 'purchases',
    goal: 1,
    reward: [
      [COINS, 60_000],
      [HORN, 2],
      [VIP, 7 * 86_400],
    ],
    per: 'life',
  },
  daily(1001, 1, '在现金桌玩5局', 'hands', 5, [COINS, 1_000]),
  daily(1002, 1, '在现金桌玩20局', 'hands', 20, [COINS, 4_000]),
  daily(1003, 1, '在现金桌赢3局', 'wins', 3, [COINS, 2_000]),
  daily(1004, 1, '在现金桌赢10局', 'wins', 10, [TICKETS, 50]),
  daily(1501, 15, '登录游戏', 'logins', 1, [COINS, 500]),
  daily(1502, 15, '转动一次幸运转盘', 'spins', 1, [COINS, 500]),
  {
    id: 1,
    lists: [3],
    title: '签到有好礼9527',
    about: '每天免费转动一次幸运转盘，累计签到还能打开宝箱。',
    goal: 0,
    reward: [],
    per: 'life',
    leadsTo: 85,
    picture: 'icon1.png',
  },
  {
    id: 2,
    lists: [3],
    title: '首充大礼包',
    about: '首次充值任意金额，即可领取游戏币、喇叭和VIP体验。',
    goal: 0,
    reward: [],
    per: 'life',
    leadsTo: 16,
    picture: 'icon2.png',
  },
  {
    id: RELIEF_TASK,
    lists: [4],
    title: '救济金',
    about: `游戏币少于${RELIEF.below}时可领取${RELIEF.amount}游戏币，每天${RELIEF.timesADay}次`,
    goal: RELIEF.below,
    reward: [[COINS, RELIEF.amount]],
    per: 'day',
    leadsTo: 63,
    picture: 'icon_jiujijin.png',
  },
  {
    id: PHONE_TASK,
    lists: [4],
    title: '绑定手机',
    about: `绑定手机号码，账号更安全，再送${PHONE_REWARD[1]}游戏币`,
    goal: 1,
    reward: [PHONE_REWARD],
    per: 'life',
    leadsTo: 64,
    picture: 'icon_shouji.png',
  },
  {
    id: 5101,
    lists: [4],
    title: '结交好友',
    about: '拥有一位好友',
    counts: 'friends',
    goal: 1,
    reward: [[COINS, 3_000]],
    per: 'life',
    leadsTo: 24,
    picture: 'icon_haoyou.png',
  },
  signIns(22011, 3, [[COINS, 3_000]], '3000游戏币'),
  signIns(22012, 7, [[COINS, 8_000]], '8000游戏币'),
  signIns(
    22013,
    15,
    [
      [COINS, 20_000],
      [HORN, 1],
    ],
    '2万游戏币\n喇叭',
  ),
  signIns(
    22014,
    25,
    [
      [COINS, 50_000],
      [TICKETS, 200],
    ],
    '5万游戏币\n200奖券',
  ),
];

export interface Wheel {
  id: number;
  cost: number;
  /** Ten prizes in the order of the slots, and how many of a hundred spins stop at each. */
  prizes: [reward: Reward, chance: number][];
}

const paidWheel = (id: number, cost: number): Wheel => ({
  id,
  cost,
  prizes: [
    [[COINS, cost * 0.5], 22],
    [[COINS, cost], 18],
    [[TICKETS, cost / 500], 10],
    [[COINS, cost * 0.3], 18],
    [[COINS, cost * 2], 6],
    [[HORN, 1], 8],
    [[COINS, cost * 0.8], 12],
    [[COINS, cost * 5], 1],
    [[DIAMONDS, cost / 1_000], 4],
    [[RENAME_CARD, 1], 1],
  ],
});

/** The first is the free one, whose daily spin is the day's sign-in. */
export const WHEELS: Wheel[] = [
  {
    id: SIGN_IN,
    cost: 0,
    prizes: [
      [[COINS, 500], 24],
      [[COINS, 1_000], 20],
      [[DIAMONDS, 1], 10],
      [[COINS, 800], 18],
      [[COINS, 5_000], 4],
      [[TICKETS, 10], 8],
      [[COINS, 1_500], 10],
      [[HORN, 1], 3],
      [[COINS, 20_000], 1],
      [[TICKETS, 50], 2],
    ],
  },
  paidWheel(22001, 10_000),
  paidWheel(22002, 50_000),
  paidWheel(22003, 200_000),
];
