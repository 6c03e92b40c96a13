import { load } from '../../platform/loader.ts';
import { findPrefab, type ScreenType } from './screens.ts';

/** Stands for a window or a row that can be built any number of times, by `instantiate`. */
export class Prefab {
  constructor(readonly key: string) {}

  get type(): ScreenType {
    return findPrefab(this.key);
  }
}

export const Resource = {
  /** Loads nothing: the files have come with the screen that uses the prefab. */
  load: (key: string): Prefab => new Prefab(key),

  /** The prefab, once its files are there. */
  async loadAsync(key: string): Promise<Prefab> {
    const prefab = new Prefab(key);
    await load(new prefab.type().resource);
    return prefab;
  },

  /** Calls `onProgress(finished, total)` after each file. A missing file is logged and stops nothing. */
  loadResources: load,
};
