import { DataConfig } from '../base/DataConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import type { ActionResult, HandState, TurnLimits } from '../base/tableMessages.ts';

const { sound } = DataConfig;

/** What a player has done, in a word and a sound, judged by what was allowed. */
export function describeAction(
  { lAddScoreCount, bAddGiveUp }: ActionResult,
  { lTurnLessScore, lTurnMaxScore }: TurnLimits,
): { text: string; sound: string } {
  const { giveup, pass, allin, raise, call } = LanguageConfig;
  if (bAddGiveUp) return { text: giveup, sound: sound.effect_EveryoneFold };
  if (lAddScoreCount === 0) return { text: pass, sound: sound.effect_newpass };
  if (lAddScoreCount === lTurnMaxScore) return { text: allin, sound: sound.effect_add };
  if (lAddScoreCount > lTurnLessScore) return { text: raise, sound: sound.effect_add };
  return { text: call, sound: sound.effect_chip };
}

/**
 * What everybody has done last, by chair, for somebody who comes into a running hand. Only the bets tell of it:
 * where they leave it open, the text is empty.
 */
export function readActions(state: HandState): string[] {
  const { giveup, pass, allin, raise, call, xiaomangzhu, damangzhu } = LanguageConfig;
  const { wDUser = NOWHERE, wCurrentUser, lCellScore, lTableScore: bets, lTotalScore: paid } = state;
  const clockwiseAfter = (chair: number) => bets.map((_, step) => (chair + 1 + step) % bets.length);
  const payers = clockwiseAfter(wDUser).filter((chair) => paid[chair] > 0);
  // Of two players the dealer has the small blind.
  const [small, big] = payers[1] === wDUser ? payers.reverse() : payers;

  const isFirstRound = state.cbCenterCardData[0] === 0;
  const highest = Math.max(...bets);
  // An ante is less than a small blind.
  const isRaised = highest >= (isFirstRound ? 3 * lCellScore : 1);
  // The last raise is the first of the highest bets, seen from whoever has the turn. All behind it have answered.
  const hasRaised = (chair: number) => isRaised && wCurrentUser !== NOWHERE && bets[chair] === highest;
  const raiser = clockwiseAfter(wCurrentUser).find(hasRaised);
  const answered = clockwiseAfter(raiser ?? (isFirstRound ? big : wDUser));
  answered.length = Math.max(0, answered.indexOf(wCurrentUser));

  return bets.map((bet, chair) => {
    const blinds = isFirstRound ? Math.floor(bet / lCellScore) : 0;
    if (state.cbPlayStatus[chair] === 0) return giveup;
    if (state.lTakeMoney[chair] <= paid[chair]) return allin;
    if (chair === small && blinds === 1) return xiaomangzhu;
    if (chair === big && blinds === 2) return damangzhu;
    if (chair === raiser) return raise;
    if (!answered.includes(chair)) return '';
    return highest > 0 ? call : pass;
  });
}
