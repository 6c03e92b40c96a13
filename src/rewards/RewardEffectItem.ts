import { type Reward, rewardCount } from '../base/rewards.ts';
import { Utils } from '../base/Utils.ts';
import type { Sprite, TextField } from '../kelo/gui/index.ts';
import { Tween } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

const grouped = (count: string) => Utils.formatCutBySymbol(Utils.formatCurrency(count));

/** One article of a reward: it leaps out of the light, with its amount below. */
export class RewardEffectItem extends BaseBehaviour {
  propImage!: Sprite;
  propNum!: TextField;

  onDataChange(reward: Reward): void {
    this.propImage.source = reward.goods?.path ?? '';
    this.propNum.text = rewardCount(reward, grouped);
    const { transform } = this.propImage;
    transform.scaleX = transform.scaleY = 0.4;
    Tween.to(transform, { scaleX: 1, scaleY: 1 }, { duration: 400, ease: Tween.Easing.Back.easeOut });
  }
}
