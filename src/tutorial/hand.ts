import { CMDConfig } from '../base/CMDConfig.ts';
import { CardType } from '../base/enums.ts';
import { NOWHERE } from '../base/PlayerData.ts';

/** A message as the server would send it. */
export type News = readonly [command: string, data: object];

/** Who plays, by chair. */
export const PUPIL = 0;
export const RIVAL = 3;
export const THIRD = 7;

const SMALL_BLIND = 5;
const STACK = 400;

/** A jack and a six of clubs; and the board that makes a full house of them. */
const CARDS = [0x1b, 0x16];
const BOARD = [0x2c, 0x19, 0x3b, 0x26, 0x06];
/** A seven and a three of spades are no match for it. */
const RIVALS_CARDS = [0x37, 0x33];

/** A list by chair: the given values, and one for all others. */
const byChair = <T>(values: Record<number, T>, others: T): T[] =>
  Array.from({ length: 9 }, (_, chair) => values[chair] ?? others);

/** Whose turn it is, with so much to call and so much to go all-in. */
export const turn = (chair: number, call: number, allIn: number) => ({
  wCurrentUser: chair,
  lTurnLessScore: call,
  lTurnMaxScore: allIn,
  lAddLessScore: 2 * (STACK - SMALL_BLIND),
});

/** The betting is over. */
export const over = (allIn: number, call = 0) => turn(NOWHERE, call, allIn);

/** Two cards each and the blinds, with the pupil for the dealer. */
export const deal = (call: number): News => [
  CMDConfig.GET_GAMESTART,
  {
    ...turn(PUPIL, call, STACK - SMALL_BLIND),
    lAddLessScore: 3 * SMALL_BLIND,
    wDUser: PUPIL,
    wMaxChipInUser: THIRD,
    lCellScore: SMALL_BLIND,
    PreScore: 0,
    cbCardData: byChair({ [PUPIL]: CARDS }, [0, 0]),
    lTakeMoney: byChair({ [PUPIL]: STACK, [RIVAL]: STACK, [THIRD]: STACK }, 0),
  },
];

/** So many cards on the board, what they make of the pupil's hand, and who bets first: nobody in the preview. */
export const board = (count: number, kind: CardType, first = NOWHERE): News => [
  CMDConfig.GET_CARDS,
  {
    cbPublic: first === NOWHERE ? 3 : count - 2,
    cbSendCardCount: first === NOWHERE ? 5 : 3,
    cbCenterCardData: BOARD.map((card, slot) => (slot < count ? card : 0)),
    cbLastCardKind: byChair({ [PUPIL]: kind }, CardType.ERROR),
    wCurrentUser: first,
  },
];

type Turn = ReturnType<typeof turn>;

export const bets = (chair: number, chips: number, next: Turn, bAddGiveUp = 0): News => [
  CMDConfig.GET_OPERATE,
  { wAddScoreUser: chair, lAddScoreCount: chips, bAddGiveUp, cbShowHand: byChair({}, 0), ...next },
];

export const checks = (chair: number, next: Turn): News => bets(chair, 0, next);

export const folds = (chair: number, next: Turn): News => bets(chair, 0, next, 1);

const NO_HAND = [0, 0, 0, 0, 0];

/** The pupil wins all that the rival had, and ten of the third. */
export const showdown: News = [
  CMDConfig.GET_GAMEEND,
  {
    cbTotalEnd: 1,
    lGameScore: byChair({ [PUPIL]: STACK + 10, [RIVAL]: -STACK, [THIRD]: -10 }, 0),
    lTakeMoney: byChair({ [PUPIL]: 2 * STACK + 10, [THIRD]: STACK - 10 }, 0),
    lGameTax: byChair({}, 0),
    cbCardData: byChair({ [PUPIL]: CARDS, [RIVAL]: RIVALS_CARDS }, [0, 0]),
    cbLastCenterCardData: byChair({ [PUPIL]: [...BOARD.slice(2), ...CARDS], [RIVAL]: BOARD }, NO_HAND),
    cbLastCardKind: byChair({ [PUPIL]: CardType.FullHouse, [RIVAL]: CardType.DOUBLE }, CardType.ERROR),
    UserRank: byChair({ [PUPIL]: 1 }, 0),
  },
];
