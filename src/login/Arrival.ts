import { ChannelConfig } from '../base/ChannelConfig.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { UserStatus } from '../base/enums.ts';
import { isBeforeGame } from '../base/isBeforeGame.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { lastLogin } from '../base/lastLogin.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { NOWHERE, type StatusChange } from '../base/PlayerData.ts';
import type { RoomRecord } from '../base/RoomData.ts';
import type { Columns } from '../base/rows.ts';
import type { ShopList } from '../base/ShopInfo.ts';
import { Application } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** From here a completed login leads to the lobby; elsewhere the player goes on where the connection was lost. */
const SCENES_BEFORE_LOBBY = ['LoadSceneUI', 'LoginSceneUI', 'SNGWaitScene'];

/** What a login has to know of a table; while that is on its way there is another scene. */
interface TableView {
  /** Answers whether the user was an onlooker, who goes on looking on. */
  lookOnAgain?(): boolean;
}

const SIGNED_IN = 1;

/**
 * The way from a login that has succeeded into the game: waits until the server has told all that the lobby needs.
 * Then it opens the lobby, or the table where a chair is still held.
 */
export abstract class Arrival extends BaseBehaviour {
  /** The session id is there. */
  isSessionID = false;
  /** The server has let the player in, who is not yet in the lobby. */
  protected isEntering = false;
  /** The busy indicator covers the game until the login is through. */
  protected isAwaited = false;
  /** The server has told which room still holds the player, if any. */
  private isPlaceKnown = false;
  /** The server was asked a second time for the rooms. */
  private isAskedTwice = false;
  /** The server has told all that the last login brings. */
  isComplete = false;

  /** Nothing of it is known yet. */
  protected forgetArrival(): void {
    this.isSessionID = false;
    this.isEntering = false;
    this.isPlaceKnown = false;
    this.isComplete = false;
  }

  onLastServerId({ ServerID }: { ServerID: number }): void {
    this.appData.lastServerId = ServerID;
    this.isPlaceKnown = true;
  }

  onRoomListData(reply: Columns<RoomRecord>): void {
    this.appData.setRoomList(reply);
  }

  /** Without any room the list may have been lost. Told the same twice, one knows that none is open. */
  onRoomListDataComplete(): void {
    this.isAskedTwice = this.appData.roomList.length === 0 && !this.isAskedTwice;
    if (this.isAskedTwice) {
      // In the game the player comes back as after any cut, and is told when that takes long.
      if (isBeforeGame()) this.socket.connect();
      else this.socket.close();
      return;
    }
    this.socket.send(CMDConfig.SEND_SESSIONID, {});
    if (this.appData.shopList.length > 0) return;
    this.socket.send(CMDConfig.SEND_SHOP_PROPLIST, { paytype: ChannelConfig.payType });
  }

  onSessionID({ SessionID }: { SessionID: string }): void {
    this.isSessionID = true;
    this.appData.sessionID = SessionID;
    this.LoginComplete();
  }

  onShopList(reply: ShopList): void {
    this.appData.setShopList(reply);
    this.LoginComplete();
  }

  /** Session id and shop list arrive in any order; a later login still has the shop list. */
  LoginComplete(): void {
    const { shopList, userData, lastServerId } = this.appData;
    if (!this.isEntering || !this.isPlaceKnown || !this.isSessionID || shopList.length === 0) return;
    this.isEntering = false;
    this.isComplete = true;
    NativeBridge.getInstance().onAddUMEvent(SIGNED_IN, { uid: userData.id, provider: lastLogin().type });
    if (lastServerId === 0) this.enterLobby();
    else this.getLastServerInfo();
  }

  /** Back to the room that still holds the player; the lobby when it cannot be reached. */
  getLastServerInfo(): void {
    const { roomList, lastServerId } = this.appData;
    const room = roomList.find(({ id }) => id === lastServerId);
    const { changeServerLogic } = this.globalBehaviour;
    const goHome = () => changeServerLogic.changeServer(null, true, () => this.enterLobby());
    if (!room) {
      goHome();
      return;
    }
    changeServerLogic.changeServer(room, false, (hasMoved) => {
      this.appData.lastServerId = 0;
      if (hasMoved) this.enterGameCompLete();
      else if (changeServerLogic.isMain || !this.socket.connected) this.enterLobby();
      // A room in trouble has not turned the player back, and would go on keeping the chair.
      else goHome();
    });
  }

  enterGameCompLete(): void {
    const { chairID, status } = this.appData.userData;
    if (status === UserStatus.WAITDISTRIBUTION) {
      this.arrive();
      Application.loadLevel('SNGWaitScene');
      return;
    }
    if (chairID === NOWHERE) {
      // The answer is the player's status, which leads to the lobby.
      this.socket.send(CMDConfig.SEND_LEAVE_GAME, {});
      this.socket.send(CMDConfig.SEND_LEAVE_ROOM, {});
      return;
    }
    this.arrive();
    // A table that is still on its way begins by itself.
    if (Application.loadedLevelName === 'GameSceneUI' && Application.isLoadingLevel) return;
    if (Application.loadedLevelName === 'GameSceneUI') {
      const table = this.globalBehaviour.currentScene;
      // It rests when the connection was lost on the way to another room.
      if (table) table.gameObject.active = true;
      table?.sendMessage('initPlayers');
      table?.sendMessage('initGameView');
    } else {
      Application.loadLevel('GameSceneUI');
    }
  }

  /** The player has left a room. At the table that is the table's to handle. */
  onStatusChange({ dwUserID, cbUserStatus }: StatusChange): void {
    if (dwUserID !== this.appData.userData.id || cbUserStatus !== UserStatus.NULL) return;
    // A login that is under way no longer leads back there.
    this.appData.lastServerId = 0;
    if (Application.loadedLevelName === 'GameSceneUI') return;
    this.globalBehaviour.changeServerLogic.changeServer(null, true, () => this.loadLobby());
  }

  private enterLobby(): void {
    this.arrive();
    if (Application.loadedLevelName === 'GameSceneUI') {
      const table = this.globalBehaviour.currentScene as (BaseBehaviour & TableView) | null;
      if (table?.lookOnAgain?.()) return;
      this.loadLobby();
      this.showBanner(null, LanguageConfig.placeLostTip);
      return;
    }
    const scene = Application.loadedLevelName ?? '';
    if (SCENES_BEFORE_LOBBY.includes(scene)) {
      this.loadLobby();
      if (scene === 'SNGWaitScene') this.showBanner(null, LanguageConfig.matchLostTip);
      return;
    }
    // The scene that stays, and its windows, still show what the player, or even another, had before.
    this.appData.utilGlobalModule.upDataPlayerChip(true);
    // An open shop counts on it.
    this.socket.fetch(CMDConfig.SEND_EXCHANGE_SVAE_ADDRESS);
  }

  /** The login is through: whatever is cut from now on, it is not tried again. */
  private arrive(): void {
    this.isAwaited = false;
    this.hideLoading();
  }

  private loadLobby(): void {
    this.arrive();
    Application.loadLevel('MainSceneUI');
    this.audioTool.playMusic(DataConfig.sound.bg, true);
  }
}
