import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { CardType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { PlayerData } from '../base/PlayerData.ts';
import type { ActionResult, BoardDeal, HandEnd, HandStart, TableState, Turn } from '../base/tableMessages.ts';
import { Utils } from '../base/Utils.ts';
import { Application, AudioTool, Time, Tween } from '../kelo/index.ts';
import { type Responses, StringUtils } from '../vek/index.ts';
import { describeAction, readActions } from './actions.ts';
import type { CardLogic } from './CardLogic.ts';
import { HAND_RUNS } from './GameData.ts';
import { dealTime, type GameEffectPanel, SETTLEMENT } from './GameEffectPanel.ts';
import type { OperatePanelView } from './OperatePanelView.ts';
import type { PublicCardsPanel } from './PublicCardsPanel.ts';
import { SeatView } from './SeatView.ts';

// Seconds.
const TURN = 13;
const WARNING = 3;
/** Seconds. A hidden page looks at its clocks once a second. */
const OVERSLEPT = 3;

/** Milliseconds in which the clock moves by about a pixel. */
const TICK = 40;
const TIP_AFTER_START = 1.25;
const TIP_AFTER_DEAL = 0.35;
const BET_FLIES_AFTER_DEAL = 0.5;
/** The last bet has come to lie before the player. */
const BET_FLIES_AFTER_END = 0.9;
const CARDS_TURNED = 1.35;

/** What the last hand may still have to show when the next begins. */
const END_OF_HAND = ['turnCards', 'nameHand', 'showGameEndCardTypeAndMoveChips'];

const FOLDED = 0.5;
const UNSEEN = [0, 0];
const { sound } = DataConfig;

/** One of the ten seats, on the objects "player0" to "player9", while a hand is played. */
export class PlayerView extends SeatView {
  override readonly response: Responses<PlayerView> = {
    onStatusChange: CMDConfig.GET_STATUS_CHANGE,
    onGetCards: CMDConfig.GET_CARDS,
    onPlayerlTakeMoney: CMDConfig.GET_PLAYER_TAKEMONEY,
    onShowCatds: CMDConfig.GET_SHOWCARDS,
    onGoldChange: CMDConfig.GET_IN_GAME_GOLD_CHANGE,
  };

  publicCardsPanel!: PublicCardsPanel;
  cardLogic!: CardLogic;
  gameEffectPanel!: GameEffectPanel;
  /** Seat 0 has it, whoever else does: only the user acts with it. */
  operatePanelView!: OperatePanelView;

  onGameStart(start: HandStart): void {
    const player = this.data;
    if (!player) return;
    this.forgetHand();
    this.hideCards();
    this.hidecardTypeTip();
    this.showHandKind(CardType.ERROR);
    this.setVisible(this.bankerIcon.gameObject, player.chairID === start.wDUser);
    if (!player.isPlaying) {
      this.sitOut(player);
      return;
    }
    player.setStartData(start);
    if (this.isMyself()) this.addlTakeMoneyTip();
    this.fade(1);
    this.showName();
    this.postBlind(player, start.lCellScore);
    this.showStack(player.lTakeMoney);
    this.bet(player.lAddScoreCount);
    if (!this.isMyself()) return;
    this.offerChoices(player);
    const dealt = dealTime(this.appData.gameData.getplayingPlayerList().length);
    this.invoke('tipMycardType', Math.max(TIP_AFTER_START, dealt), player.cardData, []);
  }

  /** Nothing that was still to come of the last hand comes any more. */
  private forgetHand(): void {
    this.endClock();
    this.cancelInvoke('tipMycardType');
    for (const step of END_OF_HAND) this.cancelInvoke(step);
  }

  /** Others play: nothing of an earlier hand counts. */
  private sitOut(player: PlayerData): void {
    Object.assign(player, {
      operateAction: '',
      bAddGiveUp: 0,
      lAddScoreCount: 0,
      lTotalScore: 0,
      cardData: [],
    });
    this.chipPanel.data = 0;
    this.showWaiting();
    if (this.isMyself()) this.operatePanelView.hideOperatePanelView();
  }

  /** With less than the blind, a player puts in what there is. */
  private postBlind(player: PlayerData, smallBlind: number): void {
    const { smallBlindUser, wMaxChipInUser } = this.appData.gameData;
    const isSmall = player.chairID === smallBlindUser;
    if (!isSmall && player.chairID !== wMaxChipInUser) return;
    const lAddScoreCount = Math.min(isSmall ? smallBlind : 2 * smallBlind, player.lTakeMoney);
    player.setOperateOverData({ lAddScoreCount, bAddGiveUp: 0, operateAction: player.operateAction });
    this.nickNameLabel.text = isSmall ? LanguageConfig.xiaomangzhu : LanguageConfig.damangzhu;
  }

  /** Shows the chips before the player. A folded player's lie there already. */
  bet(chips: number): void {
    this.chipPanel.data = chips;
    if (chips <= 0 || this.data?.hasFolded) return;
    const { fly0, fly1 } = this.chipsFlyPanel;
    this.gameEffectPanel.moveChipsTo(fly0[this.seatNumber], fly1[this.seatNumber]);
  }

  /** After a moment the bet goes to the pot. */
  private collectBet(player: PlayerData, seconds: number): void {
    const { fly1, dichifly } = this.chipsFlyPanel;
    this.gameEffectPanel.moveChipsTo(fly1[this.seatNumber], dichifly, seconds * 1000);
    player.lAddScoreCount = 0;
    this.invoke('moveChipsToDichi', seconds);
  }

  /** What is left before the player has been put there since. */
  moveChipsToDichi(): void {
    this.audioTool.playEffect(sound.effect_chipflychizi);
    this.chipPanel.data = this.data?.lAddScoreCount ?? 0;
  }

  /** The player's turn begins. */
  setOperateUI(turn: Turn): void {
    const isOwn = this.isMyself();
    if (isOwn) this.audioTool.playEffect(sound.effect_turn2);
    this.nickNameLabel.text = LanguageConfig.operateUILabel;
    this.setVisible(this.progressTimer.gameObject, true);
    this.startClock(turn.cbPlayStatus?.[this.data?.chairID ?? 0]);
    this.gameView.showLight(this.seatNumber);
    // Last, since it may act at once.
    if (isOwn) this.operatePanelView.setOperateUI();
  }

  /** Runs for a whole turn, or for the seconds that are left of one. */
  startClock(seconds = 0): void {
    const isOwn = this.isMyself();
    if (isOwn && this.operatePanelView.isHosting) return;
    const time = seconds > 1 ? seconds : TURN;
    const ring = this.progressTimer;
    Tween.stop(ring);
    ring.percent = (time / TURN) * 100;
    const end = Time.time + time;
    const onComplete = () => this.onTimeOver(Time.time - end);
    Tween.to(ring, time * 1000, { percent: 0, pause: TICK, onComplete });
    if (isOwn && time > WARNING) this.invoke('warningClockSoun', time - WARNING);
  }

  /** A phone that has slept, or whose clock was set, leaves it to the server: it may be another turn by now. */
  private onTimeOver(late: number): void {
    if (this.isMyself() && late < OVERSLEPT) this.operatePanelView.autoOpera();
  }

  warningClockSoun(): void {
    this.audioTool.playEffect(sound.effect_turn0);
  }

  /** Also cuts off every sound, so that the next one is heard. */
  stopClock(): void {
    Tween.stop(this.progressTimer);
    AudioTool.stopAllEffects();
  }

  /** Whatever happens to the turn, its clock must not act in another one. */
  override endClock(): void {
    Tween.stop(this.progressTimer);
    this.cancelInvoke('warningClockSoun');
    this.setVisible(this.progressTimer.gameObject, false);
  }

  /** What the player has bet in this round belongs to the pot now. */
  override clearPlayerData(): void {
    const { dichichipPanel } = this.gameView;
    dichichipPanel.data = (dichichipPanel.data ?? 0) + (this.data?.lAddScoreCount ?? 0);
    super.clearPlayerData();
  }

  /** Nobody sits here any more who has said anything. */
  override silence({ id }: PlayerData): void {
    this.gameEffectPanel.endChat(id);
  }

  /** The player has acted. The limits are still those of this turn. */
  setOperateOverUI(result: ActionResult): void {
    const player = this.data;
    if (!player) return;
    const hadTurn = this.progressTimer.gameObject.active;
    this.stopClock();
    this.endClock();
    const { gameData } = this.appData;
    const action = describeAction(result, gameData);
    // A newcomer pays it wherever the chair is, before anybody's turn; on the small blind, the rest of it.
    const isBigBlind = !hadTurn && [1, 2].includes(result.lAddScoreCount / gameData.lCellScore);
    this.audioTool.playEffect(action.sound);
    player.setOperateOverData({
      ...result,
      operateAction: isBigBlind ? LanguageConfig.damangzhu : action.text,
    });
    if (result.lAddScoreCount > 0) this.bet(player.lAddScoreCount);
    this.setOperateAction(player);
    this.showStack(player.lTakeMoney);
    if (this.isMyself()) this.offerChoices(player);
  }

  /** Whoever had raised has left, and there is nothing to answer any more. */
  loseTurn(): void {
    const player = this.data;
    if (!player || !this.progressTimer.gameObject.active) return;
    this.endClock();
    this.setOperateAction(player);
    if (this.isMyself()) this.offerChoices(player);
  }

  /** What the user can do until the next turn. After an all-in there is none. */
  private offerChoices(player: PlayerData): void {
    if (player.hasFolded) this.operatePanelView.showGameEndShowCard();
    else if (player.lTakeMoney > 0) this.operatePanelView.setPreOperateUI();
    else this.operatePanelView.hideOperatePanelView();
  }

  private setOperateAction(player: PlayerData): void {
    if (player.operateAction === player.nickName) this.showName();
    else this.nickNameLabel.text = player.operateAction;
    this.fade(player.hasFolded ? FOLDED : 1);
    if (!player.hasFolded) return;
    this.chipPanel.data = player.lAddScoreCount;
    this.hidecardTypeTip();
    this.showHandKind(CardType.ERROR);
    if (this.isMyself()) this.publicCardsPanel.hideCenterCardTip();
  }

  /** New cards on the board: the bets go to the pot, and somebody begins. */
  onGetCards(deal: BoardDeal): void {
    const player = this.data;
    if (!player) return;
    if (player.lAddScoreCount > 0) this.collectBet(player, BET_FLIES_AFTER_DEAL);
    player.onGetCardsData(deal);
    if (this.isMyself()) {
      this.cancelInvoke('tipMycardType');
      this.invoke('tipMycardType', TIP_AFTER_DEAL, player.cardData, deal.cbCenterCardData);
    }
    if (player.chairID === deal.wCurrentUser) this.setOperateUI(deal);
  }

  /** Names the user's best hand and frames its cards, here and on the board. */
  tipMycardType(cards: readonly number[], board: readonly number[]): void {
    const player = this.data;
    if (!player?.isPlaying || player.hasFolded || !cards.some((card) => card > 0)) return;
    const best = this.cardLogic.getCardTypeCards(cards, board);
    player.setCardType(best.cardType);
    this.showHandKind(best.cardType);
    this.publicCardsPanel.showCenterCardTip(best.cards);
    this.showMyCardTip(best.cards, false);
  }

  /** A stack has changed between two hands. */
  onPlayerlTakeMoney({ wChairID, lTakeMoney }: { wChairID: number; lTakeMoney: number }): void {
    if (this.data?.chairID !== wChairID) return;
    this.data.carry(lTakeMoney);
    this.showStack(lTakeMoney);
    if (this.isMyself()) this.addlTakeMoneyTip();
  }

  /** Tells the user that the chips asked for are there. The start of a hand takes ante and fee from them. */
  addlTakeMoneyTip(): void {
    const { gameData, currentRoom } = this.appData;
    const wanted = gameData.buyScoreValue;
    if (Application.loadedLevelName !== 'GameSceneUI' || !currentRoom || !this.data || wanted === 0) return;
    const { lTakeMoney } = this.data;
    const taken = currentRoom.preScore + currentRoom.tableFree;
    if (lTakeMoney !== wanted && lTakeMoney + taken !== wanted) return;
    const text = StringUtils.format(LanguageConfig.buyScoreSuccessTakeEffect, Utils.formatCurrency(wanted));
    this.showBanner(null, text);
    gameData.buyScoreValue = 0;
  }

  onShowCatds(shown: { wChairID: number; card: number[] }): void {
    if (this.data?.chairID !== shown.wChairID) return;
    this.data.onShowCatdsData(shown);
    this.gameEffectPanel.flipPlayerCardEffect(this);
  }

  /** The table as it stands: after coming to it, or after a lost connection. */
  onReConnected(state: TableState): void {
    const player = this.data;
    if (!player) return;
    const { gameStatus, wDUser, lCellScore } = this.appData.gameData;
    this.forgetHand();
    if (!state.lTotalScore || gameStatus !== HAND_RUNS) {
      this.setSitUI();
      this.fade(1);
      if (this.isMyself()) this.operatePanelView.hideOperatePanelView();
      return;
    }
    this.showStack(player.lTakeMoney);
    this.setVisible(this.bankerIcon.gameObject, player.chairID === wDUser);
    // One whose connection is lost may still be in the hand.
    if (!player.isPlaying && state.cbPlayStatus[player.chairID] === 0) {
      this.sitOut(player);
      return;
    }
    const action = readActions({ ...state, wDUser, lCellScore })[player.chairID];
    player.operateAction = action || player.nickName;
    player.bAddGiveUp = state.cbPlayStatus[player.chairID] === 0 ? 1 : 0;
    player.cardData = this.isMyself() ? state.cbHandCardData : UNSEEN;
    this.showCards();
    this.bet(player.lAddScoreCount);
    if (this.isMyself()) {
      this.tipMycardType(player.cardData, this.appData.gameData.publicCards);
      this.offerChoices(player);
    }
    this.setOperateAction(player);
    if (player.chairID === state.wCurrentUser) this.setOperateUI(state);
  }

  onGameEnd(end: HandEnd): void {
    const player = this.data;
    if (!player) return;
    this.endClock();
    this.chipPanel.data = player.lAddScoreCount;
    if (player.lAddScoreCount > 0) {
      this.audioTool.playEffect(sound.effect_chipflychizi);
      this.collectBet(player, BET_FLIES_AFTER_END);
    }
    player.setGameEndData(end);
    // What a winner gets is seen when it gets there.
    this.showStack(player.lTakeMoney - (player.hasWon ? player.lGameScore : 0));
    this.hidecardTypeTip();
    if (this.isMyself()) this.offerCards(player);
    if (player.hasFolded) return;
    if (isCompared(player)) {
      this.invoke('turnCards', BET_FLIES_AFTER_END);
      this.invoke('nameHand', CARDS_TURNED, player);
    } else if (player.hasWon) {
      this.nameHand(player);
    }
    if (player.hasWon) this.invoke('showGameEndCardTypeAndMoveChips', SETTLEMENT * player.userRank, player);
  }

  turnCards(): void {
    if (!this.isMyself()) this.gameEffectPanel.flipPlayerCardEffect(this);
  }

  nameHand(player: PlayerData): void {
    this.nickNameLabel.text = handText(player);
  }

  /** The user may show cards that nobody has seen, and may have chosen to at the fold. */
  private offerCards(player: PlayerData): void {
    const { operatePanelView } = this;
    const hasCards = player.cardData.some((card) => card > 0);
    if (hasCards) this.showCards();
    const isChosen = player.hasFolded && operatePanelView.gameEndShowCard.selected;
    operatePanelView.hideOperatePanelView();
    if (isChosen) this.socket.send(CMDConfig.SEND_SHOWCARDS, {});
    else if (hasCards && !isCompared(player)) operatePanelView.showShowCardsButton();
  }

  /** The winner takes a share of the pot, in the order of the ranks. */
  showGameEndCardTypeAndMoveChips(player: PlayerData): void {
    const { gameData } = this.appData;
    const { fly0, dichifly } = this.chipsFlyPanel;
    this.fade(1);
    this.nickNameLabel.text = handText(player, LanguageConfig.victoryUILabel);
    this.showStack(player.lTakeMoney);
    this.publicCardsPanel.gameOverCardTip(player.cardTypeData, player.userRank);
    this.showMyCardTip(player.cardTypeData, true);
    this.gameEffectPanel.moveChipsTo(dichifly, fly0[this.seatNumber]);
    this.audioTool.playEffect(sound.effect_chipflypeople);
    gameData.updataDiChi(player.lGameScore + player.lGameTax);
    this.gameView.updataDiChi();
    this.gameEffectPanel.gameEndSettlementEffect(this);
    if (this.isMyself() && player.cardType >= CardType.STRAIGHT) this.audioTool.playEffect(sound.effect_win);
  }

  override onDestroy(): void {
    this.cancelInvoke();
    this.stopClock();
    super.onDestroy();
  }
}

/** The player's cards came to the showdown. */
const isCompared = (player: PlayerData) => player.cbLastCenterCardData.length === 5;

function handText({ cardType }: PlayerData, ending = ''): string {
  const { theCardBeforeEffectLabel } = LanguageConfig;
  return cardType === CardType.ERROR
    ? theCardBeforeEffectLabel
    : LanguageConfig[`cardType${cardType}`] + ending;
}
