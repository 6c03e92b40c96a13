import { expect, test, vi } from 'vitest';
import { openSound } from './sound.ts';

test('sound starts when a finger is lifted, also where only that part of a touch may start it', () => {
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('document', { hidden: false });
  let touch = '';
  const states: string[] = [];
  class Device {
    state = 'suspended';
    createGain = () => ({ gain: {}, connect() {} });
    async resume() {
      if (touch === 'touchend') this.state = 'running';
      states.push(this.state);
    }
  }
  vi.stubGlobal('AudioContext', Device);
  openSound();
  for (touch of ['pointerup', 'touchend']) page.dispatchEvent(new Event(touch));
  expect(states).toEqual(['running']);
});
