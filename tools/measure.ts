const ROUNDS = 100;

declare const gc: (what?: { type: 'minor' }) => void;

/**
 * Prints how many times as long `ours` takes as `plain`. The two take turns, so that both meet the same
 * weather; what `tidy` does after each round does not count.
 */
export function compare(what: string, ours: () => void, plain: () => void, tidy = () => {}): void {
  const mine: number[] = [];
  const theirs: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    gc({ type: 'minor' });
    mine.push(timeOf(ours));
    tidy();
    gc({ type: 'minor' });
    theirs.push(timeOf(plain));
  }
  print(
    what,
    `${(median(mine) / median(theirs)).toFixed(2)} × plain PixiJS`,
    `${median(mine).toFixed(2)} ms`,
  );
}

/** Prints what one of many calls takes, in time and in memory. */
export function costOf(what: string, call: () => void, calls = 10_000): void {
  for (let i = 0; i < calls; i++) call();
  gc();
  const before = process.memoryUsage().heapUsed;
  const time = timeOf(() => {
    for (let i = 0; i < calls; i++) call();
  });
  const bytes = Math.max(0, process.memoryUsage().heapUsed - before) / calls;
  print(what, `${bytes.toFixed(1)} bytes`, `${((time * 1000) / calls).toFixed(2)} µs`);
}

function timeOf(call: () => void): number {
  const start = performance.now();
  call();
  return performance.now() - start;
}

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1];

const print = (what: string, ...results: string[]) =>
  console.log(what.padEnd(44), ...results.map((result) => result.padStart(20)));
