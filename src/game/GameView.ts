import type { ChipsFlyPanel } from '../base/ChipsFlyPanel.ts';
import type { RoomData } from '../base/RoomData.ts';
import type { Box, Button, Sprite, TextField } from '../kelo/gui/index.ts';
import type { BackPanelView } from './BackPanelView.ts';
import { BaseGameView } from './BaseGameView.ts';
import type { CardLogic } from './CardLogic.ts';
import type { ChipsPanel } from './ChipsPanel.ts';
import type { GameEffectPanel } from './GameEffectPanel.ts';
import type { OperatePanelView } from './OperatePanelView.ts';
import type { PublicCardsPanel } from './PublicCardsPanel.ts';
import type { BoardDeal } from './payloads.ts';
import type { RaiseChipsPanel } from './RaiseChipsPanel.ts';

/** The table's scene. */
export class GameView extends BaseGameView {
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
  mangzhuLabel!: TextField;
  nowRankLabel!: TextField;
  hostingRct!: Box;
  hostingIMG!: Sprite;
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

  awake(): void {}
  start(): void {}
  initGameView(): void {}
  initGameViewUI(): void {}
  autoBuyMaxScore(): void {}
  onGetCards(_deal: BoardDeal): void {}
  onBackButton(): void {}
  showNextFrameTipEffect(): void {}
  standUp(): void {}
  changeRoom(_room: RoomData): void {}
  leaveRoom(): void {}
  onCardTypeButton(): void {}
  onBgArea(): void {}
  onHostingRct(): void {}
  showLight(_seat: number): void {}
  hideLight(): void {}
}
