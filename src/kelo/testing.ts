import { destroyImmediate, stage } from './index.ts';

let time = 0;
/** The game looks for news at each half hour: the tests begin at one, whatever the time is. */
const HALF_HOUR = 30 * 60 * 1000;
const start = performance.timeOrigin - (performance.timeOrigin % HALF_HOUR);

/**
 * Puts the clock into the test's hands and empties the stage, what came last first, long after the last tap. Call it
 * before each test.
 */
export function freshStage(): void {
  sleep(1000);
  // No spies: they would keep every call, and there are millions.
  performance.now = () => time;
  Date.now = () => start + time;
  for (const root of [...stage.roots].reverse()) destroyImmediate(root.gameObject);
}

/** Lets time go by without a pass. */
export function sleep(milliseconds: number): void {
  time += milliseconds;
}

/** One pass, that long after the last. */
export function pass(milliseconds = 16): void {
  sleep(milliseconds);
  stage.update();
}

/** Passes of 10 ms, until that much time has gone by. */
export function run(milliseconds: number): void {
  for (const end = time + milliseconds; time < end; ) pass(Math.min(10, end - time));
}
