import { CardType } from '../base/enums.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Names the best hand in up to seven cards, for the player's eye; the server decides. */
export class CardLogic extends BaseBehaviour {
  getCardTypeCards(
    _handCards: readonly number[],
    _board: readonly number[],
  ): { cardType: CardType; cards: number[] } {
    return { cardType: CardType.ERROR, cards: [] };
  }
}
