import { StringUtils } from '../vek/index.ts';
import type { TaskType } from './enums.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { rewardText } from './rewards.ts';
import { type Columns, rows } from './rows.ts';

/** What became of a task. */
export enum TaskState {
  RUNNING = 1,
  CLAIMABLE = 2,
  CLAIMED = 3,
}

/** A task, a gift or a step of an activity. */
export interface Task {
  taskID: number;
  /** The activity that it is a step of; 0 for none. */
  pID: number;
  title: string;
  /** What it asks of the player. */
  content: string;
  /** Where it can be done, for `dealTaskRequestId`. */
  request: number;
  /** How far the player has come, and how far it is. */
  value: number;
  maximum: number;
  /** The name of its picture; or, with "/" before it, a path from the folder of all pictures. */
  image: string;
  /** What it brings, for `readRewards`. */
  rewardList: string;
  state: TaskState;
}

interface TaskRow {
  TaskID: number;
  PID: number;
  Title: string;
  Context: string;
  RequestID: number;
  RequestNum: number;
  Num: number;
  Img: string;
  reward: string;
  states: TaskState;
}

/** In the title of the activity that the lobby recommends; not for the player to read. */
export const RECOMMENDED = '9527';

/** The tasks of one kind, `ttp`, as the server lists them; 0 are those that concern the whole game. */
export type TaskList = Columns<TaskRow> & { ttp: TaskType | 0 };

export function readTasks(list: TaskList): Task[] {
  return rows<TaskRow>(list, 'TaskID').map((row) => ({
    taskID: row.TaskID,
    pID: row.PID,
    title: row.Title ?? '',
    content: row.Context ?? '',
    request: row.RequestID,
    value: row.Num,
    maximum: row.RequestNum,
    image: row.Img ?? '',
    rewardList: row.reward ?? '',
    state: row.states,
  }));
}

const ORDER = [TaskState.CLAIMABLE, TaskState.RUNNING, TaskState.CLAIMED];

/** What can be claimed first, what was claimed last. */
export function sortTasks<T extends Task>(tasks: readonly T[]): T[] {
  return ORDER.flatMap((state) =>
    tasks.filter((task) => task.state === state).sort((a, b) => a.taskID - b.taskID),
  );
}

/** What the player reads when a daily task was claimed; it may have been claimed elsewhere. */
export function claimText(task?: Task | null): string {
  if (!task?.rewardList) return LanguageConfig.receiveSuccess;
  return StringUtils.format(LanguageConfig.taskFinsh, rewardText(task.rewardList, '+'));
}
