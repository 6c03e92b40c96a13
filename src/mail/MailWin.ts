/*
 * Shows the mails or the notices, whichever tab is selected, from appData.mailData and
 * MailStorage. Server answers and changes of tab all lead to onSetMailList, which decides what is
 * visible and, for mails, goes on to open, which draws the list and the details. Between redraws
 * the window holds only currentMail; the lists themselves are kept by MailNews, which must have
 * handled an answer before this window draws it.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { Mail } from '../base/Mail.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { Utils } from '../base/Utils.ts';
import {
  type Button,
  ChangeEvent,
  type List,
  type Scroller,
  type TextField,
  TouchEvent,
} from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { type Responses, type TabBar, Window } from '../vek/index.ts';
import type { MailRow } from './MailItem.ts';
import { attachments, hasAttachment, missingRewards } from './mails.ts';

/** The player's mails with what is attached to them, and notices of what the player has got lately. */
export class MailWin extends Window {
  override readonly response: Responses<MailWin> = {
    onGetMailList: CMDConfig.GET_MAIL_LIST,
    onGetTaskReward: CMDConfig.GET_SELECT_REWARDLIST,
    onGetMailProp: CMDConfig.GET_MAIL_GETPROP,
  };

  /** Mails, and notices. */
  tabs!: TabBar;
  mailList!: List;
  sysList!: List;
  noItemTips!: GameObject;
  /** How long notices stay. */
  systips!: GameObject;
  /** How many mails nobody has opened yet. */
  hotTipsObj!: GameObject;
  hotTipsLabel!: TextField;

  /** The open mail. */
  mailInfoObj!: GameObject;
  mailDetialLabel!: TextField;
  /** Around its text, which may be long. */
  detailScroller!: Scroller;
  fujianObj!: GameObject;
  attechmentList!: List;
  receiveButton!: Button;

  /**
   * Null until a mail is opened and again after a change of tab. After a new list only its mid
   * still counts, since the mails are new objects then.
   */
  private currentMail: Mail | null = null;

  override start(): void {
    super.start();
    this.addEvent(ChangeEvent.CHANGE, this.tabs, this.onTab);
    this.addEvent('onMailChosen', this.mailList, this.onGetChoosedMail);
    this.addEvent(TouchEvent.TouchTab, this.receiveButton, this.onReceiveBtn);
    // Mails at hand are shown at once while the new list is fetched. This comes before the
    // drawing, which leaves out the note about having no messages while the window waits.
    if (this.appData.mailData.length === 0) this.showWindowLoading();
    this.onSetMailList();
    this.socket.fetch(CMDConfig.SEND_MAIL_LIST);
  }

  /** Each begins at its top, the mails with the first one open. */
  onTab(): void {
    // Without an open mail, onSetMailList falls back to the first one.
    this.currentMail = null;
    for (const list of [this.mailList, this.sysList]) list.rewind();
    this.onSetMailList();
  }

  /** The new list is in the store already. */
  onGetMailList(): void {
    this.hideWindowLoading();
    // The set asks once for each list of rewards, even if several mails share it: three mails with
    // the same id make one request. The answers come to onGetTaskReward, which draws again.
    const lists = new Set(this.appData.mailData.map(missingRewards));
    for (const taskid of lists) if (taskid) this.socket.fetch(CMDConfig.SEND_SELECT_REWARDLIST, { taskid });
    this.onSetMailList();
  }

  onGetTaskReward(): void {
    this.onSetMailList();
  }

  onGetMailProp(): void {
    this.hideWindowLoading();
    this.onSetMailList();
  }

  /** The server keeps a mail with an attachment as new until that is claimed. */
  onGetChoosedMail(mail: Mail): void {
    // Must be looked at before open, which sets isLook: after it no mail would count as new and
    // nothing would be sent.
    if (!mail.isLook && !hasAttachment(mail))
      this.socket.send(CMDConfig.SEND_MAIL_LOOKOVER, { mid: mail.mid });
    this.open(mail);
  }

  onReceiveBtn(): void {
    // Without an open mail both are undefined and nothing is asked. The loading sign appears only
    // if ask has taken the request, as the answer is what hides it.
    const { mid, canReceive } = this.currentMail ?? {};
    if (canReceive && this.socket.ask(CMDConfig.SEND_MAIL_GETPROP, { mid })) this.showWindowLoading();
  }

  private onSetMailList(): void {
    const { mailData } = this.appData;
    const isMails = this.tabs.selected === 0;
    const notices = isMails ? [] : MailStorage.onGetSysNoticeList().reverse();
    const hasItems = (isMails ? mailData : notices).length > 0;
    this.setVisible(this.noItemTips, !hasItems && !this.isWaiting);
    this.setVisible(this.systips, !isMails && hasItems);
    this.setVisible(this.mailInfoObj, isMails && hasItems);
    this.setVisible(this.mailList.gameObject, isMails && hasItems);
    this.setVisible(this.sysList.gameObject, !isMails);
    // The open mail is sought by its mid and stays open through a refresh; if it is gone, the
    // first takes its place. With no mails, open is not called.
    if (!isMails) this.sysList.refresh(notices);
    else if (hasItems) this.open(Utils.getItem(mailData, 'mid', this.currentMail?.mid) ?? mailData[0]);
    this.showUnread();
  }

  /**
   * Draws the list and the details. It runs again for the same mail at each refresh, so whatever
   * must happen once depends on isLook or on a changed mid. The mail has to be an element of the
   * present mailData, because its row is found by identity.
   */
  private open(mail: Mail): void {
    // The same mail may come anew while it is read.
    if (String(mail.mid) !== String(this.currentMail?.mid))
      for (const part of [this.detailScroller, this.attechmentList]) part.rewind();
    this.currentMail = mail;
    if (!mail.isLook) {
      mail.isLook = true;
      // Kept by mid as well, so that MailNews can mark the mail as read when the next list brings
      // it as a new object. The count is renewed before showUnread reads it.
      MailStorage.onAddLookMid(mail.mid);
      this.appData.utilGlobalModule.countMails();
      this.showUnread();
    }
    const rows: MailRow[] = this.appData.mailData.map((other) => ({ mail: other, isOpen: other === mail }));
    this.mailList.refresh(rows);
    const rewards = attachments(mail);
    const isPresent = rewards.length > 0 && mail.nickName !== LanguageConfig.xitong;
    this.mailDetialLabel.text = isPresent ? mail.nickName + mail.msg : mail.msg;
    // The label has to lay out its new text before the scroller measures it, or the range would
    // still fit the mail before.
    this.mailDetialLabel.validateNow();
    this.detailScroller.measure();
    this.setVisible(this.fujianObj, rewards.length > 0);
    this.receiveButton.enabled = mail.canReceive;
    this.attechmentList.refresh(rewards);
  }

  private showUnread(): void {
    const { MailUnReardNum } = this.appData.utilGlobalModule;
    this.setVisible(this.hotTipsObj, MailUnReardNum > 0);
    this.hotTipsLabel.text = MailUnReardNum;
  }
}
