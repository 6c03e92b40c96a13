import { CMDConfig } from '../../base/CMDConfig.ts';
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import { Utils } from '../../base/Utils.ts';
import { type Button, ChangeEvent, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { type TabBar, Window } from '../../vek/index.ts';
import type { ChatLanguageList } from './ChatLanguageList.ts';
import type { FaceList } from './FaceList.ts';
import type { HistoryRecordList } from './HistoryRecordList.ts';

const LONGEST = 30;

/**
 * Faces, phrases and typed words for the table, and what was said there. It is made once and then shown and hidden, so
 * neither Back nor a change of table closes it.
 */
export class ChatWindow extends Window {
  chatTabBar!: TabBar;
  faceList!: FaceList;
  chatLanguageList!: ChatLanguageList;
  historyRecordList!: HistoryRecordList;
  messTextInput!: TextField;
  sendButton!: Button;

  override start(): void {
    super.start();
    this.leaveList();
    this.addEvent(ChangeEvent.CHANGE, this.chatTabBar, this.onChatTabBarChange);
    this.addEvent(TouchEvent.TouchTab, this.sendButton, this.onSendButton);
    this.onChatTabBarChange(this.chatTabBar.selected);
  }

  onChatTabBarChange(tab: number): void {
    const panels = [this.faceList, this.chatLanguageList, this.historyRecordList];
    for (const [i, { gameObject }] of panels.entries()) this.setVisible(gameObject, i === tab);
  }

  /** What cannot be sent now stays to be sent later. */
  onSendButton(): void {
    const { text } = this.messTextInput;
    if (!text.trim()) return;
    const isHeard = this.socket.connected;
    this.send(text);
    if (isHeard) this.messTextInput.text = '';
  }

  /** Says something at the table, where everybody hears it from the server, the speaker too. */
  send(text: string): void {
    const { userData } = this.appData;
    const refusal = this.refusalOf(text);
    if (refusal) {
      this.showBanner(null, refusal);
      return;
    }
    const szChatMessage = Utils.checkSensitiveWords(text);
    this.socket.send(CMDConfig.SEND_TALK_MESSAGE, {
      szChatMessage,
      wChatLength: Utils.getUtf8Length(szChatMessage),
      crFontColor: '',
      dwSendUserID: userData.id,
      dwTargetUserID: null,
    });
    this.setVisible(this.gameObject, false);
  }

  private refusalOf(text: string): string | null {
    const { cantChat, chatTooLong, windowLoadFailTip } = LanguageConfig;
    if (this.appData.userData.looksOn) return cantChat;
    if (text.length > LONGEST) return chatTooLong;
    return this.socket.connected ? null : windowLoadFailTip;
  }
}
