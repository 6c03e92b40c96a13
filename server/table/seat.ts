import type { Guest } from '../contract.ts';

export interface Seat {
  readonly guest: Guest;
  readonly chair: number;
  /** Ready for the next hand. */
  ready: boolean;
  connected: boolean;
  /** The next hand waits for this player until then. */
  patience: number;
  /** The stack asked for, brought to the table before the next hand; 0 for none. */
  wanted: number;
  /** Sat down since the last hand, so that the stack may still be made smaller. */
  fresh: boolean;
}
