import type { ChipsFlyPanel } from '../base/ChipsFlyPanel.ts';
import type { PlayerData } from '../base/PlayerData.ts';
import type { Box, Progress, Sprite, TextField } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BasePlayerView } from './BasePlayerView.ts';
import type { CardLogic } from './CardLogic.ts';
import type { ChipsPanel } from './ChipsPanel.ts';
import type { GameEffectPanel } from './GameEffectPanel.ts';
import type { GameView } from './GameView.ts';
import type { OperatePanelView } from './OperatePanelView.ts';
import type { PublicCardsPanel } from './PublicCardsPanel.ts';
import type { BoardDeal, HandEnd, HandStart, TableState } from './payloads.ts';

/** One of the ten seats, on the objects "player0" to "player9". */
export class PlayerView extends BasePlayerView {
  playerBg!: Sprite;
  victoryLine!: Sprite;
  playerInfoPanel!: GameObject;
  head!: Sprite;
  nickNameLabel!: TextField;
  moneyLabel!: TextField;
  progressTimer!: Progress;
  bankerIcon!: Sprite;

  /** Of each of the two cards in turn: its back, its face, the frame and the veil over it. */
  cards: readonly Sprite[] = [];
  cardShows: readonly Sprite[] = [];
  cardTypeTips: readonly Sprite[] = [];
  cardRects: readonly Box[] = [];

  chipPanel!: ChipsPanel;
  publicCardsPanel!: PublicCardsPanel;
  cardLogic!: CardLogic;
  gameView!: GameView;
  chipsFlyPanel!: ChipsFlyPanel;
  gameEffectPanel!: GameEffectPanel;

  /** Seat 0 alone has these. */
  operatePanelView!: OperatePanelView;
  myCardTypeBg!: Sprite;
  myCardTypeText!: TextField;
  risksWarningTip!: GameObject;

  awake(): void {}
  start(): void {}
  onGameStart(_start: HandStart): void {}
  onReConnected(_state: TableState): void {}
  onGameEnd(_end: HandEnd): void {}
  showGameEndCardTypeAndMoveChips(_player: PlayerData): void {}
  onGetCards(_deal: BoardDeal): void {}
  onPlayerlTakeMoney(_report: { wChairID: number; lTakeMoney: number }): void {}
  onShowCatds(_shown: { wChairID: number; card: number[] }): void {}
  showCards(): void {}
  hideCards(): void {}
  hidecardTypeTip(): void {}
  startClock(_seconds = 0): void {}
  stopClock(): void {}
  onPlayerBg(): void {}
}
