import type { Box, Sprite } from '../kelo/gui/index.ts';
import { Tween } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { cardPicture, FRAME, WINNING_FRAME } from './cardPicture.ts';

/** How far a winner's card rises, as a share of its height, and in how many milliseconds. */
const RISE = 0.1;
const RISE_TIME = 200;

/** The five cards on the board. */
export class PublicCardsPanel extends BaseBehaviour {
  /** From left to right: the cards, the frames and the veils over them. */
  cards: readonly Sprite[] = [];
  cardTips: readonly Sprite[] = [];
  cardRects: readonly Box[] = [];

  /** What lies on the board. */
  cardData: readonly number[] = [];

  /** Slots whose card a winner has. */
  private readonly raised = new Set<number>();
  /** The one whose winners are shown. */
  private pot = 1;

  start(): void {
    this.resetData();
  }

  resetData(): void {
    this.cardData = [];
    this.resetGameOverCardTip();
    for (const card of this.cards) {
      this.setVisible(card.gameObject, false);
      card.source = cardPicture(0);
    }
  }

  showCardData(cards: readonly number[]): void {
    this.cardData = cards;
    for (const slot of cards.keys()) this.showCardDataIndex(slot);
  }

  /** Shows what lies in that slot, if anything. */
  showCardDataIndex(slot: number): void {
    const card = this.cardData[slot];
    if (!card) return;
    this.cards[slot].source = cardPicture(card);
    this.setVisible(this.cards[slot].gameObject, true);
  }

  isShown(slot: number): boolean {
    return this.getVisible(this.cards[slot].gameObject);
  }

  /** Frames those that belong to the player's best hand. */
  showCenterCardTip(cards: readonly number[]): void {
    for (const [slot, card] of this.cardData.entries()) {
      this.setVisible(this.cardTips[slot].gameObject, cards.includes(card));
    }
  }

  hideCenterCardTip(): void {
    for (const over of [...this.cardTips, ...this.cardRects]) this.setVisible(over.gameObject, false);
  }

  /** Raises the cards of a winner's hand and veils the others. Those who share a pot are shown together. */
  gameOverCardTip(cards: readonly number[] = [], pot = 1): void {
    if (pot === this.pot) this.hideCenterCardTip();
    else this.resetGameOverCardTip();
    this.pot = pot;
    for (const [slot, card] of this.cardData.entries()) {
      if (card && cards.includes(card)) this.raise(slot);
      else this.setVisible(this.cardRects[slot].gameObject, true);
    }
  }

  /** Puts the cards of the last winners down. */
  resetGameOverCardTip(): void {
    this.hideCenterCardTip();
    for (const slot of this.raised) {
      Tween.stop(this.cards[slot].transform);
      this.cards[slot].transform.y = 0;
      this.cardTips[slot].source = FRAME;
      this.cardTips[slot].transform.y = 0;
    }
    this.raised.clear();
  }

  private raise(slot: number): void {
    this.raised.add(slot);
    const { transform, height } = this.cards[slot];
    Tween.to(transform, RISE_TIME, { y: -height * RISE, onComplete: this.onRaised, thisObject: this });
  }

  /** Several winners may share the board: the frames of all raised cards show. */
  private onRaised(): void {
    for (const slot of this.raised) {
      const tip = this.cardTips[slot];
      tip.source = WINNING_FRAME;
      tip.transform.y = -this.cards[slot].height * RISE;
      this.setVisible(tip.gameObject, true);
    }
  }
}
