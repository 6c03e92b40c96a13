import { now } from '../../platform/clock.ts';
import { Component } from './Component.ts';
import { Debug } from './Debug.ts';
import { type Ease, Easing } from './Easing.ts';
import { stage } from './Stage.ts';
import { clearInterval, clearTimeout, setInterval, setTimeout } from './timers.ts';

/** The numbers of a target, each with the value it moves to. */
type Ends<T> = { [K in keyof T as NonNullable<T[K]> extends number ? K : never]?: number };

interface Options {
  /** Milliseconds. */
  duration: number;
  delay?: number;
  ease?: Ease;
  /**
   * Milliseconds from one step to the next; left out, each frame brings one. Whatever moves has the whole screen
   * drawn again: what is slow or a mere ornament spares the battery with fewer steps.
   */
  pause?: number;
  /** After every step but the last. */
  onUpdate?: () => void;
  onComplete?: () => void;
  thisObject?: unknown;
}

/** What a tween still moves, by name. */
type Ways = Map<string, Way>;
interface Way {
  from: number;
  to: number;
}

/** The tweens of each target that have not ended, and which of them wait for their delay to be over. */
const running = new WeakMap<object, Set<Ways>>();
const waiting = new WeakSet<Ways>();

export const Tween = {
  Easing,

  /**
   * Moves numbers of the target from what they are now to the given ends: `Tween.to(this.transform,
   * { x: 10 }, { duration: 500 })`. The first step is taken at once, or when the delay is over. A later tween
   * takes over the numbers that it moves itself; one that still waits to move any of them never begins.
   */
  to<T extends object>(target: T, ends: Ends<T>, options: Options): void {
    const {
      duration,
      delay = 0,
      ease = Easing.Linear,
      pause = 0,
      onUpdate,
      onComplete,
      thisObject,
    } = options;
    const numbers = target as Record<string, unknown>;
    const ways: Ways = new Map();
    for (const [name, to] of Object.entries(ends as Record<string, number>)) {
      const value = Number(numbers[name]);
      ways.set(name, { from: Number.isNaN(value) ? 100 : value, to });
    }
    const all = running.get(target) ?? new Set();
    for (const other of all) if (waiting.has(other) && overlap(other, ways)) all.delete(other);
    running.set(target, all.add(ways));
    let began = 0;
    let share = 0;
    let steps = 0;
    let end = 0;

    const begin = () => {
      if (!all.has(ways)) return;
      waiting.delete(ways);
      for (const other of all) if (other !== ways) for (const name of ways.keys()) other.delete(name);
      began = now();
      if (pause > 0) {
        steps = setInterval(step, null, pause);
        // The end waits for no pause.
        end = setTimeout(step, null, duration);
      } else {
        stage.addUpdate(step);
      }
      step();
    };
    const step = () => {
      if (!all.has(ways) || isGone(target)) {
        rest();
        return;
      }
      const passed = now() - began;
      if (passed < duration) {
        share = ease(passed / duration);
        ways.forEach(write);
        onUpdate?.call(thisObject);
      } else {
        rest();
        share = 1;
        ways.forEach(write);
        all.delete(ways);
        onComplete?.call(thisObject);
      }
    };
    // A timer left behind would hold the whole scene until it is due.
    const rest = () => {
      stage.removeUpdate(step);
      clearInterval(steps);
      clearTimeout(end);
    };
    // In this form the last step hits the end exactly.
    const write = ({ from, to }: Way, name: string) => {
      numbers[name] = from * (1 - share) + to * share;
    };

    if (delay > 0) {
      waiting.add(ways);
      setTimeout(begin, null, delay);
    } else begin();
  },

  /** Ends all tweens of the target and leaves it as it is; `onComplete` is not called. */
  stop(target: object | null): void {
    if (target) running.get(target)?.clear();
    else Debug.logWarning('你正在试图 kelo.Tween.stop 一个空对象');
  },
};

const overlap = (one: Ways, other: Ways) => [...one.keys()].some((name) => other.has(name));

const isGone = (target: object) => target instanceof Component && target.gameObject.isDestroyed;
