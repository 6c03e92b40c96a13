import { ask } from '../base/ask.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { BackStatusConfig, UserStatus } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE, type StatusChange } from '../base/PlayerData.ts';
import type { RoomData } from '../base/RoomData.ts';
import { errorText } from '../base/resultText.ts';
import type { HandStart } from '../base/tableMessages.ts';
import type { Button } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import { Window } from '../vek/index.ts';
import { HandView } from './HandView.ts';

/** Seconds. A server that lets the user go does so at once. */
const PATIENCE = 10;

/** The ways from a chair to another one, to the onlookers, to another room and to the hall. */
export abstract class TravelView extends HandView {
  buyScoreBtn!: Button;

  /** Where a change of room or an invitation leads. */
  changeRoomData: RoomData | null = null;
  changeTableID = 0;
  gameSceneRoomList: Window | null = null;

  /** Where the user looked on when the connection was lost. */
  private lookedOn: { roomID: number; tableID: number; lastChairID: number } | null = null;

  /** The server was asked for a way from the chair, and has not answered. Until then the hand goes on. */
  isWaitingToGo = false;

  /** Sets the table up again, for the user as seated or looking on now. */
  abstract initGameView(): void;
  protected abstract askForTable(): void;
  protected abstract closePanels(): void;
  /** Does so at once, or when the user confirms it. */
  protected abstract askToLeaveMatch(leave: () => void): void;

  /** Whoever gets no answer is told, and can ask again. A late answer still counts. */
  waitToGo(): void {
    this.isWaitingToGo = true;
    this.cancelInvoke('onNoAnswer');
    this.invoke('onNoAnswer', this.socket.connected ? PATIENCE : 0);
  }

  onNoAnswer(): void {
    if (!this.isWaitingToGo) return;
    this.stay();
    this.showBanner(null, LanguageConfig.connectClose);
  }

  /** The user stays. A chair that comes late is known by its table. */
  private stay(): void {
    const { changeTable, back } = BackStatusConfig;
    this.isWaitingToGo = false;
    this.hideLoading();
    if (this.backPanelView.isBackstatus === changeTable) this.backPanelView.isBackstatus = back;
  }

  /** A hand that begins meanwhile is played. */
  override onGameStart(start: HandStart): void {
    if (this.isWaitingToGo) this.hideLoading();
    super.onGameStart(start);
  }

  /** The server has let the user go, stand up or sit down; why it was asked tells what follows. */
  override onMyStatusChange({ cbUserStatus, wTableID }: StatusChange): void {
    const { changeRoom, changeTable, invite, standUp, bankruptcy } = BackStatusConfig;
    const reason = this.backPanelView.isBackstatus;
    if (cbUserStatus === UserStatus.NULL) {
      if (reason === changeRoom || reason === invite) this.goToRoom();
      else if (reason !== changeTable) this.returnToHall();
    } else if (cbUserStatus === UserStatus.LOOKON) {
      if (reason === standUp) this.standUp();
      if (reason === bankruptcy) {
        this.cancelInvoke('standUp');
        this.invoke('standUp', this.appData.gameData.forbidActionTime);
      }
    } else if (cbUserStatus === UserStatus.SIT) {
      this.onSeated(wTableID);
    }
  }

  /** Everything rests until the hall is there, or could not be reached. */
  private returnToHall(arrived?: () => void): void {
    const { utilGlobalModule, gameData } = this.appData;
    this.rest();
    this.globalBehaviour.changeServerLogic.changeServer(null, true, async () => {
      if (this.isDestroyed) return;
      utilGlobalModule.onLoginSuccess();
      await Application.loadLevel(gameData.backScene).catch(() => Application.loadLevel('MainSceneUI'));
      arrived?.();
    });
  }

  private goToRoom(): void {
    const { userData, utilGlobalModule } = this.appData;
    const room = this.changeRoomData as RoomData;
    // A hand given up on the way may have cost too much.
    if (userData.money < room.baseScore) {
      this.returnToHall(() => utilGlobalModule.onMoneyNotEnough(room));
      return;
    }
    Window.cleanAll();
    this.rest();
    this.globalBehaviour.changeServerLogic.changeServer(room, false, (hasMoved) => {
      if (this.isDestroyed) return;
      if (hasMoved) this.takeChair();
      else this.returnToHall();
    });
  }

