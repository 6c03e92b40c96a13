import { type Reward, rewardCount } from '../base/rewards.ts';
import { Utils } from '../base/Utils.ts';
import type { Sprite, TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

const grouped = (count: string) => Utils.formatCutBySymbol(Utils.formatCurrency(count));

/** One article of a reward in its light, with its amount below. */
export class RewardEffectItem extends BaseBehaviour {
  propImage!: Sprite;
  propNum!: TextField;

  onDataChange(reward: Reward): void {
    this.propImage.source = reward.goods?.path ?? '';
    this.propNum.text = rewardCount(reward, grouped);
  }
}
