import { HttpEvent } from '../../kelo/index.ts';
import { config } from '../../platform/config.ts';
import { type HttpRequest, StringUtils } from '../../vek/index.ts';
import { ChannelConfig } from '../ChannelConfig.ts';
import { CMDConfig } from '../CMDConfig.ts';
import { DataConfig } from '../DataConfig.ts';
import { AppType, GoodsType, PayType } from '../enums.ts';
import { GameConfig } from '../GameConfig.ts';
import { LanguageConfig } from '../LanguageConfig.ts';
import { NativeBridge } from '../NativeBridge.ts';
import type { RoomData } from '../RoomData.ts';
import { errorText, httpErrorText } from '../resultText.ts';
import type { ShopInfo } from '../ShopInfo.ts';
import { coinPack } from './coinPack.ts';
import { isGiftOrder, keepGiftOrder } from './giftOrders.ts';
import { LobbyNews } from './LobbyNews.ts';

/** An order as the web API answers it. */
export interface OrderData {
  ErrorCode: number;
  OrderID: string;
  PropID: number;
  /** How it is to be paid, whatever was asked for. */
  PayWay: AppType;
  PayCode: string;
  NotifyUrl: string;
}

interface WebReply {
  ErrorCode: number;
}

/** Every login begins a new session, and ends the one before. */
const NO_SESSION = 10;
/** Seconds that the new one may take to be known here. */
const SESSION_WITHIN = 5;

/** The first of the four cards of each series, for the VIP levels 1 to 4. */
const VIP_SERIES = [200, 350, 15108];

function vipLevelOf(goods: ShopInfo): number | null {
  const first = VIP_SERIES.find((id) => goods.nResID >= id && goods.nResID < id + 4);
  return first === undefined ? null : goods.nResID - first + 1;
}

/**
 * Everything that is bought. Goods for coins or diamonds go over the game server; for real money the web API
 * makes an order, which is then paid in one of several ways. Only the game server tells that it is done.
 */
export abstract class Purchases extends LobbyNews {
  creatOrderHttpRequest!: HttpRequest;
  dealWeiXinOrderHttpRequest!: HttpRequest;
  dealShengFuTongHttpRequest!: HttpRequest;

  /** Each article as it was bought last, with whom it is for: the result may come after other purchases. */
  private readonly purchases = new Map<number, ShopInfo>();
  /** What was ordered, by the number of the order. */
  private readonly orders = new Map<string, ShopInfo>();
  private readonly paidOrders = new Set<string>();
  /** The order made last, until it is paid, with who made it in which session. */
  private lastOrder: { payWay: AppType; goods: ShopInfo; userID: number; sessionID: string } | null = null;

  start(): void {
    this.listen(this.creatOrderHttpRequest, this.onCreatOrderComplete);
    this.listen(this.dealWeiXinOrderHttpRequest, this.onDealWeiXinComplete);
    this.listen(this.dealShengFuTongHttpRequest, this.onDealShengFuTongComplete);
  }

  dealBuyProp(buyData: ShopInfo, buyCount: number | null = 1): void {
    const count = buyCount ?? 1;
    if (count <= 0) return;
    const { userData, userVip } = this.appData;
    const vipLevel = vipLevelOf(buyData);
    if (vipLevel !== null && vipLevel < userVip.vip) {
      this.showBanner(null, LanguageConfig.vipTooHigh);
      return;
    }

    const goods = this.begin(buyData);
    const price = goods.lPrice * count;
    if (goods.payType === PayType.rmb) {
      this.addWindow('prefab/ChoosePayWayWindowUI', (_, window) => window.setShopData(goods));
    } else if (goods.payType === PayType.money && userData.money < price) {
      this.showBanner(null, LanguageConfig.chipsNotEnoughToBuy);
    } else if (goods.payType === PayType.diamond && userData.gold < price) {
      this.showBanner(null, LanguageConfig.noDiamonds);
    } else if (this.isGift(goods) && DataConfig.cannotGiveProp.includes(goods.nResID)) {
      this.showBanner(null, LanguageConfig.dialog_vipcannotgive);
    } else {
      const order = { CateID: goods.nResID, dwCount: count, RcvUserID: goods.targetID };
      // The same is not bought again before the answer, so the player sees that there is one to come.
      this.showLoading();
      this.socket.ask(CMDConfig.SEND_BUY_GOODS, order);
    }
  }

