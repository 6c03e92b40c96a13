import type { Guest } from '../contract.ts';
import type { Stakes } from '../poker/hand.ts';
import type { Seat, Stack } from './seat.ts';

/** What one hand costs. It may be another price for the next. */
export interface Terms extends Stakes {
  /** Taken from each stack before the ante. */
  tableFee: number;
}

/** How a hand has changed a stack. */
export interface Result {
  seat: Seat;
  before: number;
}

/** What is played for at a table: coins, or the places of a match. The dealer deals for either. */
export interface Game {
  /** Of the hand that starts next, with the fewest chips that it takes. */
  readonly terms: Terms;
  readonly leastStack: number;
  /** The chips that somebody sits down with. */
  sitDown(guest: Guest): Stack;
  getUp(seat: Seat): void;
  /** Whether the next hand is for this seat too. */
  isIn(seat: Seat): boolean;
  /** The player asks for this stack, from the next hand on. */
  buyChips(seat: Seat, wanted: number): void;
  /** The last moment before a hand to bring chips to the table, or to leave without any. */
  fillUp(seat: Seat): void;
  /** A hand is over and paid out. */
  settled(results: Result[]): void;
}
