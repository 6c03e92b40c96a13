import { CMDConfig } from '../base/CMDConfig.ts';
import { enterScene } from '../base/enterScene.ts';
import { TaskType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { StorageKeys } from '../base/StorageKeys.ts';
import { RECOMMENDED, readTasks, type Task, type TaskList } from '../base/tasks.ts';
import { Application, Debug, PlayerPrefs, Resource } from '../kelo/index.ts';
import { BaseBehaviour, isBusy, type Responses, Window, type WindowKey } from '../vek/index.ts';

const WHEEL = 'prefab/LotteryWindowUI';
const RECOMMENDATION = 'prefab/ActiveGuidWindowUI';
const INVITATION = 'prefab/GuideWindowUI';

/**
 * Opens by itself what a player should not miss: the lucky wheel once a day, after it an activity, and once
 * ever the tutorial. Each window calls `onShowWindow` when it goes, and the next one follows.
 */
export class PopupWindowLogic extends BaseBehaviour {
  override readonly response: Responses<PopupWindowLogic> = { onGetActiveList: CMDConfig.GET_EVERYDAYTASK };

  showIndex = -1;
  /** The wheel was shown, and an activity may follow. */
  isShowActive = false;

  private readonly steps = [this.showWheel, this.askForActivities, this.offerTutorial];

  async begin(): Promise<void> {
    const next = () => this.onShowWindow();
    if (this.isWheelDue) await this.offer(WHEEL, next);
    else this.openWhenFree(next);
  }

  /** Windows that go with the lobby call too; then nothing more may open. */
  onShowWindow(): void {
    if (!this.isInLobby) return;
    const step = this.steps[++this.showIndex];
    if (step && !step.call(this)) this.onShowWindow();
    this.appData.userData.isDayFirstLogin = false;
    this.appData.regInfo.userId = null;
  }

  onGetActiveList(reply: TaskList): void {
    if (reply.ttp !== TaskType.ACTIVITY || !this.isShowActive) return;
    this.isShowActive = false;
    const recommended = readTasks(reply).find(({ pID, title }) => pID === 0 && title.includes(RECOMMENDED));
    if (recommended) this.recommend(recommended);
    else this.onShowWindow();
  }

  private recommend(activity: Task): void {
    this.offer(RECOMMENDATION, () => {
      this.addWindow(RECOMMENDATION, (_, guide) => guide.setData(activity, this));
    });
  }

  /**
   * Nobody has asked for these windows: on a slow line the player goes on until one is there, and finishes what
   * was begun meanwhile.
   */
  private async offer(key: WindowKey, open: () => void): Promise<void> {
    try {
      await Resource.prepare(key);
      this.openWhenFree(open);
    } catch (error) {
      // The next visit may have more luck.
      Debug.logWarning(error);
    }
  }

  openWhenFree(open: () => void): void {
    if (this.isDestroyed) return;
    if (this.isPlayerBusy) this.invoke('openWhenFree', 1, open);
    else open();
  }

  /** A window is open or on its way, or the player on the way elsewhere. */
  private get isPlayerBusy(): boolean {
    const hasWindow = Application.stage.roots.some(({ gameObject }) => gameObject.getComponent(Window));
    return hasWindow || isBusy() || !this.isInLobby;
  }

  private get isInLobby(): boolean {
    return !this.isDestroyed && Application.loadedLevelName === 'MainSceneUI';
  }

  /** Each step answers whether it has something to show; if not, the next takes its place. */
  private showWheel(): boolean {
    this.isShowActive = this.isWheelDue;
    if (this.isShowActive) this.addWindow(WHEEL, (_, wheel) => wheel.onSetPopupLogic(this));
    return this.isShowActive;
  }

  /** On the day's first visit, and for whoever has just registered. */
  private get isWheelDue(): boolean {
    const { isHideExchange, userData, regInfo } = this.appData;
    const isFirst = userData.isDayFirstLogin && !userData.isHadSigned;
    const isNew = regInfo.userId === userData.id;
    return isHideExchange && (isFirst || isNew);
  }

  private askForActivities(): boolean {
    if (this.isShowActive) this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.ACTIVITY });
    return this.isShowActive;
  }

  private offerTutorial(): boolean {
    const wasOffered = PlayerPrefs.getString(StorageKeys.isHadShowGuid, '') === 'true';
    if (wasOffered || !this.appData.utilGlobalModule.isShowGuide) return false;
    this.offer(INVITATION, () => this.inviteToLesson());
    return true;
  }

  private inviteToLesson(): void {
    PlayerPrefs.setString(StorageKeys.isHadShowGuid, 'true');
    const { tutorialTip, kaishijiaoxue, zanbuxuyao } = LanguageConfig;
    const begin = () => enterScene(this, 'TutorialSceneUI');
    this.showDialog(INVITATION, tutorialTip, null, kaishijiaoxue, zanbuxuyao, begin, null, this);
  }
}
