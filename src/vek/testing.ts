import type { Parser } from '../kelo/index.ts';
import { pass } from '../kelo/testing.ts';
import { Window } from './index.ts';

/** A window that has started; before that it was told what its openers tell it. */
export function open<Opened extends Window>(
  screen: new () => Parser,
  tell: (window: Opened) => unknown = () => {},
): Opened {
  const window = new screen().init().getComponent(Window) as Opened;
  tell(window);
  pass();
  return window;
}
