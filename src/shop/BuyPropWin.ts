/*
 * Runs the window for choosing how many of an article to buy. The opener calls setData, which
 * fills in the article and starts the count at 1; after that the count and the texts that depend
 * on it change together in choose. Buying hands article and count to the shared module and closes
 * the window, while a refresh of the player's data just draws the amounts again.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { PayType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { ShopInfo } from '../base/ShopInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, StringUtils, Window } from '../vek/index.ts';
import { priceText, titleOf } from './texts.ts';

/** Asks how many of an article to buy, or to give to a friend. */
export class BuyPropWin extends Window {
  override readonly response: Responses<BuyPropWin> = { onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO };

  titleLabel!: TextField;
  propImg!: Sprite;
  priceLabel!: TextField;
  numLabel!: TextField;
  totalFeeLabel!: TextField;
  hadChipsLabel!: TextField;
  addBtn!: Button;
  jianBtn!: Button;
  buyBtn!: Button;

  /**
   * Null until setData has been given an article; onBuyBtn and choose do nothing while it is.
   */
  shopData: ShopInfo | null = null;
  willBuyNum = 1;

  /** The shop may no longer have what the opener looked for. */
  setData(goods: ShopInfo | null): void {
    this.shopData = goods;
    if (!goods) {
      this.showBanner(null, LanguageConfig.shopDontExist);
      this.close();
      return;
    }
    const { cellPriceShow, zengsong, gouMai } = LanguageConfig;
    const isGift = this.appData.utilGlobalModule.isGift(goods);
    this.titleLabel.text = titleOf(goods);
    this.propImg.source = goods.path;
    this.priceLabel.text = StringUtils.format(cellPriceShow, priceText(goods.lPrice, goods.payType));
    this.buyBtn.text = isGift ? zengsong : gouMai;
    // Has to follow the assignment of shopData, from which choose takes the price.
    this.choose(1);
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.addBtn, this.onAddBtn);
    this.addEvent(TouchEvent.TouchTab, this.jianBtn, this.onJianBtn);
    this.addEvent(TouchEvent.TouchTab, this.buyBtn, this.onBuyBtn);
  }

  onAddBtn(): void {
    this.choose(this.willBuyNum + 1);
  }

  onJianBtn(): void {
    if (this.willBuyNum > 1) this.choose(this.willBuyNum - 1);
    else this.showBanner(null, LanguageConfig.buyNumIsTooLittle);
  }

  /** Whoever is short of coins is offered some, and finds this window as it was. */
  onBuyBtn(): void {
    const { shopData, willBuyNum, appData } = this;
    if (!shopData) return;
    const total = shopData.lPrice * willBuyNum;
    // Having exactly enough passes: three at 500 cost 1500, so 1500 coins will do and 1499 will
    // not. Other ways of paying are not compared here.
    if (shopData.payType === PayType.money && total > appData.userData.money) {
      appData.utilGlobalModule.onMoneyNotEnough(null, total);
      return;
    }
    appData.utilGlobalModule.dealBuyProp(shopData, willBuyNum);
    this.close();
  }

  /** Coins may have been bought meanwhile. */
  onGetPlayerInfo(): void {
    // The count stays; the call is made for the balance, which choose reads anew.
    this.choose(this.willBuyNum);
  }

  /**
   * The one place where the count changes once the window is made, so that number, total and
   * balance agree. It checks no lower bound: onJianBtn stops at 1 before calling it.
   */
  private choose(count: number): void {
    if (!this.shopData) return;
    const { lPrice, payType } = this.shopData;
    const { money, gold } = this.appData.userData;
    this.willBuyNum = count;
    this.numLabel.text = Utils.formatCurrency(count);
    this.totalFeeLabel.text = priceText(lPrice * count, payType);
    // Diamonds are read from gold; for any other way of paying the coins are shown.
    this.hadChipsLabel.text =
      payType === PayType.diamond ? priceText(gold, payType) : priceText(money, PayType.money);
  }
}
