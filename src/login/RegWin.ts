/*
 * Sends a filled phone form as a registration and then offers to log in with the new account. The
 * button's handler hands the request to submit of PhoneForm; the answer comes back through
 * regHttpRequest, either as data for onRegComplete or as an error for onNoReply. A success closes
 * the window and leaves an alert behind, whose button starts the login.
 */
import { ChannelConfig } from '../base/ChannelConfig.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { rememberAccount } from '../base/lastLogin.ts';
import { PhoneForm, type Reply } from '../base/PhoneForm.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { HttpEvent } from '../kelo/index.ts';
import { type HttpRequest, StringUtils } from '../vek/index.ts';

/** Makes an account of a phone number. */
export class RegWin extends PhoneForm {
  registerButton!: Button;
  agreementLabel!: TextField;
  regHttpRequest!: HttpRequest;

  protected readonly phoneMissing = LanguageConfig.accountPhoneNull;

  protected codeFor() {
    return { pinType: 0, channelID: ChannelConfig.channelID };
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.registerButton, this.onRegisterButton);
    this.addEvent(TouchEvent.TouchTab, this.agreementLabel, this.onAgreementLabel);
    this.addEvent(HttpEvent.Data, this.regHttpRequest, this.onRegComplete);
    this.addEvent(HttpEvent.Error, this.regHttpRequest, this.onNoReply);
  }

  onAgreementLabel(): void {
    this.addWindow('prefab/AgreementUI');
  }

  onRegisterButton(): void {
    const { kindID } = GameConfig;
    // The server knows this call with its slash.
    this.submit(this.regHttpRequest, '/mobileregister', { kindID, channelID: ChannelConfig.channelID });
  }

  onRegComplete({ ErrorCode, UserID }: Reply & { UserID: number }): void {
    this.hideWindowLoading();
    // Anything but 0 ends here: the window stays open with the error, and no user id is stored.
    if (ErrorCode !== 0) {
      this.showError(ErrorCode);
      return;
    }
    // Taken now, since the alert outlives this window: its callback holds the account and digest
    // and need not read the form again.
    const { account, digest } = this.login;
    const { loginLogic } = this.globalBehaviour;
    // Runs with the outcome of the login, so a refused one leaves the remembered account as it
    // was.
    const remember = (succeeded: boolean) => {
      if (succeeded) rememberAccount(account, digest);
    };
    const { tishi, registerPhoneNum, jinruyouxi } = LanguageConfig;
    const text = StringUtils.format(registerPhoneNum, account);
    const login = () => loginLogic.connectAndLogin(account, digest, false, false, remember);
    this.showAlert(null, text, tishi, jinruyouxi, login);
    this.appData.regInfo.userId = UserID;
    this.close();
  }
}
