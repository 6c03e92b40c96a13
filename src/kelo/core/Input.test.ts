/*
 * Drives `Input` through handlers captured from mocked key and touch modules, then records what an
 * update callback sees over the next passes. The state in `Input` belongs to its module, so a key
 * left held by one test is still held in the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ESCAPE, type KeyHandler } from '../../platform/keys.ts';
import type { TouchHandler } from '../../platform/touch.ts';
import { Input, KeyCode, stage } from '../index.ts';
import { freshStage, pass } from '../testing.ts';

/**
 * Mock factories are hoisted above the imports, so the object they fill must be hoisted too.
 */
const { devices } = vi.hoisted(() => ({ devices: {} as { keys: KeyHandler; fingers: TouchHandler } }));

vi.mock(import('../../platform/keys.ts'), async (original) => ({
  ...(await original()),
  onKey: (handler) => {
    devices.keys = handler;
    return () => {};
  },
}));
vi.mock(import('../../platform/touch.ts'), async (original) => ({
  ...(await original()),
  onTouch: (handler) => {
    // Keeps the first handler registered; a later `onTouch` call cannot replace it.
    devices.fingers ??= handler;
    return () => {};
  },
}));

beforeEach(freshStage);

/** What an `update` sees in each of the next passes. */
function seen(state: () => boolean): string {
  let marks = '';
  const look = () => {
    marks += state() ? 'x' : '-';
  };
  stage.addUpdate(look);
  for (let i = 0; i < 4; i++) pass();
  stage.removeUpdate(look);
  return marks;
}

test('a key has gone down for one pass, however often it repeats itself', () => {
  const isDown = () => Input.getKeyDown(KeyCode.escape);
  devices.keys.down(ESCAPE);
  expect(seen(isDown)).toBe('x---');
  devices.keys.down(ESCAPE);
  // The second `down` came without an `up` between, so it only keeps the key held.
  expect(seen(isDown)).toBe('----');
  devices.keys.up(ESCAPE);
  devices.keys.down(ESCAPE);
  expect(seen(isDown)).toBe('x---');
});

test('a key may go by a name of its own', () => {
  devices.keys.down(74);
  expect(Input.getKey('jump')).toBe(false);
  Input.setCustomKey({ jump: KeyCode.J });
  expect([Input.getKey('jump'), Input.getKey('run')]).toEqual([true, false]);
  devices.keys.up(74);
  expect(Input.getKey('jump')).toBe(false);
});

test('each finger has come down for two passes, and its place is known at once', () => {
  devices.fingers.down({ id: 1, x: 100, y: stage.height - 200 });
  expect(Input.mousePosition).toEqual({ x: 100, y: 200 });
  expect(seen(Input.getMouseButtonDown)).toBe('xx--');
  devices.fingers.down({ id: 2, x: 100, y: 200 });
  // Both fingers share button 0, and each press marks it down anew, even while it is held.
  expect(seen(Input.getMouseButtonDown)).toBe('xx--');
  devices.fingers.cancel({ id: 1, x: 150, y: 210 });
  // Cancelling finger 1 releases that shared button, although finger 2 has sent no `up`.
  expect(Input.getMouseButton()).toBe(false);
  expect(seen(Input.getMouseButtonUp)).toBe('xx--');
});
