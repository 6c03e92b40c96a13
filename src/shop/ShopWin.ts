import { ChannelConfig } from '../base/ChannelConfig.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import type { ExchangeList } from '../base/ExchangeGoodInfo.ts';
import { GoodsType, PayType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { SPECIAL_PACK } from '../base/module/coinPack.ts';
import type { ShopInfo, ShopList } from '../base/ShopInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type List, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type GameObject, Resource } from '../kelo/index.ts';
import { type Responses, StringUtils, Window } from '../vek/index.ts';

/** The tabs, by the number that openers give. */
const COINS = 0;
const PROPS = 1;
const VIP = 2;
const EXCHANGE = 3;

/** Of the four levels, the lowest first. */
const VIP_CARDS = [350, 351, 352, 353];

/** Three side by side: `item0`, `item1` and `item2`, null at the end of the last row. */
const EXCHANGE_ROW = 'prefab/ShopExchangeItemUI';

/** Where the player buys coins, props and VIP cards, and exchanges tickets. */
export class ShopWin extends Window {
  override readonly response: Responses<ShopWin> = {
    onGetShopList: CMDConfig.GET_SHOP_PROPLIST,
    onGetExchangeType: CMDConfig.GET_EXCHANGE_TYPE,
    onGetExchangeList: CMDConfig.GET_EXCHANGE_TP_LIST,
    onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
    onGetPlayerOwnProp: CMDConfig.GET_PROPRESOURCE,
    onGetPlayerOwnPropOld: CMDConfig.GET_PAY_TMP_RESULT,
  };

  /** Who gets what is bought here; nobody named is the player. */
  targetId: number | null = null;
  choosedIndex = COINS;

  chipsSpr!: Sprite;
  propsSpr!: Sprite;
  vipSpr!: Sprite;
  ticketSpr!: Sprite;

  chipsIcon!: Sprite;
  chipsLabel!: TextField;

  chipListView!: List;
  propListView!: List;
  exchangeListView!: List;

  vipInfoObj!: GameObject;
  vip0Label!: TextField;
  vip1Label!: TextField;
  vip0Button!: Button;
  vip1Button!: Button;
  vip2Button!: Button;
  vip3Button!: Button;

  exchangeRecordBtn!: Button;
  addressButton!: Button;
  /** Says what tickets are for, while a store reviews the game. */
  ticketTipsObj!: GameObject;

  /** The lists that were missing have been asked for, and not given up. */
  private hasAsked = false;
  /** How many kinds of exchange goods are still on their way; more than any number until the server has told it. */
  private exchangeTypeNum = 0;

  setChoosedIndex(tab: number): void {
    this.choosedIndex = tab;
  }

  override start(): void {
    super.start();
    for (const [tab, sprite] of this.tabs.entries()) {
      this.addEvent(TouchEvent.TouchTab, sprite, () => this.onSelectChange(tab));
    }
    const { vip0Button, vip1Button, vip2Button, vip3Button } = this;
    for (const [i, button] of [vip0Button, vip1Button, vip2Button, vip3Button].entries()) {
      this.addEvent(TouchEvent.TouchTab, button, () => this.buyVIP(VIP_CARDS[i]));
    }
    this.addEvent(TouchEvent.TouchTab, this.exchangeRecordBtn, this.onExchangeRecordBtn);
    this.addEvent(TouchEvent.TouchTab, this.addressButton, this.onAddressButton);
    if (!this.appData.exchangeAddData) this.socket.fetch(CMDConfig.SEND_EXCHANGE_SVAE_ADDRESS);
    this.onSelectChange(this.choosedIndex);
  }

  /** A list that did not come is asked for again. */
  onSelectChange(tab: number): void {
    this.choosedIndex = tab;
    if (!this.hasAsked) this.load();
    this.onItemList();
  }

  /** Shows the chosen tab, or that its goods are still to come. */
  onItemList(): void {
    this.showWait();
    const { choosedIndex } = this;
    for (const [tab, sprite] of this.tabs.entries()) {
      sprite.source = sprite.source.replace(/\d(?=\.png$)/, tab === choosedIndex ? '1' : '0');
    }
    const isExchange = choosedIndex === EXCHANGE;
    const { isHideExchange } = this.appData;
    this.setVisible(this.chipListView.gameObject, choosedIndex === COINS);
    this.setVisible(this.propListView.gameObject, choosedIndex === PROPS);
    this.setVisible(this.vipInfoObj, choosedIndex === VIP);
    this.setVisible(this.exchangeListView.gameObject, isExchange);
    this.setVisible(this.exchangeRecordBtn.gameObject, isExchange && isHideExchange);
    this.setVisible(this.addressButton.gameObject, isExchange && isHideExchange);
    this.setVisible(this.ticketTipsObj, isExchange && !isHideExchange);
    this.onDataChange();
    this.showVIP();

    if (choosedIndex === COINS) fill(this.chipListView, this.coinPacks(), 2);
    else if (choosedIndex === PROPS) fill(this.propListView, this.props(), 2);
    else if (isExchange) this.showExchange();
  }

  /** The balance that counts on this tab. */
  onDataChange(): void {
    const { money, ticket } = this.appData.userData;
    const isExchange = this.choosedIndex === EXCHANGE;
    this.chipsIcon.source = isExchange ? 'mainScene.plist/bottom_ticket.png' : 'public.plist/goldIcon.png';
    this.chipsLabel.text = Utils.formatCurrency(isExchange ? ticket : money);
  }

  onGetShopList(reply: ShopList): void {
    this.appData.setShopList(reply);
    this.onItemList();
  }

  /** The goods follow, kind by kind. */
  onGetExchangeType({ TypeID }: { TypeID?: number[] }): void {
    const kinds = TypeID ?? [];
    this.appData.exchangeList = [];
    this.exchangeTypeNum = kinds.length;
    for (const tp of kinds) this.socket.fetch(CMDConfig.SEND_EXCHANGE_TP_LIST, { tp });
    if (kinds.length === 0) this.onItemList();
  }

  onGetExchangeList(reply: ExchangeList): void {
    this.appData.setExchangeList(reply);
    this.exchangeTypeNum--;
    if (this.exchangeTypeNum === 0) this.onItemList();
  }

  /** The new balances are in the store already. */
  onGetPlayerInfo(): void {
    this.onDataChange();
  }

  /** So is a VIP card that has come or run out. */
  onGetPlayerOwnProp(): void {
    this.showVIP();
  }

  onGetPlayerOwnPropOld(): void {
    this.showVIP();
  }

  /** What is paid with real money is bought one at a time. */
  onGoodsChosen(goods: ShopInfo): void {
    if (goods.payType === PayType.rmb) this.appData.utilGlobalModule.dealBuyProp(goods);
    else this.addWindow('prefab/BuyPropWindowUI', (_, window) => window.setData(goods));
  }

  onExchangeRecordBtn(): void {
    this.addWindow('prefab/ExchangeHistoryWindowUI');
  }

  onAddressButton(): void {
    this.addWindow('prefab/AddressWindowUI');
  }

  /** Of an unfinished list the next shop would show no more than there is. */
  override onDestroy(): void {
    if (!this.hasAllKinds) this.appData.exchangeList = [];
    super.onDestroy();
  }

  private get tabs(): Sprite[] {
    return [this.chipsSpr, this.propsSpr, this.vipSpr, this.ticketSpr];
  }

  /** A former window may have asked too, so there can be more answers than kinds. */
  private get hasAllKinds(): boolean {
    return this.exchangeTypeNum <= 0;
  }

  /** Only the tab whose goods are still to come waits. */
  private showWait(): void {
    const hasExchange = this.hasAllKinds && this.exchangeListView.itemRenderer !== null;
    const hasGoods = this.choosedIndex === EXCHANGE ? hasExchange : this.appData.shopList.length > 0;
    if (hasGoods) this.hideWindowLoading();
    else this.showWindowLoading();
  }

  private load(): void {
    const { shopList, exchangeList } = this.appData;
    this.hasAsked = true;
    if (shopList.length === 0) {
      this.socket.fetch(CMDConfig.SEND_SHOP_PROPLIST, { paytype: ChannelConfig.payType });
    }
    if (exchangeList.length > 0 && this.hasAllKinds) return;
    this.exchangeTypeNum = Number.POSITIVE_INFINITY;
    this.socket.fetch(CMDConfig.SEND_EXCHANGE_TYPE);
  }

  protected override onNoReply(): void {
    this.hasAsked = false;
    super.onNoReply();
  }

  private showVIP(): void {
    const { vip, time } = this.appData.userVip;
    const { currentVIPLevel, leftVIPTime } = LanguageConfig;
    this.vip0Label.text = currentVIPLevel + LanguageConfig[`VIP_${vip}`];
    this.vip1Label.text = vip > 0 ? StringUtils.format(leftVIPTime, Utils.formatCD(time, 'd天h时')) : '';
  }

  private coinPacks(): ShopInfo[] {
    const { ShopGiftID } = this.appData.utilGlobalModule;
    return this.offers(GoodsType.MONEY).filter(
      ({ nResID }) => nResID !== ShopGiftID && nResID !== SPECIAL_PACK,
    );
  }

  private props(): ShopInfo[] {
    return this.offers(GoodsType.VIP, GoodsType.TREASURE);
  }

  private offers(...types: GoodsType[]): ShopInfo[] {
    const isOffered = ({ nResID, type, path, payType }: ShopInfo) =>
      nResID > 99 && types.includes(type) && path !== '' && payType !== PayType.diamond;
    return this.appData.shopList.filter(isOffered).map((goods) => this.forReceiver(goods));
  }

  private forReceiver(goods: ShopInfo): ShopInfo {
    return this.targetId ? { ...goods, targetID: this.targetId } : goods;
  }

  private buyVIP(card: number): void {
    const goods = this.appData.getShopInfo(card);
    if (goods) this.appData.utilGlobalModule.dealBuyProp(this.forReceiver(goods));
  }

  /** The rows are another feature's, whose code may still have to come. */
  private async showExchange(): Promise<void> {
    const list = this.exchangeListView;
    try {
      list.itemRenderer ??= await Resource.loadAsync(EXCHANGE_ROW);
      if (this.isDestroyed) return;
      if (this.hasAllKinds) fill(list, this.appData.exchangeList, 3);
      this.showWait();
    } catch {
      this.hideWindowLoading();
      this.showBanner(null, LanguageConfig.windowLoadFailTip);
    }
  }
}

/** Puts the goods into rows, unless the list has some: it keeps them, and its place, while the window is open. */
function fill(list: List, goods: readonly unknown[], width: 2 | 3): void {
  if (list.transform.childCount > 0) return;
  const rows: object[] = [];
  for (let i = 0; i < goods.length; i += width) {
    const row = Array.from({ length: width }, (_, place) => [`item${place}`, goods[i + place] ?? null]);
    rows.push(Object.fromEntries(row));
  }
  list.refresh(rows);
}
