import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type ChangeReply, PersonalData } from '../base/module/PersonalData.ts';
import { passwordFault } from '../base/passwordFault.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, Window } from '../vek/index.ts';

/** Gives the player another password, for the old one. */
export class ChangePassWin extends Window {
  override readonly response: Responses<ChangePassWin> = {
    onChangeUserInfoResult: CMDConfig.GET_ALFTER_CODE,
  };

  oldPassInput!: TextField;
  oldWaring!: TextField;
  newPassInput!: TextField;
  newWaring!: TextField;
  newPassRepeatInput!: TextField;
  repeatWaring!: TextField;
  changeButton!: Button;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.changeButton, this.onChangeButton);
  }

  onChangeButton(): void {
    if (this.isWaiting || !this.canChange()) return;
    const { connected, isLoggedIn } = this.socket;
    if (connected && !isLoggedIn) {
      // Sent before the login is through, it may be lost or not: the next login would not know which password to take.
      this.showBanner(null, LanguageConfig.windowLoadFailTip);
      return;
    }
    this.showWindowLoading();
    PersonalData.getInstance().change({ szPassword: Utils.md5(this.newPassInput.text) });
  }

  canChange(): boolean {
    const { inputRightPass, newPassdifferent } = LanguageConfig;
    const password = this.newPassInput.text;
    this.oldWaring.text = this.isOldRight ? '' : inputRightPass;
    if (this.oldWaring.text) return false;
    this.newWaring.text = passwordFault(password);
    if (this.newWaring.text) return false;
    this.repeatWaring.text = this.newPassRepeatInput.text === password ? '' : newPassdifferent;
    return !this.repeatWaring.text;
  }

  onChangeUserInfoResult({ code, dwUserID, bpsw }: ChangeReply): void {
    this.hideWindowLoading();
    if (code === 1 && bpsw && dwUserID === this.appData.userData.id) this.close();
  }

  /** One that came with the phone was taken without blanks around it. */
  private get isOldRight(): boolean {
    const { text } = this.oldPassInput;
    return [text, text.trim()].some((password) => Utils.md5(password) === this.appData.userData.password);
  }
}
