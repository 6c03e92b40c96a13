import { ChannelConfig } from '../base/ChannelConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { canLogInAlone, rememberGuest } from '../base/lastLogin.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { beginVisit, endVisit } from '../base/visits.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { AudioTool, type Component, Debug, type GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

const PAGE = 'LoginView';
/** How far the only button moves down when the others are hidden. */
const ALONE = 90;

/** Where a player chooses how to log in. What is on offer depends on the channel the game came through. */
export class LoginView extends BaseBehaviour {
  quickLoginButton!: Button;
  /** An account or WeChat. */
  loginType1!: GameObject;
  normalLoginButton1!: Button;
  wxLoginButton1!: Button;
  /** The same, QQ and Weibo. */
  loginType2!: GameObject;
  normalLoginButton2!: Button;
  wxLoginButton2!: Button;
  qqLoginButton!: Button;
  weiboButton!: Button;
  registerLabel!: TextField;
  forgotPasswordLabel!: TextField;
  linkDivider!: Sprite;

  start(): void {
    this.listenToButtons();
    this.offerLogins();
    this.globalBehaviour.loginLogic.giveUp();
    AudioTool.stopMusic();
    beginVisit(PAGE);
    this.logInAtStart();
  }

  override onDestroy(): void {
    endVisit(PAGE);
    super.onDestroy();
  }

  private listenToButtons(): void {
    const openLogin = () => this.addWindow('prefab/LoginWindowUI');
    const { Type_WeiXin, type_QQ, Type_SinaWeibo } = ChannelConfig;
    const buttons: [control: Component, action: () => void, name?: string][] = [
      [this.quickLoginButton, () => this.playAtOnce()],
      [this.normalLoginButton1, openLogin],
      [this.normalLoginButton2, openLogin],
      [this.wxLoginButton1, () => this.logInThrough(Type_WeiXin), '微信登陆'],
      [this.wxLoginButton2, () => this.logInThrough(Type_WeiXin), '微信登陆'],
      [this.qqLoginButton, () => this.logInThrough(type_QQ), 'QQ登陆'],
      [this.weiboButton, () => this.logInThrough(Type_SinaWeibo), '微博登陆'],
      [this.registerLabel, () => this.addWindow('prefab/RegWindowUI')],
      [this.forgotPasswordLabel, () => this.addWindow('prefab/FindPassWordWindowUI'), '忘记密码'],
    ];
    for (const [control, action, name] of buttons) {
      this.addEvent(TouchEvent.TouchTab, control, () => {
        if (name) Debug.log(name);
        action();
      });
    }
  }

  private offerLogins(): void {
    const { isHideExchange } = this.appData;
    const hasPlatforms = String(ChannelConfig.channelID).slice(1, 3) === '00';
    const offersAll = isHideExchange && this.isNormal && hasPlatforms;
    this.setVisible(this.loginType1, !offersAll);
    this.setVisible(this.loginType2, offersAll);
    this.setVisible(this.wxLoginButton1.gameObject, isHideExchange && this.isNormal);
    const links = [this.registerLabel, this.linkDivider, this.forgotPasswordLabel];
    for (const control of [this.normalLoginButton1, ...links]) {
      this.setVisible(control.gameObject, this.isNormal);
    }
    if (!this.isNormal) this.quickLoginButton.transform.y += ALONE;
  }

  private get isNormal(): boolean {
    return ChannelConfig.appTyppe === ChannelConfig.type_Normal;
  }

  /** As a guest, or with the account that the channel's own platform has of the player. */
  private playAtOnce(): void {
    if (!this.isNormal) {
      this.logInThrough(ChannelConfig.appTyppe as number);
      return;
    }
    const { loginLogic } = this.globalBehaviour;
    // A guest who has a phone by now came in with that.
    const remember = (succeeded: boolean) => {
      if (succeeded && loginLogic.account === loginLogic.guestAccount) rememberGuest();
    };
    loginLogic.connectAndLogin(null, null, true, true, remember);
  }

  /** A browser knows no other platform. */
  private logInThrough(platform: number): void {
    const bridge = NativeBridge.getInstance();
    if (bridge.isPhone) bridge.doSDKLogin(platform);
    else this.showBanner(null, LanguageConfig.functionIsDevelop);
  }

  /** An iPhone has left the first login of a run to this scene. */
  private logInAtStart(): void {
    if (!this.appData.autoLogin_ios) return;
    this.appData.autoLogin_ios = false;
    if (canLogInAlone()) this.globalBehaviour.loginLogic.autoLogin();
  }
}
