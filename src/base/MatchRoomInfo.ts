import type { RoomData } from './RoomData.ts';
import { Utils } from './Utils.ts';

/** Each is good for one kind of match, in place of its fee; which, the server knows. */
export const MATCH_TICKETS = [504, 505, 506, 507, 508, 509];

/** A match as the web API lists it; numbers may come as text. */
export interface MatchRecord {
  matchID: number;
  wServerID: number;
  title: string;
  /** The entry fee in coins. A free match has 0, "0.00" or none. */
  chipsFee?: number | string | null;
  /** The chips that everybody starts with. */
  intScore: number;
  /** Players it takes to start. */
  tableUserCount: number;
  /** 1 is played at one table. */
  type: number;
  /** 1 sit-and-go, 2 several tables. */
  smallType: number;
  prizeList?: string;
  description?: string;
}

export interface MatchRoomInfo extends MatchRecord {
  chipsFee: number;
  /** Its room server is there. */
  isOpen: boolean;
  roomData: RoomData | null;
  /** The prizes of each rank: "1", "2" and so on. */
  reward: Record<string, MatchReward[]>;
}

export interface MatchReward {
  type: string;
  /** Empty for goods and props. */
  num: string;
  name: string;
  /** The prize as it is shown. */
  des: string;
}

const PRIZES: Record<string, string> = { 1: '金币', 2: '金币', 3: '钻石', 6: '奖券', 7: '积分' };

/** Reads "rank,type,value;" for each prize, where goods (type 4) and props (5) have a name for their value. */
export function readPrizes(prizeList: string): Record<string, MatchReward[]> {
  const reward: Record<string, MatchReward[]> = {};
  for (const prize of prizeList.split(';').slice(0, -1)) {
    const [rank, type, value = ''] = prize.split(',');
    const isNamed = type === '4' || type === '5';
    const num = isNamed ? '' : value;
    const name = isNamed ? value : (PRIZES[type] ?? '');
    reward[rank] ??= [];
    reward[rank].push({ type, num, name, des: (num && Utils.formatCurrency(num)) + name });
  }
  return reward;
}
