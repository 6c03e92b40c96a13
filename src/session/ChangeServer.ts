import { ChannelConfig } from '../base/ChannelConfig.ts';
import { CMDConfig, type SendCommand } from '../base/CMDConfig.ts';
import { enterScene } from '../base/enterScene.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { RoomData } from '../base/RoomData.ts';
import { errorText } from '../base/resultText.ts';
import { SystemMessage, type SystemRecord } from '../base/SystemRecord.ts';
import { Application } from '../kelo/index.ts';
import { BaseBehaviour, type Handler, type Responses } from '../vek/index.ts';

const HALL = 0;
/** Seconds. The wait for the whole way ends after 10, and with it a chair that is still held. */
const SECOND_TRY = 5;

/** Moves the one connection between the hall and the servers of the rooms. */
export class ChangeServer extends BaseBehaviour {
  override readonly response: Responses<ChangeServer> = {
    onLogin: CMDConfig.GET_LOGINSUCESS,
    changeServerSucess: CMDConfig.GET_CHANGESERVER_SUCESS,
    onRefusal: CMDConfig.GET_CHANGESERVER_ERROR,
    enterGameCompLete: CMDConfig.GET_ENTERGAME_COMPLETE,
    enterGameError: CMDConfig.GET_ENTERGAME_ERROR,
    onSystemTalk: CMDConfig.GET_SYSMESSAGE,
  };

  /** The last move was to the hall, or there was none since the login. */
  isMain = true;
  /** Of the last move. It is kept until the player is in the hall, since a room may end a stay at any time. */
  callBack: ((succeeded: boolean) => void) | null = null;
  /** A room has refused the player, who is on the way back to the hall. */
  private isTurnedAway = false;
  /** The step that has no answer yet. One that is taken twice may be answered twice. */
  private step: SendCommand | null = null;
  /** The player was told that it was refused. */
  private isRefused = false;

  /**
   * To the server of a room, or with null to the hall. `callBack` hears whether the player is there. Whoever
   * has too few coins for the room is offered some instead, and `callBack` hears nothing.
   */
  changeServer(
    roomData: RoomData | null,
    isMain: boolean,
    callBack: ((succeeded: boolean) => void) | null = null,
  ): void {
    const { lastServerId, userData, utilGlobalModule } = this.appData;
    const room = isMain ? null : roomData;
    // Whoever comes back to a chair has paid already.
    if (room && lastServerId === 0 && userData.money < room.baseScore) {
      utilGlobalModule.onMoneyNotEnough(room);
      return;
    }
    // The new login would end the way there without a word.
    if (room && !this.socket.isLoggedIn) {
      this.showBanner(null, LanguageConfig.connectClose);
      // This has it reopened when nobody has missed it yet.
      this.socket.send(CMDConfig.SEND_HEARTBEAT, {});
      return;
    }
    this.isMain = isMain;
    this.isTurnedAway = false;
    this.callBack = callBack;
    this.appData.currentRoom = room;
    // A login that is under way leads back to no room any more.
    if (isMain) this.appData.lastServerId = 0;
    this.showLoading(isMain ? null : 'prefab/gameScene/LoadGameSceneMaskUI', this.changeServerError, this);
    this.ask(CMDConfig.SEND_CHANGESERVER, room ? { addr: room.host, port: room.port } : {});
  }

  /** Every login begins in the hall, wherever the line was cut. */
  onLogin(): void {
    this.cancelInvoke('askAgain');
    this.isMain = true;
  }

  changeServerSucess({ sid, port }: { sid: number; port: number }): void {
    if (sid === HALL) {
      // No stay can end before it has begun: this is a late second answer to the way back.
      if (!this.isMain && this.step) return;
      this.cancelInvoke('askAgain');
      this.step = null;
      const { callBack } = this;
      this.appData.lastServerId = 0;
      this.hideLoading();
      // It would keep a whole table from going.
      this.callBack = null;
      callBack?.(!this.isTurnedAway);
      return;
    }
    if (this.isMain) return;
    // Whoever has followed an invitation on the way hears of that room last.
    this.appData.lastServerPort = port;
    if (this.step !== CMDConfig.SEND_CHANGESERVER) return;
    const { id, password } = this.appData.userData;
    this.ask(CMDConfig.SEND_LOGIN_GAMESERVER, {
      dwUserID: id,
      szPassWord: password,
      dwProcessVersion: 0,
      ChannelID: ChannelConfig.channelID,
    });
  }

  onRefusal(): void {
    if (this.isRefused || this.step !== CMDConfig.SEND_CHANGESERVER) return;
    this.isRefused = true;
    this.changeServerError();
  }

  /** Also when no answer comes in time, to this or to what the caller does next. */
  changeServerError(): void {
    const scene = Application.loadedLevelName;
    this.tell(LanguageConfig.connectClose, () => {
      if (Application.loadedLevelName !== scene) return;
      if (this.isMain || !this.socket.connected) this.end(false);
      else this.turnBack();
    });
  }

  /** The busy indicator stays up for what the caller does next. */
  enterGameCompLete(): void {
    if (this.isRefused || this.isMain || this.step !== CMDConfig.SEND_LOGIN_GAMESERVER) return;
    this.cancelInvoke('askAgain');
    this.step = null;
    const { currentRoom, roomList, lastServerPort } = this.appData;
    // For a quick game the server has chosen the room. Rooms on two hosts may have the same port.
    if (currentRoom?.port !== lastServerPort) {
      this.appData.currentRoom = roomList.find(({ port }) => port === lastServerPort) ?? currentRoom;
    }
    this.callBack?.(true);
  }

  enterGameError({ szErrorDescribe }: { szErrorDescribe: string }): void {
    if (this.isRefused || this.step !== CMDConfig.SEND_LOGIN_GAMESERVER) return;
    this.isRefused = true;
    this.tell(szErrorDescribe, () => this.turnBack());
  }

  onSystemTalk({ wMessageType, szContent }: SystemRecord): void {
    if (wMessageType !== SystemMessage.ServerTrouble) return;
    this.tell(errorText(szContent), () => {
      if (!this.isMain) this.end(false);
      else {
        this.hideLoading();
        if (Application.loadedLevelName !== 'LoginSceneUI') enterScene(this, 'LoginSceneUI');
      }
    });
  }

  /** The hall has to know, or the room would go on keeping a chair. */
  private turnBack(): void {
    this.isMain = true;
    this.isTurnedAway = true;
    this.hideLoading();
    this.showLoading(null, this.changeServerError, this);
    this.ask(CMDConfig.SEND_CHANGESERVER, {});
  }

  /**
   * Once more when no answer comes: a single message may be lost on a line that holds. `socket.fetch` would ask after a
   * new login too, which begins in the hall.
   */
  private ask(command: SendCommand, data: object): void {
    this.step = command;
    this.isRefused = false;
    this.cancelInvoke('askAgain');
    this.invoke('askAgain', SECOND_TRY, command, data);
    this.socket.send(command, data);
  }

  askAgain(command: SendCommand, data: object): void {
    if (this.socket.isLoggedIn) this.socket.send(command, data);
  }

  private end(succeeded: boolean): void {
    this.hideLoading();
    this.callBack?.(succeeded);
  }

  private tell(text: string, okHandler: Handler): void {
    this.cancelInvoke('askAgain');
    this.keepLoading();
    this.showAlert(null, text, LanguageConfig.tishi, LanguageConfig.confirm, okHandler, this);
  }
}
