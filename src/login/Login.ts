import { ChannelConfig } from '../base/ChannelConfig.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { enterScene } from '../base/enterScene.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { isBeforeGame } from '../base/isBeforeGame.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import {
  boundAccount,
  expectedLogin,
  lastLogin,
  rememberAccount,
  rememberPassword,
} from '../base/lastLogin.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import type { UserRecord } from '../base/UserData.ts';
import { Utils } from '../base/Utils.ts';
import { Application, RuntimePlatform, SocketEvent } from '../kelo/index.ts';
import type { Responses } from '../vek/index.ts';
import { Arrival } from './Arrival.ts';

/** Why the server refuses a login; any other code means a wrong account or password. */
const Refusal = { NoAccount: 1, Locked: 53, Bound: 55 } as const;

const SYSTEMS = new Map<RuntimePlatform | null, string>([
  [RuntimePlatform.Android, 'android'],
  [RuntimePlatform.IPhonePlayer, 'ios'],
  [RuntimePlatform.WindowsPlayer, 'windows'],
]);

/** Seconds until a login whose line was cut before the lobby is tried again, and how often it is. */
const AGAIN_AFTER = 1.5;
const MOST_TRIES = 6;

/** Logs the player in, by whatever kind of account, and again when the server knows the player by another. */
export class Login extends Arrival {
  override readonly response: Responses<Login> = {
    onSocketOpen: SocketEvent.Open,
    onLoginSuccess: CMDConfig.GET_LOGINSUCESS,
    onLoginFailed: CMDConfig.GET_LOGINFAILURE,
    onGetIMEIMACLogin: CMDConfig.GET_MAC_IMEI_LOGIN,
    onLastServerId: CMDConfig.GET_LASTSERVERID,
    onRoomListData: CMDConfig.GET_ROOMDATA,
    onShopList: CMDConfig.GET_SHOP_PROPLIST,
    onSessionID: CMDConfig.GET_SESSIONID,
    onRoomListDataComplete: CMDConfig.GET_ROOMDATA_COMPLETE,
    onStatusChange: CMDConfig.GET_STATUS_CHANGE,
  };

  isRefused = false;
  private triesLeft = 0;
  /** The device's guest belongs to an account by now, which was tried in its place. */
  private isBound = false;
  isGuest = true;
  account = '';
  /** The device's own, once it was used. */
  guestAccount = '';
  /** The digest. */
  password = '';
  /** The same as it was typed; "" when only the digest is known. */
  private typed = '';
  /** The digest that was wrong last: tried again and again, it would lock the account. */
  private wrongPassword = '';
  /** Hears true when the login succeeds and false at each refusal, also when another try follows by itself. */
  callBack: ((succeeded: boolean) => void) | null = null;

  os = '';
  iMEI = '';
  macAddress = '';

  awake(): void {
    this.initResponse();
    this.os = SYSTEMS.get(Application.platform) ?? 'web';
    this.iMEI = this.bridge.getIMEI();
    this.macAddress = this.bridge.getMACAddress();
  }

  /** In the way the player logged in last; the first time as a guest. */
  autoLogin(): void {
    const { isGuest, type, account, password } = lastLogin();
    if (isGuest) this.connectAndLogin(null, null, false, true);
    else if (type === ChannelConfig.type_Normal) this.connectAndLogin(account, password, false, false);
    else this.bridge.doSDKLogin(type);
  }

  /** `isMd5` asks to make the digest of a password as it was typed; false means that it is the digest. */
  connectAndLogin(
    account: string | null,
    password: string | null,
    isMd5: boolean,
    isGuest: boolean,
    callBack: ((succeeded: boolean) => void) | null = null,
    isShowLoading = true,
  ): void {
    const { noNetworkTip2, tishi, retry } = LanguageConfig;
    if (this.bridge.isPhone && this.bridge.getNetworkInfo() === 0) {
      const again = () => this.connectAndLogin(account, password, isMd5, isGuest, callBack);
      this.showAlert(null, noNetworkTip2, tishi, retry, again, this, null, true);
      return;
    }
    this.forgetArrival();
    this.isRefused = false;
    this.isAwaited = isShowLoading;
    this.triesLeft = MOST_TRIES;
    this.isBound = false;
    this.isGuest = isGuest;
    this.callBack = callBack;
    this.typed = isMd5 ? (password ?? '') : '';
    if (!isGuest) {
      this.account = account ?? '';
      this.password = isMd5 ? Utils.md5(this.typed) : (password ?? '');
    }
    if (isShowLoading) {
      const isStarting = Application.loadedLevelName === 'LoadSceneUI';
      this.showLoading(isStarting ? 'prefab/LoadSceneLoadingUI' : null, this.onTimeout, this);
    }
    this.socket.connect();
  }

  /** The line was cut before the lobby was there. */
  tryAgain(): void {
    if (!this.isAwaited) return;
    if (this.triesLeft > 0) {
      this.invoke('connectAgain', AGAIN_AFTER);
    } else {
      this.hideLoading();
      this.onTimeout();
    }
  }

  connectAgain(): void {
    if (!this.isAwaited || this.socket.connected || this.socket.connecting) return;
    this.triesLeft--;
    // A new guest may not have been registered yet.
    this.isGuest ||= this.account === this.guestAccount;
    this.socket.connect();
  }

  /** Also a connection that is still opening: it would log in whoever waits no longer. */
  giveUp(): void {
    this.isAwaited = false;
    this.socket.close();
  }

  onTimeout(): void {
    this.isAwaited = false;
    const { loginErrorTip, tishi, confirm } = LanguageConfig;
    const leave = () => {
      // It may have been only late. Or the way back to a table was cut.
      if (!this.isComplete || isBeforeGame()) enterScene(this, 'LoginSceneUI');
    };
    this.showAlert(null, loginErrorTip, tishi, confirm, leave, this);
  }

