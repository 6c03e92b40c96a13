import { CMDConfig } from '../base/CMDConfig.ts';
import { UserStatus } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { StatusChange } from '../base/PlayerData.ts';
import { errorText } from '../base/resultText.ts';
import { codeOf, SystemCode, SystemMessage, type SystemRecord } from '../base/SystemRecord.ts';
import { BaseBehaviour, type Responses } from '../vek/index.ts';

/**
 * Asks the room for a chair. At the table its object is switched off, so that the table alone hears of chairs;
 * whoever sits down from there switches it on until the answer.
 */
export class SitDown extends BaseBehaviour {
  override readonly response: Responses<SitDown> = {
    sitError: CMDConfig.GET_SIT_ERROR,
    getGameStatus: CMDConfig.GET_STATUS_CHANGE,
    getSysMessage: CMDConfig.GET_SYSMESSAGE,
  };

  /** Kept after a refusal, until the player sits. */
  callBack: ((succeeded: boolean) => void) | null = null;

  /** Table 0 and chair 65535 leave the choice to the server. */
  sitDown(
    wTableID: number,
    wChairID: number,
    szTablePass = '',
    cbPassLen = 0,
    CellScore = 0,
    PreScore = 0,
    callBack: ((succeeded: boolean) => void) | null = null,
  ): void {
    this.showLoading(null, this.onNoAnswer, this);
    const place = { wTableID, wChairID, szTablePass, cbPassLen, CellScore, PreScore };
    this.callBack = callBack ?? this.callBack;
    this.socket.send(CMDConfig.SEND_SIT, place);
  }

  /** The busy indicator stays up until the table is there. */
  getGameStatus({ dwUserID, wTableID, wChairID, cbUserStatus }: StatusChange): void {
    const { callBack } = this;
    const { userData } = this.appData;
    if (
      !callBack ||
      this.globalBehaviour.changeServerLogic.isMain ||
      dwUserID !== userData.id ||
      cbUserStatus !== UserStatus.SIT
    )
      return;
    Object.assign(userData, { tableID: wTableID, chairID: wChairID, status: cbUserStatus });
    this.callBack = null;
    callBack(true);
  }

  sitError({ wOperatorValue }: { wOperatorValue: number }): void {
    this.refuse(errorText(wOperatorValue));
  }

  onNoAnswer(): void {
    this.refuse(LanguageConfig.connectClose);
  }

  getSysMessage(message: SystemRecord): void {
    const isFull = message.wMessageType === SystemMessage.Notice && codeOf(message) === SystemCode.TableFull;
    if (isFull) this.refuse(errorText(SystemCode.TableFull));
  }

  private refuse(text: string): void {
    const read = () => {
      this.hideLoading();
      this.callBack?.(false);
    };
    this.keepLoading();
    this.showAlert(null, text, LanguageConfig.tishi, LanguageConfig.confirm, read, this);
  }
}
