import { PayType } from '../base/enums.ts';
import type { ShopInfo } from '../base/ShopInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { priceText } from './texts.ts';

/** As names are weighed: a card has room for 14 Chinese characters. */
const NAME_WIDTH = 39;

/** One article on its card. A tap tells the list, as `onGoodsChosen`. */
export class GoodsCard extends BaseBehaviour {
  propImg!: Sprite;
  titleLabel!: TextField;
  descLabel!: TextField;
  /** The price in real money. */
  buyBtn!: GameObject;
  buyBtnLabel!: TextField;
  /** The price in coins. */
  exchangeBtn!: GameObject;
  exchangeBtnLabel!: TextField;

  private goods: ShopInfo | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this, () => this.sendMessageUpwards('onGoodsChosen', this.goods));
  }

  /** Without goods the card is not there. */
  show(goods: ShopInfo | null): void {
    this.gameObject.renderer.enabled = goods !== null;
    if (!goods) return;
    this.goods = goods;
    this.propImg.source = goods.path;
    this.titleLabel.text = Utils.formatStrByLength(goods.name, NAME_WIDTH);
    this.descLabel.text = goods.desc;
    const isRealMoney = goods.payType === PayType.rmb;
    this.setVisible(this.buyBtn, isRealMoney);
    this.setVisible(this.exchangeBtn, !isRealMoney);
    const price = priceText(goods.lPrice, goods.payType);
    this.buyBtnLabel.text = price;
    this.exchangeBtnLabel.text = price;
  }
}
