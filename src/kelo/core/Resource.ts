import { load } from '../../platform/loader.ts';
import { findScreen, type ScreenType } from './screens.ts';

/** Milliseconds that a screen waits for its files. A picture that comes later shows when it comes. */
const PATIENCE = 8_000;

type Progress = (finished: number, total: number) => void;

function loadInTime(paths: readonly string[], onProgress?: Progress): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, PATIENCE);
    load(paths, onProgress).then(() => {
      clearTimeout(timer);
      resolve();
    });
  });
}

/** Stands for a window or a row that can be built any number of times, by `instantiate`. */
export class Prefab {
  constructor(readonly key: string) {}

  get type(): ScreenType {
    return findScreen(this.key);
  }
}

export const Resource = {
  /** Loads nothing: the files have come with the screen that uses the prefab. */
  load: (key: string): Prefab => new Prefab(key),

  /** The prefab, once its files are there. */
  async loadAsync(key: string): Promise<Prefab> {
    const prefab = new Prefab(key);
    await loadInTime(new prefab.type().resource);
    return prefab;
  },

  /** Calls `onProgress(finished, total)` after each file. A missing file is logged and stops nothing. */
  loadResources: loadInTime,
};
