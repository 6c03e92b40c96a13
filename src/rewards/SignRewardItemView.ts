/*
 * Shows one sign-in gift and claims it. onSetData keeps the task and draws it; until then taps do
 * nothing. A tap on the box goes to lotteryWin with the task, and onSetChoosedItem then opens or
 * shuts the description. A claim leaves through onGetBtn, and its answer comes back to
 * onGetTaskAward, which draws the gift again as claimed.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { ClaimListener } from '../base/module/LobbyNews.ts';
import { type Task, TaskState } from '../base/tasks.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour, type Responses, StringUtils } from '../vek/index.ts';
import type { LotteryWin } from './LotteryWin.ts';

const CLAIM = 'lottery.plist/lotterybtn_4.png';
const REST = 'lottery.plist/lotterybtn_3.png';

/** A gift for so many days signed in this month. A tap on it tells what is in it. */
export class SignRewardItemView extends BaseBehaviour implements ClaimListener {
  override readonly response: Responses<SignRewardItemView> = {
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
  };

  bgBtn!: Button;
  getBtn!: Button;
  maskImg!: GameObject;
  hadGotImg!: GameObject;
  stateLabel!: TextField;
  descLabel!: TextField;

  private _data: Task | null = null;
  private lotteryWin: LotteryWin | null = null;
  private isShowDesc = false;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.bgBtn, this.onChoosedItem);
    this.addEvent(TouchEvent.TouchTab, this.getBtn, this.onGetBtn);
  }

  onSetData(task: Task, lotteryWin: LotteryWin): void {
    this._data = task;
    this.lotteryWin = lotteryWin;
    const { howDay, lingqu, yilingqu } = LanguageConfig;
    const { state, value, maximum } = task;
    const isRunning = state === TaskState.RUNNING;
    const isClaimable = state === TaskState.CLAIMABLE;
    // The picture goes by the days counted, the label below by the state. With 3 of 7 days it is
    // REST, with 7 of 7 it is CLAIM until the gift is claimed.
    this.getBtn.dress(value >= maximum && state !== TaskState.CLAIMED ? CLAIM : REST);
    this.stateLabel.text = isRunning ? StringUtils.format(howDay, maximum) : isClaimable ? lingqu : yilingqu;
    this.showContent();
  }

  onChoosedItem(): void {
    if (this._data) this.lotteryWin?.onSetSignRewardItemChoosedState(this._data);
  }

  /** Opens this one or shuts it again; shuts it when it is another. */
  onSetChoosedItem(task: Task): void {
    // Without this the timer of an earlier opening would shut the new one too soon: opened at 0 s,
    // shut at 1 s and opened again at 2 s, it would close at 3 s instead of 5 s.
    this.cancelInvoke('hideDesc');
    // Compared by identity, so the task must be the very object held here; an equal copy counts as
    // another gift and shuts this one.
    this.isShowDesc = task === this._data && !this.isShowDesc;
    this.showContent();
    if (this.isShowDesc) this.invoke('hideDesc', 3);
  }

  hideDesc(): void {
    this.isShowDesc = false;
    this.showContent();
  }

  private showContent(): void {
    if (!this._data) return;
    const { state, content } = this._data;
    const isClaimed = state === TaskState.CLAIMED;
    this.descLabel.text = this.isShowDesc ? content : '';
    this.maskImg.active = isClaimed || this.isShowDesc;
    // The stamp gives way while the description is open, since both lie on the box; the mask stays
    // for either.
    this.hadGotImg.active = isClaimed && !this.isShowDesc;
  }

  onGetBtn(): void {
    if (!this._data) return;
    const { taskID, state, value, maximum } = this._data;
    if (state === TaskState.CLAIMABLE) {
      this.socket.ask(CMDConfig.SEND_GET_TASK_AWARD, { taskid: taskID });
    } else if (state === TaskState.RUNNING) {
      this.showBanner(null, StringUtils.format(LanguageConfig.xuqiandao, value, maximum));
    }
  }

  tellsClaim({ code, taskid }: { code: number; taskid: number }): boolean {
    return code === 1 && taskid === this._data?.taskID;
  }

  onGetTaskAward(claim: { code: number; taskid: number }): void {
    if (!this._data || !this.lotteryWin || !this.tellsClaim(claim)) return;
    // A copy is marked, so whoever else holds the task still sees its old state. onSetData puts
    // the copy into _data.
    this.onSetData({ ...this._data, state: TaskState.CLAIMED }, this.lotteryWin);
    const { content, maximum } = this._data;
    const text = StringUtils.format(LanguageConfig.leijiqiandao, maximum, content.replace('\n', '+'));
    this.showBanner(null, text);
  }
}
