import { DataConfig } from '../base/DataConfig.ts';
import { UserStatus } from '../base/enums.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import { RoomData } from '../base/RoomData.ts';
import { GameView } from '../game/GameView.ts';
import { DontRequireReceiver } from '../kelo/index.ts';
import { PUPIL } from './hand.ts';

const SEATED = { tableID: 0, chairID: PUPIL, status: UserStatus.SIT };
const IN_THE_HALL = { tableID: NOWHERE, chairID: NOWHERE, status: UserStatus.NULL };

/** The usual table, at which made-up opponents sit and no server takes part. */
export abstract class TutorialTable extends GameView {
  /** The made-up players are at the table. */
  protected isTaught = true;

  override awake(): void {
    const { gameData, userData } = this.appData;
    const { id, nickName, accounts, faceID, money, UserScoreInfo } = userData;
    RoomData.MAX_PLAYER = 9;
    gameData.playerList = [];
    for (const player of DataConfig.tutorialData) gameData.onPlayerEnter(player);
    gameData.onPlayerEnter({
      dwUserID: id,
      nickname: nickName,
      accounts,
      wFaceID: faceID,
      cbGender: 1,
      wTableID: SEATED.tableID,
      wChairID: SEATED.chairID,
      cbUserStatus: SEATED.status,
      UserScoreInfo: { ...UserScoreInfo, lScore: money },
    });
    super.awake();
  }

  /** The connection was lost, and with it all who sit here were forgotten. */
  onLogin(): void {
    if (!this.isTaught) return;
    this.appData.gameData.playerList = this.players.flatMap(({ data }) => data ?? []);
    Object.assign(this.appData.userData, SEATED);
  }

  /** The user has followed an invitation, and is about to hear who sits there. */
  onRoom(): void {
    this.endLesson();
  }

  /** Nobody of this table may be found at a real one. */
  protected endLesson(): void {
    if (!this.isTaught) return;
    this.isTaught = false;
    this.appData.gameData.playerList = [];
    Object.assign(this.appData.userData, IN_THE_HALL);
  }

  override initGameViewUI(): void {
    super.initGameViewUI();
    const { backButton, changeRoomButton, buyScoreBtn, dayTaskButton, mangzhuLabel } = this;
    for (const { gameObject } of [backButton, changeRoomButton, buyScoreBtn, dayTaskButton, mangzhuLabel]) {
      this.setVisible(gameObject, false);
    }
    this.setVisible(this.macthBackButton.gameObject, true);
  }

  protected override leaveTable(): void {
    this.endLesson();
  }

  /** The table hears it at once, as if the server had sent it. When the pupil acts is for the screenplay to say. */
  sendSocket(command: string, data: object): void {
    this.socket.sendMessage(command, data, DontRequireReceiver);
    this.operatePanelView.hideOperatePanelView();
  }

  /** No other hand follows. */
  override showNextFrameTipEffect(): void {}

  /** Whoever hurries is on the way to a table by now. */
  override onDealChangeRoomTip(): void {}

  /** The pointers lead the eye here. */
  override showLight(): void {}
}
