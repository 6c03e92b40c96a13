import { LEVEL_SECONDS, MATCH_LEVELS, MATCHES, type Reward } from '../data/catalogue.ts';

const SIT_AND_GO = 1;
/** How a match names its prizes: coins, diamonds, tickets. */
const PRIZES: Record<number, number> = { 20: 2, 21: 3, 23: 6 };

const prizeText = ([goods, amount]: Reward, place: number) => `${place + 1},${PRIZES[goods]},${amount};`;

/** The matches as the web API lists them. */
export const matchList = () =>
  MATCHES.map(({ id, room, title, fee, chips, players, prizes }) => ({
    matchID: id,
    wServerID: room,
    title,
    type: SIT_AND_GO,
    smallType: SIT_AND_GO,
    chipsFee: fee,
    intScore: chips,
    tableUserCount: players,
    prizeList: prizes.map(prizeText).join(''),
  }));

export const matchLevels = () =>
  MATCH_LEVELS.map(([blindAmt, preScore]) => ({ blindAmt, preScore, freamTime: LEVEL_SECONDS }));
