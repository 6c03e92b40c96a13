import { GameConfig } from './GameConfig.ts';
import type { Columns } from './rows.ts';

export interface ExchangeRecord {
  GoodID: number;
  GoodName: string | null;
  tp: number;
  Price: number;
  GameLevel?: number;
  VipLevel?: number;
  BDate?: string;
  EDate?: string;
  Tag?: number;
  PropID?: number;
  PropNum?: number;
}

export type ExchangeList = Columns<ExchangeRecord>;

/** Goods that tickets are exchanged for. */
export interface ExchangeGoodInfo {
  goodID: number;
  goodName: string;
  /** What kind of goods; see `deliveryOf`. */
  tp: number;
  /** In tickets. */
  price: number;
  /** Who may have them, and from when until when. */
  gameLevel?: number;
  vipLevel?: number;
  bDate?: string;
  eDate?: string;
  tag?: number;
  /** A prop that comes with them, and how many. */
  propID?: number;
  propNum?: number;
  /** The address of its picture. */
  path: string;
}

/** What is given for goods: a copy of them that the player has won, or tickets. */
export const PaidWith = { Copy: 1, Tickets: 2 } as const;
export type PaidWith = (typeof PaidWith)[keyof typeof PaidWith];

/** How goods reach the player: 1 and 51 are phone credit, 12 game coins, 50 VIP, 60 to 70 props. */
export function deliveryOf({ tp }: { tp: number }): 'phone' | 'account' | 'post' {
  if (tp === 1 || tp === 51) return 'phone';
  return tp === 12 || tp === 50 || (tp >= 60 && tp <= 70) ? 'account' : 'post';
}

export function readExchangeGoodInfo(record: ExchangeRecord): ExchangeGoodInfo {
  return {
    goodID: record.GoodID,
    goodName: record.GoodName ?? '',
    tp: record.tp,
    price: record.Price,
    gameLevel: record.GameLevel,
    vipLevel: record.VipLevel,
    bDate: record.BDate,
    eDate: record.EDate,
    tag: record.Tag,
    propID: record.PropID,
    propNum: record.PropNum,
    path: `${GameConfig.sourceUrl}exchange/${record.GoodID}.png`,
  };
}
