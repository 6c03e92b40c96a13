import { UserStatus } from '../base/enums.ts';
import { NOWHERE, type PlayerData } from '../base/PlayerData.ts';
import { RoomData } from '../base/RoomData.ts';
import type { ActionResult, HandStart, HandState, TurnLimits } from '../base/tableMessages.ts';
import { BaseGameData } from './BaseGameData.ts';
import type { ChatWindowData } from './ChatWindowData.ts';

/** Drawn where seat 0 is, for a user who looks on. */
export const ONLOOKER_SEAT = 9;

/** What `gameStatus` is while a hand runs. */
export const HAND_RUNS = 100;

/** The table being played at. It lives for the whole run, and its values go from scene to scene. */
export class GameData extends BaseGameData implements TurnLimits {
  /** Seats in use at a table of five. */
  readonly fivePlayersChairIndex: readonly number[] = [0, 2, 4, 5, 7];

  lTurnLessScore = 0;
  lTurnMaxScore = 0;
  lAddLessScore = 0;

  /** All chips of the hand, with the bets that still lie before the players. Payouts may take it below 0. */
  dichiValue = 0;
  /** The small blind; the big blind is twice that. */
  lCellScore = 0;
  /** Chairs of the dealer and the blinds. */
  wDUser = NOWHERE;
  wMaxChipInUser = NOWHERE;
  smallBlindUser = NOWHERE;
  /** The cards on the board, without zeros. They stay until the next hand's first. */
  publicCards: number[] = [];
  gameStatus = 0;

  /** Seconds that the end of the hand is on show; 0 otherwise. */
  forbidActionTime = 0;
  /** The scene to go to from the table. */
  backScene = 'MainSceneUI';
  /** 1: fill up the stack after each hand. */
  autoBuyScoreFlag = 0;
  /** The stack asked for with the last purchase of chips, until it is there. */
  buyScoreValue = 0;
  /** The final place in a sit-and-go match. */
  sngRank = 0;
  chatWindowData: ChatWindowData | null = null;

  get ownStack(): number {
    return this.ownRecord?.lTakeMoney ?? 0;
  }

  private get ownRecord(): PlayerData | undefined {
    return this.playerList.find(({ id }) => id === this.appData.userData.id);
  }

  gameStartData(start: HandStart): void {
    this.setLimits(start);
    this.wDUser = start.wDUser;
    this.wMaxChipInUser = start.wMaxChipInUser;
    this.lCellScore = start.lCellScore;
    this.smallBlindUser = this.getNextChairID(start.wMaxChipInUser);
    const asked = 3 * start.lCellScore + this.getAllPreScore(start.lTakeMoney, start.PreScore);
    this.dichiValue = asked - this.unpaid(start);
  }

  /** What short stacks leave open of ante and blinds. */
  private unpaid({ lTakeMoney, PreScore, lCellScore }: HandStart): number {
    const blindOf = (chair: number) => {
      if (chair === this.smallBlindUser) return lCellScore;
      return chair === this.wMaxChipInUser ? 2 * lCellScore : 0;
    };
    const missing = (stack: number, chair: number) => Math.max(0, PreScore + blindOf(chair) - stack);
    return lTakeMoney.reduce((sum, stack, chair) => sum + (stack > 0 ? missing(stack, chair) : 0), 0);
  }

  /** Everybody with chips pays the ante. */
  getAllPreScore(stacks: readonly number[], ante: number): number {
    return ante * stacks.filter((stack) => stack > 0).length;
  }

  /** In the middle of a hand `wDUser` is there too. */
  onReConnectedData(state: HandState): void {
    this.setLimits(state);
    if (state.wDUser === undefined) return;
    this.wDUser = state.wDUser;
    this.lCellScore = state.lCellScore;
    this.dichiValue = state.lTotalScore.reduce((sum, chips) => sum + chips, 0);
    this.onGetCards(state);
  }

  /** The start of a hand passes here too; it brings limits, but no chips. */
  validateOperateData(result?: TurnLimits & Partial<ActionResult>): void {
    if (!result) return;
    this.setLimits(result);
    this.dichiValue += result.lAddScoreCount ?? 0;
  }

  onGetCards({ cbCenterCardData }: { cbCenterCardData: readonly number[] }): void {
    this.publicCards = cbCenterCardData.filter((card) => card > 0);
  }

  /** A winner takes chips out of the pot. */
  updataDiChi(chips: number): void {
    this.dichiValue -= chips;
  }

  /** Whether the limits leave the user a raise, and any rival has chips to answer it. */
  get canRaise(): boolean {
    const { lTurnLessScore, lTurnMaxScore, lAddLessScore } = this;
    const isClosed = lAddLessScore > 0 && lAddLessScore === lTurnLessScore;
    if (isClosed || lTurnLessScore >= lTurnMaxScore) return false;
    return this.getPlayersByTableIDHaveChairID().some(({ id, isPlaying, status, hasFolded, lTakeMoney }) => {
      // One whose connection is lost is still in the hand.
      const isRival = id !== this.appData.userData.id && (isPlaying || status === UserStatus.OFFLINE);
      return isRival && !hasFolded && lTakeMoney > 0;
    });
  }

  /** The chair at that place, counted from the one where the user looks on. */
  getChairID(place: number): number {
    return (this.lookOnChair + place) % RoomData.MAX_PLAYER;
  }

  /** Where a chair shows: the user sits in seat 0, the others follow clockwise. */
  getSeatID(chairID: number): number {
    const { userData } = this.appData;
    const looksOn = userData.chairID === NOWHERE;
    const own = looksOn ? this.lookOnChair : userData.chairID;
    const chairs = RoomData.MAX_PLAYER;
    const place = (((chairID - own) % chairs) + chairs) % chairs;
    if (looksOn && place === 0) return ONLOOKER_SEAT;
    return chairs === this.fivePlayersChairIndex.length ? this.fivePlayersChairIndex[place] : place;
  }

  /** An onlooker sees the table from the chair held last. */
  private get lookOnChair(): number {
    const { lastChairID } = this.appData.userData;
    return lastChairID === NOWHERE ? 0 : lastChairID;
  }

  private setLimits({ lTurnLessScore, lTurnMaxScore, lAddLessScore }: TurnLimits): void {
    this.lTurnLessScore = lTurnLessScore;
    this.lTurnMaxScore = lTurnMaxScore;
    this.lAddLessScore = lAddLessScore;
  }
}
