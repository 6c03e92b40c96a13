import { CMDConfig } from '../base/CMDConfig.ts';
import { type FriendList, readFriends, readPlayers, renew } from '../base/friends.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { errorText } from '../base/resultText.ts';
import { BaseBehaviour, Event, type Responses, StringUtils } from '../vek/index.ts';

interface Result {
  code: number;
}

const STAY = 5;
/** There is no such request any more: it was answered by another tap, or from another phone. */
const ANSWERED = 1022;

/**
 * Keeps the lists of friends and of requests, and tells what became of what the player did among friends: once, in
 * whatever scene. Whoever shows the lists finds them renewed in the store when the reply comes.
 */
export class FriendNews extends BaseBehaviour {
  override readonly response: Responses<FriendNews> = {
    askAnew: Event.outdated,
    onGetFriendList: CMDConfig.GET_FRIEND_LIST,
    onGetRequestList: CMDConfig.GET_FRIEND_APPLYFOR_LIST,
    onGetRequestBeFriend: CMDConfig.GET_FRIEND_REQUEST,
    onOthersAgree: CMDConfig.GET_FRIEND_BE_FRIEND,
    onAddFriendResult: CMDConfig.GET_FRIEND_ADD,
    onAgreeToFriend: CMDConfig.GET_AGREE_ADD_FRIEND,
    onRefuseToFriend: CMDConfig.GET_REFUSE_ADD_FRIEND,
    onDelateFriend: CMDConfig.GET_DELETE_FRIEND,
    onSendFreeChipsResult: CMDConfig.GET_FRIEND_GAMEMONEY,
  };

  awake(): void {
    this.initResponse();
  }

  /** After a login, maybe as somebody else, the lists were forgotten, whatever window shows them. */
  askAnew(): void {
    this.askForFriends();
    this.askForRequests();
  }

  onGetFriendList(list: FriendList): void {
    this.appData.friendListData = renew(this.appData.friendListData, readFriends(list));
  }

  onGetRequestList(list: FriendList): void {
    this.appData.requestListData = renew(this.appData.requestListData, readPlayers(list));
  }

  onGetRequestBeFriend({ dwFriendID, szNickname }: { dwFriendID: number; szNickname: string }): void {
    this.askForRequests();
    this.showBanner(
      null,
      StringUtils.format(LanguageConfig.requestAddFriend, szNickname),
      STAY,
      () => this.socket.ask(CMDConfig.SEND_AGREE_ADD_FRIEND, { dwFriendID }),
      () => this.socket.ask(CMDConfig.SEND_REFUSE_ADD_FRIEND, { dwFriendID }),
    );
  }

  onOthersAgree({ szNickname }: { szNickname: string }): void {
    this.showBanner(null, StringUtils.format(LanguageConfig.othersAgreeToFriend, szNickname));
    this.onFriendsChanged();
  }

  onAddFriendResult({ code }: Result): void {
    this.tell(code, LanguageConfig.friend_add_send);
    if (code === 1) this.onFriendsChanged();
  }

  onAgreeToFriend({ code }: Result): void {
    if (code !== ANSWERED) this.tell(code, LanguageConfig.addFriendSucc);
    this.onFriendsChanged();
  }

  /** The request is gone from the list, which says enough. */
  onRefuseToFriend({ code }: Result): void {
    if (code !== 1 && code !== ANSWERED) this.showAlert(null, errorText(code));
    this.askForRequests();
  }

  onDelateFriend({ code }: Result): void {
    this.tell(code, LanguageConfig.deleteFriendSucc);
    this.onFriendsChanged();
  }

  /** Whoever can be given nothing may have ended the friendship, or got it from another phone. */
  onSendFreeChipsResult({ code, dwFriendID }: Result & { dwFriendID: number }): void {
    this.tell(code, LanguageConfig.friendSendFreeChipsSucess);
    if (code !== 1) {
      this.askForFriends();
      return;
    }
    this.appData.friendListData = this.appData.friendListData.map((friend) =>
      friend.userID === dwFriendID ? { ...friend, donated: 1 } : friend,
    );
  }

  private tell(code: number, success: string): void {
    if (code === 1) this.showBanner(null, success);
    else this.showAlert(null, errorText(code));
  }

  /** Making friends brings a free gift, and answers a request. */
  private onFriendsChanged(): void {
    this.askForFriends();
    this.askForRequests();
    this.appData.utilGlobalModule.countFreeGifts();
  }

  private askForFriends(): void {
    this.socket.send(CMDConfig.SEND_FRIEND_LIST, { kindID: GameConfig.kindID });
  }

  private askForRequests(): void {
    this.socket.send(CMDConfig.SEND_FRIEND_APPLYFOR_LIST);
  }
}
