import { ask } from '../base/ask.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { BackStatusConfig } from '../base/enums.ts';
import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { RoomData } from '../base/RoomData.ts';
import { codeOf, SystemCode, SystemMessage, type SystemRecord } from '../base/SystemRecord.ts';
import type { HandEnd, MatchPlace } from '../base/tableMessages.ts';
import { Utils } from '../base/Utils.ts';
import { beginVisit, endVisit } from '../base/visits.ts';
import { type Box, type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Application, AudioTool, type Component, SocketEvent } from '../kelo/index.ts';
import { type Opened, type Responses, StringUtils, Window } from '../vek/index.ts';
import { ChatWindowData } from './ChatWindowData.ts';
import { TableTalk } from './TableTalk.ts';
import { TravelView } from './TravelView.ts';

const PAGE = 'GameView';

/** Seconds. The last hand's end, or the outcome after word of the dissolved table, may come right behind. */
const BEFORE_RESULT = 0.5;

/** What a table with a server hears. The lesson, which deals for itself, lists its own. */
export const HEARD: Responses<GameView> = {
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
  onNoAnswer: SocketEvent.Close,
  keepPlace: SocketEvent.Close,
};

/** The table's scene: how it opens, what its buttons do, and what it hears of a match. */
export class GameView extends TravelView {
  override readonly response: Responses<GameView> = HEARD;

  mangzhuLabel!: TextField;
  nowRankLabel!: TextField;
  bgArea!: Box;
  cardTypePanel!: Sprite;
  backButton!: Button;
  macthBackButton!: Button;
  shopButton!: Button;
  changeRoomButton!: Button;
  dayTaskButton!: Button;
  dayTaskTrack!: Sprite;
  chatButtton!: Button;
  cardTypeButton!: Button;
  daShangBtn!: Button;

  /** When a seat last took a tap, in milliseconds. */
  onPlayerBgCD = Number.NEGATIVE_INFINITY;
  /** The user's table in a sit-and-go match. */
  sngMatchTable = 0;

  chatWindow: Opened<'prefab/gameScene/ChatWindowUI'> | null = null;
  /** The room for which a better one was offered last. */
  changeRoomTipInfo: { roomId: number } | null = null;

  private startedSeats = 0;
  /** What was told last of the match: its outcome, or that the table is dissolved. */
  private result: object | null = null;
  private isResultDue = false;

  awake(): void {
    this.initResponse();
    this.gameObject.addComponent(TableTalk).table = this;
    this.initGameViewUI();
    this.closePanels();
    for (const seat of this.players) this.addEvent('start', seat, this.onSeatStart);
    this.hideLight();
  }

  private onSeatStart(): void {
    this.startedSeats++;
    if (this.startedSeats === this.players.length) this.onSeatsStarted();
  }

  protected onSeatsStarted(): void {
    this.initPlayers();
    this.askForTable();
  }

  start(): void {
    this.globalBehaviour.currentScene = this;
    for (const [control, handler] of this.taps()) this.addEvent(TouchEvent.TouchTab, control, handler);
    this.appData.gameData.chatWindowData = new ChatWindowData();
    this.appData.gameData.forbidActionTime = 0;
    AudioTool.stopMusic();
    this.enterTable();
  }

