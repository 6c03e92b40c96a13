import {
  Application,
  Debug,
  DontRequireReceiver,
  dontDestroyOnLoad,
  HttpEvent,
  Input,
  KeyCode,
  PlayerPrefs,
  RuntimePlatform,
  stage,
  Time,
} from '../kelo/index.ts';
import { type Answers, type Operations, shell, type Template } from '../platform/shell.ts';
import { BaseNativeBridge, type HttpRequest } from '../vek/index.ts';
import { AppType, UserType } from './enums.ts';
import { GameConfig } from './GameConfig.ts';
import { isBeforeGame } from './isBeforeGame.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { httpErrorText } from './resultText.ts';
import type { ShopInfo } from './ShopInfo.ts';
import { StorageKeys } from './StorageKeys.ts';
import { Utils } from './Utils.ts';

/** The channel of the game in a browser or on a desktop. */
const HOME_CHANNEL = 110000;

/** What an Android says that keeps its address to itself. */
const NO_ADDRESS = '02:00:00:00:00:00';

/** Seconds until a payment or the photos have come to the front. */
const SETTING_OFF = 3;

/** Scenes that need no connection, or keep their own. */
const SCENES_WITHOUT_GAME = ['LoadSceneUI', 'TutorialSceneUI', 'LoginSceneUI'];

/** What the shell may tell, as "base.NativeBridge.hideLoading()" or with one quoted text. */
const ANSWER = /^base\.NativeBridge\.(\w+)\((?:'(.*)')?\)$/s;
const ANSWERS = [
  'onGetSDKLoginSuccess',
  'onGetSDKLoginFail',
  'onGetPayResult',
  'getHttpPhoto',
  'downLoading',
  'hideLoading',
] as const satisfies (keyof Answers)[];

/** What the bridge tells its object when the player is back: from a payment, the photos or another app. */
export const BridgeEvent = { Back: 'onBack' } as const;

const template = <Name extends keyof Answers>(answer: Name): Template<Name> =>
  `base.NativeBridge.${answer}('%s')`;

interface PaidOrder {
  OrderID: string;
  PayCode: string;
  NotifyUrl: string;
}

/** What the game asks of the phone's own program, and what that tells the game. */
export class NativeBridge extends BaseNativeBridge {
  /** How far the download of a new version is, as the shell tells it. */
  static downLoadInfo = '';
  private static instance: NativeBridge;

  getThirdPartyLoginHttpRequest!: HttpRequest;
  /** False while the player is away in a payment or among the photos: the connection stays. */
  isShouldCloseSocket = true;
  private leftAt = 0;
  /** Something else is in front of the game. */
  isPaused = false;

  constructor() {
    super();
    NativeBridge.instance = this;
  }

  static getInstance(): NativeBridge {
    return NativeBridge.instance;
  }

  start(): void {
    dontDestroyOnLoad(this);
    const request = this.getThirdPartyLoginHttpRequest;
    request.oneResult = true;
    this.addEvent(HttpEvent.Data, request, this.onGetThirdPartyLoginComplete);
    this.addEvent(HttpEvent.Error, request, this.onNoThirdPartyLogin);
    shell.on('answer', (expression) => this.onAnswer(expression));
    shell.on('pause', NativeBridge.onStop);
    shell.on('resume', NativeBridge.onResume);
  }

  /** Back on a phone, also in its browser, and Escape ask to leave; windows and scenes may refuse. */
  update(): void {
    // Only once this pass has started what was built before it: a question that has just come would come twice.
    const isBack = Input.getKeyDown(KeyCode.back) || Input.getKeyDown(KeyCode.escape);
    if (isBack) stage.callLater(Application.quit);
    // Whoever touches the game is back, also from a payment that has told no end.
    const isAway = !this.isShouldCloseSocket && Time.time - this.leftAt > SETTING_OFF;
    if (isAway && Input.getMouseButtonDown()) this.comeBack();
  }

