/*
 * Collects the number and password of a prepaid card and hands them over with the order they are
 * to pay. setShopData has to supply both article and order first, since the pay button does
 * nothing without them. Once both fields are filled, the data goes to utilGlobalModule and the
 * window closes without waiting for a result.
 */
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { OrderData } from '../base/module/Purchases.ts';
import type { ShopInfo } from '../base/ShopInfo.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Window } from '../vek/index.ts';
import { titleOf } from './texts.ts';

/** Pays an order with a prepaid card. */
export class ShengFuTongPayWin extends Window {
  titleLabel!: TextField;
  cardNumInput!: TextField;
  cardNumWaring!: TextField;
  cardPassWorldInput!: TextField;
  cardPassWorldWaring!: TextField;
  payButton!: Button;

  shopData: ShopInfo | null = null;
  orderData: OrderData | null = null;

  setShopData(goods: ShopInfo, order: OrderData): void {
    this.shopData = goods;
    this.orderData = order;
    this.titleLabel.text = titleOf(goods);
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.payButton, this.onExChangeButton);
  }

  onExChangeButton(): void {
    const { shopData, orderData, cardNumInput, cardPassWorldInput } = this;
    // canPay comes last because it also writes the warnings, which a closing window or one without
    // an order should not show.
    if (this.isClosing || !shopData || !orderData || !this.canPay()) return;
    const { utilGlobalModule } = this.appData;
    utilGlobalModule.onShengFuTongPay(shopData, orderData, cardNumInput.text, cardPassWorldInput.text);
    this.close();
  }

  /**
   * Stops at the first empty field: with both empty, just the card number gets its warning.
   */
  canPay(): boolean {
    const { shengPayiscardNumNull, shengPayPassNull } = LanguageConfig;
    return (
      isFilled(this.cardNumInput, this.cardNumWaring, shengPayiscardNumNull) &&
      isFilled(this.cardPassWorldInput, this.cardPassWorldWaring, shengPayPassNull)
    );
  }
}

/**
 * Sets or clears the warning as well as answering, so a field filled since the last tap loses its
 * warning here.
 */
function isFilled(input: TextField, warning: TextField, missing: string): boolean {
  warning.text = input.text ? '' : missing;
  return input.text !== '';
}
