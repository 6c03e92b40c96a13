import { forgetFiles, load, loadLater, onArrival } from '../../platform/loader.ts';
import { first, later } from '../../platform/queue.ts';
import { AsyncOperation } from './AsyncOperation.ts';
import { Debug } from './Debug.ts';
import { fetchScreen, fetchScreens, findScreen, isKnown, type ScreenType } from './screens.ts';

/** Milliseconds without any news of the code or files that a screen waits for. */
const PATIENCE = 8_000;

/** What the player waits for; nothing, when the line has gone silent. However slow it is, a screen comes whole. */
async function wait<T>(work: Promise<T>): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stopListening = () => {};
  const silence = new Promise<undefined>((resolve) => {
    const start = () => {
      clearTimeout(timer);
      timer = setTimeout(resolve, PATIENCE, undefined);
    };
    stopListening = onArrival(start);
    start();
  });
  try {
    return await first(Promise.race([work, silence]));
  } finally {
    stopListening();
    clearTimeout(timer);
  }
}

/** Stands for a window or a row that can be built any number of times, by `instantiate`. */
export class Prefab {
  constructor(private readonly screen: ScreenType | string) {}

  get type(): ScreenType {
    return typeof this.screen === 'string' ? findScreen(this.screen) : this.screen;
  }
}

async function fetchPrefab(key: string, operation: AsyncOperation<Prefab>): Promise<void> {
  const type = await wait(fetchScreen(key));
  if (!type) throw new Error(`The code of ${key} does not come.`);
  await Resource.loadResources(new type().resource, operation, () => new Prefab(type));
}

function loadPrefab(screen: ScreenType): Prefab;
function loadPrefab(key: string): Prefab | null;
function loadPrefab(screen: ScreenType | string): Prefab | null {
  if (typeof screen !== 'string' || isKnown(screen)) return new Prefab(screen);
  Debug.logError(`预设 ${screen} 不存在！`);
  return null;
}

export const Resource = {
  /**
   * By its class or key. Loads nothing: all has come with the screen that uses the prefab. Of a key that nobody knows
   * there is none, which is logged.
   */
  load: loadPrefab,

  /** The prefab, once its code and files are there. Between the two, nothing begins that may come later. */
  loadAsync(key: string): AsyncOperation<Prefab> {
    const operation = new AsyncOperation<Prefab>();
    first(fetchPrefab(key, operation)).catch(operation.fail);
    return operation;
  },

  /** Fetches what may open later, however long that takes: nobody waits for it. */
  async prepare(key: string): Promise<void> {
    const type = await later(() => fetchScreen(key));
    await loadLater(new type().resource);
  },

  /** Fetches files that nobody waits for yet. */
  loadLater: (paths: readonly string[]): Promise<void> => loadLater(paths),

  /** Fetches the code of all screens, so that each opens at once. */
  loadScreens: (): Promise<void> => later(fetchScreens),

  /** Forgets all pictures; what is shown stays, and a new screen fetches its own again. */
  unloadUnusedAssets: forgetFiles,

  /**
   * The operation tells how far it is, and ends with what `callBack` answers. A missing file is logged and stops
   * nothing; a picture that comes later shows when it comes.
   */
  async loadResources<T = void>(
    paths: readonly string[],
    operation = new AsyncOperation<T>(),
    callBack?: () => T,
  ): Promise<void> {
    await wait(load(paths, (finished, total) => operation.proceed(finished / total)));
    operation.finish(callBack?.() as T);
  },
};
