import {
  Application,
  Debug,
  type GameObject,
  instantiate,
  type Prefab,
  Resource,
  type Transform,
} from '../kelo/index.ts';
import type { AlertData } from './Alert.ts';
import type { DialogData } from './Dialog.ts';
import type { WindowKey } from './game.ts';
import { globals } from './globals.ts';
import type { Handler } from './handler.ts';
import type { NoticeData } from './Notice.ts';

const BANNER = 'prefab/vek/BannerUI';

/** Each popup by its turn: one whose files take longer lies beneath what was asked for after it. */
const turns = new WeakMap<GameObject, number>();
let lastTurn = 0;
/** What is said or asked lies above the windows, also above those that open after it, and banners above all. */
const NOTICES = 1e9;
const BANNERS = 2e9;

type Ready = (root: GameObject) => void;

/** The windows on their way by their keys, and the questions by their texts. */
const coming = new Map<string, { scene: Promise<void>; openers: Ready[] }>();

/**
 * Opens a window for an object of the scene, or for one that outlives it. It comes once, however often it is asked for
 * meanwhile, and hears them all; and not at all when the scene changes. A dialog is told apart by the text of its
 * `question`, lies above the windows, and comes into the next scene too when its opener outlives this one.
 */
export async function openWindow(
  key: WindowKey,
  opener: Transform,
  ready: Ready,
  question?: string,
): Promise<void> {
  const { isGlobal } = opener.root.gameObject;
  if (Application.isLoadingLevel && !isGlobal) return;
  const name = question ?? key;
  const scene = Application.levelReady;
  const underWay = coming.get(name);
  if (underWay?.scene === scene) {
    underWay.openers.push(ready);
    return;
  }
  const window = { scene, openers: [ready] };
  coming.set(name, window);
  const tellAll = (root: GameObject) => {
    for (const tell of window.openers) tell(root);
  };
  const outlivesScene = isGlobal && question !== undefined;
  const isWanted = () => outlivesScene || Application.levelReady === scene;
  await openScreen(key, tellAll, isWanted, question === undefined ? 0 : NOTICES);
  if (coming.get(name) === window) coming.delete(name);
}

/** Builds a screen once its files are there, and hands its root to `ready` before it starts. */
export async function openScreen(
  key: WindowKey,
  ready: Ready,
  isWanted = () => true,
  layer = 0,
): Promise<void> {
  const turn = layer + ++lastTurn;
  const prefab = await find(key);
  if (!prefab) return;
  // What is built now would go with the old scene, unread.
  let scene: Promise<void> | undefined;
  while (scene !== Application.levelReady) {
    scene = Application.levelReady;
    await scene;
  }
  if (!isWanted()) return;
  try {
    // On top, since nobody could read it beneath a busy indicator. What belongs above it comes along.
    const root = instantiate(prefab);
    turns.set(root, turn);
    const above = Application.stage.roots.filter(({ gameObject }) => (turns.get(gameObject) ?? 0) > turn);
    for (const other of above) lift(other);
    ready(root);
  } catch (error) {
    Debug.logError(error);
  }
}

/** To the top, in its place on the screen. */
function lift(root: Transform): void {
  const { x, y } = root;
  root.setParentAt(null);
  Object.assign(root, { x, y });
}

/** The player is told when it does not come. */
async function find(key: WindowKey): Promise<Prefab | null> {
  try {
    return await Resource.loadAsync(key);
  } catch (error) {
    Debug.logWarning(error);
    if (key !== BANNER) openBanner(null, { message: globals.texts.windowLoadFailTip });
    return null;
  }
}

const setData = (data: NoticeData) => (root: GameObject) => root.sendMessage('setData', data);

export function openAlert(key: WindowKey | null, data: AlertData): void {
  openScreen(key || 'prefab/vek/AlertUI', setData(data), undefined, NOTICES);
}

/** Asked again while it is on its way, a question comes once, with the handlers that it was given last. */
export function openDialog(key: WindowKey | null, data: DialogData, asker: Transform): void {
  openWindow(key || 'prefab/vek/DialogUI', asker, setData(data), data.message);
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
  openScreen(key || BANNER, setData(data), undefined, BANNERS);
}
