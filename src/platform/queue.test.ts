/*
 * Fills the queue with work whose end the test decides, and looks at what has begun at each point.
 * Both tests share the queue's counters, so the first ends all its work.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { first, later } from './queue.ts';

test('nothing begins while the player waits; then what is missed on the screen comes before the rest', async () => {
  const begun: string[] = [];
  const ends = new Map<string, () => void>();
  const work = (name: string) => () => {
    begun.push(name);
    return new Promise<void>((end) => ends.set(name, end));
  };
  // A timer comes after the promise callbacks that are due, so the queue has moved on by then.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const waits = [
    first(work('table')()),
    first(Promise.reject(new Error('lost'))).catch(() => {}),
    ...['music', 'sounds', 'faces'].map((name) => later(work(name))),
    later(work('face on the screen'), true),
  ];
  await settle();
  expect(begun).toEqual(['table']);
  ends.get('table')?.();
  await settle();
  // Three lanes: the missed face and two others begin, the last one waits.
  expect(begun).toEqual(['table', 'face on the screen', 'music', 'sounds']);
  for (let i = 0; i < 2; i++) {
    for (const end of ends.values()) end();
    await settle();
  }
  await Promise.all(waits);
  expect(begun.at(-1)).toBe('faces');
});

test('what is never answered does not hold up the rest for good', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // These take all three lanes until their 60 seconds are over.
  for (let i = 0; i < 3; i++) later(() => new Promise(() => {}));
  const next = vi.fn(async () => {});
  later(next);
  await vi.advanceTimersByTimeAsync(70_000);
  expect(next).toHaveBeenCalled();
});
