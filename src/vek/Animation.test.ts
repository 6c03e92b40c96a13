/*
 * Runs the animation for a set time with different kinds of pictures, and checks which picture is
 * left up, how often the end was announced and whether it still plays.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Sprite } from '../kelo/gui/index.ts';
import { GameObject, on } from '../kelo/index.ts';
import { freshStage, run } from '../kelo/testing.ts';
import { Animation, Event } from './index.ts';

/**
 * Number 3 is missing, so counting stops there: the sheet gives three faces, and `face4.png` is
 * never shown.
 */
const held = ['face0.png', 'face1.png', 'face2.png', 'face4.png', 'one0.png'].map(
  (name) => `a.plist/${name}`,
);
vi.mock(import('../platform/loader.ts'), async (importOriginal) => ({
  ...(await importOriginal()),
  load: async () => {},
  // `held` is read only when this is called, since vitest moves the mock above that constant.
  hasFrame: (name) => held.includes(name),
}));

beforeEach(freshStage);

test.each([
  { source: 'a.plist/face{0}.png', loop: false, shows: 'a.plist/face2.png', passes: 1, isPlaying: false },
  { source: 'a.plist/face{0}.png', loop: true, shows: 'a.plist/face1.png', passes: 2, isPlaying: true },
  { source: 'a.plist/one{0}.png', loop: true, shows: 'a.plist/one0.png', passes: 1, isPlaying: false },
  { source: 'file{0}.png', loop: false, shows: 'res/resource/file1.png', passes: 1, isPlaying: false },
])(
  '$source, loop $loop: ends at $shows after $passes passes',
  ({ source, loop, shows, passes, isPlaying }) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const object = new GameObject();
    const complete = vi.fn();
    const animation = object.addComponent(Animation);
    animation.sprite = object.addComponent(Sprite);
    on(Event.animationComplete, animation, complete);
    Object.assign(animation, { animationSource: source, frameNum: 2, frameRate: 0.1, loop });
    animation.refresh();
    // Pictures change at 0, 100 and so on up to 700, eight times: three faces in a loop make two
    // passes and end at number 1.
    run(750);
    expect([animation.sprite.source, complete.mock.calls.length]).toEqual([shows, passes]);
    expect(animation.isPlaying).toBe(isPlaying);
  },
);
