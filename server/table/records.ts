/*
 * Keeps a player's totals, the day's counts and the best hand up to date after a hand.
 */
import type { Account, PlayedDay } from '../contract.ts';
import { dateOf } from '../hall/member.ts';
import type { Hand, Player } from '../poker/hand.ts';
import { bestFive, kindOf, strengthOf } from '../poker/strength.ts';

/** What was played on the day of `now`. */
export function playedOn({ played }: Account, now: number): PlayedDay {
  const date = dateOf(now);
  // A new day starts from zero, and is kept once `keepRecord` stores it in the account.
  return played?.date === date ? played : { date, hands: 0, wins: 0, winsByKind: [] };
}

/** What stays of a hand in a player's record. */
export function keepRecord(account: Account, hand: Hand, player: Player, won: number, now: number): void {
  const day = playedOn(account, now);
  account.played = day;
  account.experience += 1;
  day.hands += 1;
  // Getting back exactly what was paid, say 200 of 200, counts as a loss.
  const hasWon = won > player.paid;
  if (hasWon) {
    account.wins += 1;
    day.wins += 1;
  } else account.losses += 1;
  // Without a showdown the cards count neither by kind nor as a best hand.
  if (!hand.showdown.includes(player.chair)) return;
  const five = bestFive([...player.cards, ...hand.board]);
  const strength = strengthOf(five);
  const kind = kindOf(strength);
  if (hasWon) day.winsByKind[kind] = (day.winsByKind[kind] ?? 0) + 1;
  if (!account.bestHand || strength > strengthOf(account.bestHand)) account.bestHand = five;
}
