import { CMDConfig } from '../base/CMDConfig.ts';
import { UserStatus } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { askForMatches, type MatchList } from '../base/matchList.ts';
import type { StatusChange } from '../base/PlayerData.ts';
import { errorText } from '../base/resultText.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Application, HttpEvent } from '../kelo/index.ts';
import { BaseBehaviour, type HttpRequest, type Responses } from '../vek/index.ts';

const DONE = 1;

/** The sit-and-go matches, the cheapest first. */
export class SngSignUpView extends BaseBehaviour {
  override readonly response: Responses<SngSignUpView> = {
    onReceiveSignUpResult: CMDConfig.GET_SIGNUP_RESULT,
    onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
    getGameStatus: CMDConfig.GET_STATUS_CHANGE,
  };

  backBtn!: Button;
  /** Leads to the shop. */
  moneyLabelBg!: Button;
  helpBtn!: Button;
  moneyLabel!: TextField;
  getMatchList!: HttpRequest;
  sngMatchList!: List;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.backBtn, this.onBackBtn);
    this.addEvent(TouchEvent.TouchTab, this.moneyLabelBg, this.onAddmoneybtn);
    this.addEvent(TouchEvent.TouchTab, this.helpBtn, this.onHelpBtn);
    this.onGetPlayerInfo();
    // Whoever comes from a match, or from waiting for one, may not have heard of fee or prize.
    this.appData.utilGlobalModule.upDataPlayerChip();
    this.showMatches();
    this.addEvent(HttpEvent.Error, this.getMatchList, this.onNoMatchList);
    askForMatches(this);
  }

  /** A late one still comes. */
  onNoMatchList(): void {
    this.showBanner(null, LanguageConfig.getMatchRoomFailed);
  }

  onGetMatchList({ ErrorCode, Data }: MatchList): void {
    if (ErrorCode !== 0) {
      this.showAlert(null, LanguageConfig.getMatchRoomFailed);
      return;
    }
    this.appData.initMatchRoomList(Data);
    this.showMatches();
  }

  private showMatches(): void {
    this.sngMatchList.refresh(this.appData.sngRoomList);
  }

  /** An answer that comes after the player has turned back counts no more: the hall has signed them out. */
  onReceiveSignUpResult({ code, MatchID }: { code: number; MatchID: number }): void {
    if (this.globalBehaviour.changeServerLogic.isMain) return;
    if (code === DONE) {
      this.appData.matchID = MatchID;
      this.hideLoading();
      Application.loadLevel('SNGWaitScene');
      return;
    }
    const { sngRoomList, userData } = this.appData;
    const match = sngRoomList.find((other) => String(other.matchID) === String(MatchID));
    // Somebody with a ticket may have tried, though it is for another match.
    const isTooDear = match !== undefined && match.chipsFee > userData.money;
    const reason = isTooDear ? LanguageConfig.matchSignUpError : errorText(code);
    this.globalBehaviour.changeServerLogic.changeServer(null, true, () => {
      Application.loadLevel('SNGSignUpSceneUI');
      // It waits for the new scene; with the old one it would go unread.
      this.showBanner(null, reason);
    });
  }

  /** Whoever completes a match has a chair at once; whoever has turned back has given it up. */
  getGameStatus({ dwUserID, cbUserStatus }: StatusChange): void {
    if (this.globalBehaviour.changeServerLogic.isMain) return;
    if (dwUserID !== this.appData.userData.id || cbUserStatus !== UserStatus.SIT) return;
    this.hideLoading();
    Application.loadLevel('GameSceneUI');
  }

  /** The new balance is in the store already. */
  onGetPlayerInfo(): void {
    this.moneyLabel.text = Utils.formatCurrency(this.appData.userData.money);
  }

  onBackBtn(): void {
    Application.loadLevel('MainSceneUI');
  }

  onAddmoneybtn(): void {
    this.addWindow('prefab/ShopWindowUI');
  }

  onHelpBtn(): void {
    this.addWindow('prefab/signUpScene/SNGHelpWindowUI');
  }

  /** Back and Escape close windows here, and nothing else. */
  onApplicationQuit(): void {
    if (!this.globalBehaviour.forceExit) Application.cancelQuit();
  }
}
