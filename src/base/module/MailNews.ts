import { BaseBehaviour, Event, type Responses } from '../../vek/index.ts';
import { CMDConfig } from '../CMDConfig.ts';
import { MailStorage } from '../MailStorage.ts';
import { claimText, type Mail, type MailList, mailDate, type RewardRows, readMails } from '../mails.ts';
import { errorText } from '../resultText.ts';
import { Utils } from '../Utils.ts';

/** Keeps the player's mails, and tells what a claim has brought: the mailbox may be closed by then. */
export class MailNews extends BaseBehaviour {
  override readonly response: Responses<MailNews> = {
    onGetMailList: CMDConfig.GET_MAIL_LIST,
    onGetTaskReward: CMDConfig.GET_SELECT_REWARDLIST,
    onGetMailProp: CMDConfig.GET_MAIL_GETPROP,
    onNoAnswer: Event.noAnswer,
  };

  awake(): void {
    this.initResponse();
  }

  /** The server's, and those that were claimed on this device; the oldest first, since it ends first. */
  onGetMailList(list: MailList): void {
    const opened = MailStorage.getHadLookedMids();
    const mails = readMails(list);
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
  onGetTaskReward({ tid, r }: { tid: number | string; r: RewardRows }): void {
    for (const mail of this.appData.mailData) {
      if (mail.rewardType !== 0 && mail.propId === Number(tid)) mail.r = r;
    }
  }

  /** It may have been claimed all the same: then the server has it no more. After a cut the next login asks. */
  onNoAnswer({ cmd }: { cmd: string }): void {
    const isClaim = cmd === CMDConfig.SEND_MAIL_GETPROP;
    if (isClaim && this.socket.connected) this.socket.send(CMDConfig.SEND_MAIL_LIST);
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
    if (!mail?.canReceive) return;
    mail.canReceive = false;
    MailStorage.onAddMailGetList(JSON.stringify(mail));
    const text = claimText(mail);
    MailStorage.onAddSysNotice(text);
    this.showBanner(null, text);
  }
}
