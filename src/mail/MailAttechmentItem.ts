import { GameConfig } from '../base/GameConfig.ts';
import type { Reward } from '../base/rewards.ts';
import type { Sprite, TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { attachmentCount } from './mails.ts';

/** For articles that the shop does not have. */
const PARCEL = 'prop/libao.png';

/** One thing that is attached to a mail. */
export class MailAttechmentItem extends BaseBehaviour {
  propImg!: Sprite;
  propNumLabel!: TextField;

  onDataChange(reward: Reward): void {
    this.propImg.source = reward.goods?.path ?? GameConfig.sourceUrl + PARCEL;
    this.propNumLabel.text = attachmentCount(reward);
  }
}
