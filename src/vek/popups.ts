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

/** The windows on their way, each with the scene that it is for and those who asked for it. */
const coming = new Map<WindowKey, { scene: Promise<void>; openers: Ready[] }>();

/**
 * Opens a window for an object of the scene, or for one that outlives it. It comes once, however often it is
 * asked for meanwhile, and hears them all; and not at all when the scene changes.
 */
export async function openWindow(key: WindowKey, opener: Transform, ready: Ready): Promise<void> {
  if (Application.isLoadingLevel && !opener.root.gameObject.isGlobal) return;
  const scene = Application.levelReady;
  const underWay = coming.get(key);
  if (underWay?.scene === scene) {
    underWay.openers.push(ready);
    return;
  }
  const window = { scene, openers: [ready] };
  coming.set(key, window);
  const tellAll = (root: GameObject) => {
    for (const tell of window.openers) tell(root);
  };
  await openScreen(key, tellAll, () => Application.levelReady === scene);
  if (coming.get(key) === window) coming.delete(key);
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

function openNotice(key: WindowKey, data: NoticeData, isWanted?: () => boolean): Promise<void> {
  return openScreen(key, (root) => root.sendMessage('setData', data), isWanted, NOTICES);
}

export function openAlert(key: WindowKey | null, data: AlertData): void {
  openNotice(key || 'prefab/vek/AlertUI', data);
}

/** The questions on their way, each with the scene in which it was asked. */
const asked = new Map<string, Promise<void>>();

/** A question comes once, however often it is asked meanwhile; what an object of the scene asks, in that scene alone. */
export async function openDialog(key: WindowKey | null, data: DialogData, asker: Transform): Promise<void> {
  const { isGlobal } = asker.root.gameObject;
  const scene = Application.levelReady;
  if (asked.get(data.message) === scene || (Application.isLoadingLevel && !isGlobal)) return;
  asked.set(data.message, scene);
  await openNotice(key || 'prefab/vek/DialogUI', data, () => isGlobal || Application.levelReady === scene);
  if (asked.get(data.message) === scene) asked.delete(data.message);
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
  openScreen(key || BANNER, (root) => root.sendMessage('setData', data), undefined, BANNERS);
}
