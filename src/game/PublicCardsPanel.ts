import type { Box, Sprite } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** The five cards on the board. */
export class PublicCardsPanel extends BaseBehaviour {
  /** From left to right: the cards, the frames and the veils over them. */
  cards: readonly Sprite[] = [];
  cardTips: readonly Sprite[] = [];
  cardRects: readonly Box[] = [];

  /** What lies on the board. */
  cardData: readonly number[] = [];

  start(): void {}
  resetData(): void {}
  showCardData(_cards: readonly number[]): void {}
  showCardDataIndex(_slot: number): void {}
  showCenterCardTip(_cards: readonly number[]): void {}
  hideCenterCardTip(): void {}
  gameOverCardTip(_cards: readonly number[] = []): void {}
  resetGameOverCardTip(): void {}
}
