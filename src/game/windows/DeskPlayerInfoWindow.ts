import { genderPicture, showVip } from '../../base/badges.ts';
import { CMDConfig } from '../../base/CMDConfig.ts';
import { DataConfig, type MagicFace } from '../../base/DataConfig.ts';
import { HeadLoadLogic } from '../../base/HeadLoadLogic.ts';
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import { NOWHERE, PlayerData } from '../../base/PlayerData.ts';
import { Utils } from '../../base/Utils.ts';
import { type Button, type List, type Sprite, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { Window } from '../../vek/index.ts';

/** Something to throw, unless the card is the user's own. */
export interface Throwable {
  face: MagicFace;
  canThrow: boolean;
}

/** Who sits there, with the offer of friendship and a row of things to throw. */
export class DeskPlayerInfoWindow extends Window {
  imgHead!: Sprite;
  sexIcon!: Sprite;
  vip!: Sprite;
  txtName!: TextField;
  txtMoney!: TextField;
  txtNum!: TextField;
  txtRate!: TextField;
  txtLevel!: TextField;
  consumeLabel!: TextField;
  listFace!: List;
  btnAdd!: Button;

  playerData = new PlayerData();

  override start(): void {
    super.start();
    const { userData, friendListData } = this.appData;
    const isOwn = this.playerData.id === userData.id;
    const isFriend = friendListData.some(({ userID }) => userID === this.playerData.id);
    this.addEvent(TouchEvent.TouchTab, this.btnAdd, this.onBtnAdd);
    this.setVisible(this.btnAdd.gameObject, !isOwn && !isFriend);
    this.showPlayer(this.playerData, isOwn);
    this.consumeLabel.text = String(this.price);
    // The first is the dealer's.
    const [, ...faces] = DataConfig.magicProps;
    this.listFace.refresh(faces.map((face): Throwable => ({ face, canThrow: !isOwn })));
  }

  private get price(): number {
    return this.appData.currentRoom?.ExpreCost ?? 0;
  }

  private showPlayer(player: PlayerData, isOwn: boolean): void {
    const { lScore, lWinCount, lLostCount, lDrawCount, lFleeCount, lExperience } = player.UserScoreInfo;
    const hands = lWinCount + lLostCount + lDrawCount + lFleeCount;
    HeadLoadLogic.getInstance().onSetAvater(this.imgHead, player.id, player.header, player.faceID);
    this.sexIcon.source = genderPicture(player.gender);
    showVip(this.vip, player.vipLevel);
    this.txtName.text = player.nickName;
    this.txtMoney.text = Utils.formatCurrency(isOwn ? this.appData.userData.money : lScore);
    this.txtNum.text = String(hands);
    this.txtRate.text = `${((lWinCount / Math.max(1, hands)) * 100).toFixed(2)}%`;
    this.txtLevel.text = `Lv：${Utils.getLevel(lExperience)}`;
  }

  onBtnAdd(): void {
    this.socket.ask(CMDConfig.SEND_FRIEND_ADD, {
      dwFriendID: this.playerData.id,
      szNickname: this.appData.userData.nickName,
    });
  }

  /** What lies on the table cannot be spent. */
  onFaceChosen({ id }: MagicFace): void {
    const { userData, gameData } = this.appData;
    if (userData.looksOn) {
      this.showBanner(null, LanguageConfig.cantChat);
    } else if (userData.money - gameData.coinsOnTable < this.price) {
      this.showBanner(null, LanguageConfig.cantChatTip);
    } else if (this.throwFace(id)) {
      this.close();
    }
  }

  /** At the player, wherever that one sits by now; somebody who has left is missed. */
  private throwFace(expId: number): boolean {
    const { userData, gameData } = this.appData;
    const target = gameData.getPlayersByTableID().find(({ id }) => id === this.playerData.id);
    if (!target || target.chairID === NOWHERE) return true;
    const way = { wChairID: userData.chairID, wToChairID: target.chairID, expId };
    return this.socket.ask(CMDConfig.SEND_MAGIC_FACE, way);
  }
}
