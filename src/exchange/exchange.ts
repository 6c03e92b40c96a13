/*
 * Decides what a wish for goods leads to, and sends the exchange once nothing more is needed. The
 * first case that fits is taken: too few tickets, phone credit, a parcel without an address, a won
 * copy, and last a purchase that the player must confirm. Phone credit continues in its own form,
 * while the last two cases end in send.
 */
import { deliveryOf, type ExchangeGoodInfo, PaidWith } from '../base/ExchangeGoodInfo.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import { type BaseBehaviour, StringUtils } from '../vek/index.ts';

/** Exchanges goods for tickets, or redeems a won copy, once the server can know where they go. */
export function exchange(view: BaseBehaviour, goods: ExchangeGoodInfo, paidWith: PaidWith): void {
  const { appData } = view;
  const isWon = paidWith === PaidWith.Copy;
  const delivery = deliveryOf(goods);
  // A won copy costs nothing more, so its price is not compared. With 500 tickets a price of 500
  // passes, and 501 is short by 1.
  if (!isWon && goods.price > appData.userData.ticket) {
    tellShortage(view, goods.price - appData.userData.ticket);
  } else if (delivery === 'phone') {
    view.addWindow('prefab/ExchangePhoneFeeWindowUI', (_, form) => form.setGoodData(goods, paidWith));
  } else if (delivery === 'post' && !appData.exchangeAddData) {
    // The goods are not handed to this window, so saving an address does not by itself continue
    // the exchange.
    view.addWindow('prefab/AddressWindowUI');
  } else if (isWon) {
    send(view, goods, paidWith);
  } else {
    const { goodName, price } = goods;
    const { isExchange, exchangeNow, cancel } = LanguageConfig;
    const question = StringUtils.format(isExchange, Utils.formatCurrency(price), goodName);
    // The address is read when the player confirms, not when the question is put.
    const confirmed = () => send(view, goods, paidWith);
    const title = Utils.formatStrByLength(goodName, 30);
    view.showDialog(null, question, title, exchangeNow, cancel, confirmed);
  }
}

/** What needs no address goes to the player's own id. */
function send({ appData }: BaseBehaviour, goods: ExchangeGoodInfo, paidWith: PaidWith): void {
  const { userData, exchangeAddData, utilGlobalModule } = appData;
  // A saved address is used for whatever is sent, even for goods that need none; the player's
  // nickname and id stand in when there is none.
  const { uName, phone, address } = exchangeAddData ?? {
    uName: userData.nickName,
    phone: null,
    address: userData.id,
  };
  utilGlobalModule.sendExchangeMsg(goods, uName, phone, address, paidWith);
}

function tellShortage(view: BaseBehaviour, missing: number): void {
  const { ticketNotEnough, tishi, getTicketWay } = LanguageConfig;
  const text = StringUtils.format(ticketNotEnough, Utils.formatCurrency(missing));
  const showWays = () => view.addWindow('prefab/GetMoreTicketWindowUI');
  view.showDialog(null, text, tishi, getTicketWay, null, showWays, null, view);
}
