import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE, type StatusChange } from '../base/PlayerData.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import { BaseBehaviour, type Responses, StringUtils } from '../vek/index.ts';

const DONE = 1;
const SIGNED_OUT = 3;
const USUAL_SIZE = 6;

/** The player has signed up for a match and waits for the others. */
export class SNGWaitView extends BaseBehaviour {
  override readonly response: Responses<SNGWaitView> = {
    onOutSng: CMDConfig.GET_SIGNUP_RESULT,
    onplayerJoin: CMDConfig.GETSNGPLAYER_IN,
    getGameStatus: CMDConfig.GET_STATUS_CHANGE,
  };

  watingLabel!: TextField;
  backButton!: Button;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.backButton, this.onBackBtn);
    this.globalBehaviour.sitDownLogic.gameObject.active = false;
    this.onplayerJoin({ MatchUserCount: 1 });
    // The match may have begun while this scene was loading.
    const { id, chairID } = this.appData.userData;
    this.getGameStatus({ dwUserID: id, wChairID: chairID });
  }

  onplayerJoin({ MatchUserCount }: { MatchUserCount: number }): void {
    const { sngRoomList, matchID, currentRoom } = this.appData;
    const match = sngRoomList.find((other) => String(other.matchID) === String(matchID));
    const size = match?.tableUserCount || currentRoom?.chairCount || USUAL_SIZE;
    this.watingLabel.text = StringUtils.format(LanguageConfig.sngWating, MatchUserCount, size);
  }

  onBackBtn(): void {
    const match = { dwMatchID: this.appData.matchID };
    this.socket.ask(CMDConfig.SEND_MTT_CANCEL_SIGNUP, match, CMDConfig.GET_SIGNUP_RESULT);
  }

  /** Whoever comes back after a lost connection hears again for which match it was. */
  onOutSng({ code, MatchID, Operate }: { code: number; MatchID: number; Operate: number }): void {
    if (code !== DONE) return;
    if (Operate !== SIGNED_OUT) {
      this.appData.matchID = MatchID;
      return;
    }
    this.globalBehaviour.changeServerLogic.changeServer(null, true, () => {
      Application.loadLevel('SNGSignUpSceneUI');
    });
  }

  /**
   * Whoever has a chair is in the match, also when the first hand has begun. Whoever has turned back has given it up.
   */
  getGameStatus({ dwUserID, wChairID }: Pick<StatusChange, 'dwUserID' | 'wChairID'>): void {
    if (this.globalBehaviour.changeServerLogic.isMain) return;
    if (dwUserID !== this.appData.userData.id || wChairID === NOWHERE) return;
    Application.loadLevel('GameSceneUI');
  }

  /** Back and Escape close windows here, and nothing else. */
  onApplicationQuit(): void {
    if (!this.globalBehaviour.forceExit) Application.cancelQuit();
  }

  override onDestroy(): void {
    this.globalBehaviour.sitDownLogic.gameObject.active = true;
    super.onDestroy();
  }
}
