import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { TaskType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { ClaimListener } from '../base/module/LobbyNews.ts';
import { errorText } from '../base/resultText.ts';
import { readTasks, type Task, type TaskList } from '../base/tasks.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { AudioTool, type GameObject, Tween } from '../kelo/index.ts';
import { type BitMapLabel, Event, type Responses, StringUtils, Window } from '../vek/index.ts';
import type { LotteryItemView } from './LotteryItemView.ts';
import type { Popups } from './Popups.ts';
import { countPrize, notePrize, type SpinResult, type Wheel } from './prizes.ts';
import type { SignRewardItemView } from './SignRewardItemView.ts';
import type { WheelPointer } from './WheelPointer.ts';

const drawn = (name: string) => `lottery.plist/${name}.png`;

/** The wheel with the day's free spin. */
const FREE = 0;

/** Days for which an account is new. */
const NEW = 5;
const DAY = 24 * 60 * 60 * 1000;

/**
 * The lucky wheel: a free spin a day, which is also the day's sign-in, then as many as the player has coins
 * for. The server says where it stops. It stays open when Back is pressed: that is for what lies beneath.
 */
export class LotteryWin extends Window implements ClaimListener {
  override readonly response: Responses<LotteryWin> = {
    onGetTypeListBack: CMDConfig.GET_LOTTERYLIST_RESULT,
    onGetSelectRewardList: CMDConfig.GET_SELECT_REWARDLIST,
    onGetTaskList: CMDConfig.GET_EVERYDAYTASK,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    onGetLotteryRoationResult: CMDConfig.GET_LOTTERY_RRSULT,
    onNoAnswer: Event.noAnswer,
    askForGifts: Event.outdated,
  };

  panBgImg!: Sprite;
  lotteryItemList!: readonly LotteryItemView[];
  /** Covers the wheel until the first one is there, and flies round whenever one is put up. */
  xuanZhuanImg!: Sprite;

  pointer!: WheelPointer;
  playLotteryBtn!: Button;
  zhiZhenImg!: Sprite;
  zhiZhenLightImg!: Sprite;
  /** In the middle: what the free wheel is for, or the cost of another. */
  costFeeImg!: Sprite;
  costBitMap!: BitMapLabel;

  /** Of the wheels that cost something, from above. */
  costBtns!: readonly Sprite[];
  btnBitMaps!: readonly BitMapLabel[];

  rewardLabel!: TextField;
  signDayLabel!: TextField;
  signRewardItemList!: readonly SignRewardItemView[];

  private wheels: Wheel[] = [];
  private chooseIndex = FREE;
  /** From the tap until the pointer rests. */
  private isRotating = false;
  /** The wheel whose result is awaited. */
  private spun: Wheel | null = null;
  /** What the last spin has won. */
  private rewardList = '';
  private popupLogic: Popups | null = null;

  /** The lobby's popups go on when this one goes. */
  onSetPopupLogic(popups: Popups): void {
    this.popupLogic = popups;
  }

  override start(): void {
    super.start();
    this.leaveList();
    this.addEvent(TouchEvent.TouchTab, this.playLotteryBtn, this.onPlayLotteryBtn);
    for (const [i, button] of this.costBtns.entries()) {
      this.addEvent(TouchEvent.TouchTab, button, () => this.onCostBtn(i + 1));
    }
    this.showWindowLoading();
    // A new day may have begun since the login, with a new free spin.
    this.appData.utilGlobalModule.askForGlobalTasks();
    this.socket.fetch(CMDConfig.SEND_GET_LOTTERYLIST);
    this.askForGifts();
  }

  askForGifts(): void {
    this.socket.fetch(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.LOTTERYNEW });
  }

  /** Each is told as "id|cost". */
  onGetTypeListBack({ tasks = [] }: { tasks?: string[] }): void {
    this.wheels = tasks.map((task, i) => {
      const [taskId, cost] = task.split('|');
      return { taskId, costFee: i === FREE ? 0 : Number(cost), rwd: null };
    });
    if (this.wheels.length === 0) {
      this.hideWindowLoading();
      this.showBanner(null, LanguageConfig.functionIsDevelop);
      return;
    }
    for (const [i, label] of this.btnBitMaps.entries()) {
      label.text = Utils.formatCurrency(this.wheels[i + 1]?.costFee ?? 0);
    }
    this.choose(this.appData.userData.isHadSigned ? 1 : FREE);
  }

  onGetSelectRewardList({ tid, r }: { tid: number | string; r?: { Rwd?: string[] } }): void {
    const wheel = this.wheels.find(({ taskId }) => taskId === String(tid));
    if (!wheel) return;
    wheel.rwd = r?.Rwd ?? [];
    if (wheel === this.wheels[this.chooseIndex]) this.onSetLotteryView(wheel.rwd);
  }

  private onCostBtn(index: number): void {
    if (this.isRotating) this.showBanner(null, LanguageConfig.lotteryIsRotating);
    else if (!this.appData.userData.isHadSigned) this.showBanner(null, LanguageConfig.useFreeToLottery);
    else if (index !== this.chooseIndex && this.wheels[index]) this.choose(index);
  }

  private choose(index: number): void {
    const { taskId, costFee, rwd } = this.wheels[index];
    this.chooseIndex = index;
    for (const [i, button] of this.costBtns.entries()) {
      button.source = drawn(i + 1 === index ? 'lotterybtn_2' : 'lotterybtn_1');
    }
    this.costFeeImg.gameObject.active = index === FREE;
    this.costBitMap.gameObject.active = index !== FREE;
    this.costBitMap.text = Utils.formatCurrency(costFee);
    if (rwd) this.onSetLotteryView(rwd);
    else this.socket.fetch(CMDConfig.SEND_SELECT_REWARDLIST, { taskid: taskId });
  }

  private onSetLotteryView(prizes: readonly string[]): void {
    this.hideWindowLoading();
    this.spinOver(this.xuanZhuanImg.gameObject);
    this.panBgImg.source = `lotteryWheel.plist/lotterybg${this.chooseIndex}.png`;
    for (const [i, slot] of this.lotteryItemList.entries()) slot.onSetData(prizes[i] ?? '');
    this.pointer.darken();
    this.showSigned();
    if (!this.rewardLabel.text) this.setRewardLabelAni(LanguageConfig.signDayClear);
  }

  private spinOver(cover: GameObject): void {
    cover.active = true;
    const onComplete = () => {
      cover.active = false;
      cover.transform.rotation = 0;
    };
    Tween.to(cover.transform, 500, { rotation: 1080, onComplete });
  }

  /** A new day may have begun while the window is open, or the spin was had on another phone. */
  private offerFreeSpin(): void {
    if (this.isRotating || this.wheels.length === 0) return;
    if (this.chooseIndex === FREE) this.showSigned();
    else if (!this.appData.userData.isHadSigned) this.choose(FREE);
  }

  /** The free wheel tells whether its spin is still to be had, and any wheel that it has refused one. */
  private showSigned(isUsed = this.appData.userData.isHadSigned && this.chooseIndex === FREE): void {
    this.zhiZhenImg.source = drawn(isUsed ? 'zhizhen2' : 'zhizhen');
    this.costFeeImg.source = drawn(isUsed ? 'txt_qiandao2' : 'txt_qiandao');
  }

  onPlayLotteryBtn(): void {
    const wheel = this.wheels[this.chooseIndex];
    if (!wheel) return;
    if (!wheel.rwd) {
      // They may have been lost on their way.
      this.showWindowLoading();
      this.choose(this.chooseIndex);
      return;
    }
    const { isHadSigned, money } = this.appData.userData;
    if (this.isRotating) {
      this.showBanner(null, LanguageConfig.lotteryIsRotating);
      return;
    }
    if (isHadSigned && this.chooseIndex === FREE) {
      this.showBanner(null, LanguageConfig.useChipToLottery);
      this.appData.utilGlobalModule.askForGlobalTasks();
    } else if (wheel.costFee > money) {
      const cost = Utils.formatCurrency(wheel.costFee);
      this.showBanner(null, StringUtils.format(LanguageConfig.moneyNotEnoughToLottery, cost));
    } else {
      this.isRotating = this.socket.ask(CMDConfig.SEND_PLAY_LOTTERY, { taskid: wheel.taskId });
      this.spun = this.isRotating ? wheel : null;
    }
    this.onSetZhiZhenAni();
  }

  /** The player has been told. The answer may still come, unless the line was cut. */
  onNoAnswer({ cmd }: { cmd: string }): void {
    if (cmd !== CMDConfig.SEND_PLAY_LOTTERY) return;
    this.isRotating = false;
    if (!this.socket.connected) this.spun = null;
  }

  onGetLotteryRoationResult({ Code, gindex }: SpinResult): void {
    const wheel = this.spun;
    if (!wheel) return;
    this.spun = null;
    const { userData } = this.appData;
    if (Code !== 1) {
      const isNews = Code === 0 && !userData.isHadSigned;
      this.showBanner(null, isNews ? LanguageConfig.hadSigned : errorText(Code));
      this.isRotating = false;
      if (Code === 0) userData.isHadSigned = true;
      this.showSigned(userData.isHadSigned);
      return;
    }
    if (wheel !== this.wheels[this.chooseIndex]) this.choose(this.wheels.indexOf(wheel));
    this.isRotating = true;
    this.rewardList = wheel.rwd?.[gindex] ?? '';
    this.pointer.turnTo(gindex, this.onRoationComplete, this);
    this.audioTool.playEffect(DataConfig.sound.effect_newzhuanpan);
    countPrize(wheel);
  }

  private onRoationComplete(): void {
    const { rewardList } = this;
    this.isRotating = false;
    const text = notePrize(this.wheels[this.chooseIndex], rewardList);
    if (text) this.setRewardLabelAni(text);
    if (this.chooseIndex === FREE) {
      this.showSigned();
      this.askForGifts();
    }
    this.addWindow('prefab/RewardEffectWindowUI', (_, popup) => popup.onSetRewardData(rewardList));
    if (this.chooseIndex !== FREE) this.appData.utilGlobalModule.askForGlobalTasks();
  }

  /** Slides up into its place. */
  private setRewardLabelAni(text: string): void {
    this.rewardLabel.text = text;
    this.rewardLabel.transform.y = this.rewardLabel.height;
    Tween.to(this.rewardLabel.transform, 1_000, { y: 0 });
  }

  onGetTaskList(reply: TaskList): void {
    if (reply.ttp === 0) this.offerFreeSpin();
    if (reply.ttp !== TaskType.LOTTERYNEW || !reply.TaskID) return;
    const tasks = readTasks(reply);
    for (const [i, cell] of this.signRewardItemList.entries()) if (tasks[i]) cell.onSetData(tasks[i], this);
    const dayCount = Math.max(0, ...tasks.map(({ value }) => value));
    this.appData.userData.dayCount = dayCount;
    this.signDayLabel.text = String(dayCount);
    this.onSetZhiZhenAni();
  }

  /** Only one of the gifts tells what is in it. */
  onSetSignRewardItemChoosedState(task: Task): void {
    for (const cell of this.signRewardItemList) cell.onSetChoosedItem(task);
  }

  /** What a gift has brought is told by the gift. */
  tellsClaim({ code }: { code: number }): boolean {
    return code !== 1;
  }

  onGetTaskAward({ code }: { code: number }): void {
    if (code !== 1) this.showBanner(null, errorText(code));
  }

  /** The pointer glows for a newcomer who has not signed in this month. */
  private onSetZhiZhenAni(): void {
    Tween.stop(this.zhiZhenLightImg);
    const { dayCount, szRegTime } = this.appData.userData;
    const days = Math.floor((Date.now() - szRegTime.getTime()) / DAY);
    const age = Math.max(days, new Date().getDay() - szRegTime.getDay());
    if (dayCount > 0 || !(age < NEW) || this.isRotating) {
      this.zhiZhenLightImg.alpha = 0;
      return;
    }
    const alpha = this.zhiZhenLightImg.alpha === 1 ? 0 : 1;
    const fade = { alpha, onComplete: this.onSetZhiZhenAni, thisObject: this };
    Tween.to(this.zhiZhenLightImg, 1_000, fade);
  }

  /** While the wheel turns it has to be watched. */
  override onCloseButton(): void {
    if (!this.isRotating) super.onCloseButton();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.hideWindowLoading();
    AudioTool.stopAllEffects();
    // Its answer comes before those to what is asked here.
    if (this.spun && this.isRotating) countPrize(this.spun);
    this.popupLogic?.onShowWindow();
  }
}
