import { CMDConfig } from '../base/CMDConfig.ts';
import type { Mail, RewardRows } from '../base/Mail.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { errorText } from '../base/resultText.ts';
import { Utils } from '../base/Utils.ts';
import { BaseBehaviour, Event, type Responses } from '../vek/index.ts';
import { claimText, type MailList, mailDate, readMails } from './mails.ts';

/** Keeps the player's mails, and tells what a claim has brought: the mailbox may be closed by then. */
export class MailNews extends BaseBehaviour {
  override readonly response: Responses<MailNews> = {
    onGetMailList: CMDConfig.GET_MAIL_LIST,
    onGetTaskReward: CMDConfig.GET_SELECT_REWARDLIST,
    onGetMailProp: CMDConfig.GET_MAIL_GETPROP,
    onNoAnswer: Event.noAnswer,
  };

  /** Mails whose claim got no answer, with whose they are. */
  private readonly unsure: { mail: Mail; userID: number }[] = [];

  awake(): void {
    this.initResponse();
  }

  /** The server's, and those that were claimed on this device; the oldest first, since it ends first. */
  onGetMailList(list: MailList): void {
    const opened = MailStorage.getHadLookedMids();
    const mails = readMails(list);
    this.settle(mails);
    // What is attached to a mail stays the same.
    const known = new Map(this.appData.mailData.map(({ mid, r }) => [String(mid), r]));
    for (const mail of mails) {
      mail.isLook ||= opened.has(String(mail.mid));
      mail.r = known.get(String(mail.mid));
    }
    const dated = [...mails, ...MailStorage.onGetMailGetList<Mail>()].map((mail) => ({
      mail,
      time: mailDate(mail).getTime(),
    }));
    this.appData.mailData = dated.sort((a, b) => a.time - b.time).map(({ mail }) => mail);
    this.appData.utilGlobalModule.countMails();
  }

  /** The wheel's lists come this way too. */
  onGetTaskReward({ tid, r }: { tid: number; r: RewardRows }): void {
    for (const mail of this.appData.mailData) {
      if (mail.rewardType !== 0 && mail.propId === tid) mail.r = r;
    }
  }

  /** It may have been claimed all the same: the next list tells. After a cut the login asks for it. */
  onNoAnswer({ cmd, data }: { cmd: string; data: object }): void {
    if (cmd !== CMDConfig.SEND_MAIL_GETPROP) return;
    const { mailData, userData } = this.appData;
    const mail = Utils.getItem(mailData, 'mid', (data as Mail).mid);
    if (mail) this.unsure.push({ mail, userID: userData.id });
    if (this.socket.connected) this.socket.send(CMDConfig.SEND_MAIL_LIST);
  }

  onGetMailProp({ code, mid }: { code: number; mid: number | string }): void {
    if (code !== 1) {
      this.showAlert(null, errorText(code));
      this.socket.send(CMDConfig.SEND_MAIL_LIST);
      return;
    }
    this.socket.send(CMDConfig.SEND_MAIL_LOOKOVER, { mid });
    this.appData.utilGlobalModule.upDataPlayerChip(true);
    const mail = Utils.getItem(this.appData.mailData, 'mid', mid);
    if (mail?.canReceive) this.keep(mail);
  }

  /** What the server has no more was claimed. */
  private settle(mails: readonly Mail[]): void {
    const listed = new Set(mails.map(({ mid }) => String(mid)));
    for (const { mail, userID } of this.unsure.splice(0)) {
      const isOwn = userID === this.appData.userData.id;
      if (isOwn && mail.canReceive && !listed.has(String(mail.mid))) this.keep(mail);
    }
  }

  /** The server forgets a claimed mail; this device keeps it for a while. */
  private keep(mail: Mail): void {
    mail.canReceive = false;
    MailStorage.onAddMailGetList(JSON.stringify(mail));
    const text = claimText(mail);
    MailStorage.onAddSysNotice(text);
    this.showBanner(null, text);
  }
}
