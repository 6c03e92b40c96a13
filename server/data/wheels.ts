import { COINS, DIAMONDS, HORN, RENAME_CARD, type Reward, TICKETS } from './catalogue.ts';
import { SIGN_IN } from './tasks.ts';

export interface Wheel {
  id: number;
  cost: number;
  /** Ten prizes in the order of the slots, and how many of a hundred spins stop at each. */
  prizes: [reward: Reward, chance: number][];
}

const paidWheel = (id: number, cost: number): Wheel => ({
  id,
  cost,
  prizes: [
    [[COINS, cost * 0.5], 22],
    [[COINS, cost], 18],
    [[TICKETS, cost / 500], 10],
    [[COINS, cost * 0.3], 18],
    [[COINS, cost * 2], 6],
    [[HORN, 1], 8],
    [[COINS, cost * 0.8], 12],
    [[COINS, cost * 5], 1],
    [[DIAMONDS, cost / 1_000], 4],
    [[RENAME_CARD, 1], 1],
  ],
});

/** The first is the free one, whose daily spin is the day's sign-in. */
export const WHEELS: Wheel[] = [
  {
    id: SIGN_IN,
    cost: 0,
    prizes: [
      [[COINS, 500], 24],
      [[COINS, 1_000], 20],
      [[DIAMONDS, 1], 10],
      [[COINS, 800], 18],
      [[COINS, 5_000], 4],
      [[TICKETS, 10], 8],
      [[COINS, 1_500], 10],
      [[HORN, 1], 3],
      [[COINS, 20_000], 1],
      [[TICKETS, 50], 2],
    ],
  },
  paidWheel(22001, 10_000),
  paidWheel(22002, 50_000),
  paidWheel(22003, 200_000),
];
