import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { BackStatusConfig, UserStatus } from '../base/enums.ts';
import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import type { RoomData } from '../base/RoomData.ts';
import { errorText } from '../base/resultText.ts';
import { Utils } from '../base/Utils.ts';
import { beginVisit, endVisit } from '../base/visits.ts';
import { type Box, type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Application, AudioTool, type Component } from '../kelo/index.ts';
import { StringUtils, Window } from '../vek/index.ts';
import { ChatWindowData } from './ChatWindowData.ts';
import { HandView } from './HandView.ts';
import type { MatchPlace, StatusChange, SystemMessage } from './payloads.ts';
import { ask, openWindow } from './popups.ts';
import { TableTalk } from './TableTalk.ts';

const PAGE = 'GameView';

/** What system messages say. */
const OUT_OF_CHIPS = { type: 2, content: 5 };
const TABLE_DISSOLVED = 14;
const TABLE_FULL = { type: 1, content: 58 };

interface ChatWindow extends Window {
  historyRecordList: { refresh(): void };
}

/** The table's scene: how it opens, what its buttons do, and every way to leave it. */
export class GameView extends HandView {
  override readonly response: Readonly<Record<string, string>> = {
    onStatusChange: CMDConfig.GET_STATUS_CHANGE,
    onGameStart: CMDConfig.GET_GAMESTART,
    onReConnected: CMDConfig.GET_GAMESTATUS,
    onGameEnd: CMDConfig.GET_GAMEEND,
    onGameStatus: CMDConfig.GET_GAMECONFIG,
    onGetCards: CMDConfig.GET_CARDS,
    onValidateOperate: CMDConfig.GET_OPERATE,
    onSystemTalk: CMDConfig.GET_SYSMESSAGE,
    onSitError: CMDConfig.GET_SIT_ERROR,
    onSngRankChange: CMDConfig.GET_SNG_RANK,
    onGetMttMatchInfo: CMDConfig.GET_SELECT_MATCH_INFO,
    onMatchOver: CMDConfig.GET_MATCH_RESULT,
  };

  mangzhuLabel!: TextField;
  nowRankLabel!: TextField;
  bgArea!: Box;
  cardTypePanel!: Sprite;
  backButton!: Button;
  macthBackButton!: Button;
  buyScoreBtn!: Button;
  shopButton!: Button;
  changeRoomButton!: Button;
  dayTaskButton!: Button;
  dayTaskTrack!: Sprite;
  chatButtton!: Button;
  cardTypeButton!: Button;
  daShangBtn!: Button;

  /** When a seat last took a tap, in milliseconds. */
  onPlayerBgCD = 0;
  /** Where a change of room or an invitation leads. */
  changeRoomData: RoomData | null = null;
  changeTableID = 0;
  /** The own table in a sit-and-go match. */
  sngMatchTable = 0;

  chatWindow: ChatWindow | null = null;
  gameSceneRoomList: Window | null = null;
  /** The room for which a better one was offered last. */
  changeRoomTipInfo: { roomId: number } | null = null;

  private startedSeats = 0;
  /** The server was asked to let the user go. */
  private isLeaving = false;

  awake(): void {
    this.globalBehaviour.sitDownLogic.gameObject.active = false;
    this.initResponse();
    this.gameObject.addComponent(TableTalk).table = this;
    this.initGameViewUI();
    for (const seat of this.players) this.addEvent('start', seat, this.onSeatStart);
    this.hideLight();
  }

  private onSeatStart(): void {
    this.startedSeats++;
    if (this.startedSeats < this.players.length) return;
    this.initPlayers();
    this.askForTable();
  }

  start(): void {
    this.globalBehaviour.currentScene = this;
    this.listenToButtons();
    this.appData.gameData.chatWindowData = new ChatWindowData();
    this.appData.gameData.forbidActionTime = 0;
    this.setVisible(this.dayTaskTrack.gameObject, false);
    this.askForTasks();
    AudioTool.stopMusic();
    beginVisit(PAGE);
  }

