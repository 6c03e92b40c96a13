import type { GoodsType, PayType } from './enums.ts';
import { GameConfig } from './GameConfig.ts';
import type { Columns } from './rows.ts';

/** Goods of the shop as the server lists them; some numbers come as text. */
export interface ShopRecord {
  CateID: number;
  Price: number | string;
  CateName: string;
  Desc: string | null;
  ClientType: GoodsType;
  PropCount: number | string;
  tp: number;
  Img: string;
  PayType: PayType;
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
  /**
   * Who gets it; nobody named is the player. The shop's records are shared, so a gift is a copy:
   * `{ ...goods, targetID }`.
   */
  readonly targetID?: number;
}

export function readShopInfo(record: ShopRecord): ShopInfo {
  return {
    nResID: Number(record.CateID),
    lPrice: Number(record.Price),
    name: record.CateName,
    desc: record.Desc ?? '',
    type: Number(record.ClientType),
    PropCount: Number(record.PropCount),
    tp: Number(record.tp),
    path: record.Img ? GameConfig.sourceUrl + record.Img : '',
    payType: Number(record.PayType),
  };
}
