import type { MatchRoomInfo } from '../base/MatchRoomInfo.ts';

/** All that a place wins, or "" for a place without a prize. */
export const prizeText = ({ reward }: MatchRoomInfo, place: number): string =>
  (reward[place] ?? []).map(({ des }) => des).join('+');
