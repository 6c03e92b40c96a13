import { Application, DontRequireReceiver, Event as Subscription } from '../../kelo/index.ts';
import { BaseBehaviour, Event } from '../../vek/index.ts';
import { CMDConfig } from '../CMDConfig.ts';
import { TaskType } from '../enums.ts';
import { readFreeGifts } from '../freeGifts.ts';
import { LanguageConfig } from '../LanguageConfig.ts';
import type { OwnedProps, PropUpdate } from '../ownedProps.ts';
import { errorText } from '../resultText.ts';
import { type Columns, rows } from '../rows.ts';
import { readTasks, type Task, type TaskList, TaskState } from '../tasks.ts';

/** The list of the tasks that concern the whole game, and the push of their states. */
const GLOBAL_LIST = 0;
const GLOBAL_PUSH = 255;

/** Milliseconds. Every half hour a new day begins somewhere, and the server does not say where it is. */
const HALF_HOUR = 30 * 60 * 1000;
/** Seconds by which its clock may be behind. */
const LATER = 3;

/** With fewer coins there may be relief money. */
export const POOR = 1000;

interface TaskResult {
  TaskID: number;
  State: TaskState;
}

interface Claim {
  code: number;
  taskid: number;
}

/** Whoever hears of claims tells what became of them, unless it says of which it does. */
export interface ClaimListener {
  tellsClaim(claim: Claim): boolean;
}

type TaskResults = Columns<TaskResult> & { tp: number };

/** The counters and flags that the lobby draws its marks from, and the balances. */
export abstract class LobbyNews extends BaseBehaviour {
  /** The gift for the first recharge: an article and a task. */
  readonly ShopGiftID = 20480;
  /** The task of the tutorial. */
  readonly NEW_GUIDE_ID = 4000;
  /** The task of signing in at the lucky wheel. */
  readonly LotterySignID = 22000;

  /** The first recharge is still ahead. */
  isShowShopGift = true;
  /** The tutorial is still ahead. */
  isShowGuide = true;

  /** How much there is to claim or to read. */
  FreeGiftCanReceiveNum = 0;
  MailUnReardNum = 0;
  VipDayReward = 0;
  DayTaskCanReceiveNum = 0;
  DayBiZuoCanReceiveNum = 0;

  /** The free gifts were counted for somebody who has hardly any coins left. */
  private isCountedPoor = false;

  /** At every login. */
  initData(): void {
    this.isShowShopGift = true;
    this.isShowGuide = true;
    this.FreeGiftCanReceiveNum = 0;
    this.MailUnReardNum = 0;
    this.VipDayReward = 0;
    this.DayTaskCanReceiveNum = 0;
    this.DayBiZuoCanReceiveNum = 0;
    this.isCountedPoor = false;
  }

  /** After a login, and after each return from a table. */
  onLoginSuccess(): void {
    this.socket.send(CMDConfig.SEND_MAIL_LIST);
    this.askAnew();
  }

  /** How all tasks and gifts stand by now; windows that show some ask for theirs. */
  protected askAnew(): void {
    this.countDailyTasks();
    this.socket.send(CMDConfig.SEND_GET_TASK_START, { tp: TaskType.PAYGIFT });
    this.askForGlobalTasks();
    this.countFreeGifts();
    if (this.appData.userVip.vip > 0) this.socket.send(CMDConfig.SEND_FREE_VIP_INFO, { get: 0 });
    this.socket.sendMessage(Event.outdated, null, DontRequireReceiver);
    this.awaitNewDay();
  }

  private awaitNewDay(): void {
    this.cancelInvoke('onNewDay');
    this.invoke('onNewDay', (HALF_HOUR - (Date.now() % HALF_HOUR)) / 1000 + LATER);
  }

  /** Whoever comes back from a table asks anyway. */
  onNewDay(): void {
    this.awaitNewDay();
    if (Application.loadedLevelName !== 'GameSceneUI' && this.socket.isLoggedIn) this.askAnew();
  }

  /** How the tutorial, the first recharge and the day's sign-in stand. */
  askForGlobalTasks(): void {
    this.socket.send(CMDConfig.SEND_EVERYDAYTASK, { tp: GLOBAL_LIST });
  }

  /** Every claim changes what else there is to claim, and so does every spin of the wheel. */
  countTasks(): void {
    this.countDailyTasks();
    this.countFreeGifts();
  }

  private countDailyTasks(): void {
    this.socket.send(CMDConfig.SEND_GET_TASK_START, { tp: TaskType.DAY });
    this.socket.send(CMDConfig.SEND_GET_TASK_START, { tp: TaskType.DAYBIZO });
  }

  private get isPoor(): boolean {
    return this.appData.userData.money < POOR;
  }

  /** Only the whole list tells whether there is relief money, which an open window may still offer. */
  countFreeGifts(): void {
    const isAboutRelief = this.isPoor || this.isCountedPoor;
    this.isCountedPoor = this.isPoor;
    const command = isAboutRelief ? CMDConfig.SEND_EVERYDAYTASK : CMDConfig.SEND_GET_TASK_START;
    this.socket.send(command, { tp: TaskType.FREE });
  }

  /** Asks for the balances, and for the owned props too. */
  upDataPlayerChip(isRefreshProp = false): void {
    this.socket.fetch(CMDConfig.SEND_REFRESH_USERINFO);
    if (isRefreshProp) this.socket.send(CMDConfig.SEND_PROPLIST);
  }

