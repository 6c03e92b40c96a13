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

interface Run {
  readonly ways: Ways;
  /** Its delay is not over yet. */
  isWaiting: boolean;
  end(): void;
}

/** The tweens of each target that have not ended. */
const running = new WeakMap<object, Set<Run>>();

export const Tween = {
  Easing,

  /**
   * Moves numbers of the target from what they are now to the given ends, in so many milliseconds:
   * `Tween.to(this.transform, 500, { x: 10 })`. The first step is taken at once, or when the delay is over. A later
   * tween takes over the numbers that it moves itself; one that still waits to move any of them never begins. Without
   * a target, or a number to move, nothing happens.
   */
  to<T extends object>(target: T | null, duration: number, props: Ends<T> & Options): void {
    const {
      delay = 0,
      ease = Easing.Linear,
      pause = 0,
      onUpdate,
      onComplete,
      thisObject,
      ...ends
    }: Options = props;
    if (!target || Object.keys(ends).length === 0) return;
    const numbers = target as Record<string, unknown>;
    const ways: Ways = new Map();
    for (const [name, to] of Object.entries(ends as Record<string, number>)) {
      const value = Number(numbers[name]);
      ways.set(name, { from: Number.isNaN(value) ? 100 : value, to });
    }
    const all = running.get(target) ?? new Set();
    running.set(target, all);
    for (const other of all) if (other.isWaiting && overlap(other.ways, ways)) other.end();
    let began = 0;
    let passed = 0;
    let steps = 0;
    let timer = 0;

    const run: Run = {
      ways,
      isWaiting: delay > 0,
      // A timer left behind would hold the whole scene until it is due.
      end() {
        all.delete(run);
        stage.removeUpdate(step);
        clearInterval(steps);
        clearTimeout(timer);
      },
    };
    const begin = () => {
      run.isWaiting = false;
      for (const other of all) if (other !== run) for (const name of ways.keys()) other.ways.delete(name);
      began = now();
      if (pause > 0) {
        steps = setInterval(step, null, pause);
        // The end waits for no pause.
        timer = setTimeout(step, null, duration);
      } else {
        stage.addUpdate(step);
      }
      step();
    };
    const step = () => {
      passed = now() - began;
      if (isGone(target)) {
        run.end();
      } else if (passed < duration) {
        ways.forEach(write);
        onUpdate?.call(thisObject);
      } else {
        run.end();
        for (const [name, { to }] of ways) numbers[name] = to;
        onComplete?.call(thisObject);
      }
    };
    const write = ({ from, to }: Way, name: string) => {
      numbers[name] = ease(passed / 1000, from, to - from, duration / 1000);
    };

    all.add(run);
    if (delay > 0) timer = setTimeout(begin, null, delay);
    else begin();
  },

  /** Ends all tweens of the target and leaves it as it is; `onComplete` is not called. */
  stop(target: object | null): void {
    if (target) running.get(target)?.forEach((run) => void run.end());
    else Debug.logWarning('你正在试图 kelo.Tween.stop 一个空对象');
  },
};

const overlap = (one: Ways, other: Ways) => [...one.keys()].some((name) => other.has(name));

const isGone = (target: object) => target instanceof Component && target.gameObject.isDestroyed;
