import {
  Application,
  Debug,
  type GameObject,
  hasScreen,
  instantiate,
  type Prefab,
  Resource,
} from '../kelo/index.ts';
import type { WindowKey } from '../screens.ts';
import { globals } from './globals.ts';
import type { Handler } from './handler.ts';

const BANNER = 'prefab/vek/BannerUI';

/** Builds a screen once its files are there, and hands its root to `ready` before it starts. */
export async function openScreen(key: WindowKey, ready: (root: GameObject) => void): Promise<void> {
  const prefab = await find(key);
  if (!prefab) return;
  // What is built now would go with the old scene, unread.
  let scene: Promise<void> | undefined;
  while (scene !== Application.levelReady) {
    scene = Application.levelReady;
    await scene;
  }
  try {
    ready(instantiate(prefab));
  } catch (error) {
    Debug.logError(error);
  }
}

/** The player is told when the network is down, and asked for patience when the game has no such window yet. */
async function find(key: WindowKey): Promise<Prefab | null> {
  try {
    return await Resource.loadAsync(key);
  } catch (error) {
    Debug.logWarning(error);
    const { functionIsDevelop, windowLoadFailTip } = globals.texts;
    if (key !== BANNER) openBanner(null, { message: hasScreen(key) ? windowLoadFailTip : functionIsDevelop });
    return null;
  }
}

export interface BannerData {
  message: string;
  /** Seconds; 0 or nothing: as long as the text takes to read. */
  duration?: number;
  /** A banner with this handler asks a question, with two buttons. */
  okHandler?: Handler | null;
  cancelHandler?: Handler | null;
  thisObject?: unknown;
  okButtonText?: string | null;
  cancelButtonText?: string | null;
}

export function openBanner(key: WindowKey | null, data: BannerData): void {
  openScreen(key || BANNER, (root) => root.sendMessage('setData', data));
}
