import { DataConfig } from '../DataConfig.ts';

/** The least friendship of each level, from 0 on. */
const FRIENDSHIP = [0, 1000, 10000, 25000, 65000, 100000];

/** The player's level, 1 to 99; 0 without experience. */
export function getLevel(experience: number | null | undefined): number {
  return reached(Object.values(DataConfig.upExp), experience ?? -1);
}

/** The level of a friendship, 0 to 5. */
export function getImacyLevel(imacy: number): number {
  return Math.max(0, reached(FRIENDSHIP, imacy) - 1);
}

/** The friendship that the next level still needs. */
export function getImacyNowToNext(imacy: number): number {
  if (imacy < 0) return -1;
  return (FRIENDSHIP[getImacyLevel(imacy) + 1] ?? FRIENDSHIP[FRIENDSHIP.length - 1]) - imacy;
}

/** How many of the rising thresholds the value has reached. */
function reached(thresholds: readonly number[], value: number): number {
  return thresholds.filter((threshold) => value >= threshold).length;
}
