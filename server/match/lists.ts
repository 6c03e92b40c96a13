/*
 * Puts match plans, blind levels and outcomes into the forms that the client reads. A player's
 * result and letter are made from the same rank and prize, so both tell the same story.
 */
import { COINS, DIAMONDS, type Reward, TICKETS } from '../data/catalogue.ts';
import { GOODS } from '../data/goods.ts';
import { configOf, LEVEL_SECONDS, LEVELS, MATCHES, type MatchPlan, STARTING_CHIPS } from '../data/matches.ts';

const SIT_AND_GO = 1;
/** How the client numbers prizes. */
const PRIZES: Record<number, number> = { [COINS]: 2, [DIAMONDS]: 3, [TICKETS]: 6 };

/**
 * The place counts from 0 here and from 1 for the client: 500 coins for the winner become
 * "1,2,500;". The semicolon ends each entry, so they can be joined with nothing between. Goods
 * without an entry in PRIZES cannot be given as a prize.
 */
const prizeText = ([goods, amount]: Reward, place: number) => `${place + 1},${PRIZES[goods]},${amount};`;

/** The matches as the web API lists them. */
export const matchList = () =>
  MATCHES.map((plan) => ({
    matchID: plan.id,
    wServerID: configOf(plan).id,
    title: plan.title,
    type: SIT_AND_GO,
    smallType: SIT_AND_GO,
    chipsFee: plan.fee,
    intScore: STARTING_CHIPS,
    tableUserCount: plan.players,
    prizeList: plan.prizes.map(prizeText).join(''),
  }));

/**
 * The same pairs that Match plays by as small blind and ante; every level lasts equally long.
 */
export const matchLevels = () =>
  LEVELS.map(([blindAmt, preScore]) => ({ blindAmt, preScore, freamTime: LEVEL_SECONDS }));

/** 43,104: how a match has ended for a player. */
export const resultOf = (rank: number, isOver: boolean, prize: Reward | undefined) => ({
  wRank: rank,
  wSame: 0,
  wCount: 1,
  cbEndState: isOver ? 1 : 0,
  bHave: prize !== undefined,
  PrzieInfo: prize ? [{ wType: PRIZES[prize[0]], dwCount: prize[1], gName: '' }] : [],
});

export type MatchResult = ReturnType<typeof resultOf>;

/** The same, for whoever was not there to read it. */
export function letterOf({ title }: MatchPlan, rank: number, prize: Reward | undefined): string {
  // Both letters begin with the title and the rank, which counts from 1. What follows depends on
  // whether that rank has won a prize.
  const place = `您参加的“${title}”已经结束，您获得第${rank}名，`;
  if (!prize) return `${place}再接再厉！`;
  const [goods, amount] = prize;
  return `${place}奖励${amount}${GOODS.find(({ id }) => id === goods)?.name}已经到账！`;
}
