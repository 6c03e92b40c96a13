import type { GoodsType, PayType } from './enums.ts';
import { GameConfig } from './GameConfig.ts';
import type { Columns } from './rows.ts';

/** Goods of the shop as the server lists them. */
export interface ShopRecord {
  CateID: number;
  /** It may come as "6.00". */
  Price: number | string;
  CateName: string;
  Desc: string | null;
  ClientType: GoodsType;
  PropCount: number;
  tp: number;
  Img: string;
  PayType: PayType;
  Tag?: number;
  PropID?: number;
  PropNum?: number;
  leftNum?: number;
}

export type ShopList = Columns<ShopRecord>;

/** One article of the shop. */
export interface ShopInfo {
  nResID: number;
  /** Yuan, coins or diamonds, by `payType`. */
  lPrice: number;
  name: string;
  desc: string;
  type: GoodsType;
  /** What it gives, such as the coins of a coin pack. */
  PropCount: number;
  /** 2 is counted, 1 lasts for a time. */
  tp: number;
  /** The address of its picture; empty for none. */
  path: string;
  payType: PayType;
  tag?: number;
  /** A prop that comes with it, and how many; and how many of the goods are left. */
  PropID?: number;
  PropNum?: number;
  leftNum?: number;
  /**
   * Who gets it; nobody named is the player. The shop's records are shared, so a gift is a copy:
   * `{ ...goods, targetID }`.
   */
  readonly targetID?: number;
}

export function readShopInfo(record: ShopRecord): ShopInfo {
  return {
    nResID: record.CateID,
    lPrice: Number(record.Price),
    name: record.CateName,
    desc: record.Desc ?? '',
    type: record.ClientType,
    PropCount: record.PropCount,
    tp: record.tp,
    path: record.Img ? GameConfig.sourceUrl + record.Img : '',
    payType: record.PayType,
    tag: record.Tag,
    PropID: record.PropID,
    PropNum: record.PropNum,
    leftNum: record.leftNum,
  };
}
