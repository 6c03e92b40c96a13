import { ask } from '../base/ask.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { BackStatusConfig } from '../base/enums.ts';
import { joinTable } from '../base/joinTable.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { RoomData } from '../base/RoomData.ts';
import { Application } from '../kelo/index.ts';
import { BaseBehaviour, type Responses, StringUtils } from '../vek/index.ts';

interface Invitation {
  wTableID: number;
  wServerID: number;
  szNickName: string;
}

/** What an invitation needs of the table's scene. */
interface TableView extends BaseBehaviour {
  backPanelView: { checkPlayerisGaming(): boolean; isBackstatus: BackStatusConfig };
  changeTableID: number;
  changeRoomData: RoomData | null;
  leaveRoom(): void;
  askToLeaveMatch(leave: () => void): void;
}

const STAY = 5;

/** Invitations to a friend's table, whatever scene is shown. */
export class Invitations extends BaseBehaviour {
  override readonly response: Responses<Invitations> = {
    onInviteRequest: CMDConfig.GET_INVITEFRIEND,
    onInviteRequest2: CMDConfig.GET_INVITEFRIEND2,
  };

  awake(): void {
    this.initResponse();
  }

  onInviteRequest(invitation: Invitation): void {
    if (Application.loadedLevelName === 'LoginSceneUI') return;
    const { roomList, currentRoom, userData } = this.appData;
    const room = roomList.findLast(({ id }) => id === invitation.wServerID);
    const isThere = currentRoom?.id === room?.id && userData.tableID === invitation.wTableID;
    if (!room || isThere) return;
    const { cellScore } = room;
    this.showBanner(
      null,
      StringUtils.format(LanguageConfig.inviteRequestTip, invitation.szNickName, cellScore, cellScore * 2),
      STAY,
      () => this.follow(room, invitation.wTableID),
      null,
      this,
      LanguageConfig.qudapai,
      LanguageConfig.juJue,
    );
  }

  /** How older servers invite. */
  onInviteRequest2(invitation: Invitation): void {
    this.onInviteRequest(invitation);
  }

  private follow(room: RoomData, tableID: number): void {
    if (this.appData.userData.money < room.baseScore) this.appData.utilGlobalModule.onMoneyNotEnough(room);
    else if (Application.loadedLevelName === 'GameSceneUI') this.changeTable(room, tableID);
    else {
      // Otherwise the way back would be that of the last table, maybe a match's.
      this.appData.gameData.backScene = 'MainSceneUI';
      joinTable(room, tableID);
    }
  }

  /** From a table, which moves on by itself once the server lets the player go. */
  private changeTable(room: RoomData, tableID: number): void {
    const table = this.globalBehaviour.currentScene as unknown as TableView;
    const isMatch = this.appData.isMatch();
    const leave = () => {
      if (isMatch) this.appData.gameData.backScene = 'MainSceneUI';
      table.backPanelView.isBackstatus = BackStatusConfig.invite;
      table.changeTableID = tableID;
      table.changeRoomData = room;
      table.leaveRoom();
    };
    if (isMatch) table.askToLeaveMatch(leave);
    else if (table.backPanelView.checkPlayerisGaming()) ask(table, LanguageConfig.CHANGEROOM_ERROR, leave);
    else leave();
  }
}
