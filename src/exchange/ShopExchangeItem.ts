import type { ExchangeGoodInfo } from '../base/ExchangeGoodInfo.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { ExchangeCard } from './ExchangeCard.ts';

/** Three cards side by side; the last row may have fewer. The list uses a row again for other goods. */
export class ShopExchangeItem extends BaseBehaviour {
  cards!: readonly ExchangeCard[];

  onDataChange(row: Record<`item${0 | 1 | 2}`, ExchangeGoodInfo | null>): void {
    const goods = [row.item0, row.item1, row.item2];
    for (const [i, card] of this.cards.entries()) card.show(goods[i]);
  }
}
