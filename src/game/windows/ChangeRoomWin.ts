import { CMDConfig } from '../../base/CMDConfig.ts';
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import { Utils } from '../../base/Utils.ts';
import { type Button, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { type Responses, Window } from '../../vek/index.ts';
import type { GameView } from '../GameView.ts';

/**
 * Offers a room with larger stakes to a player who has become too rich for this one. Nobody has asked for it, so
 * it shows itself only when it has something to say.
 */
export class ChangeRoomWin extends Window {
  override readonly response: Responses<ChangeRoomWin> = { onGetRoomInfo: CMDConfig.GET_CHANGE_ROOM_INFO };

  currentEarn!: TextField;
  aimEarn!: TextField;
  goBtn!: Button;

  gameView: GameView | null = null;

  private aimRoomid = 0;

  override start(): void {
    super.start();
    this.gameObject.renderer.enabled = false;
    this.addEvent(TouchEvent.TouchTab, this.goBtn, this.onGoBtn);
    this.socket.fetch(CMDConfig.SEND_GET_CHANGE_ROOM_INFO, { score: this.appData.userData.money });
  }

  /** What is earned in an hour here, and in which room how much. */
  onGetRoomInfo(info: readonly number[] | null): void {
    if (!Array.isArray(info) || info.length !== 4) {
      this.dismiss();
      return;
    }
    // The next hand has begun already: it is offered after that.
    if (this.gameView?.backPanelView.checkPlayerisGaming()) {
      this.gameView.changeRoomTipInfo = null;
      this.dismiss();
      return;
    }
    const [, here, room, there] = info;
    this.currentEarn.text = Utils.formatCurrency(here);
    this.aimEarn.text = Utils.formatCurrency(there);
    this.aimRoomid = room;
    this.appear();
  }

  onGoBtn(): void {
    const room = this.appData.roomList.find(({ id }) => id === this.aimRoomid);
    if (room) this.gameView?.changeRoom(room);
    else this.showBanner(null, LanguageConfig.roomIsNowClosed);
    this.close();
  }
}
