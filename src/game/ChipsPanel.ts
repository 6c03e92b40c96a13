import { Utils } from '../base/Utils.ts';
import type { Sprite, TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Fewer chips are not worth a label. */
const LEAST_SHOWN = 8;

/** An amount of chips on the table: a bet or the pot. */
export class ChipsPanel extends BaseBehaviour {
  chipLabel!: TextField;
  chipLabelBg!: Sprite;

  private _data: number | null = null;

  get data(): number | null {
    return this._data;
  }
  set data(chips: number | null) {
    this._data = chips;
    const isShown = chips !== null && chips >= LEAST_SHOWN;
    if (isShown) this.chipLabel.text = Utils.formatCurrency(chips);
    this.setVisible(this.chipLabel.gameObject, isShown);
    this.setVisible(this.chipLabelBg.gameObject, isShown);
  }
}
