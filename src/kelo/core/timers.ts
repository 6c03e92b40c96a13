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
  /** Until it has ended, the pump stays on the list: put there anew, it would run again in this same pass. */
  private isPumping = false;

  start(call: Callback, delay: number, repeats: boolean): number {
    if (this.live.size === 0 && !this.isPumping) stage.addUpdate(this.pump);
    this.live.set(++this.lastID, { due: now() + delay, period: repeats ? delay : null, call });
    return this.lastID;
  }

  clear(id: number): void {
    if (this.live.delete(id) && this.live.size === 0 && !this.isPumping) stage.removeUpdate(this.pump);
  }

  private readonly pump = () => {
    const time = now();
    const newest = this.lastID;
    this.isPumping = true;
    for (const [id, timer] of this.live) {
      if (id > newest) break;
      if (timer.due > time) continue;
      if (timer.period !== null) timer.due = time + timer.period;
      attempt(timer.call);
      if (timer.period === null) this.clear(id);
    }
    this.isPumping = false;
    if (this.live.size === 0) stage.removeUpdate(this.pump);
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
