import { type Goal, report } from './report.ts';

const ROUNDS = 100;

declare const gc: (what?: { type: 'minor' }) => void;

/**
 * Reports how many times as long `ours` takes as `plain`. The two take turns, so that both meet the same
 * weather; what `tidy` does after each round does not count.
 */
export function compare(
  what: string,
  ours: () => void,
  plain: () => void,
  { tidy = () => {}, ...goal }: Goal & { tidy?: () => void } = {},
): void {
  const mine: number[] = [];
  const theirs: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    gc({ type: 'minor' });
    mine.push(timeOf(ours));
    tidy();
    gc({ type: 'minor' });
    theirs.push(timeOf(plain));
  }
  report(what, median(mine) / median(theirs), '× plain PixiJS', goal);
}

/** Reports how long the player waits for it, in the middle of many times. What comes before each does not count. */
export function waitFor(what: string, prepare: () => void, work: () => void, goal: Goal): void {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    prepare();
    gc({ type: 'minor' });
    times.push(timeOf(work));
  }
  report(what, median(times), 'ms', goal);
}

/** Reports what one of many calls takes, in time and in memory. */
export function costOf(what: string, call: () => void, calls = 10_000): void {
  for (let i = 0; i < calls; i++) call();
  gc();
  const before = process.memoryUsage().heapUsed;
  const time = timeOf(() => {
    for (let i = 0; i < calls; i++) call();
  });
  const bytes = Math.max(0, process.memoryUsage().heapUsed - before) / calls;
  report(what, (time * 1000) / calls, `µs, ${bytes.toFixed(0)} bytes`);
}

function timeOf(call: () => void): number {
  const start = performance.now();
  call();
  return performance.now() - start;
}

export const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1];
