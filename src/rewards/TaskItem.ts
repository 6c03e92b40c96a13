/*
 * Fills one row of the task list and sends the claim for it. onDataChange draws the whole row from
 * a task and keeps that task for the button. The answer to a claim is not handled here:
 * TaskWindowView takes it and refreshes the list.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type Task, TaskState } from '../base/tasks.ts';
import { type Button, type ProgressBar, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Color } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/**
 * Matches the middle part of a reward such as "1:23:5". The colons on both sides keep an amount of
 * 23, as in "1:20:23", from matching.
 */
const TICKETS = ':23:';

/** A task: what it asks, what it brings, and how far the player is. */
export class TaskItem extends BaseBehaviour {
  taskImage!: Sprite;
  taskContent!: TextField;
  taskAward!: TextField;
  progress!: ProgressBar;
  progressText!: TextField;
  getBtn!: Button;
  statusGroup!: Sprite;
  statusText!: TextField;

  private _data: Task | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.getBtn, this.onGetBtn);
  }

  onDataChange(task: Task): void {
    this._data = task;
    const { content, title, rewardList, state, value, maximum } = task;
    const { jinxingzhong, yilingqu, taskProgressFinishLabel } = LanguageConfig;
    this.taskContent.text = content;
    this.taskAward.text = title;
    this.taskAward.color = rewardList.includes(TICKETS) ? Color.yellow : Color.white;
    this.taskImage.source = `taskWindow.plist/${pictureOf(rewardList)}`;

    const isDone = value >= maximum;
    // 3 of 5 gives 60, and 7 of 5 stays at 100. A maximum of 0 counts as done before anything is
    // divided by it.
    this.progress.value = isDone ? 100 : (value / maximum) * 100;
    this.progressText.text = isDone ? taskProgressFinishLabel : `${value}/${maximum}`;

    const isClaimable = state === TaskState.CLAIMABLE;
    this.getBtn.gameObject.active = isClaimable;
    this.statusGroup.gameObject.active = !isClaimable;
    this.statusText.text = state === TaskState.CLAIMED ? yilingqu : jinxingzhong;
  }

  onGetBtn(): void {
    // Reads the task itself and not what the row shows: TaskWindowView marks a paid task before
    // the new lists redraw it, and a second tap in between must not claim again.
    if (this._data?.state !== TaskState.CLAIMABLE) return;
    this.socket.ask(CMDConfig.SEND_GET_TASK_AWARD, { taskid: this._data.taskID });
  }
}

/** One thing has a picture of its own; several come as a parcel, and so does what has none. */
function pictureOf(rewardList: string): string {
  // "1:20:500" gives the id 20. An empty string gives no id, and so the parcel.
  const [, id] = rewardList.split(':');
  const icon = rewardList.includes(';') ? null : DataConfig.awardType[id];
  return icon?.path ?? 'libao.png';
}
