/*
 * Checks how one scene replaces another and how a window is loaded, with a loader that fetches
 * nothing. Each path asked for leaves its resolver in `arrivals`, and a test plays the network by
 * calling it in the order it wants to try. The names of the stage's roots then tell which scene
 * was built. `arrivals` is not emptied between tests; a path asked for again replaces its
 * resolver.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { later } from '../../platform/queue.ts';
import {
  Application,
  Behaviour,
  dontDestroyOnLoad,
  Parser,
  piece,
  Resource,
  stage,
  thing,
} from '../index.ts';
import { freshStage } from '../testing.ts';
import { registerScreens } from './screens.ts';

const arrivals = new Map<string, () => void>();
let tellArrival = () => {};

// Vitest lifts this above the imports, so the factory may run before the two variables above are
// set; that is why only the inner functions touch them.
vi.mock(import('../../platform/loader.ts'), async (original) => ({
  ...(await original()),
  load: ([path]) => new Promise((done) => arrivals.set(path, done)),
  onArrival: (listener) => {
    tellArrival = listener;
    return () => {};
  },
}));

class Kept extends Behaviour {
  awake() {
    dontDestroyOnLoad(this);
  }
}

class First extends Parser {
  override readonly resource = ['first'];
  readonly root = [thing('global', [piece(Kept)]), thing('first')];
}
class Second extends Parser {
  override readonly resource = ['second'];
  readonly root = thing('second');
}

const shown = () => stage.roots.map((root) => root.name);

beforeEach(() => {
  freshStage();
  registerScreens({ First, Second });
});

test('a scene stays until the files of the next are there, and global roots outlive it', async () => {
  const first = Application.loadLevel('First');
  arrivals.get('first')?.();
  await first;
  const second = Application.loadLevel('Second');
  expect([Application.loadedLevelName, Application.isLoadingLevel, shown()]).toEqual([
    'Second',
    true,
    ['global', 'first'],
  ]);
  arrivals.get('second')?.();
  await second;
  expect([Application.isLoadingLevel, shown()]).toEqual([false, ['global', 'second']]);
});

test('the scene asked for last wins, even when its files come first', async () => {
  const loads = [Application.loadLevel('First'), Application.loadLevel('Second')];
  // Second is built first; First then finds that it is no longer the newest scene and leaves the
  // stage alone, though its promise still ends.
  arrivals.get('second')?.();
  arrivals.get('first')?.();
  await Promise.all(loads);
  expect(shown()).toEqual(['second']);
});

test('a scene comes, whatever goes wrong where one hears how far it is; one that cannot is told of', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = Application.loadLevelAsync('Second');
  load.callBack = () => {
    throw new Error('broken');
  };
  load.proceed(0.5);
  arrivals.get('second')?.();
  await load;
  expect(shown()).toEqual(['second']);
  // One error from `proceed(0.5)` and one from the call on finishing; `attempt` catches both, so
  // the promise still resolves.
  expect(logged).toHaveBeenCalledTimes(2);
  Application.loadLevel('Nowhere');
  // `levelReady` logs the failure and resolves all the same, which makes the third error.
  await Application.levelReady;
  expect(logged).toHaveBeenCalledTimes(3);
});

test('a scene waits as long as anything of it comes, however slowly, and not for a dead line', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  Application.loadLevel('First');
  // Five gaps of 7 s make 35 s in all, and `first` never resolves: each arrival starts the wait
  // afresh, until 8 s of silence end it.
  for (let piece = 0; piece < 5; piece++) {
    await vi.advanceTimersByTimeAsync(7_000);
    tellArrival();
  }
  expect(Application.isLoadingLevel).toBe(true);
  await vi.advanceTimersByTimeAsync(8_000);
  expect(Application.isLoadingLevel).toBe(false);
});

test('a window has the line for itself until its code and its files are there', async () => {
  class Window extends Parser {
    override readonly resource = ['window'];
    readonly root = thing('window');
  }
  registerScreens({ 'prefab/Window': async () => ({ Window }) });
  const window = Resource.loadAsync('prefab/Window');
  const told = vi.fn();
  window.callBack = ({ isDone, progress, data }) => told(isDone, progress, data?.type);
  const music = vi.fn(async () => {});
  later(music);
  // The code of the window comes through a promise, so its files are not asked for at once.
  await vi.waitUntil(() => arrivals.has('window'));
  expect(music).not.toHaveBeenCalled();
  arrivals.get('window')?.();
  await window;
  expect(told.mock.calls).toEqual([[true, 1, Window]]);
  await vi.waitFor(() => expect(music).toHaveBeenCalledOnce());
});