  /** The text is taken as it stands; nothing of it is ever run. */
  onAnswer(expression: string): void {
    const [, name, text = ''] = ANSWER.exec(expression) ?? [];
    const answer = ANSWERS.find((known) => known === name);
    if (answer) NativeBridge[answer](text);
    else Debug.logWarning(`不认识的原生回调：${name ?? ''}`);
  }

  /** 0 is no network. */
  getNetworkInfo(): number {
    return Number.parseInt(this.callNative('getNetworkInfo'), 10) || 0;
  }

  getVersion(): string {
    return this.callNative('getVersion');
  }

  getChannelId(): number {
    return (this.isPhone && Number.parseInt(this.callNative('getChannelId'), 10)) || HOME_CHANNEL;
  }

  getIMEI(): string {
    return (this.isPhone && this.callNative('getIMEI')) || this.getStoredID();
  }

  /** An iPhone tells none, and a newer Android the same as every other. */
  getMACAddress(): string {
    if (!this.isPhone) return this.getStoredID();
    const address = Application.platform === RuntimePlatform.Android ? this.callNative('getMACAddress') : '';
    return address === NO_ADDRESS ? '' : address;
  }

  /** Whether the game's own host can be reached. */
  ping(): boolean {
    return this.callNative('ping', new URL(this.httpUrl.url).hostname) === 'success';
  }

  /** Has the shell fetch a new package; it reports to `downLoadInfo`. */
  downLoad(address: string): void {
    this.callNative('downLoad', `${address},test,0`);
  }

  delFolder(path: string): void {
    this.callNative('delFolder', path);
  }

  /** Takes a photo ("1") or picks one ("2"), and has it uploaded as the avatar. */
  localPhoto(type: '1' | '2'): void {
    const order = `${this.httpUrl.url}|${this.appData.sessionID}|${type}` as const;
    this.leaveFor('localPhoto', `${template('getHttpPhoto')}|${order}`);
  }

  /** Sends an event to the analytics of the phone. */
  onAddUMEvent(type: number, info: Record<string, string | number>): void {
    this.callNative('onAddUMEvent', { ...info, order: type });
  }

  doSDKLogin(type: number): void {
    this.callNative('doSDKLogin', {
      loginType: type,
      loginSuccFunName: template('onGetSDKLoginSuccess'),
      loginFailFunName: template('onGetSDKLoginFail'),
      switchAccountFunName: 'switchAccountFunName',
    });
  }

  /** `result` has the login type, the account there and its token. */
  static onGetSDKLoginSuccess(result: string): void {
    // Whoever has come in some other way meanwhile stays.
    if (!isBeforeGame()) return;
    const [type, account = '', token = '', secret = ''] = result.split('|');
    Debug.log(`=====================onGetSDKLoginSuccess=== res:${type}`);
    if (!account) {
      NativeBridge.onGetSDKLoginFail();
      return;
    }
    PlayerPrefs.setNumber(StorageKeys.isGuest, 1);
    PlayerPrefs.setNumber(StorageKeys.isLoginType, Number(type));
    const tokens: Partial<Record<number, string>> = {
      // All that WeChat tells of the account is its token.
      [UserType.Type_WeiXin]: account,
      [UserType.Type_QQ]: `${token}|${secret}`,
    };
    const { instance } = NativeBridge;
    instance.onRequestThirdPartyAccount(Number(type), account, tokens[Number(type)] ?? token);
  }

  static onGetSDKLoginFail(): void {
    if (Application.loadedLevelName === 'LoadSceneUI') Application.loadLevel('LoginSceneUI');
  }

  /** Asks for the game's account of a player who logged in somewhere else. */
  onRequestThirdPartyAccount(loginType: number, uid: string, token: string): void {
    this.showLoading();
    this.getThirdPartyLoginHttpRequest.ask('thirdpartylogin', {
      uin: uid,
      token,
      loginType,
      channelID: this.getChannelId(),
      kindID: GameConfig.kindID,
    });
  }

  onGetThirdPartyLoginComplete(reply: { ErrorCode: number; Account: string; Password: string }): void {
    if (!isBeforeGame()) return;
    this.hideLoading();
    const text = httpErrorText(reply.ErrorCode);
    if (text) this.showAlert(null, text);
    if (reply.ErrorCode !== 0) return;
    this.globalBehaviour.loginLogic.connectAndLogin(reply.Account, reply.Password, false, false);
  }

