import { load, loadLater } from '../../platform/loader.ts';
import { first } from '../../platform/queue.ts';
import { fetchScreen, fetchScreens, findScreen, type ScreenType } from './screens.ts';

/** Milliseconds that a screen waits for its code, and then for its files. */
const PATIENCE = 8_000;

/** Nothing, when it takes too long. */
function inTime<T>(work: Promise<T>): Promise<T | undefined> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(resolve, PATIENCE, undefined);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Stands for a window or a row that can be built any number of times, by `instantiate`. */
export class Prefab {
  constructor(private readonly screen: ScreenType | string) {}

  get type(): ScreenType {
    return typeof this.screen === 'string' ? findScreen(this.screen) : this.screen;
  }
}

export const Resource = {
  /** By its class or key. Loads nothing: all has come with the screen that uses the prefab. */
  load: (screen: ScreenType | string): Prefab => new Prefab(screen),

  /** The prefab, once its code and files are there. */
  async loadAsync(key: string): Promise<Prefab> {
    const type = await first(inTime(fetchScreen(key)));
    if (!type) throw new Error(`The code of ${key} does not come.`);
    await Resource.loadResources(new type().resource);
    return new Prefab(type);
  },

  /** Fetches what will open by itself, however long that takes: nobody waits for it. */
  async prepare(key: string): Promise<void> {
    const type = await fetchScreen(key);
    await loadLater(new type().resource);
  },

  /** Fetches files that nobody waits for yet. */
  loadLater,

  /** Fetches the code of all screens, so that each opens at once. */
  loadScreens: fetchScreens,

  /**
   * Calls `onProgress(finished, total)` after each file. A missing file is logged and stops nothing; a picture
   * that comes later shows when it comes.
   */
  async loadResources(
    paths: readonly string[],
    onProgress?: (finished: number, total: number) => void,
  ): Promise<void> {
    await first(inTime(load(paths, onProgress)));
  },
};
