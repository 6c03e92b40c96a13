import { expect, test, vi } from 'vitest';
import { now } from './clock.ts';

/** Answers how far the game's clock has come when the page's own and the time of day have gone on. */
function drive(now: () => number) {
  let [page, day] = [Math.ceil(now()), Date.now()];
  vi.spyOn(performance, 'now').mockImplementation(() => page);
  vi.spyOn(Date, 'now').mockImplementation(() => day);
  const start = now();
  return (ofPage: number, ofDay: number) => {
    page += ofPage;
    day += ofDay;
    return now() - start;
  };
}

test('time goes on while a phone sleeps, and never back', () => {
  const after = drive(now);
  expect(after(16, 16)).toBe(16);
  // The page's clock has stood still.
  expect(after(16, 20_016)).toBe(20_032);
  // Here it has not.
  expect(after(20_000, 20_000)).toBe(40_032);
  // Somebody sets the time of day back.
  expect(after(16, -3_600_000)).toBe(40_048);
  expect(after(16, 16)).toBe(40_064);
});

test('a page that was seen all the time has not slept: somebody has set the clock', async () => {
  const page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('document', page);
  vi.resetModules();
  const after = drive((await import('./clock.ts')).now);
  expect(after(16, 3_600_016)).toBe(16);
  page.dispatchEvent(new Event('visibilitychange'));
  expect(after(16, 20_016)).toBe(20_032);
  expect(after(16, 3_600_016)).toBe(20_048);
});
