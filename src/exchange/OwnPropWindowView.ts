/*
 * Shows the owned things in rows of three and the details of the chosen one. Opening the window
 * asks for the props, their reply asks for the won goods, and the reply to that draws both
 * together. A tap on a cell arrives as onGetChoosedid, which redraws the rows and fills in the
 * details. The use button runs the action that the chosen thing carries, then closes the window.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import type { ExchangeList } from '../base/ExchangeGoodInfo.ts';
import type { OwnedProps } from '../base/ownedProps.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { type Responses, Window } from '../vek/index.ts';
import { type OwnThing, ownProps, wonGoods } from './ownThings.ts';
import type { PropRow } from './PropItem.ts';

const IN_ROW = 3;
/** How many fill the view. */
const LEAST_ROWS = 3;

/** Everything that the player owns, and the way to use it. */
export class OwnPropWindowView extends Window {
  override readonly response: Responses<OwnPropWindowView> = {
    onGetPropList: CMDConfig.GET_PROPRESOURCE,
    onGetExchangeList: CMDConfig.GET_EXCHANGE_MY_LIST,
  };

  propList!: List;
  propDetailObj!: GameObject;
  propName!: TextField;
  propNum!: TextField;
  propDesc!: TextField;
  useButton!: Button;
  noPropTipObj!: GameObject;

  private props: OwnThing[] = [];
  private goods: OwnThing[] = [];
  private choosedProp: OwnThing | null = null;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.useButton, this.onUseBtn);
    this.showWindowLoading();
    this.socket.fetch(CMDConfig.SEND_PROPLIST);
  }

  /** The goods that were won are asked for anew with every change. */
  onGetPropList(reply: OwnedProps): void {
    // Kept without drawing, since the goods still held here may be out of date until their own
    // reply comes.
    this.props = ownProps(reply, this.appData);
    this.socket.fetch(CMDConfig.SEND_EXCHANGE_MY_LIST);
  }

  onGetExchangeList(reply: ExchangeList): void {
    this.hideWindowLoading();
    this.goods = wonGoods(reply, this.appData);
    // A won parcel cannot be redeemed while no address is known, so a saved one is asked for
    // before the player presses the button.
    const needsAddress = this.goods.length > 0 && !this.appData.exchangeAddData;
    if (needsAddress) this.socket.fetch(CMDConfig.SEND_EXCHANGE_SVAE_ADDRESS);
    const all = [...this.props, ...this.goods];
    this.propDetailObj.active = all.length > 0;
    this.noPropTipObj.active = all.length === 0;
    // Every reply brings new objects, so the earlier choice is found again by its name. If it is
    // gone the first thing is chosen, and an empty bag gives null.
    this.onGetChoosedid(all.find(({ name }) => name === this.choosedProp?.name) ?? all[0] ?? null);
  }

  onGetChoosedid(choosed: OwnThing | null): void {
    this.choosedProp = choosed;
    // Comes before the return, so that an empty bag clears the rows too.
    this.propList.refresh(this.rows());
    if (!choosed) return;
    this.propName.text = Utils.formatStrByLength(choosed.name, 27);
    this.propNum.text = choosed.left;
    this.propDesc.text = choosed.desc;
    this.useButton.gameObject.active = choosed.use !== null;
  }

  onUseBtn(): void {
    this.choosedProp?.use?.(this);
    this.close();
  }

  private rows(): PropRow[] {
    const { choosedProp } = this;
    const all = [...this.props, ...this.goods];
    if (all.length === 0) return [];
    // Ten things need ceil(10 / 3) = 4 rows. One thing still gets 3 rows, and the eight places
    // left over hold null.
    const length = Math.max(LEAST_ROWS, Math.ceil(all.length / IN_ROW));
    return Array.from({ length }, (_, row) => ({
      things: [0, 1, 2].map((place) => all[row * IN_ROW + place] ?? null),
      choosed: choosedProp,
    }));
  }
}
