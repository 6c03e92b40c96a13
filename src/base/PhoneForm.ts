import { type Button, ChangeEvent, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { HttpEvent, Time } from '../kelo/index.ts';
import { type HttpRequest, StringUtils, Window } from '../vek/index.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { passwordFault } from './passwordFault.ts';
import { httpErrorText } from './resultText.ts';
import { Utils } from './Utils.ts';

/** Seconds until another code may be asked for. */
const CODE_EVERY = 59;

/** What the web API has against the number, or against the code; the rest shows in an alert. */
const ABOUT_PHONE = [20, 30, 31];
const ABOUT_CODE = [21, 22, 23, 24];

export interface Reply {
  ErrorCode: number;
}

/** A window that asks for a phone number, the code that is sent to it, and a new password. */
export abstract class PhoneForm extends Window {
  phoneNum!: TextField;
  phoneWaring!: TextField;
  verificationCode!: TextField;
  codeWaring!: TextField;
  passWorld!: TextField;
  passWorldWaring!: TextField;
  getCodeButton!: Button;
  getCodeHttpRequest!: HttpRequest;

  /** As it was sent, whatever stands in the fields by the time of the answer. */
  protected login = { account: '', digest: '' };
  /** The number that has got a code, and when it may get another. */
  private code = { phone: '', next: 0 };

  /** What to read where no number was typed. */
  protected abstract readonly phoneMissing: string;
  /** What the code is for, as the web API wants to know it. */
  protected abstract codeFor(): Record<string, number>;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.getCodeButton, this.onGetCodeButton);
    this.addEvent(HttpEvent.Data, this.getCodeHttpRequest, this.onGetCodeComplete);
    this.addEvent(HttpEvent.Error, this.getCodeHttpRequest, this.onNoCode);
    // Whoever has mistyped the number need not wait for a code to the right one.
    this.addEvent(ChangeEvent.CHANGE, this.phoneNum, this.countDown);
  }

  onGetCodeButton(): void {
    if (!this.checkPhone()) return;
    this.getCodeButton.enabled = false;
    this.showWindowLoading();
    this.code = { phone: this.phone, next: 0 };
    this.getCodeHttpRequest.ask('requestmobilepin', { mobile: this.phone, ...this.codeFor() });
  }

  onGetCodeComplete({ ErrorCode }: Reply): void {
    if (ErrorCode === 0) {
      this.code.next = Time.time + CODE_EVERY;
      this.countDown();
    } else {
      this.showError(ErrorCode);
      this.offerCode(LanguageConfig.reGet);
    }
    this.hideWindowLoading();
  }

  onNoCode(): void {
    this.offerCode(LanguageConfig.reGet);
    this.onNoReply();
  }

  getCodeTimer(): void {
    const seconds = Math.ceil(this.code.next - Time.time);
    if (seconds > 0) this.getCodeButton.text = StringUtils.format(LanguageConfig.timerLabel, seconds);
    else this.offerCode(LanguageConfig.reSend);
  }

  /**
   * Sends the form, when it is complete, and answers whether it was. A reply that comes late still counts: the server
   * has done it.
   */
  protected submit(request: HttpRequest, call: string, more: Record<string, number> = {}): boolean {
    if (this.isWaiting || !this.checkPhone() || !this.checkCode() || !this.checkPassword()) return false;
    this.showWindowLoading();
    const account = this.phone;
    const digest = Utils.md5(this.passWorld.text);
    this.login = { account, digest };
    request.ask(call, { mobile: account, password: digest, pin: this.verificationCode.text, ...more });
    return true;
  }

  protected showError(code: number): void {
    const text = httpErrorText(code);
    if (!text) return;
    if (ABOUT_PHONE.includes(code)) this.phoneWaring.text = text;
    else if (ABOUT_CODE.includes(code)) this.codeWaring.text = text;
    else this.showAlert(null, text);
  }

  private countDown(): void {
    const { phone, next } = this.code;
    if (phone !== this.phone) {
      this.offerCode(LanguageConfig.reGet);
    } else if (next > Time.time && !this.isInvoking('getCodeTimer')) {
      this.getCodeButton.enabled = false;
      this.invokeRepeating('getCodeTimer', 0, 1);
    }
  }

  private offerCode(text: string): void {
    this.cancelInvoke('getCodeTimer');
    this.getCodeButton.enabled = true;
    this.getCodeButton.text = text;
  }

  /** Keyboards like to put a blank after what they propose. */
  private get phone(): string {
    return this.phoneNum.text.trim();
  }

  protected checkPhone(): boolean {
    const { phone } = this;
    const isPhone = Utils.checkPhone(phone);
    this.phoneWaring.text = !phone ? this.phoneMissing : isPhone ? '' : LanguageConfig.accountPhoneError;
    return isPhone;
  }

  protected checkCode(): boolean {
    const { text } = this.verificationCode;
    this.codeWaring.text = text ? '' : LanguageConfig.verificationNull;
    return text !== '';
  }

  protected checkPassword(): boolean {
    this.passWorldWaring.text = passwordFault(this.passWorld.text);
    return this.passWorldWaring.text === '';
  }
}
