import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { columns } from './columns.ts';
import { timeText } from './member.ts';
import { give } from './props.ts';
import type { Services } from './services.ts';

const DONE = 1;
const NOTHING_TO_CLAIM = 1037;
const MOST_LISTED = 50;
/** The client takes the times of mails for eight hours later than they are. */
const SHIFT = 8 * 3_600_000;

export const mail: Services = {
  [CMD.SEND_MAIL_LIST](player) {
    const newestFirst = player.account.mails.slice(-MOST_LISTED).reverse();
    const rows = newestFirst.map(({ id, from, text, reward, read, sentAt }) => ({
      NickName: from,
      Mid: id,
      isLook: read ? 1 : 0,
      Msg: text,
      Tp: 0,
      PropID: reward?.[0] ?? 0,
      PropNum: reward?.[1] ?? 0,
      Times: timeText(sentAt + SHIFT),
      RewardType: 0,
    }));
    player.send(CMD.GET_MAIL_LIST, columns(rows));
  },

  [CMD.SEND_MAIL_LOOKOVER](player, sent) {
    const seen = player.account.mails.find(({ id }) => id === sent.int('mid'));
    if (seen) seen.read = true;
  },

  /** The mail goes with its attachment: the client keeps claimed mails itself. */
  [CMD.SEND_MAIL_GETPROP](player, sent, hall) {
    const { account } = player;
    const mid = sent.int('mid');
    const claimed = account.mails.find(({ id }) => id === mid);
    if (claimed?.reward) {
      account.mails.splice(account.mails.indexOf(claimed), 1);
      give(player, claimed.reward, hall.world.now());
    }
    player.send(CMD.GET_MAIL_GETPROP, { code: claimed?.reward ? DONE : NOTHING_TO_CLAIM, mid });
  },
};
