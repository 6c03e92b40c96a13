import type {
  ActionResult,
  BoardDeal,
  HandEnd,
  HandStart,
  HandState,
  TurnLimits,
} from '../../src/base/tableMessages.ts';
import { NO_CHAIR } from '../hall/record.ts';
import type { Card } from '../poker/cards.ts';
import type { Hand, Player } from '../poker/hand.ts';
import { bestFive, kindOf, strengthOf } from '../poker/strength.ts';

/** Lists by chair have this length at tables of every size. */
const CHAIRS = [0, 1, 2, 3, 4, 5, 6, 7, 8];
const HIDDEN: Card[] = [0, 0];
const BOARD = 5;

export const byChair = <Value>(valueAt: (chair: number) => Value): Value[] =>
  CHAIRS.map((chair) => valueAt(chair));

const board = (hand: Hand) => [...hand.board, 0, 0, 0, 0, 0].slice(0, BOARD);

const limits = ({ limits: { call, raise, allIn } }: Hand): TurnLimits => ({
  lTurnLessScore: call,
  lTurnMaxScore: allIn,
  lAddLessScore: raise,
});

const ownOnly = (own: Player | undefined) => (chair: number) => (own?.chair === chair ? own.cards : HIDDEN);

/** `own` is the hand of whoever gets the message; it is all that they may see. */
export const startOf = (hand: Hand, ante: number, own: Player | undefined): HandStart => ({
  wCurrentUser: hand.turn ?? NO_CHAIR,
  wDUser: hand.button,
  wMaxChipInUser: hand.bigBlind,
  lCellScore: hand.blind,
  PreScore: ante,
  ...limits(hand),
  cbCardData: byChair(ownOnly(own)),
  lTakeMoney: byChair((chair) => {
    const player = hand.player(chair);
    return player ? player.stack + player.paid : 0;
  }),
});

export const actionOf = (hand: Hand, chair: number, chips: number, folded: boolean): ActionResult => ({
  wAddScoreUser: chair,
  lAddScoreCount: chips,
  bAddGiveUp: folded ? 1 : 0,
  wCurrentUser: hand.turn ?? NO_CHAIR,
  ...limits(hand),
});

export const streetOf = (hand: Hand, own: Player | undefined): BoardDeal => ({
  cbCenterCardData: board(hand),
  wCurrentUser: hand.turn ?? NO_CHAIR,
  // The game counts the kinds of hands alike, and has names of its own for them.
  cbLastCardKind: byChair<number>((chair) =>
    own?.chair === chair ? kindOf(strengthOf([...own.cards, ...hand.board])) : 0,
  ),
});

/** The whole table for somebody who comes into a running hand. */
export const stateOf = (
  hand: Hand,
  own: Player | undefined,
  secondsLeft: number,
  stackAt: (chair: number) => number,
): HandState => ({
  wDUser: hand.button,
  lCellScore: hand.blind,
  ...limits(hand),
  cbCenterCardData: board(hand),
  lTotalScore: byChair((chair) => hand.player(chair)?.paid ?? 0),
  lTableScore: byChair((chair) => {
    const player = hand.player(chair);
    return player ? player.paid - player.collected : 0;
  }),
  lTakeMoney: byChair((chair) => stackAt(chair) + (hand.player(chair)?.paid ?? 0)),
  cbPlayStatus: byChair((chair) => {
    if (chair === hand.turn) return secondsLeft;
    return (hand.player(chair)?.folded ?? true) ? 0 : 1;
  }),
  cbHandCardData: own?.cards ?? HIDDEN,
  wCurrentUser: hand.turn ?? NO_CHAIR,
});

/** Cards are shown at a showdown only, and then all of them at once. */
export function endOf(hand: Hand, stackAt: (chair: number) => number) {
  const payouts = hand.payouts;
  const payoutAt = (chair: number) => payouts.find((payout) => payout.chair === chair);
  const shown = new Map(
    hand.showdown.map((chair) => [chair, [...(hand.player(chair)?.cards ?? []), ...hand.board]]),
  );
  const settled = {
    lGameScore: byChair((chair) => (payoutAt(chair)?.amount ?? 0) - (hand.player(chair)?.paid ?? 0)),
    lGameTax: byChair((chair) => payoutAt(chair)?.tax ?? 0),
    cbLastCenterCardData: byChair((chair) => {
      const cards = shown.get(chair);
      return cards ? bestFive(cards) : Array(BOARD).fill(0);
    }),
    cbLastCardKind: byChair<number>((chair) => {
      const cards = shown.get(chair);
      return cards ? kindOf(strengthOf(cards)) : 0;
    }),
    UserRank: byChair((chair) => payoutAt(chair)?.rank ?? 0),
  };
  return (own: Player | undefined): HandEnd => ({
    ...settled,
    // Whoever comes back may have bought chips since.
    lTakeMoney: byChair(stackAt),
    cbCardData: byChair((chair) =>
      shown.has(chair) ? (hand.player(chair)?.cards ?? HIDDEN) : ownOnly(own)(chair),
    ),
  });
}
