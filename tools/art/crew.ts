/*
 * Shares the pictures out among worker processes that take them from one common list until it is
 * empty.
 */
import { fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import type { Job } from './render.ts';

/** Renders pictures below `res` on all processor cores, those with most drawings first. */
export async function renderAll(jobs: Job[], res: string): Promise<void> {
  // Ascending, because the workers take from the end.
  const waiting = [...jobs].sort((a, b) => a.drawings.length - b.drawings.length);
  const hands = Math.min(availableParallelism(), jobs.length);
  await Promise.all(Array.from({ length: hands }, () => work(waiting, res)));
}

function work(waiting: Job[], res: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const worker = fork(fileURLToPath(new URL('./worker.ts', import.meta.url)), [res]);
    // Runs once to start the worker and then on each message from it, which asks for more. With
    // nothing left the worker is let go, and its exit settles the promise.
    const next = () => {
      const job = waiting.pop();
      if (job) worker.send(job);
      else worker.disconnect();
    };
    worker.on('message', next);
    worker.on('exit', (code) =>
      code === 0 ? resolve() : reject(new Error('Some pictures could not be rendered')),
    );
    next();
  });
}
