/*
 * Offers the ways of paying real money for one article and turns a tap into an order request. The
 * opener hands over the article through setShopData, while start works out which ways this channel
 * and device allow, hides the icons of the others and ties each remaining icon to its way. A tap
 * passes that way and the stored article to utilGlobalModule, so until an article has been set a
 * tap does nothing.
 */
import { ChannelConfig } from '../base/ChannelConfig.ts';
import { AppType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import type { ShopInfo } from '../base/ShopInfo.ts';
import { type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { StringUtils, Window } from '../vek/index.ts';
import { payArt } from './payFrame.ts';

/** Asks how to pay real money for an article. */
export class ChoosePayWayWin extends Window {
  shopNameLabel!: TextField;
  shopPriceLabel!: TextField;
  iconAlipay!: Sprite;
  iconWeiXin!: Sprite;
  iconShengfuTong!: Sprite;
  iconIos!: Sprite;

  shopData: ShopInfo | null = null;

  setShopData(goods: ShopInfo): void {
    const { forFriend, yuan } = LanguageConfig;
    const isGift = this.appData.utilGlobalModule.isGift(goods);
    this.shopData = goods;
    this.shopNameLabel.text = isGift ? StringUtils.format(forFriend, goods.name) : goods.name;
    this.shopPriceLabel.text = goods.lPrice + yuan;
  }

  override start(): void {
    super.start();
    const { iconAlipay, iconWeiXin, iconShengfuTong, iconIos } = this;
    // Takes the second and third characters of the channel number: 1005 gives '00' and so the art
    // icon_alipay2, while 1015 gives '01' and plain icon_alipay.
    const look = String(ChannelConfig.channelID).slice(1, 3) === '00' ? 2 : '';
    iconAlipay.source = payArt(`icon_alipay${look}`);
    iconWeiXin.source = payArt(`icon_weixin${look}`);

    // Must come after the two sources above, since payWays may give iconAlipay other art, which
    // they would overwrite.
    const ways = this.payWays();
    for (const icon of [iconAlipay, iconWeiXin, iconShengfuTong, iconIos]) {
      const payWay = ways.get(icon);
      this.setVisible(icon.gameObject, payWay !== undefined);
      if (payWay !== undefined) this.addEvent(TouchEvent.TouchTab, icon, () => this.pay(payWay));
    }
  }

  /** A channel with a platform of its own has only that; an iPhone has only its store while that reviews the game. */
  private payWays(): Map<Sprite, AppType> {
    const { iconAlipay, iconWeiXin, iconShengfuTong, iconIos } = this;
    const { isIPhone } = NativeBridge.getInstance();
    const platform = ChannelConfig.appTyppe || AppType.Normal;
    if (platform !== AppType.Normal) {
      iconAlipay.source = payArt(`iconPay_${platform}`);
      return new Map([[iconAlipay, platform]]);
    }
    if (isIPhone && !this.appData.isHideExchange) {
      // The store takes the first place in the row, so the Alipay icon borrows the art of iconIos,
      // which itself stays hidden because the map lacks it.
      iconAlipay.source = iconIos.source;
      return new Map([[iconAlipay, AppType.IAP]]);
    }
    const ways = new Map([
      [iconAlipay, AppType.Alipay],
      [iconWeiXin, AppType.WeiXinPay],
      [iconShengfuTong, AppType.ShengFuTong],
    ]);
    return isIPhone ? ways.set(iconIos, AppType.IAP) : ways;
  }

  private pay(payWay: AppType): void {
    if (this.isClosing || !this.shopData) return;
    // The window stays open for another choice when requestOrderId returns false.
    if (this.appData.utilGlobalModule.requestOrderId(payWay, this.shopData)) this.close();
  }
}
