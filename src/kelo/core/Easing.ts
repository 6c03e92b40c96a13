/** What a number is after `t` of the `d` seconds in which it moves from `b` by `c`, and maybe a little beyond. */
export type Ease = (t: number, b: number, c: number, d: number) => number;

/** The share of the way that is done when a share of the time has passed. */
type Course = (t: number) => number;

const along =
  (course: Course): Ease =>
  (t, b, c, d) =>
    b + c * course(t / d);

const OVERSHOOT = 1.70158;

/** All that follows from how a change begins; where it both begins and ends so, it may do so more strongly. */
const family = (begin: Course, half = begin) => ({
  easeIn: along(begin),
  easeOut: along((t) => 1 - begin(1 - t)),
  easeInOut: along((t) => (t < 0.5 ? half(2 * t) / 2 : 1 - half(2 - 2 * t) / 2)),
});

const back =
  (swing: number): Course =>
  (t) =>
    t * t * ((swing + 1) * t - swing);

export const Easing = {
  Linear: along((t) => t),
  Quad: family((t) => t * t),
  /** Swings past the end and settles on it. */
  Back: family(back(OVERSHOOT), back(OVERSHOOT * 1.525)),
};
