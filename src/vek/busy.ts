import {
  Application,
  clearTimeout,
  destroyImmediate,
  type GameObject,
  instantiate,
  type Prefab,
  Resource,
  setTimeout,
} from '../kelo/index.ts';
import type { WindowKey } from './game.ts';
import type { Handler } from './handler.ts';

const OVER_ALL = 'prefab/LoadingUI';

/** The one indicator that covers the whole game, when it is up. */
let shown: GameObject | null = null;
/** Windows and such on their way. */
let coming = 0;

/** Whether the player waits for an answer or a window, and can touch nothing. */
export const isBusy = (): boolean => coming > 0 || (shown !== null && !shown.isDestroyed);

/** Builds a busy indicator at once: its pictures are there from the first scene on. */
export function buildBusy(
  key: WindowKey,
  timeoutCallBack?: Handler | null,
  thisObject?: unknown,
): GameObject {
  const root = instantiate(Resource.load(key) as Prefab);
  if (timeoutCallBack && thisObject) root.sendMessage('setData', { timeoutCallBack, thisObject });
  return root;
}

/** One that has gone by itself, with its scene or after its time-out, is not in the way of the next. */
export function showBusy(key: WindowKey | null, timeoutCallBack: Handler | null, thisObject: unknown): void {
  if (!shown || shown.isDestroyed) {
    shown = buildBusy(key || OVER_ALL, timeoutCallBack, thisObject);
  }
}

/** The answer is there, and the player reads it: the indicator stays, but no longer gives up. */
export function keepBusy(): void {
  if (shown && !shown.isDestroyed) shown.sendMessage('keep');
}

/** Something has come of what the game waits for, and the rest gets all its time. */
export function renewBusy(): void {
  if (shown && !shown.isDestroyed) shown.sendMessage('renew');
}

/** On the way to another scene it stays until that is there, so that nobody looks at a bare background. */
export function hideBusy(): void {
  const busy = shown;
  keepBusy();
  shown = null;
  if (!busy || busy.isDestroyed) return;
  setTimeout(() => {
    if (!busy.isDestroyed && !Application.isLoadingLevel) destroyImmediate(busy);
  });
}

/** Covers the game while something is on its way. What is there within the pass needs no cover. */
export async function coverWhile(work: Promise<void>): Promise<void> {
  const covers: GameObject[] = [];
  const timer = setTimeout(() => covers.push(buildBusy(OVER_ALL)));
  coming++;
  try {
    await work;
  } finally {
    coming--;
    clearTimeout(timer);
    for (const cover of covers) if (!cover.isDestroyed) destroyImmediate(cover);
  }
}
