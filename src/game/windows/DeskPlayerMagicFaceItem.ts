import { CMDConfig } from '../../base/CMDConfig.ts';
import type { MagicFace } from '../../base/DataConfig.ts';
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import { NOWHERE, type PlayerData } from '../../base/PlayerData.ts';
import { type Button, TouchEvent } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** Something to throw at the player whose card it is on. Nobody throws at himself. */
export class DeskPlayerMagicFaceItem extends BaseBehaviour {
  face!: Button;

  private data: MagicFace | null = null;
  private playerData: PlayerData | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.face, this.onFace);
  }

  onDataChange({ data, playerData }: { data: MagicFace; playerData: PlayerData }): void {
    this.data = data;
    this.playerData = playerData;
    this.face.enabled = playerData.id !== this.appData.userData.id;
    this.face.dress(`deskPlayerInfo.plist/${data.path}`);
  }

  onFace(): void {
    const { userData, currentRoom } = this.appData;
    if (userData.looksOn) {
      this.showBanner(null, LanguageConfig.cantChat);
    } else if (userData.money < (currentRoom?.ExpreCost ?? 0)) {
      this.showBanner(null, LanguageConfig.cantChatTip);
    } else {
      this.throwFace();
      this.sendMessageUpwards('close');
    }
  }

  /**
   * At the player, wherever that one sits by now; somebody who has left is missed. Whoever has all coins on the table
   * is refused by an alert, and gets no answer.
   */
  private throwFace(): void {
    const { userData, gameData } = this.appData;
    const target = gameData.getPlayersByTableID().find(({ id }) => id === this.playerData?.id);
    if (!target || target.chairID === NOWHERE) return;
    const way = { wChairID: userData.chairID, wToChairID: target.chairID, expId: this.data?.id };
    this.socket.send(CMDConfig.SEND_MAGIC_FACE, way);
  }
}
