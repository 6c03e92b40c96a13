/*
 * Checks with fake timers and a `fetch` that never answers how `request` ends by itself and when
 * it is dropped.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { request } from './http.ts';

/** A server that never answers, at the end of a line that never breaks. */
const deadSpot = (_: string, { signal }: RequestInit) =>
  new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', deadSpot);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a request without an answer ends after half a minute, and one that was dropped without a word', async () => {
  const [waiting, dropped] = [vi.fn(), vi.fn()];
  request({ method: 'GET', url: 'api' }, waiting);
  // `request` has called `fetch` before it returns, so `deadSpot` already listens when `abort`
  // comes. The rejection still becomes status 0, but is not passed on.
  request({ method: 'GET', url: 'api' }, dropped).abort();
  await vi.advanceTimersByTimeAsync(29_000);
  expect(waiting).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2_000);
  expect(waiting.mock.calls).toEqual([[0, '']]);
  expect(dropped).not.toHaveBeenCalled();
});
