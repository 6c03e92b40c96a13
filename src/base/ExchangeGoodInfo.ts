import { GameConfig } from './GameConfig.ts';
import type { Columns } from './rows.ts';

export interface ExchangeRecord {
  GoodID: number;
  GoodName: string;
  tp: number;
  Price: number;
}

export type ExchangeList = Columns<ExchangeRecord>;

/** Goods that tickets are exchanged for. */
export interface ExchangeGoodInfo {
  goodID: number;
  goodName: string;
  /** 1 and 51 phone credit, 12 game coins, 50 VIP, 60 to 70 props; the others are sent by post. */
  tp: number;
  /** In tickets. */
  price: number;
  /** The address of its picture. */
  path: string;
}

export function readExchangeGoodInfo(record: ExchangeRecord): ExchangeGoodInfo {
  return {
    goodID: Number(record.GoodID),
    goodName: record.GoodName,
    tp: Number(record.tp),
    price: Number(record.Price),
    path: `${GameConfig.sourceUrl}exchange/${record.GoodID}.png`,
  };
}
