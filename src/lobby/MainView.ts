import { ask } from '../base/ask.ts';
import { showVip } from '../base/badges.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { enterScene } from '../base/enterScene.ts';
import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { askForMatches, type MatchList } from '../base/matchList.ts';
import { PersonalData } from '../base/module/PersonalData.ts';
import { Utils } from '../base/Utils.ts';
import { beginVisit, endVisit, leaveGame } from '../base/visits.ts';
import { type Button, type Sprite, type TextField, TouchEvent, type UIAnchor } from '../kelo/gui/index.ts';
import {
  Application,
  AudioTool,
  type Component,
  Debug,
  type GameObject,
  instantiate,
  Resource,
  Tween,
} from '../kelo/index.ts';
import type { QuickGame } from '../session/QuickGame.ts';
import {
  type Animation,
  BaseBehaviour,
  type HttpRequest,
  type QuietKey,
  type Responses,
  Window,
  type WindowKey,
} from '../vek/index.ts';
import { PopupWindowLogic } from './PopupWindowLogic.ts';

const PAGE = 'MainView';
const SHOP = 'prefab/ShopWindowUI';
const EXCHANGE_TAB = 3;
const LIKELY_NEXT = ['GameSceneUI', 'RoomListSceneUI'];
/** Design pixels that the picture of the bottom bar reaches below it, beneath a phone's home bar. */
export const BAR_DEPTH = 60;

/** The lobby: who the player is, what is new, and the way to everything else. */
export class MainView extends BaseBehaviour {
  override readonly response: Responses<MainView> = {
    onChangeUserInfoResult: CMDConfig.GET_CHANGEPERSONALDATA,
    onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
    onGetUserInfo: CMDConfig.GET_BATTLEINFO,
    onGetPlayerOwnProp: CMDConfig.GET_PROPRESOURCE,
  };

  avatar!: Sprite;
  vipIcon!: Sprite;
  moneyLabel!: TextField;
  ticketLabel!: TextField;
  addMoneyBtn!: Button;
  addLotteriesBtn!: Button;

  quickButton!: Button;
  btnNormalRoom!: Button;
  btnSNGButton!: Button;
  btnMTTButton!: Button;

  shopButton!: Button;
  /** Its picture tells whether there is a reward to claim. */
  taskButton!: Sprite;
  firstRechargeButton!: Button;
  firstPayAni!: Animation;

  /** Slides in from below the screen. */
  bottomBar!: UIAnchor;
  exchangeButton!: Button;
  rewardButton!: Button;
  freeGiftTipObj!: GameObject;
  mailButton!: Button;
  mailTipObj!: GameObject;
  customServiceButton!: Button;
  activityButton!: Button;
  rankButton!: Button;
  settingButton!: Button;

  getMatchList!: HttpRequest;
  quickGame!: QuickGame;

  start(): void {
    this.globalBehaviour.currentScene = this;
    this.listenToButtons();
    this.setVisible(this.activityButton.gameObject, this.appData.isHideExchange);
    this.onSetNewMsgTips();
    this.onUserInfoChange();
    // The login may have told no balance, and on a bad line the table an old one.
    this.appData.utilGlobalModule.upDataPlayerChip();
    this.slideBarIn();
    this.animateGift();
    this.addParts();
    askForMatches(this);
    beginVisit(PAGE);
  }

  /** Marks what waits for the player, by the counters that the game keeps. */
  onSetNewMsgTips(): void {
    const news = this.appData.utilGlobalModule;
    this.setVisible(this.freeGiftTipObj, news.FreeGiftCanReceiveNum + news.VipDayReward > 0);
    this.setVisible(this.mailTipObj, news.MailUnReardNum > 0);
    this.setVisible(this.firstRechargeButton.gameObject, news.isShowShopGift);
    if (news.isShowShopGift) this.firstPayAni.play();
    else this.firstPayAni.stop();
    const hasReward = news.DayBiZuoCanReceiveNum + news.DayTaskCanReceiveNum > 0;
    this.taskButton.source = `mainScene.plist/hot_taskBtn${hasReward ? 2 : 1}.png`;
  }

  /** Draws the player's header anew. */
  onUserInfoChange(): void {
    const { userData, userVip } = this.appData;
    this.moneyLabel.text = balance(userData.money);
    this.ticketLabel.text = balance(userData.ticket);
    HeadLoadLogic.getInstance().onSetAvater(this.avatar, userData.id, userData.header, userData.avatar);
    showVip(this.vipIcon, userVip.vip);
  }

  /** The balances are in the store already. */
  onGetPlayerInfo(): void {
    this.onUserInfoChange();
  }

  onGetUserInfo(): void {
    this.onUserInfoChange();
  }

  /** A VIP card may have come or gone. */
  onGetPlayerOwnProp(): void {
    this.onUserInfoChange();
  }

  onChangeUserInfoResult(): void {
    this.onUserInfoChange();
  }

  /** A photo has been uploaded. */
  onPostAvaterSuccess(): void {
    this.showBanner(null, LanguageConfig.avaterUpSuccess);
    PersonalData.getInstance().usePhoto();
    const { id, header, avatar } = this.appData.userData;
    HeadLoadLogic.getInstance().onSetAvater(this.avatar, id, header, avatar, true);
  }

