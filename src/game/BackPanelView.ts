import { ask } from '../base/ask.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { BackStatusConfig } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { GameView } from './GameView.ts';

/** The buttons to leave, to stand up and to go to another table. */
export class BackPanelView extends BaseBehaviour {
  backButton!: Button;
  changeTableButton!: Button;
  standUpButton!: Button;
  gameView!: GameView;

  /** Why the user's next change of status is expected. */
  isBackstatus = BackStatusConfig.back;

  start(): void {
    const listen = (button: Button, handler: () => void) => {
      this.addEvent(TouchEvent.TouchTab, button, () => {
        this.setVisible(this.gameObject, false);
        handler.call(this);
      });
    };
    listen(this.backButton, this.onBackButton);
    listen(this.changeTableButton, this.onChangeTableButton);
    listen(this.standUpButton, this.onStandUpButton);
  }

  open(): void {
    this.setVisible(this.gameObject, true);
    const isWaiting = this.gameView.isWaitingToGo || this.isBackstatus === BackStatusConfig.bankruptcy;
    this.changeTableButton.enabled = !isWaiting;
    this.standUpButton.enabled = !isWaiting && !this.appData.userData.looksOn;
  }

  onBackButton(): void {
    const { onBackButtonPlayerisGaming, onBackButtonTip } = LanguageConfig;
    ask(this, this.checkPlayerisGaming() ? onBackButtonPlayerisGaming : onBackButtonTip, this.sendBack);
  }

  sendBack(): void {
    this.isBackstatus = BackStatusConfig.back;
    this.gameView.leaveRoom();
  }

  onChangeTableButton(): void {
    if (this.checkPlayerisGaming()) {
      this.showBanner(null, LanguageConfig.cantChangeTableWhenPlaying);
      return;
    }
    this.gameView.changeTable();
  }

  onStandUpButton(): void {
    const question = LanguageConfig.onStandUpButtonPlayerisGaming;
    if (this.checkPlayerisGaming()) ask(this, question, this.sendStandUp);
    else this.sendStandUp();
  }

  sendStandUp(): void {
    // The login after a cut leads back to a chair alone: without one it would end in the lobby.
    if (!this.socket.isLoggedIn) this.showBanner(null, LanguageConfig.connectClose);
    else if (!this.appData.userData.looksOn) this.askToLookOn();
  }

  /** The table shows itself to an onlooker as soon as the server agrees, as it was seen from the chair. */
  askToLookOn(wTableID = this.appData.userData.tableID): void {
    const { userData } = this.appData;
    if (userData.chairID !== NOWHERE) userData.lastChairID = userData.chairID;
    this.isBackstatus = BackStatusConfig.standUp;
    const place = { wTableID, wChairID: NOWHERE, cbPassLen: 0, szTablePass: '' };
    this.gameView.waitToGo();
    this.socket.send(CMDConfig.SEND_LOOK_SIDE, place);
  }

  /** Whether the user would lose something by leaving: chips in the pot, or the place in a match. */
  checkPlayerisGaming(): boolean {
    const { gameData, userData } = this.appData;
    const player = gameData.playerList.find(({ id }) => id === userData.id);
    if (!player) return false;
    if (this.appData.isMatch() && !player.looksOn) return true;
    return player.isPlaying && player.operateAction !== '' && !player.hasFolded;
  }
}
