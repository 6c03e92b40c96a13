import type { ShopInfo } from '../base/ShopInfo.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { GoodsCard } from './GoodsCard.ts';

/** Two articles side by side. The list uses a row again for others. */
export class ShopItem extends BaseBehaviour {
  card0!: GoodsCard;
  card1!: GoodsCard;

  /** The second is missing at the end of an odd number. */
  onDataChange({ item0, item1 }: { item0: ShopInfo; item1: ShopInfo | null }): void {
    this.card0.show(item0);
    this.card1.show(item1);
  }
}
