import { DataConfig } from '../base/DataConfig.ts';
import { readRewards } from '../base/rewards.ts';
import type { List } from '../kelo/gui/index.ts';
import { AudioTool } from '../kelo/index.ts';
import { Window } from '../vek/index.ts';

/** Seconds. */
const TIME = 3;

/** Celebrates what the player has just got, until it is tapped or its time is over. */
export class RewardEffectWin extends Window {
  rewardList!: List;

  /** As the server writes it: "1:20:500;1:21:2". Of prizes that the shop does not have there are no pictures. */
  onSetRewardData(reward: string): void {
    this.rewardList.refresh(readRewards(reward).filter(({ goods }) => goods));
  }

  override start(): void {
    super.start();
    this.invoke('dismiss', TIME);
    this.audioTool.playEffect(DataConfig.sound.effect_newzhuanpanwin);
  }

  override onDestroy(): void {
    AudioTool.stopAllEffects();
    super.onDestroy();
  }
}