  private takeChair(): void {
    const isInvited = this.backPanelView.isBackstatus === BackStatusConfig.invite;
    this.askForChair(this.changeTableID, isInvited ? 0 : NOWHERE, (isSeated) => {
      if (isSeated) this.wake();
      else this.returnToHall();
    });
  }

  /** An onlooker sits down there, with so many chips, or goes on looking on. `settled` is told either way. */
  sitDownAt(chair: number, chips: number, settled?: () => void): void {
    // During a new login nobody knows which room this is.
    if (!this.appData.currentRoom) {
      this.showBanner(null, LanguageConfig.connectClose);
      return;
    }
    this.askForChair(this.appData.userData.tableID, chair, (isSeated) => {
      if (isSeated) {
        this.showTable();
        this.socket.send(CMDConfig.SEND_BUY_CHIP, { lTakeMoney: chips });
      } else {
        this.backPanelView.askToLookOn();
      }
      settled?.();
    });
  }

  private askForChair(table: number, chair: number, answered: (isSeated: boolean) => void): void {
    const { szTablePass, cbPassLen, cellScore, preScore } = this.appData.currentRoom as RoomData;
    const { sitDownLogic } = this.globalBehaviour;
    sitDownLogic.gameObject.active = true;
    sitDownLogic.sitDown(table, chair, szTablePass, cbPassLen, cellScore, preScore, (isSeated) => {
      if (this.isDestroyed) return;
      sitDownLogic.gameObject.active = false;
      answered(isSeated);
    });
  }

  /** Where the user looks on. A chair that was asked for over the lost connection has to be asked for again. */
  keepPlace(): void {
    const { userData, currentRoom } = this.appData;
    const { tableID, lastChairID } = userData;
    // A second cut on the way back changes nothing.
    if (!this.lookedOn && userData.looksOn && currentRoom && !this.appData.isMatch()) {
      this.lookedOn = { roomID: currentRoom.id, tableID, lastChairID };
    }
    const { gameObject } = this.globalBehaviour.sitDownLogic;
    if (!gameObject.active) return;
    gameObject.active = false;
    this.showBanner(null, LanguageConfig.connectClose);
  }

  /** The server keeps no place for an onlooker: after a cut the user asks for it again. Answers whether there is one. */
  lookOnAgain(): boolean {
    const { appData, lookedOn } = this;
    const room = appData.roomList.find(({ id }) => id === lookedOn?.roomID);
    if (!lookedOn || !room || appData.userData.money < room.baseScore) return false;
    this.globalBehaviour.changeServerLogic.changeServer(room, false, (hasMoved) => {
      if (this.isDestroyed) return;
      if (!hasMoved) {
        this.returnToHall();
        return;
      }
      const { tableID, lastChairID } = lookedOn;
      Object.assign(appData.userData, { tableID, lastChairID, status: UserStatus.LOOKON });
      this.lookedOn = null;
      this.showTable();
      this.backPanelView.askToLookOn(tableID);
    });
    return true;
  }

  private rest(): void {
    this.cancelInvoke();
    this.appData.gameData.playerList = [];
    this.appData.userData.changeTableLastTableID = NOWHERE;
    this.setVisible(this.gameObject, false);
  }

  private wake(): void {
    this.appData.gameData.autoBuyScoreFlag = 0;
    this.setVisible(this.gameObject, true);
    this.showTable();
  }

  private showTable(): void {
    this.cancelInvoke();
    this.hideLoading();
    this.closePanels();
    // Chips asked for at the old table do not come any more.
    this.appData.gameData.buyScoreValue = 0;
    this.initPlayers();
    this.initGameView();
  }

  /** Asks for a chair at another table of the room. */
  changeTable(): void {
    const { userData } = this.appData;
    this.backPanelView.isBackstatus = BackStatusConfig.changeTable;
    userData.changeTableLastTableID = userData.tableID;
    this.showLoading();
    this.waitToGo();
    this.socket.send(CMDConfig.SEND_SIT, {
      wTableID: 0,
      wChairID: NOWHERE,
      CellScore: 0,
      PreScore: 0,
      cbPassLen: 0,
      szTablePass: 0,
    });
  }

