/** Where a player stands at a table. */
export enum UserStatus {
  /** Has left. */
  NULL = 0,
  /** Stands. */
  FREE = 1,
  SIT = 2,
  READY = 3,
  LOOKON = 4,
  PLAY = 5,
  OFFLINE = 6,
  /** Plays in a match. */
  MATCH = 7,
  COLLOCTAION = 8,
  WAITDISTRIBUTION = 16,
}

/** Kinds of hands, by strength. Mind the names: `LINE` is the straight, `STRAIGHT` the flush. */
export enum CardType {
  ERROR = 0,
  SINGLE = 1,
  DOUBLE = 2,
  TWODOUBLE = 3,
  THREE = 4,
  LINE = 5,
  STRAIGHT = 6,
  FullHouse = 7,
  FOUR = 8,
  STRAIGHTLINE = 9,
  BIGSTRAIGHTLINE = 10,
}

/** Why the player leaves the seat or the table. */
export enum BackStatusConfig {
  back = 0,
  standUp = 1,
  changeTable = 2,
  changeRoom = 3,
  bankruptcy = 4,
  invite = 5,
}

/** Kinds of goods in the shop. */
export enum GoodsType {
  DIAMOND = 0,
  MONEY = 1,
  VIP = 2,
  TREASURE = 3,
  EXTRAVIP = 99,
}

/** What goods are paid with. */
export enum PayType {
  money = 1,
  diamond = 2,
  /** Real money. */
  rmb = 3,
}

/** The props that are VIP cards, from level 1 to level 4. */
export enum VIPType {
  regularVIP = 2,
  silverVIP = 3,
  goldVIP = 4,
  diamondVIP = 5,
}

export enum TaskType {
  DAY = 1,
  ACHIEVEMENT = 2,
  ACTIVITY = 3,
  FREE = 4,
  /** The gift for the first recharge. */
  PAYGIFT = 6,
  LOTTERY = 10,
  WEEK = 11,
  /** What has to be done every day. */
  DAYBIZO = 15,
  /** Days signed in, for the lucky wheel. */
  LOTTERYNEW = 60,
}

/** Through whom a channel logs in and pays; also the pay way of an order. */
export enum AppType {
  Normal = 0,
  WPay = 1,
  AnySDK = 2,
  BaiDu = 3,
  ReCoo = 4,
  XYPlatform = 5,
  KuGou = 6,
  XiaoMi = 8,
  OPPO = 9,
  Quenta = 10,
  IAP = 11,
  CMCCBase = 12,
  CMCCMM = 13,
  Unipay = 14,
  MMAndUnipay = 15,
  Lenovo = 16,
  BigPush = 17,
  UserDefine = 18,
  ZhiMeng = 19,
  GuanWang = 20,
  ZhangZhiFu = 21,
  Alipay = 22,
  WeiXinPay = 23,
  /** Prepaid cards. */
  ShengFuTong = 24,
  SMSLuoDai = 25,
  ZhenQu = 26,
  LongLing = 27,
  UC = 50,
  AiYouXi = 51,
}

export enum UserType {
  Type_Guest = 0,
  Type_Normal = 1,
  Type_AnySDK = 2,
  Type_BaidDu = 3,
  Type_ReCoo = 4,
  Type_XYPlatform = 5,
  Type_KuGou = 6,
  Type_XiaoMi = 8,
  Type_OPPO = 9,
  Type_CMCCBase = 12,
  Type_WeiXin = 15,
  Type_QQ = 16,
  Type_SinaWeibo = 17,
}
