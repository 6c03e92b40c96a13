/*
 * Runs one row of the friends window. Everything depends on isFriend of the record last given:
 * onDataChange picks texts and colours by it, and the tap handlers pick their command by the same
 * record, so what a button says and what it does stay together. The handlers send and no more;
 * FriendNews deals with the replies.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { type Friend, showFace, stateOf } from '../base/friends.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { restForOther } from './restForOther.ts';

const PROPS_TAB = 1;
/**
 * These four end the name of the button's picture: GREEN gives friendbtn_2.png.
 */
const GREY = 0;
const PLAIN = 1;
const GREEN = 2;
const DARK = 3;

/** A friend, who can be given coins or a present; or somebody who wants to be one, and waits for an answer. */
export class FriendsItem extends BaseBehaviour {
  avaterImg!: Sprite;
  genderImg!: Sprite;
  nameLabel!: TextField;
  descLabel!: TextField;
  btn1!: Button;
  btn2!: Button;
  /** All but the buttons: a tap shows more of the player. */
  itemBg!: Sprite;

  /**
   * Null until the first record comes; taps do nothing before that.
   */
  private _data: Friend | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.itemBg, this.onChooseItem);
    this.addEvent(TouchEvent.TouchTab, this.btn1, this.onBtn1);
    this.addEvent(TouchEvent.TouchTab, this.btn2, this.onBtn2);
  }

  onDataChange(friend: Friend): void {
    // Has to come before _data is replaced, since it needs both the old record and the new one.
    restForOther(this._data, friend, this.btn1, this.btn2);
    this._data = friend;
    showFace(this.avaterImg, friend);
    this.genderImg.source = `friends.plist/icon_${friend.gender === 0 ? 'girl' : 'boy'}.png`;
    this.nameLabel.text = friend.nickName;
    const { requestAddFriend2, juJue, tongYi, wuFaZengSong, zengSongChouMa, zengSongLiWu } = LanguageConfig;
    this.descLabel.text = friend.isFriend ? stateOf(friend) : requestAddFriend2;
    const hasGiven = friend.donated === 1;
    // Set for every record, both ways: the row may have shown somebody who was given coins
    // already, and would keep the button shut for the next.
    this.btn1.enabled = !hasGiven;
    if (!friend.isFriend) {
      dress(this.btn1, juJue, DARK);
      dress(this.btn2, tongYi, GREEN);
    } else {
      dress(this.btn1, hasGiven ? wuFaZengSong : zengSongChouMa, hasGiven ? GREY : PLAIN);
      dress(this.btn2, zengSongLiWu, PLAIN);
    }
  }

  onChooseItem(): void {
    // Held in a constant, so that the card shows the player who was tapped even if the row has got
    // another record by the time the window is there.
    const { _data } = this;
    if (_data) this.addWindow('prefab/FriendInfoWindowUI', (_, card) => card.setPlayerInfo(_data));
  }

  onBtn1(): void {
    if (!this._data) return;
    const { userID: dwFriendID, isFriend } = this._data;
    if (isFriend) this.socket.ask(CMDConfig.SEND_FRIEND_GAMEMONEY, { dwFriendID });
    else this.socket.ask(CMDConfig.SEND_REFUSE_ADD_FRIEND, { dwFriendID });
  }

  onBtn2(): void {
    if (!this._data) return;
    const { userID: dwFriendID, isFriend } = this._data;
    if (!isFriend) {
      this.socket.ask(CMDConfig.SEND_AGREE_ADD_FRIEND, { dwFriendID });
      return;
    }
    // The shop opens on the tab of presents and learns through targetId whom the present is for.
    this.addWindow('prefab/ShopWindowUI', (_, shop) => {
      shop.setChoosedIndex(PROPS_TAB);
      shop.targetId = dwFriendID;
    });
  }
}

function dress(button: Button, caption: string, color: number): void {
  button.text = caption;
  button.dress(`friends.plist/friendbtn_${color}.png`);
}
