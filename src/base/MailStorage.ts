import { PlayerPrefs } from '../kelo/index.ts';
import { globals } from '../vek/index.ts';
import { Utils } from './Utils.ts';

const DAY = 24 * 60 * 60 * 1000;
const MOST = 20;

type MailID = number | string;

export interface LookedMail {
  mid: MailID;
  time: string;
}

export interface SystemNotice {
  msg: string;
  time: Date;
}

/** A mail as the mailbox holds it; here only its time matters. */
export interface ClaimedMail {
  /** The server's time, as text. */
  time: string;
}

/** What this device remembers of each user's mailbox. */
export const MailStorage = {
  /** Marks a mail as opened. */
  onAddLookMid(mid: MailID): void {
    if (MailStorage.isHadLooked(mid)) return;
    write('mailLookList', [...MailStorage.getHadLookedList(), { mid, time: new Date() }]);
  },

  isHadLooked(mid: MailID): boolean {
    return MailStorage.getHadLookedMids().has(String(mid));
  },

  /** Those of all opened mails: with hundreds of mails, asking for each would take its time. */
  getHadLookedMids(): ReadonlySet<string> {
    return new Set(MailStorage.getHadLookedList().map(({ mid }) => String(mid)));
  },

  getHadLookedList(): LookedMail[] {
    return read('mailLookList');
  },

  /** Keeps a mail whose attachments were claimed, given as JSON. */
  onAddMailGetList(mail: string): void {
    write('mailGetList', [...MailStorage.onGetMailGetList(), JSON.parse(mail)]);
  },

  onGetMailGetList<Mail extends ClaimedMail>(): Mail[] {
    return MailStorage.resetMailGetList(read<Mail>('mailGetList'));
  },

  /** Leaves out what is older than 6 days, and the oldest of too many. */
  resetMailGetList<Mail extends ClaimedMail>(mails: readonly Mail[]): Mail[] {
    return newest(mails.filter(({ time }) => age(Utils.readDate(time)) < 6 * DAY));
  },

  /** Notes down a reward. */
  onAddSysNotice(msg: string): void {
    write('sysNoticeList', [...MailStorage.onGetSysNoticeList(), { msg, time: new Date() }]);
  },

  onGetSysNoticeList(): SystemNotice[] {
    const stored = read<SystemNotice>('sysNoticeList');
    const notices = MailStorage.resetNotice(stored);
    if (notices.length < stored.length) write('sysNoticeList', notices);
    return notices;
  },

  /** Leaves out what is older than a day, and the oldest of too many. */
  resetNotice(notices: readonly { msg: string; time: Date | string }[]): SystemNotice[] {
    const dated = notices.map(({ msg, time }) => ({ msg, time: new Date(time) }));
    return newest(dated.filter(({ time }) => age(time) < DAY));
  },
};

const age = (time: Date) => Date.now() - time.getTime();

/** The lists grow by one at a time, so one too many is all there can be. */
const newest = <T>(list: T[]) => (list.length > MOST ? list.slice(1) : list);

const keyOf = (list: string) => `${globals.appData.userData.id}${list}`;

/** Whatever has become of the rest: what can still be read counts. */
function read<T extends { time: Date | string }>(list: string): T[] {
  try {
    const items: T[] = JSON.parse(PlayerPrefs.getString(keyOf(list), ''));
    return items.filter((item) => typeof item?.time === 'string');
  } catch {
    return [];
  }
}

function write(list: string, items: readonly unknown[]): void {
  PlayerPrefs.setString(keyOf(list), JSON.stringify(items));
}