  private listenToButtons(): void {
    const buttons: [control: Component, handler: () => void][] = [
      [this.backButton, this.onBackButton],
      [this.macthBackButton, this.onBackButton],
      [this.buyScoreBtn, this.onBuyScoreBtn],
      [this.shopButton, this.onShopButton],
      [this.changeRoomButton, this.onChangeRoomButton],
      [this.dayTaskButton, this.onDayTaskButton],
      [this.chatButtton, this.onChatButtton],
      [this.cardTypeButton, this.onCardTypeButton],
      [this.bgArea, this.onBgArea],
      [this.hostingRct, this.onHostingRct],
      [this.daShangBtn, this.onDaShangBtn],
    ];
    for (const [control, handler] of buttons) this.addEvent(TouchEvent.TouchTab, control, handler);
  }

  override onDestroy(): void {
    this.globalBehaviour.sitDownLogic.gameObject.active = true;
    if (this.globalBehaviour.currentScene === this) this.globalBehaviour.currentScene = null;
    this.audioTool.playMusic(DataConfig.sound.bg, true);
    HeadLoadLogic.getInstance().onClearAvaterList();
    endVisit(PAGE);
    this.appData.gameData.autoBuyScoreFlag = 0;
    this.appData.gameData.playerList = [];
    super.onDestroy();
  }

  /** Sets the table up again: after sitting down, after a change of table or room, after a lost connection. */
  initGameView(): void {
    this.initGameViewUI();
    this.askForTable();
    this.hideLight();
    this.isNotOperateCount = 0;
  }

  initGameViewUI(): void {
    const { currentRoom, userData } = this.appData;
    const isMatch = this.appData.isMatch();
    const isSNG = this.appData.isSNGMatch();
    this.isLeaving = false;
    this.backPanelView.isBackstatus = BackStatusConfig.back;
    this.operatePanelView.hideOperatePanelView();
    this.setHosting(false);
    this.dichichipPanel.data = 0;
    this.publicCardsPanel.resetData();
    this.hideNextFrameTip();
    this.closePanels();
    if (currentRoom) this.mangzhuLabel.text = blindsText(currentRoom);
    if (isSNG) this.sngMatchTable = userData.tableID;
    const shown: [part: Component, isShown: boolean][] = [
      [this.backButton, !isMatch],
      [this.macthBackButton, isMatch],
      [this.changeRoomButton, !isMatch],
      [this.mangzhuLabel, !isMatch],
      [this.buyScoreBtn, !isMatch && !userData.looksOn],
      [this.nowRankLabel, isSNG],
    ];
    for (const [{ gameObject }, isShown] of shown) this.setVisible(gameObject, isShown);
  }

  private askForTable(): void {
    this.socket.send(CMDConfig.SEND_SYNTABLE, { bAllowLookon: 1 });
    if (this.appData.isSNGMatch()) this.socket.send(CMDConfig.SEND_SELECT_MATCH_INFO, {});
  }

  /** The server has let the user go, stand up or sit down; why it was asked tells what follows. */
  override onMyStatusChange({ cbUserStatus, wTableID }: StatusChange): void {
    const reason = this.backPanelView.isBackstatus;
    if (cbUserStatus === UserStatus.NULL) {
      if (reason === BackStatusConfig.back) this.returnToHall();
      if (reason === BackStatusConfig.changeRoom || reason === BackStatusConfig.invite) this.moveToRoom();
    } else if (cbUserStatus === UserStatus.LOOKON) {
      if (reason === BackStatusConfig.standUp) this.standUp();
      if (reason === BackStatusConfig.bankruptcy)
        this.invoke('standUp', this.appData.gameData.forbidActionTime);
    } else if (cbUserStatus === UserStatus.SIT) {
      this.arriveAtTable(wTableID);
    }
  }

  /** Everything rests until the hall is there, or could not be reached. */
  private returnToHall(): void {
    this.rest();
    this.globalBehaviour.changeServerLogic.changeServer(null, true, () => {
      if (this.isDestroyed) return;
      this.appData.utilGlobalModule.onLoginSuccess();
      Application.loadLevel(this.appData.gameData.backScene).catch(() =>
        Application.loadLevel('MainSceneUI'),
      );
    });
  }

