import { CMDConfig } from '../base/CMDConfig.ts';
import { TaskType } from '../base/enums.ts';
import { claimText, readTasks, sortTasks, type Task, type TaskList, TaskState } from '../base/tasks.ts';
import type { List } from '../kelo/gui/index.ts';
import { Event, type Responses, Window } from '../vek/index.ts';
import { tellClaim } from './claims.ts';

/** The day's tasks, and those that every day has. They come in two lists, and are shown as one. */
export class TaskWindowView extends Window {
  override readonly response: Responses<TaskWindowView> = {
    onTaskAchievementSuccess: CMDConfig.GET_EVERYDAYTASK,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    askForTasks: Event.outdated,
  };

  taskList!: List;

  private daily: Task[] = [];
  private taskData: Task[] = [];

  override start(): void {
    super.start();
    this.showWindowLoading();
    this.askForTasks();
  }

  /** The second list is asked for when the first has come. */
  askForTasks(): void {
    this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.DAY });
  }

  onTaskAchievementSuccess(reply: TaskList): void {
    if (reply.ttp === TaskType.DAY) {
      this.daily = readTasks(reply);
      this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.DAYBIZO });
    } else if (reply.ttp === TaskType.DAYBIZO) {
      this.hideWindowLoading();
      this.taskData = [...this.daily, ...readTasks(reply)];
      this.taskList.refresh(sortTasks(this.taskData));
    }
  }

  /** The lists tell what a claim has changed. Until they come its row looks as before, but claims no more. */
  onGetTaskAward({ code, taskid }: { code: number; taskid: number }): void {
    // A new first list, while it waits for the second, holds the task as it was before the claim.
    const claimed = [...this.taskData, ...this.daily].filter(({ taskID }) => taskID === taskid);
    tellClaim(this, code, claimText(claimed[0]));
    if (code !== 1) return;
    for (const task of claimed) task.state = TaskState.CLAIMED;
    this.askForTasks();
  }
}
