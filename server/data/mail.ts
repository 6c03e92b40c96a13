import { COINS, DIAMONDS, HORN, RENAME_CARD, type Reward, TICKETS } from './catalogue.ts';

/** Who writes for the house: a name that no player can have. */
export const SYSTEM = '系统';

/** As the mailbox tells the player. */
export const KEPT_FOR = 7 * 86_400_000;
export const MOST_KEPT = 40;

/** Several things in one mail. The client asks for this list, of which a mail names a row, counted from 1. */
export const PARCEL_LIST = 30_000;
export const PARCELS: Reward[][] = [
  [
    [RENAME_CARD, 1],
    [DIAMONDS, 10],
    [HORN, 2],
  ],
  [
    [COINS, 3_000],
    [TICKETS, 20],
  ],
];

/** One thing, a parcel by its row, or nothing. */
export type Attachment = Reward | number | null;

/** What waits in the mailbox of a new account. */
export const FIRST_MAILS: { text: string; attached: Attachment }[] = [
  { text: '欢迎来到德州扑克！送您一份见面礼，祝您玩得开心。', attached: [COINS, 8_000] },
  { text: '送您一份新手礼包：改名卡、钻石和喇叭。给自己起个响亮的名字吧！', attached: 1 },
  {
    text: '新手小贴士：\n在大厅点击“立即游戏”就能入座；点击自己的头像，可以修改昵称、更换头像和绑定手机。\n每天的任务、签到和好友赠送都有游戏币可领，祝您牌运亨通！',
    attached: null,
  },
];
