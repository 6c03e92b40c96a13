import { Application, Debug, dontDestroyOnLoad, HttpEvent } from '../kelo/index.ts';
import { Event, globals, type HttpRequest, type Responses, StringUtils } from '../vek/index.ts';
import { CMDConfig } from './CMDConfig.ts';
import type { ExchangeGoodInfo } from './ExchangeGoodInfo.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { FriendNews } from './module/FriendNews.ts';
import { Invitations } from './module/Invitations.ts';
import { Purchases } from './module/Purchases.ts';
import { taskJump } from './module/taskJump.ts';
import { httpErrorText } from './resultText.ts';
import { Utils } from './Utils.ts';

/** Paid with tickets, or with a card that the player owns. */
const TICKETS = 2;

/**
 * Lives for the whole run and hears what the server says to the game as a whole. What it does with counters
 * and purchases is told by the classes it is built on.
 */
export class UtilGlobalModule extends Purchases {
  override readonly response: Responses<UtilGlobalModule> = {
    onLoginSuccess: CMDConfig.GET_ROOMDATA_COMPLETE,
    onGetBuyResult: CMDConfig.GET_BUY_RESULT,
    onGetPayResult: CMDConfig.GET_PAY_RESULT,
    onGetPlayerOwnPropOld: CMDConfig.GET_PAY_TMP_RESULT,
    onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
    onGetPlayerOwnProp: CMDConfig.GET_PROPRESOURCE,
    onGetExchangeResult: CMDConfig.GET_EXCHANGE_GOODS,
    onGetDoleInfo: CMDConfig.GET_DOLE_INFO,
    onCheckFirstRechargeOpen: CMDConfig.GET_GOAL_COMPLETE,
    onGetUsePropResult: CMDConfig.GET_USE_MYPROP,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    onGetTaskList: CMDConfig.GET_EVERYDAYTASK,
    onGetVipTaskInfo: CMDConfig.GET_FREE_VIP_INFO,
    onGetMailList: CMDConfig.GET_MAIL_LIST,
    onSessionID: CMDConfig.GET_SESSIONID,
    onNoAnswer: Event.noAnswer,
  };

  getBlindStateHttpRequest!: HttpRequest;

  /** The mobile number bound to the account of `userId`: "" for none, null until it is known. */
  blindInfo: { phoneNum: string | null; userId: number } = { phoneNum: null, userId: 0 };
  /** The goods of the last exchange. */
  tempGoodInfo: ExchangeGoodInfo | null = null;

  static getInstance(): UtilGlobalModule {
    return globals.appData.utilGlobalModule;
  }

  awake(): void {
    dontDestroyOnLoad(this);
    this.initResponse();
    this.gameObject.addComponent(FriendNews);
    this.gameObject.addComponent(Invitations);
  }

  override start(): void {
    super.start();
    this.addEvent(HttpEvent.Data, this.getBlindStateHttpRequest, this.onGetBlindStateComplete);
  }

  override initData(): void {
    super.initData();
    // A late answer would be taken for the new user's.
    this.getBlindStateHttpRequest.abort();
  }

  /** It may have been done all the same: the balances tell. After a cut the next login asks for them. */
  onNoAnswer(): void {
    if (this.socket.connected) this.upDataPlayerChip(true);
  }

  /** Looks up the account's phone, unless it is known; without an answer the next session asks again. */
  onSessionID({ SessionID }: { SessionID: string }): void {
    const { id, accounts } = this.appData.userData;
    if (Utils.checkPhone(accounts)) {
      this.blindInfo = { phoneNum: accounts, userId: id };
    } else if (this.blindInfo.userId !== id) {
      this.blindInfo = { phoneNum: null, userId: 0 };
      this.getBlindStateHttpRequest.ask('getbindstatus', { sessionID: SessionID });
    }
  }

  onGetBlindStateComplete({ ErrorCode, Data }: { ErrorCode: number; Data: string }): void {
    const text = httpErrorText(ErrorCode);
    if (text) this.showAlert(null, text);
    if (ErrorCode !== 0) return;
    const [phone] = Data.split('|');
    this.blindInfo.phoneNum = '';
    if (Utils.checkPhone(phone)) this.blindInfo = { phoneNum: phone, userId: this.appData.userData.id };
  }

  sendExchangeMsg(
    goodData: ExchangeGoodInfo,
    uName: string,
    phone: string | null,
    address: string | number,
    tp = TICKETS,
    buyCount = 1,
  ): void {
    const missing = goodData.price - this.appData.userData.ticket;
    if (tp === TICKETS && missing > 0) {
      const { ticketNotEnough, tabiNotEnough, getTicketWay } = LanguageConfig;
      const text = StringUtils.format(ticketNotEnough, Utils.formatCurrency(missing));
      const showWays = () => this.addWindow('prefab/GetMoreTicketWindowUI');
      this.showAlert(null, text, tabiNotEnough, getTicketWay, showWays, this);
      return;
    }
    this.tempGoodInfo = goodData;
    this.socket.ask(CMDConfig.SEND_EXCHANGE_GOODS, {
      GoodID: goodData.goodID,
      tp,
      Num: buyCount,
      UName: uName,
      Phone: phone,
      Address: address,
    });
  }

  /** Here 0 is success, and a failure brings its own text. */
  onGetExchangeResult({ c, cs }: { c: number; cs: string }): void {
    this.showBanner(null, c === 0 ? exchanged(this.tempGoodInfo) : cs);
    if (c === 0) this.upDataPlayerChip(true);
  }

  /** Relief money was claimed; what can be claimed is for the windows to show. */
  onGetDoleInfo({ get, Score }: { get: number; Score: number }): void {
    if (get !== 1 || Score <= 0) return;
    this.showBanner(null, StringUtils.format(LanguageConfig.getDole, Score));
    this.upDataPlayerChip();
  }

  /** Opens what a task asks for. */
  dealTaskRequestId(requestId: number): void {
    Debug.log(`========requestId:${requestId}`);
    const jump = taskJump(requestId);
    if (!jump) return;
    if ('scene' in jump) {
      Application.loadLevel(jump.scene);
      return;
    }
    if ('tab' in jump) this.addWindow('prefab/ShopWindowUI', (_, shop) => shop.setChoosedIndex(jump.tab));
    else this.addWindow(jump.window);
  }
}

function exchanged(goods: ExchangeGoodInfo | null): string {
  if (!goods) return LanguageConfig.exChangeSuccess;
  return StringUtils.format(successText(goods.tp), goods.goodName);
}

function successText(tp: number): string {
  if (tp === 1 || tp === 51) return LanguageConfig.phoneFeexChangeSuccess;
  if (tp === 12) return LanguageConfig.chipExChangeSuccess;
  if (tp === 50 || (tp >= 60 && tp <= 70)) return LanguageConfig.propExChangeSuccess;
  return LanguageConfig.goodExchangeSuccess;
}