  /** At another table, or at the old one after all. A late answer counts too. */
  private onSeated(tableID: number): void {
    const { gameData, userData } = this.appData;
    const { changeTableLastTableID } = userData;
    if (changeTableLastTableID !== NOWHERE && tableID !== changeTableLastTableID) {
      userData.changeTableLastTableID = NOWHERE;
      gameData.playerList = gameData.getPlayersByTableID();
    } else if (
      this.backPanelView.isBackstatus !== BackStatusConfig.changeTable ||
      gameData.forbidActionTime
    ) {
      // The end of a hand tells of the old chair, too.
      return;
    }
    Window.cleanAll();
    this.showTable();
  }

  onSitError({ wOperatorValue }: { wOperatorValue: number }): void {
    if (!this.isWaitingToGo) return;
    this.stay();
    this.backPanelView.isBackstatus = BackStatusConfig.back;
    this.appData.userData.changeTableLastTableID = NOWHERE;
    this.showAlert(null, errorText(wOperatorValue));
  }

  /** The user has become an onlooker. */
  standUp(): void {
    if (this.backPanelView.isBackstatus === BackStatusConfig.bankruptcy && !this.appData.isMatch()) {
      this.helpOut();
    }
    this.isWaitingToGo = false;
    this.backPanelView.isBackstatus = BackStatusConfig.back;
    this.operatePanelView.hideOperatePanelView();
    this.setVisible(this.buyScoreBtn.gameObject, false);
    if (this.appData.isSNGMatch()) {
      this.initPlayers();
      this.initGameView();
    } else {
      this.askForTable();
      // The free seats now offer themselves.
      for (const seat of this.players) if (!seat.data || seat.isMyself()) seat.seat(null);
    }
  }

  /** Whoever has lost all chips, but not all coins, can bring others to any seat. */
  private helpOut(): void {
    const { utilGlobalModule, currentRoom, userData } = this.appData;
    if (currentRoom && userData.money >= currentRoom.baseScore) {
      this.showAlert(null, LanguageConfig.outOfChipsTip);
    } else {
      utilGlobalModule.onMoneyNotEnough(currentRoom);
    }
  }

  /** For the lists of rooms: leaves for another room. */
  changeRoom(room: RoomData): void {
    if (this.gameSceneRoomList && !this.gameSceneRoomList.isDestroyed) this.gameSceneRoomList.close();
    this.gameSceneRoomList = null;
    this.leaveFor(room, BackStatusConfig.changeRoom);
  }

  /** The user has accepted an invitation to a table. */
  joinFriend({ room, tableID }: { room: RoomData; tableID: number }): void {
    this.leaveFor(room, BackStatusConfig.invite, tableID);
  }

  /** Whoever has something to lose here is asked first. The way goes on once the server lets the user go. */
  private leaveFor(room: RoomData, reason: BackStatusConfig, tableID = 0): void {
    const { userData, gameData, utilGlobalModule } = this.appData;
    if (userData.money < room.baseScore) {
      utilGlobalModule.onMoneyNotEnough(room);
      return;
    }
    const isMatch = this.appData.isMatch();
    const leave = () => {
      // Otherwise the way back from there would be that of the match.
      if (isMatch) gameData.backScene = 'MainSceneUI';
      this.backPanelView.isBackstatus = reason;
      this.changeTableID = tableID;
      this.changeRoomData = room;
      this.leaveRoom();
    };
    if (isMatch) this.askToLeaveMatch(leave);
    else if (this.backPanelView.checkPlayerisGaming()) ask(this, LanguageConfig.CHANGEROOM_ERROR, leave);
    else leave();
  }

  leaveRoom(): void {
    // A login that is under way leads no onlooker back any more.
    this.lookedOn = null;
    this.waitToGo();
    this.socket.send(CMDConfig.SEND_LEAVE_GAME, {});
    this.socket.send(CMDConfig.SEND_LEAVE_ROOM, {});
  }
}
