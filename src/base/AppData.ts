import { dontDestroyOnLoad, Time } from '../kelo/index.ts';
import { BaseBehaviour, type Game, globals } from '../vek/index.ts';
import { CMDConfig } from './CMDConfig.ts';
import { type ExchangeGoodInfo, type ExchangeList, readExchangeGoodInfo } from './ExchangeGoodInfo.ts';
import { GoodsType, PayType, VIPType } from './enums.ts';
import type { Friend } from './friends.ts';
import { GameConfig } from './GameConfig.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import type { Mail } from './Mail.ts';
import { type MatchRecord, type MatchRoomInfo, readPrizes } from './MatchRoomInfo.ts';
import type { OwnedProps, PropUpdate } from './ownedProps.ts';
import { RoomData, type RoomRecord } from './RoomData.ts';
import { type Columns, rows } from './rows.ts';
import { readShopInfo, type ShopInfo, type ShopList } from './ShopInfo.ts';
import { UserData } from './UserData.ts';
import type { UtilGlobalModule } from './UtilGlobalModule.ts';

export type VIPLevel = 0 | 1 | 2 | 3 | 4;

const VIP_CARDS = [VIPType.regularVIP, VIPType.silverVIP, VIPType.goldVIP, VIPType.diamondVIP];

/** The cash rooms go by level and place; level 3 is none of them. */
const CASH_LEVELS = [0, 1, 2, 4, 5];
const PLACES = [0, 1, 2, 3, 4, 5];

const COINS = 12;

/** What the client knows: the user, and the server's lists. It lives for the whole run. */
export class AppData extends BaseBehaviour {
  gameData!: Game['gameData'];
  utilGlobalModule!: UtilGlobalModule;

  userData = new UserData();
  /** Every room, the dearest first. */
  roomList: RoomData[] = [];
  /** The cash rooms by level and place; the quick game takes the first. */
  normalRoomList: RoomData[] = [];
  /** The room being entered or played; null in the hall. */
  currentRoom: RoomData | null = null;

  /** The props that the player owns: what is left of each, a count or seconds. */
  propList = new Map<number, number>();
  /** `time` is what is left, in seconds. */
  userVip: { vip: VIPLevel; readonly time: number } = { vip: 0, time: 0 };

  /** The user's friends, those who are online first; and who asks to be one. */
  friendListData: Friend[] = [];
  requestListData: Friend[] = [];
  /** The oldest first. */
  mailData: Mail[] = [];

  shopList: ShopInfo[] = [];
  /** The goods on offer by their kind, the cheapest first. */
  objShopType: Partial<Record<GoodsType, ShopInfo[]>> = {};
  exchangeList: ExchangeGoodInfo[] = [];
  /** Where goods are sent; null until it was asked for. */
  exchangeAddData: { uName: string; phone: string; address: string } | null = null;

  matchRoomList: MatchRoomInfo[] = [];
  /** The sit-and-go matches, the cheapest first. */
  sngRoomList: MatchRoomInfo[] = [];
  /** The match signed up for. */
  matchID = 0;

  /** Of the web API. */
  sessionID = '';
  /** The room server that still holds the player; 0 for none. */
  lastServerId = 0;
  lastServerPort = 0;
  /** Everything is shown; false while a store reviews the game, which hides exchange and prizes. */
  isHideExchange = true;
  /** An account registered in this run: the lobby opens the lucky wheel for it, once. */
  regInfo: { userId: number | null } = { userId: null };
  autoLogin_ios = false;

  constructor() {
    super();
    globals.appData = this;
    globals.texts = LanguageConfig;
  }

  static getInstance(): AppData {
    return globals.appData;
  }

  start(): void {
    dontDestroyOnLoad(this);
  }

  /** Forgets the former user. The lists that are the same for everybody stay. */
  dataInit(): void {
    this.userData = new UserData();
    this.roomList = [];
    this.normalRoomList = [];
    this.currentRoom = null;
    this.propList = new Map();
    this.updataVipLvl();
    this.friendListData = [];
    this.requestListData = [];
    this.mailData = [];
    this.exchangeAddData = null;
    this.utilGlobalModule.initData();
  }

  /** Takes in one room list reply; a login brings several. A single room comes without lists. */
  setRoomList(reply: Columns<RoomRecord> | RoomRecord): void {
    const records = Array.isArray(reply.wKindID)
      ? rows(reply as Columns<RoomRecord>, 'wKindID')
      : [reply as RoomRecord];
    for (const record of records) {
      if (record.wKindID !== GameConfig.kindID) continue;
      const room = new RoomData();
      room.setData(record);
      this.initVIPRoom(room);
      this.roomList.push(room);
    }
    this.roomList.sort((a, b) => b.baseScore - a.baseScore);
    this.initNormalRoomList();
    for (const match of this.matchRoomList) this.getMatchRoomInfo(match);
  }

  initNormalRoomList(): void {
    this.normalRoomList = CASH_LEVELS.flatMap((level) =>
      PLACES.flatMap((order) => this.getRoomData(level, order) ?? []),
    );
  }

