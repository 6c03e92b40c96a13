/*
 * Takes a phone number typed twice and sends the exchange of phone credit for it. The opener hands
 * over the goods with setGoodData; a tap on the button checks both fields, then sends through
 * utilGlobalModule. The window stays open until a success arrives after its own request.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { type ExchangeGoodInfo, PaidWith } from '../base/ExchangeGoodInfo.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, Window } from '../vek/index.ts';
import { isRight } from './isRight.ts';

/** Asks twice for the phone number that gets the credit. */
export class ExchangePhoneFeeWin extends Window {
  override readonly response: Responses<ExchangePhoneFeeWin> = {
    onGetExchangeResult: CMDConfig.GET_EXCHANGE_GOODS,
  };

  phoneNumInput!: TextField;
  phoneWaring!: TextField;
  phoneRepeatInput!: TextField;
  phoneRepeatWaring!: TextField;
  titleLabel!: TextField;
  exchangeButton!: Button;

  private exchangeData: ExchangeGoodInfo | null = null;
  private exchangeTp: PaidWith = PaidWith.Tickets;
  /** Any success before is another exchange's. */
  private hasAsked = false;

  /**
   * Until this is called the button does nothing. The title's size is 300 divided by the length of
   * the name, at most 28: 10 characters stay at 28, 15 come down to 20.
   */
  setGoodData(goods: ExchangeGoodInfo, paidWith: PaidWith): void {
    this.exchangeData = goods;
    this.exchangeTp = paidWith;
    this.titleLabel.text = goods.goodName;
    // A long name is written smaller, to stay on its plate.
    this.titleLabel.size = Math.min(28, 300 / goods.goodName.length);
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.exchangeButton, this.onExChangeButton);
  }

  onExChangeButton(): void {
    if (!this.exchangeData || !this.canExChange()) return;
    const { exchangeAddData, userData, utilGlobalModule } = this.appData;
    // The nickname steps in only when no address is stored.
    const name = exchangeAddData?.uName ?? userData.nickName;
    const phone = this.phoneNumInput.text;
    const { exchangeData, exchangeTp } = this;
    // The flag is set only if the module reports that it sent something, so a refused attempt does
    // not let another exchange's success close the window.
    if (utilGlobalModule.sendExchangeMsg(exchangeData, name, phone, phone, exchangeTp)) this.hasAsked = true;
  }

  /**
   * Any other code leaves the window open with the numbers still in it, for another try.
   */
  onGetExchangeResult({ c }: { c: number }): void {
    if (c === 0 && this.hasAsked) this.close();
  }

  private canExChange(): boolean {
    const first = this.phoneNumInput.text;
    const second = this.phoneRepeatInput.text;
    // Worked out beforehand but told last: an empty or malformed second number gets its own
    // message, not the one about a mismatch.
    const differs = second === first ? '' : LanguageConfig.exPhoneMatchWarning;
    return (
      isRight(this.phoneWaring, faultOf(first)) && isRight(this.phoneRepeatWaring, faultOf(second) || differs)
    );
  }
}

/**
 * Gives the message to show, or an empty text if the number will do. checkPhone looks only at the
 * first 11 characters; the limit on length comes from the field.
 */
function faultOf(phone: string): string {
  if (!phone) return LanguageConfig.accountPhoneNull;
  return Utils.checkPhone(phone) ? '' : LanguageConfig.accountPhoneError;
}
