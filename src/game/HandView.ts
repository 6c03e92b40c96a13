import { CMDConfig } from '../base/CMDConfig.ts';
import { TaskType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { BoardDeal, HandEnd, HandStart, TableState } from '../base/tableMessages.ts';
import type { Box, Sprite, TextField } from '../kelo/gui/index.ts';
import type { BackPanelView } from './BackPanelView.ts';
import { BaseGameView } from './BaseGameView.ts';
import type { CardLogic } from './CardLogic.ts';
import type { ChipsFlyPanel } from './ChipsFlyPanel.ts';
import type { ChipsPanel } from './ChipsPanel.ts';
import { HAND_RUNS, ONLOOKER_SEAT } from './GameData.ts';
import type { GameEffectPanel } from './GameEffectPanel.ts';
import { SETTLEMENT } from './GameEffectPanel.ts';
import type { OperatePanelView } from './OperatePanelView.ts';
import type { PublicCardsPanel } from './PublicCardsPanel.ts';
import type { RaiseChipsPanel } from './RaiseChipsPanel.ts';

// Seconds.
const TIP_OF_ROOM_BEFORE_END = 1;
const NEXT_HAND_AFTER = 1;
const NEXT_HAND_STEP = 0.3;

const MOST_DOTS = 3;
/** After this many hands in a row without an action, the user looks on, or has the game play on in a match. */
const IDLE_HANDS = 2;

/** The table while hands are played: the deal, the board, the pot, whose turn it is, and who sleeps. */
export abstract class HandView extends BaseGameView {
  /** By seat, 0 to 8. */
  lights: readonly Sprite[] = [];
  operatePanelView!: OperatePanelView;
  raiseChipsPanel!: RaiseChipsPanel;
  publicCardsPanel!: PublicCardsPanel;
  dichichipPanel!: ChipsPanel;
  gameEffectPanel!: GameEffectPanel;
  chipsFlyPanel!: ChipsFlyPanel;
  cardLogic!: CardLogic;
  backPanelView!: BackPanelView;
  nextFrameTip!: TextField;
  /** Over the whole table while the game plays for the user; a tap ends that. */
  hostingRct!: Box;
  hostingIMG!: Sprite;

  /** Finished hands in a row in which the user had a turn and did nothing. */
  isNotOperateCount = 0;
  nextFrameTipIndex = 0;
  /** What is told twice counts once. */
  private isHandOver = false;

  /** Offers a better room, when there is one. */
  abstract onDealChangeRoomTip(): void;

  override onGameStart(start: HandStart): void {
    const { gameData } = this.appData;
    this.forgetHand();
    gameData.gameStartData(start);
    this.operatePanelView.reset();
    this.hideLight();
    this.gameEffectPanel.endSettlement();
    this.publicCardsPanel.resetData();
    this.dichichipPanel.data = 0;
    super.onGameStart(start);
    this.deal();
  }

  /** Neither the end of the last hand is shown any more, nor that the next is about to begin. */
  private forgetHand(): void {
    this.isHandOver = false;
    this.appData.gameData.forbidActionTime = 0;
    this.cancelInvoke('endSettlement');
    for (const seat of this.players) if (seat.isLeaving) seat.seat(null);
    this.hideNextFrameTip();
  }

  /** Two cards to each player, one after the other. */
  private deal(): void {
    const own = this.appData.userData.looksOn ? ONLOOKER_SEAT : 0;
    const seats = [this.players[own], ...this.players.slice(1, ONLOOKER_SEAT)];
    const dealt = seats.filter(({ data }) => data?.isPlaying);
    for (const card of [0, 1]) {
      for (const [turn, seat] of dealt.entries()) {
        this.gameEffectPanel.playCardEffect(seat, card, turn, dealt.length);
      }
    }
  }

  onGetCards(deal: BoardDeal): void {
    const { gameData } = this.appData;
    gameData.onGetCards(deal);
    this.publicCardsPanel.cardData = gameData.publicCards;
    this.gameEffectPanel.playPublicCardEffect(this.publicCardsPanel);
    this.updataDiChi();
  }

  override onReConnected(state: TableState): void {
    const { gameData, userData } = this.appData;
    // Whether a hand runs the message before has told. Where that was lost, the state tells it by what it holds.
    if (!state.lTotalScore) gameData.gameStatus = 0;
    else if (state.wDUser !== undefined) gameData.gameStatus = HAND_RUNS;
    if (state.lTotalScore && gameData.gameStatus === HAND_RUNS) {
      this.forgetHand();
      gameData.onReConnectedData(state);
      this.publicCardsPanel.showCardData(gameData.publicCards);
    } else if (gameData.forbidActionTime > 0 && userData.looksOn) {
      // Whoever has stood up sees the last hand to its end.
      this.seatReported();
      return;
    } else {
      gameData.dichiValue = 0;
      this.updataDiChi();
    }
    super.onReConnected(state);
    // The bets of this round still lie before the players, unless these have left.
    const bets = this.players.reduce((sum, { data }) => sum + (data?.lAddScoreCount ?? 0), 0);
    this.dichichipPanel.data = gameData.dichiValue - bets;
  }

  override onGameEnd(end: HandEnd): void {
    if (this.isHandOver) return;
    this.isHandOver = true;
    this.returnUncalled(end);
    super.onGameEnd(end);
    const { gameData, userData } = this.appData;
    const winners = this.players.flatMap(({ data }) => (data?.hasWon ? data : []));
    // What nobody called has gone back to its owner.
    gameData.dichiValue = winners.reduce((sum, { lGameScore, lGameTax }) => sum + lGameScore + lGameTax, 0);
    this.hideLight();
    this.updataDiChi();
    this.publicCardsPanel.hideCenterCardTip();
    this.askForTasks();
    const shown = winners.filter(({ seatID }) => seatID !== ONLOOKER_SEAT);
    const time = SETTLEMENT * (1 + shown.length);
    gameData.forbidActionTime = time;
    this.invoke('endSettlement', time);
    this.invoke('onDealChangeRoomTip', time - TIP_OF_ROOM_BEFORE_END);
    if (!userData.looksOn) {
      this.invoke('ready', time);
      this.invoke('autoBuyMaxScore', time);
    }
    if (userData.isPlaying) this.countIdleHands();
  }

  /** What nobody has called is not won. */
  private returnUncalled({ lGameScore }: HandEnd): void {
    const players = this.players.flatMap(({ data }) => data ?? []);
    const paidAt = (chair: number) => players.find(({ chairID }) => chairID === chair)?.lTotalScore;
    // Whoever has left has lost what was paid.
    const paid = lGameScore.map((result, chair) => paidAt(chair) || -result);
    const [most, next] = paid.sort((a, b) => b - a);
    const owner = players.find(({ lTotalScore }) => lTotalScore === most);
    if (!owner) return;
    owner.lTotalScore -= most - next;
    owner.lAddScoreCount = Math.max(0, owner.lAddScoreCount - (most - next));
  }

  /** For onlookers too, and when a winner's chair was taken before the payout. */
  endSettlement(): void {
    const { gameData } = this.appData;
    gameData.forbidActionTime = 0;
    if (gameData.dichiValue <= 0) return;
    gameData.dichiValue = 0;
    this.updataDiChi();
  }

  /** The mark at the daily tasks follows from the answer. */
  protected askForTasks(): void {
    this.socket.send(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.DAY });
  }

  autoBuyMaxScore(): void {
    const { gameData, currentRoom, userData } = this.appData;
    if (gameData.autoBuyScoreFlag !== 1 || !currentRoom || userData.looksOn) return;
    const most = currentRoom.maxTakeScore || userData.money;
    this.socket.send(CMDConfig.SEND_BUY_CHIP, { lTakeMoney: Math.min(most, userData.money) });
  }

  private countIdleHands(): void {
    const { isOperate, isOperateFlag } = this.operatePanelView;
    this.isNotOperateCount = isOperateFlag && !isOperate ? this.isNotOperateCount + 1 : 0;
    if (this.isNotOperateCount < IDLE_HANDS) return;
    if (this.appData.isMatch()) {
      this.setHosting(true);
    } else {
      this.backPanelView.askToLookOn();
      this.showAlert(null, LanguageConfig.isNotOperateTip);
    }
  }

  onHostingRct(): void {
    this.operatePanelView.reset();
    this.isNotOperateCount = 0;
    this.setHosting(false);
  }

  /** Lets the game play for the user, or ends that. */
  protected setHosting(isHosting: boolean): void {
    this.operatePanelView.isHosting = isHosting;
    this.setVisible(this.hostingRct.gameObject, isHosting);
    this.setVisible(this.hostingIMG.gameObject, isHosting);
  }

  /** Shows the pot. An empty one announces the next hand. */
  updataDiChi(): void {
    const pot = Math.max(0, this.appData.gameData.dichiValue);
    this.dichichipPanel.data = pot;
    if (pot > 0) return;
    this.cancelInvoke('showNextFrameTipEffect');
    this.invokeRepeating('showNextFrameTipEffect', NEXT_HAND_AFTER, NEXT_HAND_STEP);
  }

  showNextFrameTipEffect(): void {
    this.setVisible(this.nextFrameTip.gameObject, true);
    this.nextFrameTip.text = LanguageConfig.nextFrameTip + '.'.repeat(this.nextFrameTipIndex);
    this.nextFrameTipIndex = (this.nextFrameTipIndex + 1) % (MOST_DOTS + 1);
  }

  protected hideNextFrameTip(): void {
    this.cancelInvoke('showNextFrameTipEffect');
    this.setVisible(this.nextFrameTip.gameObject, false);
  }

  /** On the player whose turn it is, until another has one or the hand is over. */
  showLight(seat: number): void {
    const lit = seat === ONLOOKER_SEAT ? 0 : seat;
    for (const [i, light] of this.lights.entries()) this.setVisible(light.gameObject, i === lit);
  }

  hideLight(): void {
    for (const light of this.lights) this.setVisible(light.gameObject, false);
  }
}
