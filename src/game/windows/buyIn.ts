import type { RoomData } from '../../base/RoomData.ts';

/** The chips that a player with so many coins may bring to a table of the room. */
export function buyInLimits(coins: number, { baseScore, maxTakeScore }: RoomData) {
  return {
    least: Math.min(baseScore, coins),
    most: Math.min(maxTakeScore || coins, coins),
  };
}
