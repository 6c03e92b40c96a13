import type { Account } from '../contract.ts';
import type { Hand, Player } from '../poker/hand.ts';
import { bestFive, kindOf, strengthOf } from '../poker/strength.ts';

/** What stays of a hand in a player's record. */
export function keepRecord(account: Account, hand: Hand, player: Player, won: number): void {
  account.experience += 1;
  const hasWon = won > player.paid;
  if (hasWon) account.wins += 1;
  else account.losses += 1;
  if (!hand.showdown.includes(player.chair)) return;
  const five = bestFive([...player.cards, ...hand.board]);
  const strength = strengthOf(five);
  const kind = kindOf(strength);
  if (hasWon) account.winsByKind[kind] = (account.winsByKind[kind] ?? 0) + 1;
  if (!account.bestHand || strength > strengthOf(account.bestHand)) account.bestHand = five;
}
