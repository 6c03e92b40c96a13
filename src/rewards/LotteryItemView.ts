import { readPrize, rewardCount } from '../base/rewards.ts';
import { Utils } from '../base/Utils.ts';
import type { Sprite, TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** A slot of the wheel, with what can be won there. */
export class LotteryItemView extends BaseBehaviour {
  propImg!: Sprite;
  propName!: TextField;
  /** Lights up when the pointer passes. */
  choosedImg!: Sprite;

  /** A prize that the shop does not have has a name and no picture. */
  onSetData(entry: string): void {
    const reward = readPrize(entry);
    const goods = reward?.goods;
    if (goods) this.propImg.source = goods.path;
    this.propImg.alpha = goods ? 1 : 0;
    this.propName.text = goods ? rewardCount(reward, Utils.formatCurrency) : (reward?.name ?? '');
  }

  onSetChoosedAlpha(alpha: number): void {
    this.choosedImg.alpha = alpha;
  }
}
