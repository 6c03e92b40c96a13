/** Messages of the framework's own. */
export const Event = {
  /** Something was sent while the connection was down, and is lost: `{ cmd, data }`. */
  socketCloseNotSend: 'socketCloseNotSend',
  /** Something that was asked gets no answer, and the player has been told: `{ cmd, data }`. */
  noAnswer: 'noAnswer',
  /** What the server has told may no longer hold: there was a cut, a claim without an answer, or a new day. */
  outdated: 'outdated',
  /** An animation has shown its last frame; its value is the animation. */
  animationComplete: 'animationComplete',
} as const;
