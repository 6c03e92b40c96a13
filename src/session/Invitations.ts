/*
 * Shows an invitation as a banner and, when the player agrees, brings them to that table. Both
 * message kinds end in onInviteRequest, which drops what cannot be followed; follow then leaves
 * the move to the current table scene or calls joinTable itself.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { joinTable } from '../base/joinTable.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { RoomData } from '../base/RoomData.ts';
import { Application, DontRequireReceiver } from '../kelo/index.ts';
import { BaseBehaviour, type Responses, StringUtils } from '../vek/index.ts';

interface Invitation {
  wTableID: number;
  wServerID: number;
  szNickName: string;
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
    // An invitation that comes during login is dropped, not kept for later.
    if (Application.loadedLevelName === 'LoginSceneUI') return;
    const { roomList, currentRoom, userData } = this.appData;
    // Should two rooms share an id, the later one in the list wins.
    const room = roomList.findLast(({ id }) => id === invitation.wServerID);
    // Another table in the same room is still worth a banner.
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
    const { userData, utilGlobalModule, gameData } = this.appData;
    // A table knows what is lost by leaving it.
    if (Application.loadedLevelName === 'GameSceneUI') {
      // The method is found by its name as a string, so renaming joinFriend in a scene means
      // changing it here too. Without a current scene nothing happens.
      this.globalBehaviour.currentScene?.sendMessage('joinFriend', { room, tableID }, DontRequireReceiver);
    } else if (userData.money < room.baseScore) {
      // Coins equal to baseScore are enough; only fewer lead here.
      utilGlobalModule.onMoneyNotEnough(room);
    } else {
      // Otherwise the way back would be that of the last table, maybe a match's.
      gameData.backScene = 'MainSceneUI';
      // Comes after backScene is set, so the way back is right before the move begins.
      joinTable(room, tableID);
    }
  }
}