  /** Lets the lobby draw its marks anew, when it is there. */
  onSetMainViewNewMsgTips(): void {
    if (Application.loadedLevelName !== 'MainSceneUI') return;
    this.globalBehaviour.currentScene?.sendMessage('onSetNewMsgTips', null, DontRequireReceiver);
  }

  onGetPlayerInfo({ Gold, Score, TaScore }: { Gold: number; Score: number; TaScore: number }): void {
    Object.assign(this.appData.userData, { money: Gold, gold: Score, ticket: TaScore });
    // Relief money has become due, or no longer is.
    if (this.isPoor !== this.isCountedPoor) this.countFreeGifts();
  }

  /** With a VIP card comes a daily gift, and it goes with the card. */
  onGetPlayerOwnProp(reply: OwnedProps): void {
    const { vip } = this.appData.userVip;
    this.appData.updataShopPropList(reply);
    if (this.appData.userVip.vip !== vip) this.socket.send(CMDConfig.SEND_FREE_VIP_INFO, { get: 0 });
  }

  onGetPlayerOwnPropOld(update: PropUpdate): void {
    this.appData.setPropListAndVIP(update);
    if (this.appData.userVip.vip > 0) this.socket.send(CMDConfig.SEND_FREE_VIP_INFO, { get: 0 });
  }

  onGetUsePropResult({ code }: { code: number }): void {
    if (code === 1) this.socket.send(CMDConfig.SEND_PROPLIST);
    else this.showBanner(null, errorText(code));
  }

  /** The VIP's daily gift: `get` 0 or none tells whether there is one, anything else that it was claimed. */
  onGetVipTaskInfo({ get, gold }: { get?: number; gold: number }): void {
    this.VipDayReward = !get && gold > 0 && this.appData.userVip.vip > 0 ? 1 : 0;
    if (get) {
      this.upDataPlayerChip();
      this.tellForWindow(CMDConfig.GET_FREE_VIP_INFO, { code: 1, taskid: 0 });
    }
    this.onSetMainViewNewMsgTips();
  }

  countMails(): void {
    this.MailUnReardNum = this.appData.mailData.filter(({ isLook }) => !isLook).length;
    this.onSetMainViewNewMsgTips();
  }

  /** Whoever claimed a reward: the balances have changed. */
  onGetTaskAward(claim: Claim): void {
    this.tellForWindow(CMDConfig.GET_GET_TASK_AWARD, claim);
    if (claim.code !== 1) return;
    const isShopGift = claim.taskid === this.ShopGiftID;
    if (isShopGift) this.isShowShopGift = false;
    this.onSetMainViewNewMsgTips();
    this.upDataPlayerChip(isShopGift);
    this.countTasks();
  }

  /** The window in which something is claimed tells what it brought. It may be gone before the answer comes. */
  private tellForWindow(answer: string, claim: Claim): void {
    const isTold = this.socket.gameObject.getComponents(Subscription).some(({ type, target }) => {
      if (type !== answer || target === this) return false;
      return (target as Partial<ClaimListener>).tellsClaim?.(claim) ?? true;
    });
    if (isTold) return;
    this.showBanner(null, claim.code === 1 ? LanguageConfig.receiveSuccess : errorText(claim.code));
  }

  onCheckFirstRechargeOpen(reply: TaskResults): void {
    const results = rows<TaskResult>(reply, 'TaskID');
    const tasks = results.map(({ TaskID, State }) => ({ taskID: TaskID, state: State }));
    if (reply.tp === GLOBAL_PUSH) this.setGlobalTasks(tasks);
    else if (reply.tp === TaskType.PAYGIFT) {
      this.isShowShopGift = true;
      this.setGlobalTasks(tasks);
    } else this.count(reply.tp, tasks.filter(({ state }) => state === TaskState.CLAIMABLE).length);
  }

  onGetTaskList(reply: TaskList): void {
    const tasks = readTasks(reply);
    if (reply.ttp === GLOBAL_LIST) {
      this.setGlobalTasks(tasks);
      return;
    }
    const offered = reply.ttp === TaskType.FREE ? readFreeGifts(reply) : tasks;
    this.count(reply.ttp, offered.filter(({ state }) => state === TaskState.CLAIMABLE).length);
  }

  private setGlobalTasks(tasks: readonly Pick<Task, 'taskID' | 'state'>[]): void {
    for (const { taskID, state } of tasks) {
      const isDone = state === TaskState.CLAIMED;
      if (taskID === this.NEW_GUIDE_ID) this.isShowGuide = !isDone;
      if (taskID === this.ShopGiftID) this.isShowShopGift = !isDone;
      if (taskID === this.LotterySignID) this.appData.userData.isHadSigned = isDone;
    }
  }

  /** The lists of other kinds belong to the windows that asked for them. */
  private count(kind: TaskType, claimable: number): void {
    if (kind === TaskType.DAY) this.DayTaskCanReceiveNum = claimable;
    else if (kind === TaskType.DAYBIZO) this.DayBiZuoCanReceiveNum = claimable;
    else if (kind === TaskType.FREE) this.FreeGiftCanReceiveNum = claimable;
    else return;
    this.onSetMainViewNewMsgTips();
  }
}
