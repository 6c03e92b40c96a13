/** How far along a change is, from 0 to 1 and maybe a little beyond, when `t` of its time has passed. */
export type Ease = (t: number) => number;

const OVERSHOOT = 1.70158;

export const Easing = {
  Linear: (t: number): number => t,
  Quad: {
    easeIn: (t: number): number => t * t,
    easeOut: (t: number): number => t * (2 - t),
    easeInOut: (t: number): number => (t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) ** 2),
  },
  /** Swings past the end and settles on it. */
  Back: {
    easeIn: (t: number): number => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT),
    easeOut: (t: number): number => 1 - Easing.Back.easeIn(1 - t),
  },
};
