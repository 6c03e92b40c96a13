import type { ExchangeGoodInfo } from '../base/ExchangeGoodInfo.ts';
import { PaidWith } from '../base/ExchangeGoodInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { exchange } from './exchange.ts';

/** One thing that tickets are good for, on its card. A tap exchanges it. */
export class ExchangeCard extends BaseBehaviour {
  image!: Sprite;
  priceLabel!: TextField;
  nameLabel!: TextField;

  private goods: ExchangeGoodInfo | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this, this.onTap);
  }

  /** Without goods the card is not there. */
  show(goods: ExchangeGoodInfo | null): void {
    this.gameObject.renderer.enabled = goods !== null;
    this.goods = goods;
    if (!goods) return;
    this.image.source = goods.path;
    this.priceLabel.text = Utils.formatCurrency(goods.price);
    this.nameLabel.text = Utils.formatStrByLength(goods.goodName);
  }

  private onTap(): void {
    if (this.goods) exchange(this, this.goods, PaidWith.Tickets);
  }
}
