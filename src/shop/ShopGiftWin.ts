/*
 * Shows whether the first recharge gift can be claimed, and claims it. On start it asks the server
 * for the gift's task, and the answer decides which of two objects stands in the claim button's
 * place. A successful claim shows the reward and closes the window, and the pay button leads to
 * the shop instead. The gift is recognised throughout by the ShopGiftID of utilGlobalModule.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { TaskType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { ClaimListener } from '../base/module/LobbyNews.ts';
import { readTasks, type Task, type TaskList, TaskState } from '../base/tasks.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { Event, type Responses, Window } from '../vek/index.ts';

/** The gift for the first recharge: shown, claimed, or the way to the shop. */
export class ShopGiftWin extends Window implements ClaimListener {
  override readonly response: Responses<ShopGiftWin> = {
    onTaskAchievementSuccess: CMDConfig.GET_EVERYDAYTASK,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    askForGift: Event.outdated,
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
    this.askForGift();
  }

  askForGift(): void {
    this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.PAYGIFT });
  }

  onTaskAchievementSuccess(reply: TaskList): void {
    // Replies about other kinds of task arrive under the same command and must not touch this
    // window.
    if (reply.ttp !== TaskType.PAYGIFT) return;
    this.giftInfo = readTasks(reply).find(({ taskID }) => this.isGift(taskID)) ?? null;
    // Without the gift in the list there is nothing to show, so the window goes away.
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

  /**
   * True just for a successful claim of this gift while the window is still open; onGetTaskAward
   * uses the same test before it shows the reward.
   */
  tellsClaim({ code, taskid }: { code: number; taskid: number }): boolean {
    return code === 1 && this.isGift(taskid) && !this.isClosing;
  }

  /** One that is refused may have been claimed before. */
  onGetTaskAward(claim: { code: number; taskid: number }): void {
    // The new list brings the buttons up to date, or dismisses the window if the gift is no longer
    // in it.
    if (claim.code !== 1) this.askForGift();
    if (!this.tellsClaim(claim)) return;
    const reward = this.giftInfo?.rewardList;
    // The rewards come from the task list, so a plain banner stands in when no task is stored or
    // it names none.
    if (reward) this.addWindow('prefab/RewardEffectWindowUI', (_, window) => window.onSetRewardData(reward));
    else this.showBanner(null, LanguageConfig.receiveSuccess);
    this.close();
  }

  onPayBtn(): void {
    this.addWindow('prefab/ShopWindowUI');
    this.close();
  }

  private isGift(task: number): boolean {
    return task === this.appData.utilGlobalModule.ShopGiftID;
  }
}