  onNoThirdPartyLogin(): void {
    if (!isBeforeGame()) return;
    this.hideLoading();
    this.showAlert(null, LanguageConfig.loginErrorTip);
  }

  /** WeChat's order comes as a text with all that the payment needs. */
  doSDKPay(payWay: AppType, shopData: ShopInfo, orderData: PaidOrder | string): void {
    const payResultFun = template('onGetPayResult');
    if (typeof orderData === 'string') {
      const order = parseObject(orderData);
      if (order) this.leaveFor('doSDKPay', { ...order, payWay: AppType.WeiXinPay, payResultFun });
      else this.showAlert(null, LanguageConfig.GetOrderError);
      return;
    }
    const { OrderID, PayCode, NotifyUrl } = orderData;
    this.leaveFor('doSDKPay', {
      payWay,
      nResID: shopData.nResID,
      price: shopData.lPrice,
      productName: shopData.name,
      desc: shopData.desc,
      orderId: OrderID,
      payCode: PayCode,
      notifyUrl: NotifyUrl,
      sessionID: this.appData.sessionID,
      payResultFun,
      extInfo: [OrderID, shopData.targetID, shopData.nResID].join('|'),
    });
  }

  /** The game server tells whether it was paid. */
  static onGetPayResult(): void {
    NativeBridge.hideLoading();
    NativeBridge.instance.comeBack();
  }

  /** The photo is uploaded. */
  static getHttpPhoto(): void {
    const { instance } = NativeBridge;
    instance.comeBack();
    if (Application.loadedLevelName !== 'MainSceneUI') return;
    instance.globalBehaviour.currentScene?.sendMessage('onPostAvaterSuccess', null, DontRequireReceiver);
  }

  static downLoading(text: string): void {
    NativeBridge.downLoadInfo = text;
  }

  /** A purchase in the App Store has ended. */
  static hideLoading(): void {
    NativeBridge.instance.hideLoading();
  }

  /** In the background the connection is closed, and stays so until the player is back. */
  static onStop(): void {
    const { instance } = NativeBridge;
    instance.isPaused = true;
    const hasGame = !SCENES_WITHOUT_GAME.includes(Application.loadedLevelName ?? '');
    if (hasGame && instance.isShouldCloseSocket) instance.socket.close();
  }

  static onResume(): void {
    const { instance } = NativeBridge;
    instance.isPaused = false;
    instance.comeBack();
  }

  /** A phone with the game's own program around the page, not just a browser on it. */
  get isPhone(): boolean {
    const { platform } = Application;
    const isMobile = platform === RuntimePlatform.Android || platform === RuntimePlatform.IPhonePlayer;
    return isMobile && !Application.isWebPlayer;
  }

  get isIPhone(): boolean {
    return this.isPhone && Application.platform === RuntimePlatform.IPhonePlayer;
  }

  private comeBack(): void {
    this.isShouldCloseSocket = true;
    this.sendMessage(BridgeEvent.Back, null, DontRequireReceiver);
  }

  /** Where nobody takes the player away, nobody would tell of the return either. */
  private leaveFor<Name extends 'doSDKPay' | 'localPhoto'>(
    operation: Name,
    ...told: Parameters<Operations[Name]>
  ): void {
    if (!this.isPhone) return;
    this.isShouldCloseSocket = false;
    this.leftAt = Time.time;
    this.callNative(operation, ...told);
  }

  /** Made once, where no shell tells one of the device's own. */
  private getStoredID(): string {
    const stored = PlayerPrefs.getString(StorageKeys.imei_web);
    if (stored) return stored;
    const id = Utils.md5(Utils.formatDate(new Date(), 'qqddMMhhmmS') + Math.random());
    PlayerPrefs.setString(StorageKeys.imei_web, id);
    return id;
  }
}

/** The parser's own error would quote the text, and with it what pays. */
function parseObject(text: string): object | null {
  try {
    const value = JSON.parse(text);
    return typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}
