/*
 * Shows the last notice and the recent messages, and sends what the player types to everybody, at
 * the price of a horn. On opening it fills itself from what BroadcastWin has gathered; after that,
 * messages for all are put on top as they arrive. A shout goes out through send, and onShouted
 * ends the wait when the reply comes.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { HORN } from '../base/ownedProps.ts';
import type { SystemRecord } from '../base/SystemRecord.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, Window } from '../vek/index.ts';
import { BroadcastWin } from './BroadcastWin.ts';
import { isAnnouncement, isForAll } from './said.ts';

const MOST_AT_FIRST = 20;
/**
 * Shared with ChatWorldWindowUI, where the label and its frame have this height.
 */
export const NOTICE_HEIGHT = 57;

/** What everybody has heard lately, and the place to say something to all. */
export class ChatWorldWin extends Window {
  override readonly response: Responses<ChatWorldWin> = {
    onSystemTalk: CMDConfig.GET_SYSMESSAGE,
    onShouted: CMDConfig.GET_USE_MYPROP,
  };

  listView!: List;
  /** The last notice. */
  sysLabel!: TextField;
  chatInput!: TextField;
  chatBtn!: Button;

  /** The text under way. */
  private shout = '';

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.chatBtn, this.onTalkBtn);
    this.showNotice(BroadcastWin.SYSMessage);
    // Of 25 messages this takes the last 20 and turns them round, so the last one leads. The slice
    // is a copy, so reversing it leaves msgList as it was; without a BroadcastWin the list is
    // empty.
    const latest = (BroadcastWin.brocadcaseWin?.msgList ?? []).slice(-MOST_AT_FIRST).reverse();
    const shouts = latest.filter((message) => !isAnnouncement(message));
    // Announcements come before shouts here, and both keep their order.
    this.listView.refresh([...latest.filter(isAnnouncement), ...shouts]);
  }

  onSystemTalk(message: SystemRecord): void {
    if (isForAll(message)) this.listView.dataSource.addItemAt(message, 0);
  }

  onTalkBtn(): void {
    const { laBaNotEnough, chatIsEmpty } = LanguageConfig;
    // The horn is looked for before the text: without one, even an empty input leads to the
    // purchase.
    if (!this.appData.isOwnTool(HORN)) {
      this.showBanner(null, laBaNotEnough);
      const horn = this.appData.getShopInfo(HORN);
      if (horn) this.addWindow('prefab/BuyPropWindowUI', (_, window) => window.setData(horn));
    } else if (this.chatInput.text.trim() === '') {
      this.showBanner(null, chatIsEmpty);
    } else {
      this.send(this.chatInput.text);
    }
  }

  /** What was not heard can be said again. */
  onShouted({ code }: { code: number }): void {
    this.hideWindowLoading();
    // Clears the input if it still holds what was sent; words typed since then stay.
    if (code === 1 && this.chatInput.text === this.shout) this.chatInput.text = '';
  }

  /** A long one is written smaller, to stay in its frame. */
  private showNotice(text: string): void {
    this.sysLabel.text = text;
    this.sysLabel.validateNow();
    if (this.sysLabel.height > NOTICE_HEIGHT) this.sysLabel.size = 14;
  }

  /** The first colon ends the name. */
  private send(text: string): void {
    // A name with the plain colon would end too early: 'a:b' saying 'x:y' goes out as 'a：b:x:y'.
    const name = this.appData.userData.nickName.replaceAll(':', '：');
    // Both parts are checked before they are joined, so that clen counts the bytes of exactly what
    // is sent.
    const context = [name, text].map(Utils.checkSensitiveWords).join(':');
    this.shout = text;
    this.showWindowLoading();
    this.socket.ask(CMDConfig.SEND_USE_MYPROP, {
      PropID: HORN,
      num: 1,
      clen: Utils.getUtf8Length(context),
      context,
    });
  }
}
