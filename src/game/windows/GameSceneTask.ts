/*
 * Asks for the daily tasks on start, shows those not yet claimed and answers the claims made in
 * the rows. Each list that arrives replaces taskData, and a successful claim changes a task in it
 * and then asks anew. The window goes when the game ends.
 */
import { CMDConfig } from '../../base/CMDConfig.ts';
import { TaskType } from '../../base/enums.ts';
import { errorText } from '../../base/resultText.ts';
import { claimText, readTasks, sortTasks, type Task, type TaskList, TaskState } from '../../base/tasks.ts';
import type { List } from '../../kelo/gui/index.ts';
import { Event, type Responses, Window } from '../../vek/index.ts';

/** The daily tasks that are not done with yet, between two hands. */
export class GameSceneTask extends Window {
  /**
   * Keys are methods of this class, values the command or event that calls them. Event.outdated
   * leads to the same request as start does.
   */
  override readonly response: Responses<GameSceneTask> = {
    onTaskAchievementSuccess: CMDConfig.GET_EVERYDAYTASK,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    onGameEnd: CMDConfig.GET_GAMEEND,
    askForTasks: Event.outdated,
  };

  taskList!: List;

  private taskData: Task[] = [];

  override start(): void {
    super.start();
    this.askForTasks();
  }

  askForTasks(): void {
    this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.DAY });
  }

  onTaskAchievementSuccess(list: TaskList): void {
    // Lists of other task types come under the same command and must not replace the daily ones.
    if (list.ttp !== TaskType.DAY) return;
    this.taskData = readTasks(list);
    this.taskList.refresh(sortTasks(this.taskData).filter(({ state }) => state !== TaskState.CLAIMED));
  }

  /** Until the new list comes, its row looks as before, but claims no more. */
  onGetTaskAward({ code, taskid }: { code: number; taskid: number }): void {
    // The answer brings just an id. If the list no longer holds it, task is undefined and
    // claimText has to cope with that.
    const task = this.taskData.find(({ taskID }) => taskID === taskid);
    this.showBanner(null, code === 1 ? claimText(task) : errorText(code));
    if (code !== 1) return;
    if (task) task.state = TaskState.CLAIMED;
    this.askForTasks();
  }

  onGameEnd(): void {
    this.dismiss();
  }
}
