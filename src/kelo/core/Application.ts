import { shell } from '../../platform/shell.ts';
import { destroyImmediate } from './destroy.ts';
import type { Parser } from './Parser.ts';
import { quitCallbacks } from './quit.ts';
import { Resource } from './Resource.ts';
import { stage } from './Stage.ts';
import { findScreen } from './screens.ts';

/** The system the game runs on, also inside a web page. */
export const RuntimePlatform = { IPhonePlayer: 0, WindowsPlayer: 1, OSXWebPlayer: 2, Android: 3 } as const;
export type RuntimePlatform = (typeof RuntimePlatform)[keyof typeof RuntimePlatform];

const platforms = {
  ios: RuntimePlatform.IPhonePlayer,
  windows: RuntimePlatform.WindowsPlayer,
  mac: RuntimePlatform.OSXWebPlayer,
  android: RuntimePlatform.Android,
};

let newestScene: Parser | null = null;
let canQuit = true;

export const Application = {
  stage,
  isWebPlayer: shell.isWebPlayer,
  platform: (shell.system && platforms[shell.system]) as RuntimePlatform | null,

  /** The scene asked for last, from that moment on. */
  loadedLevelName: null as string | null,
  isLoadingLevel: false,
  /** Through when the scene asked for last is there. */
  levelReady: Promise.resolve(),

  /**
   * Replaces the scene. The old one runs on until the files of the new one are there; of two loads
   * under way only the later counts.
   */
  loadLevel(name: string): Promise<void> {
    const load = Application.replaceLevel(name);
    Application.levelReady = load.catch(() => {});
    return load;
  },
  async replaceLevel(name: string): Promise<void> {
    const scene = new (findScreen(name))();
    newestScene = scene;
    Application.loadedLevelName = name;
    Application.isLoadingLevel = true;
    await Resource.loadResources(scene.resource);
    if (scene !== newestScene) return;
    Application.isLoadingLevel = false;
    for (const { gameObject } of [...stage.roots]) if (!gameObject.isGlobal) destroyImmediate(gameObject);
    scene.init();
    // Not in one go with the building, which takes a phone long enough.
    setTimeout(() => Resource.loadLater(scene.laterResource));
  },

  /** Fetches the files of a scene that is sure to come next, while the player still waits for something else. */
  prepareLevel: (name: string): Promise<void> => Resource.loadResources(new (findScreen(name))().resource),

  /** Ends the game, unless one of those asked in `onApplicationQuit` calls `cancelQuit`. */
  quit(): void {
    canQuit = true;
    quitCallbacks.run();
    if (canQuit) shell.quit();
  },

  cancelQuit(): void {
    canQuit = false;
  },
};