  onGetBuyResult({ code, CateID }: { code: number; CateID: number }): void {
    this.hideLoading();
    if (code !== 1) {
      this.showBanner(null, errorText(code));
      return;
    }
    this.upDataPlayerChip(true);
    const isGift = this.isGift(this.bought(CateID));
    // To be used at once: how many there are may take a while on a slow line.
    if (!isGift && !this.appData.isOwnTool(CateID)) this.appData.propList.set(CateID, 1);
    this.showBanner(null, isGift ? LanguageConfig.giveAwaySuccessTip : LanguageConfig.buySuccess);
  }

  /**
   * Orders goods for real money, one at a time. A prepaid card goes by the web API, which any browser reaches. Answers
   * whether the way is open here.
   */
  requestOrderId(payWay: AppType, buyData: ShopInfo): boolean {
    const needsShell = config.needsShellToPay && payWay !== AppType.ShengFuTong;
    if (needsShell && !NativeBridge.getInstance().isPhone) {
      this.showBanner(null, LanguageConfig.payByCard);
      return false;
    }
    const goods = this.begin(buyData);
    const { sessionID, userData } = this.appData;
    this.lastOrder = { payWay, goods, userID: userData.id, sessionID };
    this.showLoading();
    this.creatOrderHttpRequest.ask('createorder', {
      sessionID,
      kindID: GameConfig.kindID,
      propID: goods.nResID,
      targetUserID: goods.targetID,
      payWay,
      channelID: ChannelConfig.channelID,
      bundleID: 'Selvo德州',
    });
    return true;
  }

  /** On a slow line it may be paid by now. */
  onCreatOrderComplete(order: OrderData): void {
    if (order.ErrorCode === NO_SESSION) {
      this.renewOrder();
      return;
    }
    const goods = this.bought(order.PropID);
    if (order.ErrorCode === 0 && goods) {
      this.orders.set(order.OrderID, goods);
      if (this.isGift(goods)) keepGiftOrder(order.OrderID);
    }
    if (order.ErrorCode === 0 && goods && order.PayWay === AppType.WeiXinPay) {
      this.dealWeiXinOrderHttpRequest.ask('dealweixinorder', {
        sessionID: this.appData.sessionID,
        desc: goods.desc,
        channelID: ChannelConfig.channelID,
        orderID: order.OrderID,
        price: goods.lPrice,
      });
      return;
    }
    if (!this.isAccepted(order)) return;
    if (!goods) this.showAlert(null, LanguageConfig.GetOrderError);
    else if (order.PayWay === AppType.ShengFuTong) {
      this.addWindow('prefab/ShengFuTongPayWindowUI', (_, window) => window.setShopData(goods, order));
    } else if (this.lastOrder) this.onCallSDKThread(order.PayWay, goods, order);
  }

  /** `Data` is all that the payment needs, as JSON. */
  onDealWeiXinComplete(reply: WebReply & { Data: string }): void {
    if (reply.ErrorCode === NO_SESSION) {
      this.renewOrder();
      return;
    }
    if (!this.isAccepted(reply) || !this.lastOrder) return;
    this.onCallSDKThread(AppType.WeiXinPay, this.lastOrder.goods, reply.Data);
  }

  onShengFuTongPay(shopData: ShopInfo, orderData: OrderData, cardNum: string, cardPass: string): void {
    this.showLoading();
    this.dealShengFuTongHttpRequest.ask('shengfutong', {
      sessionID: this.appData.sessionID,
      orderId: orderData.OrderID,
      price: shopData.lPrice,
      channelID: ChannelConfig.channelID,
      cardNum,
      cardPass,
    });
  }

  onDealShengFuTongComplete(reply: WebReply & { ErrorStr: string }): void {
    this.hideLoading();
    if (reply.ErrorCode !== 0) this.showAlert(null, reply.ErrorStr || LanguageConfig.shengPayisError);
  }

  /** Hands an order over to the phone. In a browser the server completes it by itself, and nobody pays. */
  onCallSDKThread(payWay: AppType, shopData: ShopInfo, orderData: OrderData | string): void {
    const bridge = NativeBridge.getInstance();
    if (!bridge.isPhone) {
      this.showBanner(null, LanguageConfig.paidByServer);
      return;
    }
    if (payWay === AppType.IAP) this.showLoading();
    bridge.doSDKPay(payWay, shopData, orderData);
  }

