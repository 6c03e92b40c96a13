/*
 * Shows one task and asks for its reward when the button is tapped. onDataChange keeps the task
 * and shows either the button or the progress, never both. The answer to the request is handled in
 * GameSceneTask, which marks the task as claimed.
 */
import { CMDConfig } from '../../base/CMDConfig.ts';
import { type Task, TaskState } from '../../base/tasks.ts';
import { Utils } from '../../base/Utils.ts';
import { type Button, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import type { GameObject } from '../../kelo/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** A task with its reward, and how far it is or the button to claim it. */
export class GameSceneTaskItem extends BaseBehaviour {
  taskContent!: TextField;
  txtRewardGroupText!: TextField;
  txtRewardGroup!: GameObject;
  progressText!: TextField;
  btnGet!: Button;

  private data: Task | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.btnGet, this.onGetBtn);
  }

  onDataChange(task: Task): void {
    this.data = task;
    this.taskContent.text = task.content;
    this.txtRewardGroupText.text = task.title;
    // A value of 25,000 out of 100,000 reads "2.5万/10万".
    this.progressText.text = [task.value, task.maximum].map(Utils.formatCurrency).join('/');
    const isClaimable = task.state === TaskState.CLAIMABLE;
    this.setVisible(this.btnGet.gameObject, isClaimable);
    this.setVisible(this.txtRewardGroup, !isClaimable);
  }

  onGetBtn(): void {
    // The state is read at the tap, not when the row was drawn: GameSceneTask may have changed
    // this same object since, while the button is still to be seen.
    if (this.data?.state !== TaskState.CLAIMABLE) return;
    this.socket.ask(CMDConfig.SEND_GET_TASK_AWARD, { taskid: this.data.taskID });
  }
}
