import { ChannelConfig } from '../base/ChannelConfig.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { httpErrorText } from '../base/resultText.ts';
import { SystemMessage, type SystemRecord } from '../base/SystemRecord.ts';
import { type Button, type Cut, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { HttpEvent, Tween } from '../kelo/index.ts';
import { BaseBehaviour, type HttpRequest, type Responses } from '../vek/index.ts';
import { isForAll, said } from './said.ts';

/** Design pixels a second. */
const SPEED = 100;
/** Seconds in which a text can be read from its beginning. */
const REST = 0.5;

interface Notices {
  ErrorCode: number;
  /** Groups of entries, of which those of type "txt" are notices. */
  Data?: { type: string; value: string }[][];
}

/** The strip at the top of the lobby: what everybody should hear passes by, one text after another. */
export class BroadcastWin extends BaseBehaviour {
  /** The last one there was. The world chat reads what it has shown, also when the lobby has been left. */
  static brocadcaseWin: BroadcastWin | null = null;
  /** The last notice. It is asked for until there is one. */
  static SYSMessage = '';

  override readonly response: Responses<BroadcastWin> = { onSystemTalk: CMDConfig.GET_SYSMESSAGE };

  cutArea!: Cut;
  textLabel!: TextField;
  talkBtn!: Button;
  labaImg!: Sprite;
  bgImg!: Sprite;
  sysHttpRequest!: HttpRequest;

  /** Announcements and shouts, the oldest first. */
  readonly msgList: SystemRecord[] = [];

  private readonly unshowMsgList: SystemRecord[] = [];
  private currentMsg: SystemRecord | null = null;
  private restingY = 0;

  start(): void {
    BroadcastWin.brocadcaseWin = this;
    this.restingY = this.textLabel.transform.y;
    for (const part of [this.talkBtn, this.bgImg, this.labaImg]) {
      this.addEvent(TouchEvent.TouchTab, part, () => this.addWindow('prefab/ChatWorldWindowUI'));
    }
    this.addEvent(HttpEvent.Data, this.sysHttpRequest, this.onGetSystemNoticeComplete);
    if (!BroadcastWin.SYSMessage) this.onGetSystemNotice();
  }

  onGetSystemNotice(): void {
    this.sysHttpRequest.ask('getsystemnotice', {
      userID: this.appData.userData.id,
      kindID: GameConfig.kindID,
      channelID: ChannelConfig.channelID,
    });
  }

  onGetSystemNoticeComplete({ ErrorCode, Data }: Notices): void {
    const trouble = httpErrorText(ErrorCode);
    if (trouble) this.showAlert(null, trouble);
    if (ErrorCode !== 0) return;
    for (const { type, value } of (Data || []).flat()) {
      if (type !== 'txt') continue;
      BroadcastWin.SYSMessage = value;
      this.addMesgToList({ wMessageType: SystemMessage.Notice, szContent: value });
    }
  }

  onSystemTalk(message: SystemRecord): void {
    if (!isForAll(message)) return;
    this.msgList.push(message);
    this.addMesgToList(message);
  }

  /** Shows it now or when its turn comes. */
  addMesgToList(message: SystemRecord): void {
    if (this.currentMsg) this.unshowMsgList.push(message);
    else this.show(message);
  }

  /** The text rises into the strip, rests and leaves it to the left. */
  private show(message: SystemRecord): void {
    const { textLabel, cutArea, restingY } = this;
    this.currentMsg = message;
    textLabel.text = said(message, LanguageConfig.formateChatMsg);
    Object.assign(textLabel.transform, { x: cutArea.width / 2, y: cutArea.height });
    const duration = ((cutArea.height - restingY) / SPEED) * 1000;
    Tween.to(textLabel.transform, duration, { y: restingY });
    this.invoke('onMoveAni', REST);
  }

  onMoveAni(): void {
    const way = this.textLabel.width + this.cutArea.width;
    const duration = (way / SPEED) * 1000;
    Tween.to(this.textLabel.transform, duration, { x: -way, onComplete: this.onMoveOver, thisObject: this });
  }

  onMoveOver(): void {
    this.currentMsg = null;
    const next = this.unshowMsgList.shift();
    if (next) this.show(next);
  }

  override onDestroy(): void {
    Tween.stop(this.textLabel.transform);
    super.onDestroy();
  }
}