  onSocketOpen(): void {
    if (!this.isGuest) {
      this.sendLogin();
    } else if (this.bridge.isPhone) {
      this.socket.send(CMDConfig.SEND_MAC_IMEI_LOGIN, { ac1: this.deviceAccount, ac2: this.macAccount });
    } else {
      this.logInAsGuest(this.deviceAccount);
    }
  }

  /** The guest accounts that this phone has already. */
  onGetIMEIMACLogin({ Accounts }: { Accounts: string[] }): void {
    const own = Accounts.length === 2 ? Accounts.find((name) => name.includes(this.iMEI)) : Accounts[0];
    this.logInAsGuest(own ?? this.deviceAccount);
  }

  onLoginSuccess(user: UserRecord): void {
    const former = this.appData.userData;
    this.appData.dataInit();
    const { userData } = this.appData;
    userData.setData(user);
    // This name logs in again, whatever else the server calls the player.
    userData.accounts = this.account;
    if (former.id === userData.id) {
      // The list that tells it comes later. A new day has its own free spin.
      userData.isHadSigned = former.isHadSigned && !userData.isDayFirstLogin;
      // After a cut it is still the day's first visit for whoever was not greeted yet.
      userData.isDayFirstLogin ||= former.isDayFirstLogin;
    } else {
      this.socket.forgetFetched();
    }
    this.isEntering = true;
    this.wrongPassword = '';
    if (this.isBound) rememberAccount(this.account, this.password);
    else rememberPassword(this.account, this.password);
    const { callBack } = this;
    this.callBack = null;
    callBack?.(true);
  }

  onLoginFailed({ lErrorCode }: { lErrorCode: number }): void {
    if (!this.tryOtherwise(lErrorCode)) this.refuse(lErrorCode);
    this.callBack?.(false);
  }

  private get bridge(): NativeBridge {
    return NativeBridge.getInstance();
  }

  private get deviceAccount(): string {
    return `${this.os}_${this.iMEI}`;
  }

  /** None without an address: it would be everybody's. */
  private get macAccount(): string {
    return this.macAddress && `User_${Utils.md5(this.macAddress)}`;
  }

  private logInAsGuest(account: string): void {
    this.account = account;
    this.guestAccount = account;
    this.password = Utils.md5(account === this.macAccount ? this.macAddress : account);
    this.sendLogin();
  }

  private sendLogin(): void {
    this.socket.send(CMDConfig.SEND_LOGIN, {
      ChannelID: ChannelConfig.channelID,
      szAccounts: this.account,
      szPassWord: this.password,
    });
  }

  /** Whether there is another way in, which is tried at once. */
  private tryOtherwise(code: number): boolean {
    const { account, password } = lastLogin();
    // Whoever types a wrong password is not let in by another.
    const isKept = this.typed === '' || (this.account === account && this.password === password);
    const typed = this.typed.trim();
    const expected = expectedLogin();
    const isWorthATry = (digest = '') => !['', this.password, this.wrongPassword].includes(digest);
    if (code === Refusal.Locked) return false;
    if (code === Refusal.NoAccount && this.isGuest) {
      // From here on it is an account like any other: refused again, it is not registered again.
      this.isGuest = false;
      this.registerGuest();
      return true;
    }
    if (code === Refusal.Bound && this.isGuest) {
      const own = boundAccount();
      // Somebody else may have logged in here since.
      const login = [{ account, password }, expected].find((login) => login.account === own);
      if (!isWorthATry(login?.password)) return false;
      Object.assign(this, { ...login, isGuest: false, isBound: true });
    } else if (isKept && expected.account === this.account && isWorthATry(expected.password)) {
      this.password = expected.password;
    } else if (typed !== '' && typed !== this.typed) {
      // A password that came with the phone was taken without blanks around it.
      this.typed = typed;
      this.password = Utils.md5(typed);
    } else {
      return false;
    }
    this.sendLogin();
    return true;
  }

  /** The server answers as to a login. */
  private registerGuest(): void {
    this.socket.send(CMDConfig.SEND_REGIST, {
      wFaceID: 0,
      cbGender: 255,
      dwPlazaVersion: ChannelConfig.channelID,
      wCityNum: GameConfig.kindID,
      cbEnjoyType: '',
      szSpreader: '',
      szAccounts: this.account,
      szNickName: '',
      szPassWord: Utils.md5(this.account),
      // The server takes the nickname from here.
      szTrueName: `Guest_${this.iMEI.slice(0, 8)}`,
      szIdentity: '',
      szEnjoyCode: '',
    });
  }

  private refuse(code: number): void {
    this.isRefused = true;
    const isWrong = code !== Refusal.Locked && code !== Refusal.Bound;
    if (isWrong) this.wrongPassword = this.password;
    this.hideLoading();
    this.giveUp();
    const { error_55, loginFailed, loginFailed_53, login, cancel } = LanguageConfig;
    const leave = () => {
      if (Application.loadedLevelName !== 'LoginSceneUI') enterScene(this, 'LoginSceneUI');
    };
    if (code === Refusal.Bound || (this.isBound && isWrong)) {
      const openLogin = () =>
        this.addWindow('prefab/LoginWindowUI', (_, window) => window.ask(boundAccount()));
      this.showDialog(null, error_55, null, login, cancel, openLogin, leave, this);
    } else {
      const text = code === Refusal.Locked ? loginFailed_53 : loginFailed;
      this.showAlert(null, text, null, null, leave, this, null, true);
    }
  }
}
