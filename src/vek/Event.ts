/** Messages of the framework's own. */
export const Event = {
  /** Something was sent while the connection was down, and is lost: `{ cmd, data }`. */
  socketCloseNotSend: 'socketCloseNotSend',
  /** An animation has shown its last frame; its value is the animation. */
  animationComplete: 'animationComplete',
} as const;
