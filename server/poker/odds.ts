/*
 * Estimates a hand's chance by playing it out 120 times: each try draws the missing board cards
 * and two cards per rival from those not seen, then compares strengths.
 */
import { type Card, DECK } from './cards.ts';
import { strengthOf } from './strength.ts';

const TRIES = 120;

/** How often these cards win against so many unknown hands, from 0 to 1; a split counts in part. */
export function winChance(
  cards: readonly Card[],
  board: readonly Card[],
  rivals: number,
  random: () => number,
): number {
  const unseen = DECK.filter((card) => !cards.includes(card) && !board.includes(card));
  const missing = 5 - board.length;
  let won = 0;
  for (let attempt = 0; attempt < TRIES; attempt++) {
    // Shuffles only the front that this try uses. The order left by the last try is as good a
    // start as a fresh one.
    for (let index = 0; index < missing + 2 * rivals; index++) {
      const other = index + Math.floor(random() * (unseen.length - index));
      [unseen[index], unseen[other]] = [unseen[other], unseen[index]];
    }
    const shared = [...board, ...unseen.slice(0, missing)];
    const own = strengthOf([...cards, ...shared]);
    let equal = 1;
    for (let rival = 0; rival < rivals && equal > 0; rival++) {
      const at = missing + 2 * rival;
      const theirs = strengthOf([unseen[at], unseen[at + 1], ...shared]);
      if (theirs > own) equal = 0;
      else if (theirs === own) equal++;
    }
    // A tie with two rivals makes `equal` 3 and adds a third.
    if (equal > 0) won += 1 / equal;
  }
  return won / TRIES;
}
