import type { CardType } from './enums.ts';

/** What the player to act may do: the chips to call (0 for a check), to go all-in, and the least raise. */
export interface TurnLimits {
  lTurnLessScore: number;
  lTurnMaxScore: number;
  /** 0 when the server gives none. */
  lAddLessScore: number;
}

/** What gives somebody the turn. */
export interface Turn {
  /** The chair; 65535 when the betting is over. */
  wCurrentUser: number;
  /** By chair: above 1, the seconds that are left. */
  cbPlayStatus?: readonly number[];
}

/** 9,100 */
export interface RoomConfig {
  wChairCount: number;
  wTableCountCount: number;
  wGameGenre: number;
}

/** 17,100. Here and below a list goes by chair, nine long at tables of every size. */
export interface HandStart extends TurnLimits {
  /** To act first. */
  wCurrentUser: number;
  /** The dealer. */
  wDUser: number;
  /** The big blind. */
  wMaxChipInUser: number;
  /** The small blind's amount. */
  lCellScore: number;
  /** The ante. */
  PreScore: number;
  /** Two cards each, 0 for a hidden one. */
  cbCardData: number[][];
  /** Before the ante. */
  lTakeMoney: number[];
}

/** 17,101 */
export interface ActionResult extends TurnLimits {
  wAddScoreUser: number;
  /** Chips put in; below 0 with the fold of somebody who leaves, and takes back what nobody has called. */
  lAddScoreCount: number;
  bAddGiveUp: number;
  /** 65535 when the betting is over. */
  wCurrentUser: number;
}

/** 17,103 */
export interface BoardDeal {
  /** Five cards, 0 for one not dealt yet. */
  cbCenterCardData: number[];
  wCurrentUser: number;
  cbLastCardKind: CardType[];
}

/** 17,104 */
export interface HandEnd {
  lTakeMoney: number[];
  lGameScore: number[];
  lGameTax: number[];
  cbCardData: number[][];
  /** The best five cards, with zeros where they were not compared. */
  cbLastCenterCardData: number[][];
  cbLastCardKind: CardType[];
  /** In which order the winners are shown, from 1 on; 0 for the others. */
  UserRank: number[];
}

/** 23,100 */
export interface TableConfig {
  /** 100 while a hand runs. */
  bGameStatus: number;
}

/** 23,101 between hands. It tells the stacks, and little else. */
export interface Stacks {
  lTakeMoney: number[];
  lTotalScore?: undefined;
}

/** 23,101 while a hand runs. */
export interface HandState extends TurnLimits {
  /** Some servers leave it out. */
  wDUser?: number;
  lCellScore: number;
  cbCenterCardData: number[];
  /** Chips put in during the hand, and during this round of betting. */
  lTotalScore: number[];
  lTableScore: number[];
  /** Before the chips of this hand. */
  lTakeMoney: number[];
  /** 0: out of the hand; 1: in it; more: the seconds left to act. */
  cbPlayStatus: number[];
  cbHandCardData: number[];
  wCurrentUser: number;
}

/** 23,101. `lTotalScore` tells which of them it is. */
export type TableState = HandState | Stacks;

/** 43,108 and 43,109: where the user stands in a match. */
export interface MatchPlace {
  rank: number;
  userCount: number;
}
