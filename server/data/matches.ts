import { Genre, type RoomConfig } from '../contract.ts';
import { COINS, type Reward, TICKETS } from './catalogue.ts';

/** A sit-and-go match: it begins as soon as enough players have signed up. */
export interface MatchPlan {
  id: number;
  title: string;
  fee: number;
  /** The article that pays in place of coins. */
  ticket: number;
  players: 6 | 9;
  /** By place, from the first. */
  prizes: Reward[];
}

const FIRST_TICKET = 504;

export const MATCHES: MatchPlan[] = [
  match(1, '新手免费赛', 0, 6, [
    [COINS, 2_000],
    [COINS, 1_000],
  ]),
  match(2, '五千淘汰赛', 5_000, 6, [
    [COINS, 18_000],
    [COINS, 9_000],
  ]),
  match(3, '两万淘汰赛', 20_000, 9, [
    [COINS, 81_000],
    [COINS, 54_000],
    [COINS, 27_000],
  ]),
  match(4, '奖券大师赛', 200_000, 9, [
    [TICKETS, 6_000],
    [TICKETS, 3_000],
    [TICKETS, 1_500],
  ]),
];

function match(id: number, title: string, fee: number, players: 6 | 9, prizes: Reward[]): MatchPlan {
  return { id, title, fee, ticket: FIRST_TICKET + id - 1, players, prizes };
}

/** A room where matches of one kind are played. Nobody needs coins to enter it, only to sign up. */
export const configOf = ({ id, fee, players }: MatchPlan): RoomConfig => ({
  id: 100 + id,
  port: 9100 + id,
  name: `match${id}`,
  genre: Genre.Match,
  seats: players,
  tables: 0,
  smallBlind: 0,
  ante: 0,
  leastBuyIn: 0,
  usualBuyIn: fee,
  mostBuyIn: 0,
  tableFee: 0,
  rake: 0,
  dealerTip: 100,
  magicFacePrice: 100,
});

export const STARTING_CHIPS = 1_500;

/** Small blind and ante of each level. The last blinds are more than all chips together, so every match ends. */
export const LEVELS: [smallBlind: number, ante: number][] = [
  [10, 0],
  [15, 0],
  [25, 0],
  [50, 0],
  [75, 10],
  [100, 15],
  [150, 25],
  [250, 40],
  [400, 60],
  [600, 100],
  [1_000, 150],
  [2_000, 300],
  [4_000, 600],
  [8_000, 1_000],
  [15_000, 2_000],
];
export const LEVEL_SECONDS = 120;
