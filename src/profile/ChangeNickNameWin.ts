import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type ChangeReply, PersonalData } from '../base/module/PersonalData.ts';
import { errorText } from '../base/resultText.ts';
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

  /** The name that was asked for last. */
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
    PersonalData.getInstance().change({ szNickname: name });
  }

  canChange(): boolean {
    const { length } = this.nameInput.text;
    const isRight = length >= 2 && length <= 8;
    this.errorWaring.text = isRight ? '' : LanguageConfig.nickNameTooLong;
    return isRight;
  }

  /**
   * Other changes of the player arrive here too, and whoever types on has another name in mind. The server takes out
   * of a name what none may have, such as blanks around it.
   */
  onChangeUserInfoResult({ code, szNickname }: ChangeReply): void {
    const { asked, former, nameInput } = this;
    if (!asked || nameInput.text !== asked) return;
    if (code !== 1) {
      if (szNickname === asked) this.errorWaring.text = errorText(code);
      return;
    }
    const isRenamed = szNickname !== former || szNickname === asked.trim();
    // Otherwise it was the answer to another name, and this one has only now been sent.
    if (isRenamed && !PersonalData.getInstance().isChanging) this.close();
  }
}