  /**
   * The game server has seen the money. It says so after each login until the game has asked for the balance. The
   * player reads it once for each order that has a number.
   */
  onGetPayResult({ orderId, nPropertyID }: { orderId?: string; nPropertyID: number }): void {
    this.upDataPlayerChip();
    if (orderId && this.paidOrders.has(orderId)) return;
    if (orderId) this.paidOrders.add(orderId);
    // It may be paid before its number has come.
    const goods = this.orders.get(orderId ?? '') ?? this.bought(nPropertyID);
    if (goods === this.lastOrder?.goods) this.lastOrder = null;
    const isShopGift = nPropertyID === this.ShopGiftID;
    if (isShopGift) this.isShowShopGift = false;
    if (goods) {
      const isGift = this.isGift(goods) || isGiftOrder(orderId);
      const text = isGift ? LanguageConfig.paySendSuccess : LanguageConfig.paySuccess;
      this.showAlert(null, StringUtils.format(text, goods.name));
    }
    if (isShopGift) this.onSetMainViewNewMsgTips();
  }

  /** The coin pack to offer to somebody who needs that many coins. */
  getShopByChipNum(aimNum: number, hadShop?: ShopInfo | null): ShopInfo | null {
    return coinPack(this.appData.objShopType[GoodsType.MONEY] ?? [], aimNum, hadShop);
  }

  /** Offers two packs: one that covers the room's largest buy-in, or the amount, and one just to get in. */
  onMoneyNotEnough(roomData: RoomData | null, aimNum = 0): void {
    const { money } = this.appData.userData;
    const second = this.getShopByChipNum((roomData?.baseScore ?? aimNum) - money);
    const first = this.getShopByChipNum((roomData?.maxTakeScore ?? aimNum) - money, second);
    this.addWindow('prefab/GetDoleWindowUI', (_, window) =>
      window.setData(roomData, first, second, aimNum - money),
    );
  }

  onRoomShopBtn(roomData: RoomData): void {
    const pack = this.getShopByChipNum(roomData.maxTakeScore / 2);
    if (pack) this.dealBuyProp(pack);
  }

  /** An order whose session has ended waits for the next one. */
  protected get isOrderWaiting(): boolean {
    return this.isInvoking('onNoSession');
  }

  /** Makes the last order again in the player's new session, or waits for it. */
  protected renewOrder(): void {
    this.cancelInvoke('onNoSession');
    const { lastOrder, appData } = this;
    if (lastOrder?.userID !== appData.userData.id) this.hideLoading();
    else if (lastOrder.sessionID === appData.sessionID) this.invoke('onNoSession', SESSION_WITHIN);
    else this.requestOrderId(lastOrder.payWay, lastOrder.goods);
  }

  /** One request, one result: a reply, or the news that there is none. */
  private listen<Reply>(request: HttpRequest, onReply: (reply: Reply) => void): void {
    request.oneResult = true;
    this.addEvent(HttpEvent.Data, request, onReply);
    this.addEvent(HttpEvent.Error, request, this.onNoReply);
  }

  /** Nothing was ordered. */
  onNoSession(): void {
    this.cancelInvoke('onNoSession');
    this.hideLoading();
    this.showAlert(null, LanguageConfig.connectClose);
  }

  /**
   * The server may have done it all the same: the balances tell, and after a cut the next login asks for them.
   * Whoever has read that the order is paid needs no more words.
   */
  private onNoReply(): void {
    this.hideLoading();
    if (this.socket.connected) this.upDataPlayerChip(true);
    if (this.lastOrder) this.showAlert(null, LanguageConfig.noAnswerTip);
  }

  /** Ends the wait, and says what went wrong. */
  private isAccepted({ ErrorCode }: WebReply): boolean {
    this.hideLoading();
    const text = httpErrorText(ErrorCode);
    if (text) this.showAlert(null, text);
    return ErrorCode === 0;
  }

  /**
   * The goods are copied: the shop's record is shared, and must not name a receiver when another user buys.
   */
  private begin(goods: ShopInfo): ShopInfo & { targetID: number } {
    const purchase = { ...goods, targetID: goods.targetID || this.appData.userData.id };
    this.purchases.set(goods.nResID, purchase);
    return purchase;
  }

  private bought(id: number): ShopInfo | null {
    return this.purchases.get(id) ?? this.appData.getShopInfo(id);
  }

  isGift(goods: ShopInfo | null): boolean {
    return Boolean(goods?.targetID) && goods?.targetID !== this.appData.userData.id;
  }
}
