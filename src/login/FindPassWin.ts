import { ChannelConfig } from '../base/ChannelConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { expectFormer, expectLogin, rememberAccount, rememberPhone } from '../base/lastLogin.ts';
import { PhoneForm, type Reply } from '../base/PhoneForm.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import { HttpEvent } from '../kelo/index.ts';
import type { HttpRequest } from '../vek/index.ts';

/** Gives an account a new password, for whoever holds its phone. */
export class FindPassWin extends PhoneForm {
  findPassButton!: Button;
  changePassHttpRequest!: HttpRequest;

  protected readonly phoneMissing = LanguageConfig.accountBlindPhoneNull;

  protected codeFor() {
    return { pinType: 1, channelId: ChannelConfig.channelID };
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.findPassButton, this.onSetPassButton);
    this.addEvent(HttpEvent.Data, this.changePassHttpRequest, this.onSetPassComplete);
    this.addEvent(HttpEvent.Error, this.changePassHttpRequest, this.onNoReply);
  }

  onSetPassButton(): void {
    const isSent = this.submit(this.changePassHttpRequest, 'findpasswordbymobile');
    // Whoever closes the window does not hear the answer.
    if (isSent) expectLogin(this.login.account, this.login.digest);
  }

  /** The old password is worth nothing any more, whatever becomes of the login that follows. */
  onSetPassComplete({ ErrorCode }: Reply): void {
    this.hideWindowLoading();
    const { account, digest } = this.login;
    if (ErrorCode !== 0) {
      expectFormer(account);
      this.showError(ErrorCode);
      return;
    }
    rememberPhone(account, digest);
    const { loginLogic } = this.globalBehaviour;
    const { tishi, changeSuccess, jinruyouxi } = LanguageConfig;
    // Until then the next start goes by the platform that the player came through last.
    const remember = (succeeded: boolean) => {
      if (succeeded) rememberAccount(account, loginLogic.password);
    };
    const login = () => loginLogic.connectAndLogin(account, digest, false, false, remember);
    this.showAlert(null, changeSuccess, tishi, jinruyouxi, login);
    this.close();
  }
}
