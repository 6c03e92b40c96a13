import { CMDConfig } from '../base/CMDConfig.ts';
import { TaskType } from '../base/enums.ts';
import { readFreeGifts } from '../base/freeGifts.ts';
import { sortTasks, type Task, type TaskList, TaskState } from '../base/tasks.ts';
import type { List } from '../kelo/gui/index.ts';
import { Event, type Responses, Window } from '../vek/index.ts';
import { giftText, tellClaim } from './claims.ts';
import { RELIEF, VIP_GIFT, vipGift } from './gifts.ts';

const isVipGift = ({ taskID }: Task) => taskID === VIP_GIFT;

/** What can be had for nothing: a VIP's gift of the day, relief money, and a gift for this and that. */
export class FreeGiftWin extends Window {
  override readonly response: Responses<FreeGiftWin> = {
    onGetVipTaskInfo: CMDConfig.GET_FREE_VIP_INFO,
    onTaskAchievementSuccess: CMDConfig.GET_EVERYDAYTASK,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    onGetDoleInfo: CMDConfig.GET_DOLE_INFO,
    askForVipGift: Event.outdated,
  };

  taskList!: List;

  private taskData: Task[] = [];
  /** The next list has all gifts but the VIP's: what it does not name is gone. Until it comes, the old ones stay. */
  private isRenewing = false;

  override start(): void {
    super.start();
    this.showWindowLoading();
    this.askForVipGift();
  }

  /** The other gifts are asked for when this one is known. */
  askForVipGift(): void {
    this.socket.fetch(CMDConfig.SEND_FREE_VIP_INFO, { get: 0 });
  }

  /** `get` 0 or none tells how the VIP's gift stands, anything else that it was paid. */
  onGetVipTaskInfo({ get, gold }: { get?: number; gold: number }): void {
    if (!get) {
      const others = this.taskData.filter((gift) => !isVipGift(gift));
      this.taskData = [vipGift(gold, this.appData.userVip.vip), ...others];
      this.isRenewing = true;
      this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.FREE });
    } else if (this.find(VIP_GIFT)?.state !== TaskState.CLAIMED) {
      // Told twice, it would be new again after the question that follows.
      this.onGetTaskAward({ code: 1, taskid: VIP_GIFT });
    }
  }

  /** A list changes the gifts that it names; the others stay, but for those of a former time. */
  onTaskAchievementSuccess(reply: TaskList): void {
    if (reply.ttp !== TaskType.FREE) return;
    this.hideWindowLoading();
    const gifts = readFreeGifts(reply);
    const others = this.taskData.filter(({ taskID }) => gifts.every((gift) => gift.taskID !== taskID));
    this.taskData = [...(this.isRenewing ? others.filter(isVipGift) : others), ...gifts];
    this.isRenewing = false;
    this.showGifts();
  }

  private showGifts(): void {
    this.taskData = sortTasks(this.taskData);
    this.taskList.refresh(this.taskData);
  }

  /** A gift's button. The list waits while a finger is down, which may be on a gift that is claimed by now. */
  onGiftTap({ taskID, state, request }: Task): void {
    if (state !== this.find(taskID)?.state) return;
    if (state !== TaskState.CLAIMABLE) {
      this.appData.utilGlobalModule.dealTaskRequestId(request);
      this.close();
    } else if (taskID === VIP_GIFT) this.socket.ask(CMDConfig.SEND_FREE_VIP_INFO, { get: 1 });
    else if (taskID === RELIEF) this.socket.ask(CMDConfig.SEND_DOLE_REQUEST, { get: 1 });
    else this.socket.ask(CMDConfig.SEND_GET_TASK_AWARD, { taskid: taskID });
  }

  /** That relief money was paid, or was not, is told by the game as a whole. */
  onGetTaskAward({ code, taskid }: { code: number; taskid: number }): void {
    const { title = '', rewardList = '' } = (code === 1 && this.take(taskid)) || {};
    if (taskid !== RELIEF) tellClaim(this, code, giftText(title, rewardList));
  }

  onGetDoleInfo({ get, Score }: { get: number; Score: number }): void {
    if (get === 1 && Score > 0) this.onGetTaskAward({ code: 1, taskid: RELIEF });
  }

  private find(taskID: number): Task | undefined {
    return this.taskData.find((gift) => gift.taskID === taskID);
  }

  /** The lobby's mark counts the gifts that can be claimed, but for the VIP's. */
  private take(taskID: number): Task | undefined {
    const gift = this.find(taskID);
    if (!gift) return undefined;
    const news = this.appData.utilGlobalModule;
    if (taskID !== VIP_GIFT && gift.state === TaskState.CLAIMABLE && news.FreeGiftCanReceiveNum > 0) {
      news.FreeGiftCanReceiveNum--;
      news.onSetMainViewNewMsgTips();
    }
    this.taskData = this.taskData.map((other) =>
      other === gift ? { ...gift, state: TaskState.CLAIMED } : other,
    );
    this.showGifts();
    if (taskID === VIP_GIFT) this.askForVipGift();
    return gift;
  }
}