  onGetMatchList({ ErrorCode, Data }: MatchList): void {
    if (ErrorCode === 0) this.appData.initMatchRoomList(Data);
    else this.showAlert(null, LanguageConfig.getMatchRoomFailed);
  }

  /** Back and Escape: the top window closes; without one, the player is asked. */
  onApplicationQuit(): void {
    if (this.globalBehaviour.forceExit) return;
    Application.cancelQuit();
    if (Window.top) return;
    const leave = () => {
      leaveGame();
      this.globalBehaviour.forceExit = true;
      Application.quit();
    };
    ask(this, LanguageConfig.readyExit, leave);
  }

  override onDestroy(): void {
    Tween.stop(this.bottomBar);
    HeadLoadLogic.getInstance().onClearAvaterList();
    endVisit(PAGE);
    if (this.globalBehaviour.currentScene === this) this.globalBehaviour.currentScene = null;
    super.onDestroy();
  }

  private listenToButtons(): void {
    const exchange = () => this.addWindow(SHOP, (_, shop) => shop.setChoosedIndex(EXCHANGE_TAB));
    const open = (key: QuietKey) => () => this.addWindow(key);
    const enter = (scene: string) => () => enterScene(this, scene);
    const nothing = () => {};

    const buttons: [control: Component, action: () => void, name?: string][] = [
      [this.avatar, open('prefab/UserInfoWindowUI'), '点击用户头像'],
      [this.quickButton, () => this.playAtOnce()],
      [this.btnNormalRoom, enter('RoomListSceneUI')],
      [this.btnSNGButton, enter('SNGSignUpSceneUI')],
      [this.btnMTTButton, nothing, '按下MTT按钮'],
      [this.firstRechargeButton, open('prefab/ShopGiftWindowUI'), '按下首冲按钮'],
      [this.shopButton, open(SHOP), '按下商城按钮'],
      [this.addMoneyBtn, open(SHOP), '按下商城按钮'],
      [this.addLotteriesBtn, open('prefab/GetMoreTicketWindowUI')],
      [this.taskButton, open('prefab/TaskWindowUI')],
      [this.activityButton, open('prefab/ActiveWindowUI'), '按下活动按钮'],
      [this.exchangeButton, exchange, '按下兑换按钮'],
      [this.rewardButton, open('prefab/FreeGiftWindowUI'), '按下奖励按钮'],
      [this.mailButton, open('prefab/MailWindowUI'), '按下邮箱按钮'],
      [this.customServiceButton, open('prefab/FeedBackWindowUI'), '按下客服按钮'],
      [this.rankButton, nothing, '按下排行按钮'],
      [this.settingButton, open('prefab/SettingWindowUI'), '按下设置按钮'],
    ];
    for (const [control, action, name] of buttons) {
      this.addEvent(TouchEvent.TouchTab, control, () => {
        if (name) Debug.log(name);
        action();
      });
    }
  }

  /** Its pictures come after the lobby is there. */
  private async animateGift(): Promise<void> {
    await Resource.loadLater(['res/resource/firstPayAni.plist']);
    if (this.isDestroyed) return;
    this.firstPayAni.setFrames();
    this.onSetNewMsgTips();
  }

  private playAtOnce(): void {
    this.appData.gameData.backScene = 'MainSceneUI';
    this.quickGame.quickGame();
  }

  /** To rest on the bottom edge, or on the home bar. */
  private slideBarIn(): void {
    const bar = this.bottomBar;
    Tween.to(bar, 500, {
      bottom: -BAR_DEPTH,
      delay: 500,
      ease: Tween.Easing.Back.easeOut,
      onUpdate: () => bar.setUI(),
      onComplete: () => {
        bar.setUI();
        this.settle();
      },
    });
  }

  /** The lobby is there: what opens by itself may open, and what comes next is fetched meanwhile. */
  private async settle(): Promise<void> {
    await this.getComponent(PopupWindowLogic)?.begin();
    for (const scene of LIKELY_NEXT) await Resource.prepare(scene);
    await Resource.loadScreens();
    // One may go there without a line: then it is too late to fetch it.
    await Resource.prepare('LoginSceneUI');
    // A browser plays none before the first touch; then it is there.
    await AudioTool.prepareMusic();
  }

  /** What lives in the lobby for itself: the ticker, the friends, the lucky wheel. */
  private addParts(): void {
    const keys: WindowKey[] = ['prefab/BroadcastWindowUI', 'prefab/FriendsListWindowUI'];
    if (this.appData.isHideExchange) keys.push('prefab/LotteryBtnUI');
    for (const key of keys) this.addPart(key);
  }

  private async addPart(key: WindowKey): Promise<void> {
    try {
      await Resource.prepare(key);
      const part = await Resource.loadAsync(key);
      if (this.isDestroyed) return;
      // Under the bar, whose face a home bar lifts up to the friends, and under a window that has opened meanwhile.
      const bar = Application.stage.roots.indexOf(this.bottomBar.transform);
      instantiate(part).transform.setParentAt(null, bar);
    } catch (error) {
      Debug.logWarning(error);
    }
  }
}

const balance = (amount: number) => Utils.formatCutBySymbol(Utils.formatCurrency(amount));