  private moveToRoom(): void {
    const room = this.changeRoomData;
    // A hand given up may have cost too much.
    if (!room || this.appData.userData.money < room.baseScore) {
      this.returnToHall();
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
    const { szTablePass, cbPassLen, cellScore, preScore } = this.appData.currentRoom as RoomData;
    const isInvited = this.backPanelView.isBackstatus === BackStatusConfig.invite;
    const chair = isInvited ? 0 : NOWHERE;
    const { sitDownLogic } = this.globalBehaviour;
    const open = (isSeated: boolean) => {
      if (this.isDestroyed) return;
      sitDownLogic.gameObject.active = false;
      if (!isSeated) {
        this.returnToHall();
        return;
      }
      this.appData.gameData.autoBuyScoreFlag = 0;
      this.gameObject.active = true;
      this.showTable();
    };
    sitDownLogic.gameObject.active = true;
    sitDownLogic.sitDown(this.changeTableID, chair, szTablePass, cbPassLen, cellScore, preScore, open);
  }

  private rest(): void {
    this.cancelInvoke();
    this.setVisible(this.gameObject, false);
  }

  private showTable(): void {
    this.appData.userData.changeTableLastTableID = NOWHERE;
    this.hideLoading();
    this.initPlayers();
    this.initGameView();
  }

  /** Asks for a chair at another table of the room. Without an answer the user stays. */
  changeTable(): void {
    const { userData } = this.appData;
    this.backPanelView.isBackstatus = BackStatusConfig.changeTable;
    userData.changeTableLastTableID = userData.tableID;
    this.showLoading(null, this.showTable, this);
    this.socket.send(CMDConfig.SEND_SIT, {
      wTableID: 0,
      wChairID: NOWHERE,
      CellScore: 0,
      PreScore: 0,
      cbPassLen: 0,
      szTablePass: 0,
    });
  }

  /** At another table, or at the old one after all. */
  private arriveAtTable(tableID: number): void {
    const { gameData, userData } = this.appData;
    if (userData.changeTableLastTableID === NOWHERE) return;
    if (tableID !== userData.changeTableLastTableID) gameData.playerList = gameData.getPlayersByTableID();
    Window.cleanAll();
    this.showTable();
  }

  onSitError({ wOperatorValue }: { wOperatorValue: number }): void {
    if (this.backPanelView.isBackstatus !== BackStatusConfig.changeTable) return;
    this.showTable();
    this.showAlert(null, errorText(wOperatorValue));
  }

  /** The user has become an onlooker. */
  standUp(): void {
    const { utilGlobalModule, currentRoom } = this.appData;
    if (this.backPanelView.isBackstatus === BackStatusConfig.bankruptcy) {
      utilGlobalModule.onMoneyNotEnough(currentRoom);
    }
    this.backPanelView.isBackstatus = BackStatusConfig.back;
    this.operatePanelView.hideOperatePanelView();
    this.setVisible(this.buyScoreBtn.gameObject, false);
    if (this.appData.isSNGMatch()) {
      this.initPlayers();
      this.initGameView();
      return;
    }
    this.askForTable();
    // The free seats now offer themselves.
    for (const seat of this.players) if (!seat.data || seat.isMyself()) seat.seat(null);
  }

  /** For the lists of rooms: leaves for another room. */
  changeRoom(room: RoomData): void {
    if (this.gameSceneRoomList && !this.gameSceneRoomList.isDestroyed) this.gameSceneRoomList.close();
    this.gameSceneRoomList = null;
    if (this.appData.userData.money < room.baseScore) {
      this.appData.utilGlobalModule.onMoneyNotEnough(room);
      return;
    }
    const leave = () => {
      this.backPanelView.isBackstatus = BackStatusConfig.changeRoom;
      this.changeTableID = 0;
      this.changeRoomData = room;
      this.leaveRoom();
    };
    if (this.backPanelView.checkPlayerisGaming()) ask(this, LanguageConfig.CHANGEROOM_ERROR, leave);
    else leave();
  }

  leaveRoom(): void {
    this.appData.gameData.playerList = [];
    this.sendLeave();
  }

  /** The user's change of status follows. */
  sendLeave(): void {
    this.isLeaving = true;
    this.socket.send(CMDConfig.SEND_LEAVE_GAME, {});
    this.socket.send(CMDConfig.SEND_LEAVE_ROOM, {});
  }

  onBackButton(): void {
    if (!this.appData.isMatch()) {
      this.closePanels();
      this.backPanelView.open();
    } else if (this.appData.userData.looksOn) {
      this.leaveMatch();
    } else {
      ask(this, LanguageConfig.onBackButtonisMatch, this.leaveMatch);
    }
  }

  private leaveMatch(): void {
    this.appData.gameData.backScene = 'SNGSignUpSceneUI';
    this.backPanelView.isBackstatus = BackStatusConfig.back;
    this.sendLeave();
  }

  onBuyScoreBtn(): void {
    openWindow(this, 'prefab/gameScene/BuySitDownUI', { type: 0 });
  }

  onShopButton(): void {
    const { currentRoom, utilGlobalModule } = this.appData;
    if (currentRoom) utilGlobalModule.onRoomShopBtn(currentRoom);
  }

  onChangeRoomButton(): void {
    openWindow(this, 'prefab/gameScene/GameSceneRoomListUI', { gameView: this }, (window) => {
      this.gameSceneRoomList = window;
    });
  }

  onDayTaskButton(): void {
    openWindow(this, 'prefab/gameScene/GameSceneTaskUI');
  }

  /** It is made once, and then only shown and hidden. */
  onChatButtton(): void {
    if (this.chatWindow) {
      this.setVisible(this.chatWindow.gameObject, true);
      return;
    }
    openWindow<ChatWindow>(this, 'prefab/gameScene/ChatWindowUI', {}, (window) => {
      this.chatWindow = window;
    });
  }

  onCardTypeButton(): void {
    this.setVisible(this.cardTypePanel.gameObject, true);
  }

  onBgArea(): void {
    this.closePanels();
  }

  onDaShangBtn(): void {
    if (this.appData.userData.looksOn) this.showBanner(null, LanguageConfig.noDaShang);
    else this.socket.send(CMDConfig.SEND_HEGUAN, {});
  }

  /** What lies over the table and goes with a tap beside it. */
  private closePanels(): void {
    this.operatePanelView.hideRanghuoqiButton();
    this.setVisible(this.backPanelView.gameObject, false);
    this.setVisible(this.cardTypePanel.gameObject, false);
    if (this.chatWindow) this.setVisible(this.chatWindow.gameObject, false);
  }

  onSystemTalk(message: SystemMessage): void {
    const type = message.wMessageType;
    const content = Number(message.szContent);
    if (type === OUT_OF_CHIPS.type && content === OUT_OF_CHIPS.content && !this.isLeaving) {
      this.backPanelView.isBackstatus = BackStatusConfig.bankruptcy;
    }
    if (type === TABLE_FULL.type && content === TABLE_FULL.content) {
      this.onSitError({ wOperatorValue: content });
    }
    if (content === TABLE_DISSOLVED) this.onMatchOver(message);
  }

  /** The result waits until the end of the hand was shown. */
  onMatchOver(result: object): void {
    this.invoke('onDelayResult', this.appData.gameData.forbidActionTime, result);
  }

  onDelayResult(data: object): void {
    openWindow(this, 'prefab/signUpScene/SNGResultWindowUI', { data, gameView: this });
  }

  onSngRankChange({ rank, userCount }: MatchPlace): void {
    this.showPlace(`${LanguageConfig.sngNowRank}${rank}/${userCount}`);
  }

  onGetMttMatchInfo(place: MatchPlace): void {
    const { userData, gameData } = this.appData;
    if (userData.looksOn) this.showPlace(LanguageConfig.sngNowRank2 + gameData.sngRank);
    else this.onSngRankChange(place);
  }

  private showPlace(text: string): void {
    this.nowRankLabel.text = text;
    this.setVisible(this.nowRankLabel.gameObject, true);
  }

  override onDealChangeRoomTip(): void {
    const { currentRoom, userData } = this.appData;
    if (!currentRoom || currentRoom.changeScore <= 0 || userData.money <= currentRoom.changeScore) return;
    if (this.changeRoomTipInfo?.roomId === currentRoom.id) return;
    this.changeRoomTipInfo = { roomId: currentRoom.id };
    openWindow(this, 'prefab/ChangeRoomWindowUI', { gameView: this });
  }

  /** Back and Escape close windows here, but never the game. */
  onApplicationQuit(): void {
    if (!this.globalBehaviour.forceExit) Application.cancelQuit();
  }
}

function blindsText({ cellScore, preScore }: RoomData): string {
  const { mangzhu, pairPlusTip } = LanguageConfig;
  const [small, big, ante] = [cellScore, 2 * cellScore, preScore].map(Utils.formatCurrency);
  const blinds = StringUtils.format(mangzhu, small, big);
  return preScore > 0 ? blinds + StringUtils.format(pairPlusTip, ante) : blinds;
}
