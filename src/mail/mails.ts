import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { Mail } from '../base/Mail.ts';
import { type Reward, rewardCount } from '../base/rewards.ts';
import { type Columns, rows } from '../base/rows.ts';
import { Utils } from '../base/Utils.ts';
import { globals } from '../vek/index.ts';

/** By how much the server's times are ahead of the player's. */
const AHEAD = 8 * 60 * 60 * 1000;

/** What is attached: one article, or a row of a list of rewards. */
const Attached = { article: 0, row: 1 } as const;

export type MailList = Columns<{
  NickName: string;
  Msg: string;
  Mid: number | string;
  isLook: boolean | number;
  PropID: number;
  PropNum: number;
  Times: string;
  RewardType: number;
}>;

export function readMails(list: MailList): Mail[] {
  return rows(list, 'Mid').map((row) => ({
    mid: row.Mid,
    nickName: row.NickName ?? '',
    msg: row.Msg ?? '',
    time: row.Times ?? '',
    isLook: Boolean(row.isLook),
    canReceive: true,
    rewardType: row.RewardType ?? Attached.article,
    propId: row.PropID,
    propNum: row.PropNum,
  }));
}

export const mailDate = ({ time }: Mail) => new Date(Utils.readDate(time).getTime() - AHEAD);

export const hasAttachment = ({ propId, propNum }: Mail) => propId > 0 && propNum > 0;

const rewardRow = ({ propNum, r }: Mail) => r?.Rwd?.[propNum - 1];

/** The list of rewards that has to be asked for before anybody can tell what is attached. */
export const missingRewards = (mail: Mail) =>
  mail.rewardType === Attached.article || rewardRow(mail) ? null : mail.propId;

/** What is attached, each with its article or, where the shop has none, with the server's word for it. */
export function attachments(mail: Mail): Reward[] {
  if (!hasAttachment(mail)) return [];
  const { rewardType, propId, propNum } = mail;
  const row = rewardType === Attached.article ? `1:${propId}:${propNum}` : (rewardRow(mail) ?? '');
  return row
    .split(' ')
    .filter(Boolean)
    .map((entry) => {
      const [, name = '', count = ''] = entry.split(':');
      return { name, count, goods: globals.appData.getShopInfo(Number(name)) };
    });
}

export const attachmentCount = (reward: Reward) => rewardCount(reward, Utils.formatCutBySymbol);

/** What the player reads when it was claimed. */
export function claimText(mail: Mail): string {
  const { getMailRewardSucc, getMailRewardSucc2 } = LanguageConfig;
  const pieces = attachments(mail).flatMap((reward) =>
    reward.goods ? `${attachmentCount(reward)}*${reward.goods.name}` : [],
  );
  return pieces.length > 0 ? getMailRewardSucc + pieces.join('+') : getMailRewardSucc2;
}
