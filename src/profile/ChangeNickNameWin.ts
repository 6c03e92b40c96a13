import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type ChangeReply, PersonalData } from '../base/module/PersonalData.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, Window } from '../vek/index.ts';

/** Gives the player another name. */
export class ChangeNickNameWin extends Window {
  override readonly response: Responses<ChangeNickNameWin> = {
    onChangeUserInfoResult: CMDConfig.GET_CHANGEPERSONALDATA,
  };

  nameInput!: TextField;
  errorWaring!: TextField;
  changeButton!: Button;

  /** The name that was asked for last, whatever stands in the field by now. */
  private asked = '';
  /** The player's name until then. */
  private former = '';

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.changeButton, this.onChangeButton);
  }

  onChangeButton(): void {
    if (!this.canChange()) return;
    const name = Utils.checkSensitiveWords(this.nameInput.text);
    this.nameInput.text = name;
    this.asked = name;
    this.former = this.appData.userData.nickName;
    this.showWindowLoading();
    PersonalData.getInstance().change({ szNickname: name }, this.errorWaring);
  }

  canChange(): boolean {
    const { length } = this.nameInput.text;
    const isRight = length >= 2 && length <= 8;
    this.errorWaring.text = isRight ? '' : LanguageConfig.nickNameTooLong;
    return isRight;
  }

  /**
   * Other changes of the player arrive here too, and the name may have waited for one. The server takes out of it
   * what no name may have, such as blanks around it.
   */
  onChangeUserInfoResult({ code, szNickname }: ChangeReply): void {
    if (!PersonalData.getInstance().isChanging) this.hideWindowLoading();
    const isRenamed = this.asked !== '' && szNickname !== this.former;
    if (code === 1 && (isRenamed || szNickname === this.asked.trim())) this.close();
  }
}
