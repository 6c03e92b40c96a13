import { expect, test, vi } from 'vitest';
import { BACK, ESCAPE, onKey, watchKeys } from './keys.ts';
import { shell } from './shell.ts';

test('every key that went down comes up, also one that is let go elsewhere', () => {
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  const send = (type: string, keyCode?: number, isComposing = false) =>
    page.dispatchEvent(Object.assign(new Event(type), { keyCode, isComposing }));
  const heard: string[] = [];
  onKey({ down: (code) => heard.push(`down ${code}`), up: (code) => heard.push(`up ${code}`) });
  watchKeys();

  const ALT = 18;
  send('keydown', ALT);
  send('blur');
  send('keydown', ESCAPE);
  send('keyup', ESCAPE);
  expect(heard.splice(0)).toEqual(['down 18', 'up 18', 'down 27', 'up 27']);

  // "ni", whose first letter comes before the browser calls it composing, and Escape to drop it.
  send('keydown', 229);
  send('keyup', 78, true);
  send('keydown', ESCAPE, true);
  send('keyup', ESCAPE);
  expect(heard).toEqual([]);
});

test("after a touch Back can be pressed more than once in a phone's browser", () => {
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  const steps: unknown[] = [null];
  vi.stubGlobal('history', {
    get state() {
      return steps.at(-1);
    },
    pushState: (state: unknown) => steps.push(state),
  });
  Object.assign(shell, { system: 'android' });
  const heard: number[] = [];
  onKey({ down: (code) => heard.push(code), up: () => {} });
  watchKeys();

  page.dispatchEvent(new Event('pointerup'));
  const { length } = steps;
  for (let i = 0; i < 2; i++) {
    steps.pop();
    page.dispatchEvent(new Event('popstate'));
  }
  expect(heard).toEqual([BACK, BACK]);
  expect(steps.length).toBeGreaterThan(1);
  // A touch makes up for the steps that were taken, and for no more.
  page.dispatchEvent(new Event('pointerup'));
  expect(steps).toHaveLength(length);
});