  getRoomData(level: number, order: number): RoomData | null {
    return this.roomList.find((room) => Number.parseInt(room.name, 10) === level * 10 + order + 1) ?? null;
  }

  /** In a VIP room there is no limit to the buy-in. */
  initVIPRoom(room: RoomData): void {
    const name = Number.parseInt(room.name, 10);
    if (name >= 990 && name <= 999) room.maxTakeScore = 0;
  }

  isMatch(): boolean {
    return this.currentRoom?.gameGenre === 4;
  }

  /** In a match of several tables. */
  isMTTMatch(): boolean {
    const match = this.matchRoomList.findLast(({ wServerID }) => wServerID === this.currentRoom?.id);
    return this.isMatch() && match !== undefined && match.type !== 1;
  }

  isSNGMatch(): boolean {
    return this.isMatch() && !this.isMTTMatch();
  }

  setShopList(reply: ShopList): void {
    this.shopList = rows(reply, 'CateID').map(readShopInfo);
    this.objShopType = {};
    for (const goods of this.shopList) {
      this.objShopType[goods.type] ??= [];
      const isOffered = goods.nResID >= 100 && goods.nResID !== this.utilGlobalModule.ShopGiftID;
      if (isOffered) this.objShopType[goods.type]?.push(goods);
    }
    for (const list of Object.values(this.objShopType)) list.sort((a, b) => a.lPrice - b.lPrice);
  }

  getShopInfo(id: number): ShopInfo | null {
    return this.shopList.find((goods) => goods.nResID === id) ?? null;
  }

  /** The goods that tell how many coins a diamond gives. */
  getExchangeRatioGood(): ShopInfo | null {
    return this.getShopInfo(199);
  }

  /** The cheapest coin pack with that many coins, or the dearest there is. */
  getMinMoneyInShopByLimitMoney(amount: number): ShopInfo | null {
    const packs = this.objShopType[GoodsType.MONEY] ?? [];
    const enough = packs.find((pack) => pack.PropCount >= amount && pack.payType === PayType.rmb);
    return enough ?? packs.at(-1) ?? null;
  }

  /** Adds the goods of one kind; `reset` begins a new list. */
  setExchangeList(reply: ExchangeList, reset = false): void {
    if (reset) this.exchangeList = [];
    for (const goods of rows(reply, 'GoodID').map(readExchangeGoodInfo)) {
      const isKnown = this.exchangeList.some(({ goodID }) => goodID === goods.goodID);
      if (!isKnown && this.showsGoods(goods)) this.exchangeList.push(goods);
    }
  }

  /** While a store reviews the game, tickets are good for coins alone. */
  showsGoods({ tp }: ExchangeGoodInfo): boolean {
    return this.isHideExchange || tp === COINS;
  }

  /** A prop of which nothing is left is gone. */
  setPropListAndVIP(update: PropUpdate): void {
    for (const { nResID, nTime } of update.data ?? []) {
      if (nTime === 0) this.propList.delete(nResID);
      else this.propList.set(nResID, nTime);
    }
    this.updataVipLvl();
  }

  /** All owned props anew. */
  updataShopPropList(reply: OwnedProps): void {
    this.propList = new Map(rows(reply, 'CateID').map(({ CateID, PropCount }) => [CateID, PropCount]));
    this.updataVipLvl();
  }

  /** The highest VIP card counts. */
  updataVipLvl(): void {
    const vip = (VIP_CARDS.findLastIndex((card) => this.propList.has(card)) + 1) as VIPLevel;
    const seconds = this.propList.get(VIP_CARDS[vip - 1]) ?? 0;
    const end = Time.time + seconds;
    this.userVip = {
      vip,
      get time() {
        return Math.max(0, Math.round(end - Time.time));
      },
    };
    this.cancelInvoke('onVipEnd');
    if (seconds > 0) this.invoke('onVipEnd', seconds);
  }

  /** The server tells whether a lower card is left. */
  onVipEnd(): void {
    this.socket.fetch(CMDConfig.SEND_PROPLIST);
  }

  isOwnTool(id: number): boolean {
    return this.propList.has(id);
  }

  initMatchRoomList(matches: readonly MatchRecord[] | null = null): void {
    this.matchRoomList = (matches ?? []).map((match) => this.getMatchRoomInfo(match));
    this.sngRoomList = this.matchRoomList
      .filter(({ smallType }) => smallType === 1)
      .sort((a, b) => a.chipsFee - b.chipsFee);
  }

  /** Completes the record of a match with its room, as far as it is there, and its prizes. */
  getMatchRoomInfo(match: MatchRecord): MatchRoomInfo {
    const roomData = this.roomList.find((room) => room.id === match.wServerID) ?? null;
    return Object.assign(match, {
      chipsFee: Number(match.chipsFee) || 0,
      roomData,
      isOpen: roomData !== null,
      reward: readPrizes(match.prizeList ?? ''),
    });
  }
}
