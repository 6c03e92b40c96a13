import { CMDConfig } from '../../base/CMDConfig.ts';
import { UserStatus } from '../../base/enums.ts';
import { type Friend, isOnline } from '../../base/friends.ts';
import { GameConfig } from '../../base/GameConfig.ts';
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import type { StatusChange } from '../../base/PlayerData.ts';
import type { List, TextField } from '../../kelo/gui/index.ts';
import { type Responses, Window } from '../../vek/index.ts';

/** A friend who could come, and whether the user has asked. */
export interface Invitable {
  friend: Friend;
  isInvited: boolean;
}

/** The friends who could come to the table: in the hall, or in one of the cash rooms. */
export class InviteFriendPanel extends Window {
  override readonly response: Responses<InviteFriendPanel> = {
    onGetFriendList: CMDConfig.GET_FRIEND_LIST,
    onStatusChange: CMDConfig.GET_STATUS_CHANGE,
  };

  friendListView!: List;
  notHavefriendText!: TextField;

  private readonly invited = new Set<number>();

  override start(): void {
    super.start();
    this.onGetFriendList();
    // That there is nobody only the answer can tell.
    this.setVisible(this.notHavefriendText.gameObject, false);
    this.socket.fetch(CMDConfig.SEND_FRIEND_LIST, { kindID: GameConfig.kindID });
  }

  /** They are in the store already. */
  onGetFriendList(): void {
    const { friendListData, normalRoomList } = this.appData;
    const isWithin = ({ serverId }: Friend) => !serverId || normalRoomList.some(({ id }) => id === serverId);
    const friends = friendListData.filter((friend) => isOnline(friend) && isWithin(friend));
    this.friendListView.refresh(
      friends.map((friend): Invitable => ({ friend, isInvited: this.invited.has(friend.userID) })),
    );
    this.setVisible(this.notHavefriendText.gameObject, friends.length === 0);
  }

  onFriendChosen({ userID, serverId, tableId }: Friend): void {
    const { userData, currentRoom } = this.appData;
    if (this.invited.has(userID)) return;
    if (!this.socket.connected) {
      this.showBanner(null, LanguageConfig.windowLoadFailTip);
      return;
    }
    this.invited.add(userID);
    this.onGetFriendList();
    if (currentRoom?.id === serverId && userData.tableID === tableId) {
      this.showBanner(null, LanguageConfig.inviteFriendError);
    } else {
      this.socket.send(CMDConfig.SEND_INVITEFRIEND, { wTableID: userData.tableID, dwUserID: userID });
    }
  }

  /** Only a player can invite: an invitation from anybody else reaches nobody. */
  onStatusChange({ dwUserID, cbUserStatus }: StatusChange): void {
    const { NULL, FREE, LOOKON } = UserStatus;
    const isPlayer = ![NULL, FREE, LOOKON].includes(cbUserStatus);
    if (dwUserID === this.appData.userData.id && !isPlayer) this.dismiss();
  }
}
