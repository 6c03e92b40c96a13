import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Reward } from '../data/catalogue.ts';
import { type Attachment, KEPT_FOR, MOST_KEPT, PARCEL_LIST, PARCELS } from '../data/mail.ts';
import { columns } from './columns.ts';
import type { Hall } from './hall.ts';
import { type Member, momentText, sendMail } from './member.ts';
import type { Player } from './player.ts';
import { give } from './props.ts';
import type { Services } from './services.ts';

const DONE = 1;
/** The rest of the mailbox is for letters. */
const MOST_PRESENTS = MOST_KEPT - 10;
/** Others have presents, too. */
const MOST_FROM_ONE = 10;
const NOTHING_TO_CLAIM = 1037;
/** The client takes the times of mails for eight hours later than they are. */
const SHIFT = 8 * 3_600_000;

const contents = (attached: Attachment): Reward[] =>
  typeof attached === 'number' ? (PARCELS[attached - 1] ?? []) : attached ? [attached] : [];

/** How the client is told of it. */
function named(attached: Attachment) {
  if (typeof attached === 'number') return { RewardType: 1, PropID: PARCEL_LIST, PropNum: attached };
  const [PropID, PropNum] = attached ?? [0, 0];
  return { RewardType: 0, PropID, PropNum };
}

/** Puts away what is too old, and then the oldest of what is too much. What can still be claimed stays. */
function sortMails(member: Member, now: number): void {
  const fresh = member.mails.filter(({ sentAt }) => sentAt > now - KEPT_FOR);
  const letters = fresh.filter(({ attached }) => attached === null);
  const tooMany = letters.slice(0, Math.max(0, fresh.length - MOST_KEPT));
  member.mails = fresh.filter((mail) => !tooMany.includes(mail));
}

/** Whether there is no room for another present from there. */
export function isFull(member: Member, sender: Member, hall: Hall): boolean {
  sortMails(member, hall.world.now());
  const presents = member.mails.filter(({ attached }) => attached !== null);
  const own = presents.filter(({ from }) => from === sender.nickName);
  return presents.length >= MOST_PRESENTS || own.length >= MOST_FROM_ONE;
}

function tellMails(player: Player, now: number): void {
  const { account } = player;
  sortMails(account, now);
  const rows = account.mails.map(({ id, from, text, attached, read, sentAt }) => ({
    NickName: from,
    Mid: id,
    isLook: read ? 1 : 0,
    Msg: text,
    Tp: 0,
    Times: momentText(sentAt + SHIFT),
    ...named(attached),
  }));
  player.send(CMD.GET_MAIL_LIST, columns(rows));
}

/** Whoever is there sees at once that something has come. */
export function sendPresent(to: Member, from: Member, text: string, present: Reward, hall: Hall): void {
  const now = hall.world.now();
  sendMail(to, from.nickName, text, present, now);
  const receiver = hall.online(to.userID);
  if (receiver) tellMails(receiver, now);
}

export const mail: Services = {
  [CMD.SEND_MAIL_LIST](player, _, hall) {
    tellMails(player, hall.world.now());
  },

  [CMD.SEND_MAIL_LOOKOVER](player, sent) {
    const seen = player.account.mails.find(({ id }) => id === sent.int('mid'));
    if (seen) seen.read = true;
  },

  /** The mail goes with its attachment: the client keeps claimed mails itself. */
  [CMD.SEND_MAIL_GETPROP](player, sent, hall) {
    const { mails } = player.account;
    const mid = sent.int('mid');
    const claimed = mails.find(({ id, attached }) => id === mid && attached !== null);
    if (claimed) {
      mails.splice(mails.indexOf(claimed), 1);
      for (const reward of contents(claimed.attached)) give(player, reward, hall.world.now());
    }
    player.send(CMD.GET_MAIL_GETPROP, { code: claimed ? DONE : NOTHING_TO_CLAIM, mid });
  },
};
