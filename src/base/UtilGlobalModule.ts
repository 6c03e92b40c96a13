import { Debug, dontDestroyOnLoad, HttpEvent } from '../kelo/index.ts';
import { Event, globals, type HttpRequest, type Responses, StringUtils } from '../vek/index.ts';
import { CMDConfig } from './CMDConfig.ts';
import { deliveryOf, type ExchangeGoodInfo, PaidWith } from './ExchangeGoodInfo.ts';
import { enterScene } from './enterScene.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { Purchases } from './module/Purchases.ts';
import { taskJump } from './module/taskJump.ts';
import { httpErrorText } from './resultText.ts';
import { type Columns, rows } from './rows.ts';
import { Utils } from './Utils.ts';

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
    onGetExchangeAddress: CMDConfig.GET_EXCHANGE_SVAE_ADDRESS,
    onGetDoleInfo: CMDConfig.GET_DOLE_INFO,
    onCheckFirstRechargeOpen: CMDConfig.GET_GOAL_COMPLETE,
    onGetUsePropResult: CMDConfig.GET_USE_MYPROP,
    onGetTaskAward: CMDConfig.GET_GET_TASK_AWARD,
    onGetTaskList: CMDConfig.GET_EVERYDAYTASK,
    onGetVipTaskInfo: CMDConfig.GET_FREE_VIP_INFO,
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

  /** It may have been done all the same: balances and tasks tell. After a cut the next login asks for them. */
  onNoAnswer({ cmd }: { cmd: string }): void {
    if (cmd === CMDConfig.SEND_EXCHANGE_GOODS || cmd === CMDConfig.SEND_BUY_GOODS) this.hideLoading();
    if (!this.socket.connected) return;
    this.upDataPlayerChip(true);
    this.askAnew();
  }

  /** Looks up the account's phone, unless it is known; without an answer the next session asks again. */
  onSessionID({ SessionID }: { SessionID: string }): void {
    if (this.isOrderWaiting) this.renewOrder();
    const { id, accounts } = this.appData.userData;
    if (Utils.checkPhone(accounts)) {
      this.blindInfo = { phoneNum: accounts, userId: id };
    } else if (this.blindInfo.userId !== id) {
      this.blindInfo = { phoneNum: null, userId: 0 };
      this.getBlindStateHttpRequest.ask('getbindstatus', { sessionID: SessionID });
    }
  }

  onGetBlindStateComplete({ ErrorCode, Data }: { ErrorCode: number; Data: string | null }): void {
    const text = httpErrorText(ErrorCode);
    if (text) this.showAlert(null, text);
    if (ErrorCode !== 0) return;
    const [phone] = (Data ?? '').split('|');
    this.blindInfo.phoneNum = '';
    if (Utils.checkPhone(phone)) this.blindInfo = { phoneNum: phone, userId: this.appData.userData.id };
  }

  /** Exchanges one thing at a time. Answers whether the server was asked. */
  sendExchangeMsg(
    goodData: ExchangeGoodInfo,
    uName: string,
    phone: string | null,
    address: string | number,
    tp: PaidWith = PaidWith.Tickets,
    buyCount = 1,
  ): boolean {
    const missing = goodData.price - this.appData.userData.ticket;
    if (tp === PaidWith.Tickets && missing > 0) {
      const { ticketNotEnough, tabiNotEnough, getTicketWay } = LanguageConfig;
      const text = StringUtils.format(ticketNotEnough, Utils.formatCurrency(missing));
      const showWays = () => this.addWindow('prefab/GetMoreTicketWindowUI');
      this.showAlert(null, text, tabiNotEnough, getTicketWay, showWays, this);
      return false;
    }
    this.tempGoodInfo = goodData;
    this.showLoading();
    return this.socket.ask(CMDConfig.SEND_EXCHANGE_GOODS, {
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
    this.hideLoading();
    this.showBanner(null, c === 0 ? exchanged(this.tempGoodInfo) : cs);
    if (c === 0) this.upDataPlayerChip(true);
  }

  /** Whoever asked where the player's goods are sent. */
  onGetExchangeAddress(reply: Columns<{ UName: string; Phone: string; Address: string }>): void {
    const [saved] = rows(reply, 'UName');
    if (!saved) return;
    const { UName, Phone = '', Address = '' } = saved;
    this.appData.exchangeAddData = { uName: UName, phone: Phone, address: Address };
  }

  /** Relief money was claimed; what can be claimed is for the windows to show. */
  onGetDoleInfo({ get, Score }: { get: number; Score: number }): void {
    if (get !== 1) return;
    const { getDole, error_1001 } = LanguageConfig;
    this.showBanner(null, Score > 0 ? StringUtils.format(getDole, Score) : error_1001);
    if (Score <= 0) return;
    this.upDataPlayerChip();
    this.countTasks();
  }

  /** Opens what a task asks for. */
  dealTaskRequestId(requestId: number): void {
    Debug.log(`========requestId:${requestId}`);
    const jump = taskJump(requestId);
    if (!jump) return;
    if ('scene' in jump) {
      enterScene(this, jump.scene);
      return;
    }
    if ('tab' in jump) this.addWindow('prefab/ShopWindowUI', (_, shop) => shop.setChoosedIndex(jump.tab));
    else this.addWindow(jump.window);
  }
}

function exchanged(goods: ExchangeGoodInfo | null): string {
  if (!goods) return LanguageConfig.exChangeSuccess;
  const { phoneFeexChangeSuccess, chipExChangeSuccess, propExChangeSuccess, goodExchangeSuccess } =
    LanguageConfig;
  const texts = {
    phone: phoneFeexChangeSuccess,
    account: goods.tp === 12 ? chipExChangeSuccess : propExChangeSuccess,
    post: goodExchangeSuccess,
  };
  return StringUtils.format(texts[deliveryOf(goods)], goods.goodName);
}
