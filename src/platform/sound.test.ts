/*
 * Drives the sound module with a fake page, audio device and `fetch`. Events sent to a plain
 * `EventTarget` play the touches; `openSound` hangs its listeners there, so the stubs must come
 * before it. The module keeps its context from one test to the next.
 */
import { expect, test, vi } from 'vitest';
import { first } from './queue.ts';
import { openSound, sound } from './sound.ts';

test('sound starts when a finger is lifted, also where only that part of a touch may start it', () => {
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('document', { hidden: false });
  let touch = '';
  const states: string[] = [];
  class Device {
    state = 'suspended';
    createGain = () => ({ gain: {}, connect() {} });
    close() {}
    async resume() {
      if (touch === 'touchend') this.state = 'running';
      states.push(this.state);
    }
  }
  vi.stubGlobal('AudioContext', Device);
  openSound();
  // The loop sets the outer `touch`, by which `resume` sees what event is under way. "pointerup"
  // only makes the device; "touchend" finds it suspended and resumes it, hence a single state.
  for (touch of ['pointerup', 'touchend']) page.dispatchEvent(new Event(touch));
  expect(states).toEqual(['running']);
});

test('music comes only to be heard: not once it has been stopped, nor while it is turned off', async () => {
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('document', { hidden: false });
  const play = vi.fn();
  class Device {
    createGain = () => ({ gain: {}, connect() {} });
    createBufferSource = () => ({ playbackRate: {}, connect() {}, start: play, stop() {} });
    decodeAudioData = async () => ({});
    close() {}
  }
  vi.stubGlobal('AudioContext', Device);
  const fetch = vi.fn(async () => new Response());
  vi.stubGlobal('fetch', fetch);
  // Without this the touch would find the last test's context and make no new `Device`.
  sound.end();
  openSound();
  page.dispatchEvent(new Event('pointerup'));

  const table = first(new Promise((resolve) => setTimeout(resolve)));
  sound.playMusic('music.mp3', true);
  sound.stopMusic();
  await table;
  sound.musicVolume = 0;
  sound.playMusic('music.mp3', true);
  await new Promise((resolve) => setTimeout(resolve));
  expect(fetch).not.toHaveBeenCalled();
  // The track is still wanted, so turning the volume up starts it.
  sound.musicVolume = 1;
  await vi.waitFor(() => expect(play).toHaveBeenCalledOnce());
});
