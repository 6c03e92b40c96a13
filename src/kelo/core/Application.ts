import { leaveHistory } from '../../platform/history.ts';
import { page } from '../../platform/page.ts';
import { screen } from '../../platform/screen.ts';
import { shell } from '../../platform/shell.ts';
import { AsyncOperation } from './AsyncOperation.ts';
import { applicationHooks } from './applicationHooks.ts';
import type { Callback } from './CallList.ts';
import { Debug } from './Debug.ts';
import { destroyImmediate } from './destroy.ts';
import type { Parser } from './Parser.ts';
import { Resource } from './Resource.ts';
import { type Stage, stage } from './Stage.ts';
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

export const Application = {
  stage,
  isWebPlayer: shell.isWebPlayer,
  platform: (shell.system && platforms[shell.system]) as RuntimePlatform | null,

  /** The scene asked for last, from that moment on. */
  loadedLevelName: null as string | null,
  isLoadingLevel: false,
  /** Scenes built so far. */
  levelCount: 0,
  /** Through when the scene asked for last is there. */
  levelReady: Promise.resolve(),

  /**
   * Replaces the scene. The old one runs on until the files of the new one are there; of two loads
   * under way only the later counts.
   */
  loadLevel: (name: string): Promise<void> => Application.loadLevelAsync(name),
  loadLevelAsync(name: string): AsyncOperation {
    const operation = new AsyncOperation();
    Application.replaceLevel(name, operation).catch(operation.fail);
    Application.levelReady = operation.catch(Debug.logError);
    return operation;
  },
  async replaceLevel(name: string, operation: AsyncOperation): Promise<void> {
    const scene = new (findScreen(name))();
    newestScene = scene;
    Application.loadedLevelName = name;
    Application.isLoadingLevel = true;
    await Resource.loadResources(scene.resource, operation, () => {
      if (scene !== newestScene) return;
      Application.isLoadingLevel = false;
      Application.removeAllChildren(stage);
      scene.init();
      Application.levelCount++;
      // Not in one go with the building, which takes a phone long enough.
      setTimeout(() => Resource.loadLater(scene.laterResource));
    });
  },

  /** Destroys the objects that stand there, except those that outlive their scene. */
  removeAllChildren({ roots }: Stage): void {
    for (const { gameObject } of [...roots]) if (!gameObject.isGlobal) destroyImmediate(gameObject);
  },

  /** Other names for the same: under these, too, the old scene goes. */
  loadLevelAdditive: (name: string): Promise<void> => Application.loadLevel(name),
  loadLevelAsyncAdditive: (name: string): AsyncOperation => Application.loadLevelAsync(name),

  /** Fetches the files of a scene that is sure to come next, while the player still waits for something else. */
  prepareLevel: (name: string): Promise<void> => Resource.loadResources(new (findScreen(name))().resource),

  /** Nobody has cancelled the last `quit`. */
  canQuit: true,
  /** Ends the game, unless one of those asked in `onApplicationQuit` calls `cancelQuit`. */
  quit(): void {
    Application.canQuit = true;
    applicationHooks.onApplicationQuit.run();
    if (Application.canQuit) leaveHistory(() => shell.quit());
  },

  cancelQuit(): void {
    Application.canQuit = false;
  },
  addQuitCallBack(callBack: Callback): void {
    Application.removeQuitCallBack(callBack);
    applicationHooks.onApplicationQuit.add(callBack);
  },
  removeQuitCallBack: (callBack: Callback): void => applicationHooks.onApplicationQuit.remove(callBack),

  /** Begins the program anew. */
  restart: page.restart,
  openURL: page.open,
  /** Offers a picture of what is seen as a file of that name. */
  captureScreenshot: page.saveScreenshot,
  /** Calls a function of the page around the game, or an operation of the phone's shell. */
  externalCall: (functionName: string, ...values: unknown[]): unknown => page.call(functionName, values),
  registerLogCallback: Debug.registerLogCallback,

  keloVersion: (): string => '1.0.0',
  engine: 'PixiJS',
  /** As "zh-CN". */
  get systemLanguage(): string {
    return page.language;
  },
  /** Passes a second at the most; the device may show fewer. */
  get targetFrameRate(): number {
    return screen.frameRate;
  },
  set targetFrameRate(rate: number) {
    screen.frameRate = rate;
  },
  /** The most one-frame calls that a pass runs; a negative number means all. What has changed on screen is one. */
  get callCount(): number {
    return stage.oneFrameCallCount;
  },
  set callCount(count: number) {
    stage.oneFrameCallCount = count;
  },
};
