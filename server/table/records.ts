import type { Account } from '../contract.ts';
import type { Hand, Player } from '../poker/hand.ts';
import { bestFive, strengthOf } from '../poker/strength.ts';

/** What stays of a hand in a player's record. */
export function keepRecord(account: Account, hand: Hand, player: Player, won: number): void {
  account.experience += 1;
  if (won > player.paid) account.wins += 1;
  else account.losses += 1;
  if (!hand.showdown.includes(player.chair)) return;
  const five = bestFive([...player.cards, ...hand.board]);
  if (!account.bestHand || strengthOf(five) > strengthOf(account.bestHand)) account.bestHand = five;
}
