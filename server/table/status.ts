/** A player's state as the protocol numbers it. */
export const Status = {
  Left: 0,
  Standing: 1,
  Seated: 2,
  Ready: 3,
  LookingOn: 4,
  Playing: 5,
  Offline: 6,
  /** Signed up for a match that has not begun. */
  Waiting: 16,
} as const;

export type Status = (typeof Status)[keyof typeof Status];
