import { DataConfig } from '../base/DataConfig.ts';
import { readRewards } from '../base/rewards.ts';
import { type List, UIAnchor } from '../kelo/gui/index.ts';
import { AudioTool, destroyImmediate } from '../kelo/index.ts';
import { Window } from '../vek/index.ts';

/** Seconds for each reward. */
const TIME = 3;

/** Celebrates what the player has just got. A reward that comes meanwhile has its turn after this one. */
export class RewardEffectWin extends Window {
  rewardList!: List;

  private readonly rewards: string[] = [];

  /** Told as the server writes it: "1:20:500;1:21:2". */
  onSetRewardData(reward: string): void {
    const isOpen = (window: Window) => window instanceof RewardEffectWin && !window.isClosing;
    const open = Window.windowLists.find(isOpen) as RewardEffectWin | undefined;
    (open ?? this).rewards.push(reward);
    if (open) destroyImmediate(this.gameObject);
  }

  override start(): void {
    super.start();
    this.showNext();
  }

  /** Whoever has seen enough of one reward gets to the next. */
  override onCloseButton(): void {
    this.onCloseWin();
  }

  onCloseWin(): void {
    this.cancelInvoke('onCloseWin');
    if (this.rewards.length > 0) this.showNext();
    else this.dismiss();
  }

  override onDestroy(): void {
    AudioTool.stopAllEffects();
    super.onDestroy();
  }

  private showNext(): void {
    this.onSetList(this.rewards.shift() ?? '');
    this.audioTool.playEffect(DataConfig.sound.effect_newzhuanpanwin);
    this.invoke('onCloseWin', TIME);
  }

  /** Of prizes that the shop does not have there are no pictures. */
  private onSetList(reward: string): void {
    this.rewardList.refresh(readRewards(reward).filter(({ goods }) => goods));
    this.rewardList.getComponent(UIAnchor)?.setUI();
  }
}
