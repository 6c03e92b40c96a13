import { vi } from 'vitest';
import { destroyImmediate, stage } from './index.ts';

let time = 0;

/** Puts the clock into the test's hands and empties the stage. Call it before each test. */
export function freshStage(): void {
  vi.spyOn(performance, 'now').mockImplementation(() => time);
  for (const root of [...stage.roots]) destroyImmediate(root.gameObject);
}

/** Lets time go by in one step, and then runs one pass. */
export function pass(milliseconds = 16): void {
  time += milliseconds;
  stage.update();
}

/** Runs passes of 10 ms until that much time has gone by. */
export function run(milliseconds: number): void {
  for (const end = time + milliseconds; time < end; ) pass(10);
}
