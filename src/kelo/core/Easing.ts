/** How far along a change is, from 0 to 1 and maybe a little beyond, when `t` of its time has passed. */
export type Ease = (t: number) => number;

const OVERSHOOT = 1.70158;

/** All that follows from how a change begins; where it both begins and ends so, it may do so more strongly. */
const family = (easeIn: Ease, half = easeIn) => ({
  easeIn,
  easeOut: (t: number): number => 1 - easeIn(1 - t),
  easeInOut: (t: number): number => (t < 0.5 ? half(2 * t) / 2 : 1 - half(2 - 2 * t) / 2),
});

const back =
  (swing: number): Ease =>
  (t) =>
    t * t * ((swing + 1) * t - swing);

export const Easing = {
  Linear: (t: number): number => t,
  Quad: family((t) => t * t),
  /** Swings past the end and settles on it. */
  Back: family(back(OVERSHOOT), back(OVERSHOOT * 1.525)),
};
