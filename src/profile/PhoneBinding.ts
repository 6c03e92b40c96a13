import { CMDConfig } from '../base/CMDConfig.ts';
import { TaskType } from '../base/enums.ts';
import { PHONE_GIFT } from '../base/freeGifts.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { expectFormer, expectLogin, rememberBoundAccount, rememberPhone } from '../base/lastLogin.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { httpErrorText } from '../base/resultText.ts';
import { rewardText } from '../base/rewards.ts';
import { readTasks, type Task, type TaskList } from '../base/tasks.ts';
import { DontRequireReceiver, HttpEvent } from '../kelo/index.ts';
import { BaseBehaviour, type HttpRequest, type Responses, StringUtils } from '../vek/index.ts';

/** Tells whoever listens to the game server whether the phone is bound; a refusal was told to the player. */
export const PHONE_ANSWER = 'phoneAnswer';

/** Seconds that the list of the free gifts may take. */
const PATIENCE = 5;

/**
 * Gives the player's account a phone number to log in with. It lives for the whole run: whatever has become of
 * the window that asked, the new login is remembered, since the old one is worth nothing any more.
 */
export class PhoneBinding extends BaseBehaviour {
  private static instance: PhoneBinding;

  override readonly response: Responses<PhoneBinding> = {
    onTaskAchievementSuccess: CMDConfig.GET_EVERYDAYTASK,
  };

  blindHttpRequest!: HttpRequest;

  private asked = { userID: 0, phone: '', digest: '' };
  private isRewardDue = false;

  constructor() {
    super();
    PhoneBinding.instance = this;
  }

  static getInstance(): PhoneBinding {
    return PhoneBinding.instance;
  }

  awake(): void {
    this.initResponse();
    this.addEvent(HttpEvent.Data, this.blindHttpRequest, this.onBlindPhoneComplete);
    this.addEvent(HttpEvent.Error, this.blindHttpRequest, this.onNoReply);
  }

  bind(phone: string, digest: string, pin: string): void {
    const { sessionID, userData } = this.appData;
    this.asked = { userID: userData.id, phone, digest };
    expectLogin(phone, digest);
    if (userData.accounts === this.globalBehaviour.loginLogic.guestAccount) rememberBoundAccount(phone);
    this.blindHttpRequest.ask('mobileupgrade', {
      sessionID,
      mobile: phone,
      password: digest,
      pin,
      uniqueToken: NativeBridge.getInstance().getIMEI(),
    });
  }

  onBlindPhoneComplete({ ErrorCode }: { ErrorCode: number }): void {
    const { userData, utilGlobalModule } = this.appData;
    const { userID, phone, digest } = this.asked;
    if (ErrorCode !== 0) expectFormer(phone);
    // Somebody else may have logged in meanwhile.
    if (userID !== userData.id) return;
    this.answer(ErrorCode === 0);
    const refusal = httpErrorText(ErrorCode);
    if (refusal) this.showAlert(null, refusal);
    // A new login has ended the session.
    else if (ErrorCode !== 0) this.showBanner(null, LanguageConfig.windowLoadFailTip);
    if (ErrorCode !== 0) return;
    rememberPhone(phone, digest);
    Object.assign(userData, { accounts: phone, password: digest });
    utilGlobalModule.blindInfo = { phoneNum: phone, userId: userID };
    this.isRewardDue = true;
    this.socket.send(CMDConfig.SEND_EVERYDAYTASK, { tp: TaskType.FREE });
    this.invoke('report', PATIENCE);
  }

  onNoReply(): void {
    this.answer(false);
    this.showBanner(null, LanguageConfig.windowLoadFailTip);
  }

  /** The server has given the reward by itself; the list only tells what it was. */
  onTaskAchievementSuccess(list: TaskList): void {
    if (!this.isRewardDue || list.ttp !== TaskType.FREE) return;
    const gift = readTasks(list).find(({ taskID }) => taskID === PHONE_GIFT);
    const text = gift && textOf(gift);
    if (text) MailStorage.onAddSysNotice(text);
    this.report(text);
  }

  /** Without the list, or when there was no such gift, at least that the phone is bound. */
  report(text = LanguageConfig.blindSuccess): void {
    this.cancelInvoke('report');
    this.isRewardDue = false;
    this.showAlert(null, text);
    this.appData.utilGlobalModule.upDataPlayerChip(true);
  }

  private answer(isBound: boolean): void {
    this.socket.sendMessage(PHONE_ANSWER, isBound, DontRequireReceiver);
  }
}

function textOf({ rewardList }: Task): string {
  const { getBlindPhoneReward, receiveSuccess, and } = LanguageConfig;
  return rewardList ? StringUtils.format(getBlindPhoneReward, rewardText(rewardList, and)) : receiveSuccess;
}
