import { now } from '../../platform/clock.ts';
import { Component } from './Component.ts';
import { Debug } from './Debug.ts';
import { type Ease, Easing } from './Easing.ts';
import { clearTimeout, setTimeout } from './timers.ts';

const STEP = 10;

/** The numbers of a target, each with the value it moves to. */
type Ends<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

interface Options {
  /** Milliseconds. */
  duration: number;
  delay?: number;
  ease?: Ease;
  /** After every step but the last. */
  onUpdate?: () => void;
  onComplete?: () => void;
  thisObject?: unknown;
}

/** What all tweens of one target share: their latest timers, and whether they may write. */
interface Share {
  /** Grows with every stop: tweens that began before it are over. */
  stops: number;
  start: number;
  step: number;
}

const NO_TIMER = 0;
const shares = new WeakMap<object, Share>();

export const Tween = {
  Easing,

  /**
   * Moves numbers of the target from what they are now to the given ends: `Tween.to(this.transform,
   * { x: 10 }, { duration: 500 })`. The first step is taken at once, or when the delay is over.
   */
  to<T extends object>(target: T, ends: Ends<T>, options: Options): void {
    const { duration, delay = 0, ease = Easing.Linear, onUpdate, onComplete, thisObject } = options;
    const numbers = target as Record<string, unknown>;
    const changes = Object.entries(ends as Record<string, number>).map(([name, to]) => {
      const value = Number(numbers[name]);
      return { name, from: Number.isNaN(value) ? 100 : value, to };
    });
    const share = shareOf(target);
    const { stops } = share;
    let began = 0;

    const begin = () => {
      clearTimeout(share.start);
      began = now();
      if (changes.length > 0) step();
    };
    const step = () => {
      if (isGone(target) || share.stops !== stops) return;
      const passed = now() - began;
      if (passed < duration) {
        write(ease(passed / duration));
        share.step = setTimeout(step, null, STEP);
        onUpdate?.call(thisObject);
      } else {
        write(1);
        onComplete?.call(thisObject);
      }
    };
    const write = (way: number) => {
      // In this form the last step hits the end exactly.
      for (const { name, from, to } of changes) numbers[name] = from * (1 - way) + to * way;
    };

    if (delay > 0) {
      clearTimeout(share.start);
      share.start = setTimeout(begin, null, delay);
    } else {
      begin();
    }
  },

  /** Leaves the target as it is; `onComplete` is not called. */
  stop(target: object | null): void {
    if (!target) {
      Debug.logWarning('你正在试图 kelo.Tween.stop 一个空对象');
      return;
    }
    const share = shareOf(target);
    for (const timer of ['start', 'step'] as const) {
      if (share[timer] === NO_TIMER) continue;
      clearTimeout(share[timer]);
      share[timer] = NO_TIMER;
    }
    share.stops++;
  },
};

function shareOf(target: object): Share {
  let share = shares.get(target);
  if (!share) {
    share = { stops: 0, start: NO_TIMER, step: NO_TIMER };
    shares.set(target, share);
  }
  return share;
}

const isGone = (target: object) => target instanceof Component && target.gameObject.isDestroyed;
