/*
 * Shows one mail as a row of the mailbox and reports a tap on it. onDataChange fills the row and
 * keeps its mail; the tap sends that mail upwards as 'onMailChosen', which MailWin listens for on
 * its list. The row changes nothing in the mail itself: marking it as read is left to the window.
 */
import type { Mail } from '../base/Mail.ts';
import { Utils } from '../base/Utils.ts';
import { type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { hasAttachment, mailDate } from './mails.ts';

export interface MailRow {
  mail: Mail;
  isOpen: boolean;
}

/** A mail in the mailbox: a tap opens it. */
export class MailItem extends BaseBehaviour {
  /** Frames the open one. */
  choosedObj!: GameObject;
  itemBg!: Sprite;
  mailIconImg!: Sprite;
  titleLabel!: TextField;
  timeLabel!: TextField;
  /** Says that something is attached. */
  tipObj!: GameObject;

  /**
   * The mail shown last, which a tap must name; null until the first data has come.
   */
  private mail: Mail | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.itemBg, this.onChooseItem);
  }

  onDataChange({ mail, isOpen }: MailRow): void {
    this.mail = mail;
    this.setVisible(this.choosedObj, isOpen);
    this.mailIconImg.source = `mail.plist/${mail.isLook ? 'open' : 'close'}.png`;
    this.titleLabel.text = mail.nickName;
    this.timeLabel.text = Utils.formatDate(mailDate(mail), 'yyyy-MM-dd');
    this.setVisible(this.tipObj, hasAttachment(mail));
  }

  onChooseItem(): void {
    this.sendMessageUpwards('onMailChosen', this.mail);
  }
}