  /** What a tap on each control does. */
  protected taps(): [control: Component, handler: () => void][] {
    return [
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
  }

  /** The user has come to a table of the server's, which alone hears of chairs from now on. */
  protected enterTable(): void {
    this.globalBehaviour.sitDownLogic.gameObject.active = false;
    this.setVisible(this.dayTaskTrack.gameObject, false);
    this.askForTasks();
    beginVisit(PAGE);
  }

  protected leaveTable(): void {
    this.globalBehaviour.sitDownLogic.gameObject.active = true;
    Object.assign(this.appData.gameData, { autoBuyScoreFlag: 0, buyScoreValue: 0, playerList: [] });
    endVisit(PAGE);
  }

  override onDestroy(): void {
    this.leaveTable();
    if (this.globalBehaviour.currentScene === this) this.globalBehaviour.currentScene = null;
    this.audioTool.playMusic(DataConfig.sound.bg, true);
    HeadLoadLogic.getInstance().onClearAvaterList();
    super.onDestroy();
  }

  /** Sets the table up again: after sitting down, after a change of table or room, after a lost connection. */
  override initGameView(): void {
    this.initGameViewUI();
    this.askForTable();
    this.hideLight();
    this.isNotOperateCount = 0;
  }

  initGameViewUI(): void {
    const { currentRoom, userData } = this.appData;
    const isMatch = this.appData.isMatch();
    const isSNG = this.appData.isSNGMatch();
    this.isWaitingToGo = false;
    this.backPanelView.isBackstatus = BackStatusConfig.back;
    this.operatePanelView.reset();
    this.operatePanelView.hideOperatePanelView();
    this.setHosting(false);
    this.dichichipPanel.data = 0;
    this.gameEffectPanel.clear();
    this.publicCardsPanel.resetData();
    this.hideNextFrameTip();
    if (currentRoom) this.mangzhuLabel.text = blindsText(currentRoom);
    if (isSNG) this.sngMatchTable = userData.tableID;
    const shown: [part: Component, isShown: boolean][] = [
      [this.backButton, !isMatch],
      [this.macthBackButton, isMatch],
      [this.changeRoomButton, !isMatch],
      [this.mangzhuLabel, !isMatch],
      [this.buyScoreBtn, !isMatch && !userData.looksOn],
      [this.nowRankLabel, isMatch],
    ];
    for (const [{ gameObject }, isShown] of shown) this.setVisible(gameObject, isShown);
  }

  override askForTable(): void {
    this.socket.send(CMDConfig.SEND_SYNTABLE, { bAllowLookon: 1 });
    if (this.appData.isSNGMatch()) this.socket.send(CMDConfig.SEND_SELECT_MATCH_INFO, {});
  }

  onBackButton(): void {
    if (this.appData.isMatch()) {
      this.askToLeaveMatch(this.leaveMatch);
    } else {
      this.closePanels();
      this.backPanelView.open();
    }
  }

  /** Whoever is in a hurry reads a result that is due at once, and leaves from there. */
  protected override askToLeaveMatch(leave: () => void): void {
    if (this.appData.userData.looksOn) leave.call(this);
    else if (this.isResultDue) this.onDelayResult();
    else if (this.result) leave.call(this);
    else ask(this, LanguageConfig.onBackButtonisMatch, leave);
  }

  leaveMatch(): void {
    this.appData.gameData.backScene = 'SNGSignUpSceneUI';
    this.backPanelView.isBackstatus = BackStatusConfig.back;
    this.leaveRoom();
  }

  onBuyScoreBtn(): void {
    this.addWindow('prefab/gameScene/BuySitDownUI', (_, window) => {
      window.type = 0;
    });
  }

  onShopButton(): void {
    const { currentRoom, utilGlobalModule } = this.appData;
    if (currentRoom) utilGlobalModule.onRoomShopBtn(currentRoom);
  }

  onChangeRoomButton(): void {
    this.addWindow('prefab/gameScene/GameSceneRoomListUI', (_, window) => {
      window.gameView = this;
      this.gameSceneRoomList = window;
    });
  }

  onDayTaskButton(): void {
    this.addWindow('prefab/gameScene/GameSceneTaskUI');
  }

  /** It is made once, and then only shown and hidden. */
  onChatButtton(): void {
    if (this.chatWindow) {
      this.setVisible(this.chatWindow.gameObject, true);
      return;
    }
    this.addWindow('prefab/gameScene/ChatWindowUI', (_, window) => {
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
  protected override closePanels(): void {
    this.operatePanelView.hideRanghuoqiButton();
    this.setVisible(this.backPanelView.gameObject, false);
    this.setVisible(this.cardTypePanel.gameObject, false);
    if (this.chatWindow) this.setVisible(this.chatWindow.gameObject, false);
  }

  onSystemTalk(message: SystemRecord): void {
    const type = message.wMessageType;
    const code = codeOf(message);
    if (type === SystemMessage.Error && code === SystemCode.OutOfCoins && !this.isWaitingToGo) {
      this.backPanelView.isBackstatus = BackStatusConfig.bankruptcy;
    }
    if (type === SystemMessage.Notice && code === SystemCode.TableFull) {
      this.onSitError({ wOperatorValue: code });
    }
    // Whoever has heard the outcome need not hear this, too, unless to look on.
    if (code === SystemCode.TableDissolved && (!this.result || this.appData.userData.looksOn)) {
      this.onMatchOver(message);
    }
  }

  onMatchOver(result?: object): void {
    if (!result || JSON.stringify(result) === JSON.stringify(this.result)) return;
    this.result = result;
    this.isResultDue = true;
    this.planResult();
  }

  /** After the last hand of a match there is no next one. */
  override showNextFrameTipEffect(): void {
    if (!this.result) super.showNextFrameTipEffect();
  }

  /** The result waits until the end of the hand was shown. */
  private planResult(): void {
    this.cancelInvoke('onDelayResult');
    const time = Math.max(BEFORE_RESULT, this.appData.gameData.forbidActionTime);
    this.invoke('onDelayResult', time);
  }

  override onGameEnd(end: HandEnd): void {
    super.onGameEnd(end);
    if (this.isResultDue) this.planResult();
  }

  onDelayResult(): void {
    const data = this.result as object;
    this.cancelInvoke('onDelayResult');
    this.isResultDue = false;
    this.setHosting(false);
    this.addWindow('prefab/signUpScene/SNGResultWindowUI', (_, window) => {
      window.data = data;
      window.gameView = this;
    });
  }

  onSngRankChange({ rank, userCount }: MatchPlace): void {
    this.nowRankLabel.text = `${LanguageConfig.sngNowRank}${rank}/${userCount}`;
  }

  onGetMttMatchInfo(place: MatchPlace): void {
    const { userData, gameData } = this.appData;
    if (userData.looksOn) this.nowRankLabel.text = LanguageConfig.sngNowRank2 + gameData.sngRank;
    else this.onSngRankChange(place);
  }

  override onDealChangeRoomTip(): void {
    const { currentRoom, userData } = this.appData;
    if (!currentRoom || this.appData.isMatch()) return;
    if (currentRoom.changeScore <= 0 || userData.money <= currentRoom.changeScore) return;
    if (this.changeRoomTipInfo?.roomId === currentRoom.id) return;
    // Whoever chats or reads is told after a later hand.
    if (Window.windowLists.some(({ gameObject }) => gameObject.active)) return;
    this.changeRoomTipInfo = { roomId: currentRoom.id };
    this.addWindow('prefab/ChangeRoomWindowUI', (_, window) => {
      window.gameView = this;
    });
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
