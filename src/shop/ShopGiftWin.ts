import { CMDConfig } from '../base/CMDConfig.ts';
import { TaskType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { errorText } from '../base/resultText.ts';
import { readTasks, type Task, type TaskList, TaskState } from '../base/tasks.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { type Responses, Window } from '../vek/index.ts';

/** The gift for the first recharge: shown, claimed, or the way to the shop. */
export class ShopGiftWin extends Window {
  override readonly response: Responses<ShopGiftWin> = {
    onTaskAchievementSuccess: CMDConfig.GET_EVERYDAYTASK,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
  };

  getBtn!: Button;
  payBtn!: Button;
  /** Stands in the claim button's place while there is nothing to claim. */
  cantGetObj!: GameObject;

  private giftInfo: Task | null = null;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.getBtn, this.onGetBtn);
    this.addEvent(TouchEvent.TouchTab, this.payBtn, this.onPayBtn);
    this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.PAYGIFT });
  }

  onTaskAchievementSuccess(reply: TaskList): void {
    if (reply.ttp !== TaskType.PAYGIFT) return;
    this.giftInfo = readTasks(reply).find(({ taskID }) => this.isGift(taskID)) ?? null;
    if (!this.giftInfo) {
      this.dismiss();
      return;
    }
    const isClaimable = this.giftInfo.state === TaskState.CLAIMABLE;
    this.setVisible(this.getBtn.gameObject, isClaimable);
    this.setVisible(this.cantGetObj, !isClaimable);
  }

  onGetBtn(): void {
    this.socket.ask(CMDConfig.SEND_GET_TASK_AWARD, { taskid: this.appData.utilGlobalModule.ShopGiftID });
  }

  onGetTaskAward({ code, taskid }: { code: number; taskid: number }): void {
    if (!this.isGift(taskid) || this.isClosing) return;
    if (code !== 1) {
      this.showBanner(null, errorText(code));
      this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.PAYGIFT });
      return;
    }
    const { utilGlobalModule } = this.appData;
    utilGlobalModule.isShowShopGift = false;
    utilGlobalModule.onSetMainViewNewMsgTips();
    const reward = this.giftInfo?.rewardList;
    if (reward) this.addWindow('prefab/RewardEffectWindowUI', (_, window) => window.onSetRewardData(reward));
    else this.showBanner(null, LanguageConfig.receiveSuccess);
    this.close();
  }

  onPayBtn(): void {
    this.addWindow('prefab/ShopWindowUI');
    this.close();
  }

  private isGift(task: number): boolean {
    return Number(task) === this.appData.utilGlobalModule.ShopGiftID;
  }
}
