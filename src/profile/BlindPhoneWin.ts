import { ChannelConfig } from '../base/ChannelConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { PhoneForm } from '../base/PhoneForm.ts';
import { lengthFault } from '../base/passwordFault.ts';
import { httpErrorText } from '../base/resultText.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import type { Responses } from '../vek/index.ts';
import { PHONE_ANSWER, PhoneBinding } from './PhoneBinding.ts';

/** The window that opened this one, when it offers a new password to those who have a phone. */
interface Settings {
  onSetBtnToChangePass(): void;
}

/** Binds the account to a phone number, with which it logs in from then on. */
export class BlindPhoneWin extends PhoneForm {
  override readonly response: Responses<BlindPhoneWin> = { onBlindPhoneComplete: PHONE_ANSWER };

  blindButton!: Button;

  protected readonly phoneMissing = LanguageConfig.accountPhoneNull;
  private settingWin: Settings | null = null;

  protected codeFor() {
    return { pinType: 0, channelId: ChannelConfig.channelID };
  }

  setWin(settings: Settings): void {
    this.settingWin = settings;
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.blindButton, this.onBlindButton);
  }

  onBlindButton(): void {
    if (this.isWaiting || !this.checkPhone() || !this.checkPassword() || !this.checkCode()) return;
    this.showWindowLoading();
    const typed = [this.phoneNum, this.passWorld, this.verificationCode];
    const [phone, password, pin] = typed.map(({ text }) => text.trim());
    PhoneBinding.getInstance().bind(phone, Utils.md5(password), pin);
  }

  /** The player is told already. */
  onBlindPhoneComplete(isBound: boolean): void {
    this.hideWindowLoading();
    if (!isBound) return;
    this.settingWin?.onSetBtnToChangePass();
    this.close();
  }

  /** Blanks around it are not sent, so nothing would be left of blanks alone. */
  protected override checkPassword(): boolean {
    const { text } = this.passWorld;
    this.passWorldWaring.text = lengthFault(text.trim() && text);
    return this.passWorldWaring.text === '';
  }

  protected override showError(code: number): void {
    const text = httpErrorText(code);
    if (text) this.showAlert(null, text);
  }
}
