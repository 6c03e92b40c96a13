import { expect, test, vi } from 'vitest';
import { now } from './clock.ts';

test('time goes on while a phone sleeps, and never back', () => {
  let [page, day] = [Math.ceil(now()), Date.now()];
  vi.spyOn(performance, 'now').mockImplementation(() => page);
  vi.spyOn(Date, 'now').mockImplementation(() => day);
  const start = now();
  const after = (ofPage: number, ofDay: number) => {
    page += ofPage;
    day += ofDay;
    return now() - start;
  };
  expect(after(16, 16)).toBe(16);
  // The page's clock has stood still.
  expect(after(16, 20_016)).toBe(20_032);
  // Here it has not.
  expect(after(20_000, 20_000)).toBe(40_032);
  // Somebody sets the time of day back.
  expect(after(16, -3_600_000)).toBe(40_048);
  expect(after(16, 16)).toBe(40_064);
});
