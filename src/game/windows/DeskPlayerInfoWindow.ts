/*
 * Shows the card of one player at the table, with a button to ask for friendship and the props
 * that can be thrown. Whoever opens it has to set playerData before start runs, because start
 * reads it once and nothing here fills the card again. Each list entry carries the player along
 * with the prop, so that an item knows whom to throw at.
 */
import { genderPicture, showVip } from '../../base/badges.ts';
import { CMDConfig } from '../../base/CMDConfig.ts';
import { DataConfig } from '../../base/DataConfig.ts';
import { HeadLoadLogic } from '../../base/HeadLoadLogic.ts';
import { PlayerData } from '../../base/PlayerData.ts';
import { Utils } from '../../base/Utils.ts';
import { type Button, type List, type Sprite, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { Window } from '../../vek/index.ts';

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
    const { playerData } = this;
    const { userData, friendListData, currentRoom } = this.appData;
    const isOwn = playerData.id === userData.id;
    const isFriend = friendListData.some(({ userID }) => userID === playerData.id);
    this.addEvent(TouchEvent.TouchTab, this.btnAdd, this.onBtnAdd);
    this.setVisible(this.btnAdd.gameObject, !isOwn && !isFriend);
    this.showPlayer(playerData, isOwn);
    // Without a room the price shows as 0, the same fallback that DeskPlayerMagicFaceItem uses
    // when it checks the money.
    this.consumeLabel.text = String(currentRoom?.ExpreCost ?? 0);
    // The first is the dealer's.
    const [, ...faces] = DataConfig.magicProps;
    this.listFace.refresh(faces.map((data) => ({ data, playerData })));
  }

  private showPlayer(player: PlayerData, isOwn: boolean): void {
    const { lScore, lWinCount, lLostCount, lDrawCount, lFleeCount, lExperience } = player.UserScoreInfo;
    // Hands that were fled count as played, so they lower the rate of wins.
    const hands = lWinCount + lLostCount + lDrawCount + lFleeCount;
    HeadLoadLogic.getInstance().onSetAvater(this.imgHead, player.id, player.header, player.faceID);
    this.sexIcon.source = genderPicture(player.gender);
    showVip(this.vip, player.vipLevel);
    this.txtName.text = player.nickName;
    // One's own money comes from userData, the same figure that a throw is checked against, and
    // not from the score in the player's record.
    this.txtMoney.text = Utils.formatCurrency(isOwn ? this.appData.userData.money : lScore);
    this.txtNum.text = String(hands);
    // The divisor is at least 1, so a player without a hand gets 0.00% instead of NaN. Three wins
    // in eight hands give 37.50%.
    this.txtRate.text = `${((lWinCount / Math.max(1, hands)) * 100).toFixed(2)}%`;
    this.txtLevel.text = `Lv：${Utils.getLevel(lExperience)}`;
  }

  /**
   * The request names the player on the card by id, but the nickname in it is that of the one who
   * asks.
   */
  onBtnAdd(): void {
    this.socket.ask(CMDConfig.SEND_FRIEND_ADD, {
      dwFriendID: this.playerData.id,
      szNickname: this.appData.userData.nickName,
    });
  }
}
