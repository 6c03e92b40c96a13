import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, Window } from '../vek/index.ts';
import { isRight } from './isRight.ts';

/** Where goods that come by post are sent. */
export class ExchangeAddressWin extends Window {
  override readonly response: Responses<ExchangeAddressWin> = {
    onGetExchangeAddress: CMDConfig.GET_EXCHANGE_SVAE_ADDRESS,
    onSetAddresComplete: CMDConfig.GET_EXCHANGE_UPDATE_ADDRESS,
  };

  nameInput!: TextField;
  nameWaring!: TextField;
  phoneInput!: TextField;
  phoneWaring!: TextField;
  addressInput!: TextField;
  addressWaring!: TextField;
  changeButton!: Button;
  /** Says whether a first address is saved or one is changed. */
  btnTxtImg!: Sprite;

  /** What the server was asked to save, whatever stands in the fields by the time it answers. */
  private asked: { uName: string; phone: string; address: string } | null = null;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.changeButton, this.onChangeButton);
    if (this.appData.exchangeAddData) {
      this.onSetAddInfo();
    } else {
      this.showWindowLoading();
      this.socket.fetch(CMDConfig.SEND_EXCHANGE_SVAE_ADDRESS);
    }
  }

  /** The address is in the store already. It never takes the place of what the player has typed. */
  onGetExchangeAddress(): void {
    if (!this.isSaving) this.hideWindowLoading();
    if (!this.nameInput.text && !this.phoneInput.text && !this.addressInput.text) this.onSetAddInfo();
  }

  onSetAddInfo(): void {
    const saved = this.appData.exchangeAddData;
    if (!saved) return;
    this.nameInput.text = saved.uName;
    this.phoneInput.text = saved.phone;
    this.addressInput.text = saved.address;
    this.btnTxtImg.source = 'userInfo.plist/txt_xiugai.png';
  }

  onChangeButton(): void {
    const uName = this.nameInput.text;
    const phone = this.phoneInput.text.trim();
    const address = this.addressInput.text;
    if (this.isSaving || !this.canChange(uName, phone, address)) return;
    this.asked = { uName, phone, address };
    // The saved address may still be on its way, but this waits for a time of its own.
    this.hideWindowLoading();
    this.showWindowLoading();
    this.socket.ask(CMDConfig.SEND_EXCHANGE_UPDATE_ADDRESS, { UName: uName, Phone: phone, Address: address });
  }

  onSetAddresComplete(): void {
    if (!this.asked) return;
    this.appData.exchangeAddData = this.asked;
    this.asked = null;
    this.showBanner(null, LanguageConfig.exSaveSuccess);
    this.close();
  }

  /** Whoever does not wait for the answer has the goods sent to where the server says by then. */
  override close(): void {
    if (this.asked) this.socket.fetch(CMDConfig.SEND_EXCHANGE_SVAE_ADDRESS);
    super.close();
  }

  private get isSaving(): boolean {
    return this.socket.isAsking(CMDConfig.SEND_EXCHANGE_UPDATE_ADDRESS);
  }

  /** Line by line: what is wrong further down is told later. */
  private canChange(name: string, phone: string, address: string): boolean {
    return (
      isRight(this.nameWaring, nameFault(name)) &&
      isRight(this.phoneWaring, phoneFault(phone)) &&
      isRight(this.addressWaring, address.trim() ? '' : LanguageConfig.exAddressNull)
    );
  }
}

function nameFault(name: string): string {
  if (!name.trim()) return LanguageConfig.exNameNull;
  return name.length < 2 || name.length > 8 ? LanguageConfig.exNameWarning : '';
}

function phoneFault(phone: string): string {
  if (!phone) return LanguageConfig.exPhoneWarning;
  return Utils.checkPhone(phone) && phone.length === 11 ? '' : LanguageConfig.exPhoneExWarning;
}
