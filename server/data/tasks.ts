/*
 * Lists what players can earn rewards for, as plain data: a task names what it counts, the goal to
 * reach, the reward and how often it can be had. Small factories fill in what daily tasks,
 * activity steps and sign-in chests have in common. Progress is not kept here. Amounts shared with
 * other parts come from the catalogue, so that text and reward agree.
 */
import {
  COINS,
  HORN,
  PHONE_REWARD,
  RELIEF,
  type Reward,
  TICKETS,
  TUTORIAL_REWARD,
  VIP,
} from './catalogue.ts';

/** What a task counts; a task that counts nothing is settled elsewhere, as binding a phone is. */
export type Measure =
  'logins' | 'hands' | 'wins' | 'twoPairs' | 'straights' | 'spins' | 'signIns' | 'purchases' | 'friends';

export interface Task {
  id: number;
  /** Its lists: 0 global, 1 daily, 3 activities, 4 free gifts, 6 first purchase, 15 daily must-do, 60 sign-in. */
  lists: number[];
  title: string;
  about: string;
  /**
   * Left out for tasks settled elsewhere and for activities that only show a text and a button.
   */
  counts?: Measure;
  /**
   * How many of `counts` it takes. Without `counts` the meaning varies: the relief task puts its
   * coin limit here, and the activities 1 to 3 have 0.
   */
  goal: number;
  /**
   * Several goods can come at once; the list is empty where the entry itself pays nothing, as for
   * the daily sign-in.
   */
  reward: Reward[];
  /** How often the reward can be had. */
  per: 'day' | 'month' | 'life';
  /** Where its button leads: 13 cash rooms, 16 shop, 21 matches, 24 friends, 63 relief money, 64 phone, 85 wheel. */
  leadsTo?: number;
  picture?: string;
  /** The activity that it is a step of. */
  stepOf?: number;
}

/**
 * Used for both the text and the reward of task 5101, so that the two cannot drift apart.
 */
const FRIENDSHIP_REWARD = 3_000;

/** Ids that the client knows by heart. */
export const TUTORIAL = 4000;
export const RELIEF_TASK = 5099;
export const PHONE_TASK = 5100;
const FIRST_PURCHASE = 20480;
/**
 * Also the id of the free wheel in `wheels.ts`, whose daily spin is the sign-in.
 */
export const SIGN_IN = 22000;

/**
 * The title comes from the reward: 1,000 coins become 1000游戏币, and 50 tickets 50奖券. Whatever is
 * not tickets is called coins, so a reward in other goods would need a title of its own. Apart
 * from the spin, which leads to the wheel, all of them lead to the cash rooms, the login task too.
 */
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

/** A step of the weekend's activity. */
const warmUp = (id: number, what: string, counts: Measure, goal: number, reward: Reward): Task => ({
  id,
  lists: [3],
  stepOf: 3,
  title: '',
  // How far one has got stands behind it.
  about: `${what}，送${reward[1]}游戏币：`,
  counts,
  goal,
  reward: [reward],
  per: 'day',
});

/**
 * The title follows the goal, but `about` is written by hand and has to be changed along with
 * `reward`. Goals must fit into the shortest month, since the count is per month; the highest now
 * is 25.
 */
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

/**
 * The factories above are constants, so they have to stand before this list, which calls them
 * while the module loads. Tasks 31 and 32 point to activity 3 through `stepOf`, so that id must
 * not change alone.
 */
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
  daily(1001, 1, '玩5局', 'hands', 5, [COINS, 1_000]),
  daily(1002, 1, '玩20局', 'hands', 20, [COINS, 4_000]),
  daily(1003, 1, '赢3局', 'wins', 3, [COINS, 2_000]),
  daily(1004, 1, '赢10局', 'wins', 10, [TICKETS, 50]),
  daily(1005, 1, '用两对或更大的牌赢1局', 'twoPairs', 1, [COINS, 1_500]),
  daily(1006, 1, '用顺子或更大的牌赢1局', 'straights', 1, [TICKETS, 20]),
  daily(1501, 15, '登录游戏', 'logins', 1, [COINS, 500]),
  daily(1502, 15, '转动一次幸运转盘', 'spins', 1, [COINS, 500]),
  {
    id: 1,
    lists: [3],
    title: '签到有好礼',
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
    id: 3,
    lists: [3],
    title: '周末夺杯9527',
    about: '到牌桌上热热身，再去淘汰赛夺杯。今天的热身奖励：\n',
    goal: 0,
    reward: [],
    per: 'life',
    leadsTo: 21,
    picture: 'icon3.png',
  },
  warmUp(31, '玩满10局', 'hands', 10, [COINS, 2_000]),
  warmUp(32, '赢下3局', 'wins', 3, [COINS, 3_000]),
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
    about: `拥有一位好友，即送${FRIENDSHIP_REWARD}游戏币`,
    counts: 'friends',
    goal: 1,
    reward: [[COINS, FRIENDSHIP_REWARD]],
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
