import { CMDConfig } from '../base/CMDConfig.ts';
import type { Friend } from '../base/friends.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type Button, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour, type Responses } from '../vek/index.ts';

/** Seconds. */
const REFRESH = 30;

/** The friends at the left of the lobby: who is there, and at whose table there is a game. */
export class FriendsListWin extends BaseBehaviour {
  override readonly response: Responses<FriendsListWin> = {
    onGetFriendList: CMDConfig.GET_FRIEND_LIST,
    onGetRequestList: CMDConfig.GET_FRIEND_APPLYFOR_LIST,
  };

  /** The whole title. */
  friendButton!: Button;
  noFriendText!: TextField;
  friendListView!: List;
  /** Marks that somebody waits for an answer. */
  newMsgTipObj!: GameObject;

  private shown: Friend[] = [];

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.friendButton, () => this.addWindow('prefab/FriendsWindowUI'));
    this.showFriends();
    this.onGetRequestList();
    this.socket.fetch(CMDConfig.SEND_FRIEND_APPLYFOR_LIST);
    this.invokeRepeating('onRefreshFriendList', 0, REFRESH);
  }

  onRefreshFriendList(): void {
    this.socket.fetch(CMDConfig.SEND_FRIEND_LIST, { kindID: GameConfig.kindID });
  }

  /** The new list is in the store already. */
  onGetFriendList(): void {
    this.showFriends();
    this.noFriendText.text = this.shown.length > 0 ? '' : LanguageConfig.noFriend2;
  }

  onGetRequestList(): void {
    this.setVisible(this.newMsgTipObj, this.appData.requestListData.length > 0);
  }

  /** Costs nothing while nothing has changed. */
  private showFriends(): void {
    const { friendListData } = this.appData;
    if (friendListData === this.shown) return;
    this.shown = friendListData;
    this.friendListView.refresh(friendListData);
  }
}
