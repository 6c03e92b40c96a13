import { destroy, type GameObject, instantiate, Resource } from '../kelo/index.ts';
import type { Handler } from './handler.ts';

/** The one indicator that covers the whole game, when it is up. */
let shown: GameObject | null = null;

/** Builds a busy indicator at once: its pictures are there from the first scene on. */
export function buildBusy(key: string, timeoutCallBack?: Handler | null, thisObject?: unknown): GameObject {
  const root = instantiate(Resource.load(key));
  if (timeoutCallBack && thisObject) root.sendMessage('setData', { timeoutCallBack, thisObject });
  return root;
}

/** One that has gone by itself, with its scene or after its time-out, is not in the way of the next. */
export function showBusy(key: string | null, timeoutCallBack: Handler | null, thisObject: unknown): void {
  if (!shown || shown.isDestroyed) {
    shown = buildBusy(key || 'prefab/LoadingUI', timeoutCallBack, thisObject);
  }
}

export function hideBusy(): void {
  if (shown && !shown.isDestroyed) destroy(shown);
  shown = null;
}
