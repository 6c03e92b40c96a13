import { now } from '../../platform/clock.ts';
import { attempt, type Callback } from './CallList.ts';
import { stage } from './Stage.ts';

interface Timer {
  due: number;
  /** Between calls; null for a timer that fires once. */
  period: number | null;
  call: Callback;
}

/** Timers that fire only within a pass, on wall-clock time. All times are in milliseconds. */
class Timers {
  private readonly live = new Map<number, Timer>();
  private lastID = 0;

  start(call: Callback, delay: number, repeats: boolean): number {
    if (this.live.size === 0) stage.addUpdate(this.pump);
    this.live.set(++this.lastID, { due: now() + delay, period: repeats ? delay : null, call });
    return this.lastID;
  }

  clear(id: number): void {
    if (this.live.delete(id) && this.live.size === 0) stage.removeUpdate(this.pump);
  }

  private readonly pump = () => {
    const time = now();
    const newest = this.lastID;
    for (const [id, timer] of this.live) {
      if (id > newest) break;
      if (timer.due > time) continue;
      if (timer.period !== null) timer.due = time + timer.period;
      attempt(timer.call);
      // Only now: a pump that empties goes off the list, and would run again in this same pass.
      if (timer.period === null) this.clear(id);
    }
  };
}

const timeouts = new Timers();
const intervals = new Timers();

/** Calls `listener` once, on `thisObject`, when `delay` milliseconds have passed. */
export function setTimeout<A extends unknown[]>(
  listener: (...values: A) => void,
  thisObject: unknown = null,
  delay = 0,
  ...values: A
): number {
  return timeouts.start(() => listener.apply(thisObject, values), delay, false);
}

export function clearTimeout(id: number): void {
  timeouts.clear(id);
}

/** Calls `listener` every `delay` milliseconds, at most once a pass, until cleared. */
export function setInterval<A extends unknown[]>(
  listener: (...values: A) => void,
  thisObject: unknown = null,
  delay = 0,
  ...values: A
): number {
  return intervals.start(() => listener.apply(thisObject, values), delay, true);
}

export function clearInterval(id: number): void {
  intervals.clear(id);
}
