import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { httpErrorText } from '../base/resultText.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, ChangeEvent, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { HttpEvent, RequestMethod } from '../kelo/index.ts';
import { type HttpRequest, Window } from '../vek/index.ts';
import type { Feedback } from './FeedBackItem.ts';

const LONG = 220;

interface Reply {
  ErrorCode: number;
}

/** Questions to the customer service, and its answers. */
export class FeedBackWin extends Window {
  adviceInput!: TextField;
  phoneInput!: TextField;
  feedButton!: Button;
  listView!: List;
  historyRequest!: HttpRequest;
  submitRequest!: HttpRequest;

  /** What was typed for the last question: it comes back when the question is lost. */
  private sent = { advice: '', phone: '' };
  private isSending = false;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.feedButton, this.onFeedBtn);
    this.addEvent(ChangeEvent.CHANGE, this.adviceInput, this.fitAdvice);
    this.addEvent(HttpEvent.Data, this.submitRequest, this.onSubmitReqComplete);
    this.addEvent(HttpEvent.Error, this.submitRequest, this.onSubmitLost);
    this.addEvent(HttpEvent.Data, this.historyRequest, this.onGetHistoryReqComplete);
    this.addEvent(HttpEvent.Error, this.historyRequest, this.onNoReply);
    this.onGetHistory();
  }

  onGetHistory(): void {
    this.showWindowLoading();
    this.historyRequest.ask('getfeedback', this.session);
  }

  onGetHistoryReqComplete({ ErrorCode, Data }: Reply & { Data?: Feedback[] }): void {
    if (this.isAccepted(ErrorCode)) this.listView.refresh(Data);
  }

  onFeedBtn(): void {
    const advice = this.adviceInput.text;
    const phone = this.phoneInput.text.trim();
    const fault = faultOf(advice.trim(), phone);
    if (fault) {
      this.showBanner(null, fault);
      return;
    }
    // The question before would be lost.
    if (this.isSending) return;
    this.isSending = true;
    this.sent = { advice, phone };
    this.showWindowLoading();
    const content = phone ? `${advice},${LanguageConfig.dianhua}${phone}` : advice;
    this.submitRequest.ask('submitfeedback', { ...this.session, content }, RequestMethod.Post);
    this.write('', '');
  }

  onSubmitReqComplete({ ErrorCode }: Reply): void {
    this.isSending = false;
    if (!this.isAccepted(ErrorCode)) {
      this.giveBack();
      return;
    }
    // The reply was late, and the question had been given back.
    if (this.adviceInput.text === this.sent.advice) this.write('', '');
    this.showAlert(null, LanguageConfig.opinionUpdataSuccess);
    // A list that is still on its way does not know the question.
    this.historyRequest.abort();
    this.onGetHistory();
  }

  onSubmitLost(): void {
    this.isSending = false;
    this.giveBack();
    this.onNoReply();
  }

  private get session() {
    return { sessionID: this.appData.sessionID, kindID: GameConfig.kindID };
  }

  /** Unless something new has been typed. */
  private giveBack(): void {
    this.write(this.adviceInput.text || this.sent.advice, this.phoneInput.text || this.sent.phone);
  }

  private write(advice: string, phone: string): void {
    this.adviceInput.text = advice;
    this.phoneInput.text = phone;
    this.fitAdvice();
  }

  /** A long question is written smaller, or it would leave its field. */
  private fitAdvice(): void {
    this.adviceInput.size = this.adviceInput.text.length > LONG ? 16 : 18;
  }

  private isAccepted(code: number): boolean {
    this.hideWindowLoading();
    const text = httpErrorText(code);
    if (text) this.showAlert(null, text);
    // A new login has ended the session.
    else if (code !== 0) this.onNoReply();
    return code === 0;
  }
}

function faultOf(advice: string, phone: string): string | null {
  if (!advice) return LanguageConfig.noAdvice;
  if (advice.length < 10 || advice.length > 300) return LanguageConfig.adviceLengthWrong;
  return phone && !Utils.checkPhone(phone) ? LanguageConfig.accountPhoneError : null;
}
