import type { Guest } from '../contract.ts';

/** Chips on a table. Those of a cash game lie in the player's account, those of a match nowhere else. */
export interface Stack {
  chips: number;
}

export interface Seat {
  guest: Guest;
  readonly chair: number;
  readonly stack: Stack;
  /** Ready for the next hand. */
  ready: boolean;
  connected: boolean;
  /** The next hand waits for this player until then. */
  patience: number;
  /** The stack asked for, brought to the table before the next hand; 0 for none. */
  wanted: number;
  /** Sat down since the last hand: the stack may still be made smaller, and a big blind is due. */
  fresh: boolean;
  /** Hands in a row that went by without this player, who could have been ready. */
  missed: number;
}
