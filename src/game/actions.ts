import { DataConfig } from '../base/DataConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { PlayerData } from '../base/PlayerData.ts';
import type { ActionResult, TableState, TurnLimits } from './payloads.ts';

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

/** The same for somebody who comes into a running hand, as far as the bets on the table tell. */
export function guessAction({ chairID, lTakeMoney }: PlayerData, state: TableState): string {
  const { giveup, pass, allin, raise, call } = LanguageConfig;
  const bets = state.lTableScore;
  if (state.cbPlayStatus[chairID] === 0) return giveup;
  if (lTakeMoney <= 0) return allin;
  if (bets[chairID] === 0) return pass;
  return chairID > 0 && bets[chairID] > bets[chairID - 1] ? raise : call;
}
