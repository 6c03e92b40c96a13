/*
 * Fills the card of one player and acts on its button. setPlayerInfo gives it the player and what
 * is known already; start then fetches the record, and onGetUserInfo adds the figures and ends the
 * waiting sign.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { type Friend, shortName, showFace } from '../base/friends.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, Window } from '../vek/index.ts';

/**
 * A field may be missing and then counts as 0, so a player without games shows a win rate of 0%.
 */
interface Record {
  lScore?: number;
  lAllCount?: number;
  cbWinRate?: number;
}

/** Who a player is. Its one button makes a friend of the player, or ends the friendship, and closes the card. */
export class FriendPlayerWin extends Window {
  override readonly response: Responses<FriendPlayerWin> = { onGetUserInfo: CMDConfig.GET_BATTLEINFO };

  btn!: Button;
  btnLabel!: TextField;
  avaterImg!: Sprite;
  genderImg!: Sprite;
  nameLabel!: TextField;
  chipsLabel!: TextField;
  gameTimesLabel!: TextField;
  winRateLabel!: TextField;

  /**
   * Must be set by setPlayerInfo before start runs, which reads the player's id from it.
   */
  private _data!: Friend;

  setPlayerInfo(player: Friend): void {
    this._data = player;
    const { shanChuHaoYou, addFriend } = LanguageConfig;
    this.btnLabel.text = player.isFriend ? shanChuHaoYou : addFriend;
    this.nameLabel.text = shortName(player);
    // 0 is the girl; every other value shows the boy.
    this.genderImg.source = `friends.plist/icon_${player.gender === 0 ? 'girl' : 'boy'}.png`;
    showFace(this.avaterImg, player);
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.btn, this.onBtn);
    this.showWindowLoading();
    this.socket.fetch(CMDConfig.SEND_FRIEND_INFO, this.whom, CMDConfig.GET_FRIEND_INFO);
  }

  onBtn(): void {
    const { userID: dwFriendID, isFriend } = this._data;
    const { nickName: szNickname } = this.appData.userData;
    // Neither result is handled here, because the card closes with the tap: FriendNews tells it
    // and has the lists renewed.
    if (isFriend) this.socket.ask(CMDConfig.SEND_DELETE_FRIEND, { dwFriendID });
    else this.socket.ask(CMDConfig.SEND_FRIEND_ADD, { dwFriendID, szNickname });
  }

  /** The record of a player whose card was closed may come first. */
  onGetUserInfo({ lScore = 0, lAllCount = 0, cbWinRate = 0 }: Record): void {
    // While the request for this player is still open, what came belongs to another one. It is
    // passed over, and the waiting sign stays.
    if (this.socket.isFetching(CMDConfig.SEND_FRIEND_INFO, this.whom)) return;
    this.hideWindowLoading();
    this.chipsLabel.text = Utils.formatCutBySymbol(lScore);
    this.gameTimesLabel.text = Utils.formatCutBySymbol(lAllCount);
    this.winRateLabel.text = `${cbWinRate}%`;
  }

  /**
   * Serves both the fetch and the check whether it is still open, so the two cannot name different
   * players.
   */
  private get whom() {
    return { dwFriendID: this._data.userID, kindID: GameConfig.kindID };
  }
}
