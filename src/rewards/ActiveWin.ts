import { CMDConfig } from '../base/CMDConfig.ts';
import { TaskType } from '../base/enums.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { RECOMMENDED, readTasks, type Task, type TaskList, TaskState } from '../base/tasks.ts';
import {
  type Button,
  type List,
  type Scroller,
  type Sprite,
  type TextField,
  TouchEvent,
} from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { Event, type Responses, Window } from '../vek/index.ts';
import { giftText, tellClaim } from './claims.ts';
import type { Popups } from './Popups.ts';

interface Activity extends Task {
  steps: Task[];
}

/** What a row of the list shows. */
export interface ActivityRow {
  taskID: number;
  image: string;
  isChosen: boolean;
}

const isClaimable = ({ state, maximum }: Task) => state === TaskState.CLAIMABLE && maximum > 0;

/** The activities: to the left all of them, to the right one, with its steps and what can be claimed or done. */
export class ActiveWin extends Window {
  override readonly response: Responses<ActiveWin> = {
    onGetActiveList: CMDConfig.GET_EVERYDAYTASK,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    renew: Event.outdated,
  };

  listView!: List;
  activeInfoObj!: GameObject;
  noItemTips!: GameObject;
  activeImg!: Sprite;
  activeDetialLabel!: TextField;
  activeDescScroller!: Scroller;
  joinButton!: Button;

  private activeData: Activity[] = [];
  /** The one to be shown when a list comes; 0 for the first. */
  private choosedId = 0;
  private currentActive: Activity | null = null;
  /** The game has asked for a new list by itself, of which more than one may come. */
  private isRenewed = false;
  private popupLogic: Popups | null = null;

  /** The lobby's popups go on when this window goes. */
  onSetChooseId(taskID: number, popups: Popups): void {
    this.choosedId = taskID;
    this.popupLogic = popups;
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.joinButton, this.onJoinBtn);
    this.showWindowLoading();
    this.askForActivities();
  }

  /** The player goes on with the one that is open by the time the list comes. */
  renew(): void {
    this.isRenewed = true;
    this.askForActivities();
  }

  private askForActivities(): void {
    this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.ACTIVITY });
  }

  onGetActiveList(reply: TaskList): void {
    if (reply.ttp !== TaskType.ACTIVITY) return;
    this.hideWindowLoading();
    const tasks = readTasks(reply);
    this.activeData = tasks
      .filter(({ pID }) => pID === 0)
      .map((task) => ({
        ...task,
        title: task.title.replace(RECOMMENDED, ''),
        steps: tasks.filter(({ pID, maximum }) => pID === task.taskID && maximum > 0),
      }));
    this.activeInfoObj.active = this.activeData.length > 0;
    this.noItemTips.active = this.activeData.length === 0;
    const open = this.isRenewed ? this.currentActive?.taskID : undefined;
    this.onGetChoosedActive(open ?? this.choosedId);
  }

  /** Also when its row was tapped. Where there is no such activity, the first is shown. */
  onGetChoosedActive(id: number): void {
    const active = this.activeData.find(({ taskID }) => taskID === id) ?? this.activeData[0] ?? null;
    this.currentActive = active;
    if (!active) return;
    this.listView.refresh(
      this.activeData.map(({ taskID, image }) => ({ taskID, image, isChosen: taskID === active.taskID })),
    );
    const steps = active.steps.map(
      ({ content, value, maximum }) => `\n${content}${Math.min(value, maximum)}/${maximum}`,
    );
    this.activeImg.source = `${GameConfig.sourceUrl}huodong/${active.taskID}.png`;
    this.activeDetialLabel.text = active.content + steps.join('');
    this.activeDetialLabel.validateNow();
    this.activeDescScroller.refresh();
    const { lingqu, lijicanyu } = LanguageConfig;
    // Whoever taps once more to claim would be led elsewhere.
    if (this.joinButton.text === lingqu && !this.nextClaim) this.joinButton.sprite?.rest();
    this.joinButton.text = this.nextClaim ? lingqu : lijicanyu;
  }

  /** One at a time: the activity's own reward, then that of each step. */
  private get nextClaim(): Task | undefined {
    const active = this.currentActive;
    return active ? [active, ...active.steps].find(isClaimable) : undefined;
  }

  onJoinBtn(): void {
    const { currentActive, nextClaim } = this;
    if (nextClaim) this.socket.ask(CMDConfig.SEND_GET_TASK_AWARD, { taskid: nextClaim.taskID });
    else if (currentActive) {
      this.appData.utilGlobalModule.dealTaskRequestId(currentActive.request);
      this.close();
    }
  }

  onGetTaskAward({ code, taskid }: { code: number; taskid: number }): void {
    const all = this.activeData.flatMap((active) =>
      [active, ...active.steps].map((task) => ({ active, task })),
    );
    const claimed = all.find(({ task }) => task.taskID === taskid);
    tellClaim(this, code, giftText(claimed?.active.title ?? '', claimed?.task.rewardList ?? ''));
    if (code !== 1 || !claimed) return;
    claimed.task.state = TaskState.CLAIMED;
    // The player may look at another one by now.
    if (claimed.active === this.currentActive) this.onGetChoosedActive(claimed.active.taskID);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.popupLogic?.onShowWindow();
  }
}
