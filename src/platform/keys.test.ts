/*
 * Sends key events to a bare EventTarget and compares what a handler hears: keys held at a blur
 * are released, and those of a composed word stay unheard.
 */
import { expect, test, vi } from 'vitest';
import { ESCAPE, onKey, watchKeys } from './keys.ts';

test('every key that went down comes up, also one that is let go elsewhere', () => {
  const page = new EventTarget();
  // watchKeys listens through this global, so the stub must come first.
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
  // Neither 229 nor 78 was ever held, so this release tells nobody.
  send('keyup', 78, true);
  send('keydown', ESCAPE, true);
  send('keyup', ESCAPE);
  expect(heard).toEqual([]);
});
