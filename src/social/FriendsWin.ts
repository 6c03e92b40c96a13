import { CMDConfig } from '../base/CMDConfig.ts';
import { type FriendList, readPlayers } from '../base/friends.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type Button, ChangeEvent, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { type Responses, type TabBar, Window } from '../vek/index.ts';

const PLAYER_ID = /^[1-9]\d*$/;

/** The user's friends, those who want to be, and the way to others by their number. */
export class FriendsWin extends Window {
  override readonly response: Responses<FriendsWin> = {
    onGetFriendList: CMDConfig.GET_FRIEND_LIST,
    onGetRequestList: CMDConfig.GET_FRIEND_APPLYFOR_LIST,
    onSendFreeChipsResult: CMDConfig.GET_FRIEND_GAMEMONEY,
    onSearchResult: CMDConfig.GET_SEARCH_PLAYER,
  };

  /** Friends, and requests. */
  tabs!: TabBar;
  listView!: List;
  noItemTips!: TextField;
  /** How many requests wait. */
  hotTipsObj!: GameObject;
  hotTipsLabel!: TextField;
  searchIdInput!: TextField;
  searchButton!: Button;

  /** The player who is searched for; "" for nobody. */
  private searchId = '';

  override start(): void {
    super.start();
    this.addEvent(ChangeEvent.CHANGE, this.tabs, this.onTab);
    this.addEvent(TouchEvent.TouchTab, this.searchButton, this.onSearchBtn);
    this.countRequests();
    if (this.appData.friendListData.length > 0) this.onSetListItem();
    else this.showWindowLoading();
    this.socket.fetch(CMDConfig.SEND_FRIEND_LIST, { kindID: GameConfig.kindID });
    this.socket.fetch(CMDConfig.SEND_FRIEND_APPLYFOR_LIST);
  }

  onTab(): void {
    this.listView.rewind();
    this.onSetListItem();
  }

  /** The new list is in the store already. */
  onGetFriendList(): void {
    if (!this.searchId) this.hideWindowLoading();
    this.onSetListItem();
  }

  onGetRequestList(): void {
    this.countRequests();
    if (this.tabs.selected === 1) this.onSetListItem();
  }

  /** Whoever was given coins is marked in the store. */
  onSendFreeChipsResult(): void {
    this.onSetListItem();
  }

  onSearchBtn(): void {
    const { noSearchId, idIsWrong, cantSearchYouself } = LanguageConfig;
    const szSearch = this.searchIdInput.text.trim();
    const isOwn = szSearch === String(this.appData.userData.id);
    if (szSearch === '') this.showBanner(null, noSearchId);
    else if (!PLAYER_ID.test(szSearch)) this.showBanner(null, idIsWrong);
    else if (isOwn) this.showBanner(null, cantSearchYouself);
    else this.search(szSearch);
    if (isOwn) this.searchIdInput.text = '';
  }

  /** The last search counts. The answer may name others who are called like that number. */
  onSearchResult(list: FriendList): void {
    const id = this.searchId;
    if (!id || this.socket.isFetching(CMDConfig.SEND__SEARCH_PLAYER, { szSearch: id })) return;
    this.searchId = '';
    this.hideWindowLoading();
    const found = readPlayers(list).find(({ userID }) => String(userID) === id);
    // A friend is offered friendship, too: whoever came to make friends must not end one by a tap.
    if (found) this.addWindow('prefab/FriendInfoWindowUI', (_, card) => card.setPlayerInfo(found));
    else this.showBanner(null, LanguageConfig.friend_add_search_zero);
  }

  private search(szSearch: string): void {
    this.searchId = szSearch;
    this.searchIdInput.text = '';
    this.showWindowLoading();
    this.socket.fetch(CMDConfig.SEND__SEARCH_PLAYER, { szSearch });
  }

  private onSetListItem(): void {
    const { friendListData, requestListData } = this.appData;
    const { noFriend, noFriendRequest } = LanguageConfig;
    const isFriends = this.tabs.selected === 0;
    const list = isFriends ? friendListData : requestListData;
    const hint = isFriends ? noFriend : noFriendRequest;
    this.noItemTips.text = list.length > 0 ? '' : hint;
    if (this.listView.dataSource.source !== list) this.listView.refresh(list);
  }

  private countRequests(): void {
    const { length } = this.appData.requestListData;
    this.setVisible(this.hotTipsObj, length > 0);
    this.hotTipsLabel.text = length;
  }
}
