/*
 * Shows one level of the blinds in a row of four labels, written anew whenever the row gets other
 * data.
 */
import { Utils } from '../base/Utils.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** A level of a match's blinds. */
export interface BlindLevel {
  jibie: number;
  /** The small blind. */
  blindAmt: number;
  preScore: number;
  /** Seconds until the next level. */
  freamTime: number;
}

export class SNGMangzhuListItem extends BaseBehaviour {
  jibie!: TextField;
  mangzhu!: TextField;
  qianzhu!: TextField;
  zhangmangTime!: TextField;

  onDataChange({ jibie, blindAmt, preScore, freamTime }: BlindLevel): void {
    this.jibie.text = String(jibie);
    // The big blind is twice the small one, so a blindAmt of 50 gives the texts for 50 and 100
    // with a slash between.
    this.mangzhu.text = [blindAmt, 2 * blindAmt].map(Utils.formatCurrency).join('/');
    this.qianzhu.text = Utils.formatCurrency(preScore);
    this.zhangmangTime.text = `${freamTime}s`;
  }
}
