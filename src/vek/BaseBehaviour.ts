import { TouchEvent, UIBehaviour } from '../kelo/gui/index.ts';
import {
  AudioTool,
  Behaviour,
  type Component,
  Debug,
  type Event,
  type GameObject,
  off,
  on,
} from '../kelo/index.ts';
import { coverWhile, hideBusy, keepBusy, renewBusy, showBusy } from './busy.ts';
import type { DialogData } from './Dialog.ts';
import type { GlobalBehaviour } from './GlobalBehaviour.ts';
import type { Game, Opened, QuietKey, WindowKey } from './game.ts';
import { globals } from './globals.ts';
import type { HttpUrl } from './HttpUrl.ts';
import type { Handler } from './handler.ts';
import { openAlert, openBanner, openDialog, openScreen, openWindow } from './popups.ts';
import type { WebSocket } from './WebSocket.ts';

// biome-ignore lint/suspicious/noExplicitAny: each message has a value of its own kind
type Listener = (value: any) => void;

const TOUCHES: readonly string[] = [
  TouchEvent.TouchBegin,
  TouchEvent.TouchMove,
  TouchEvent.TouchTab,
  TouchEvent.TouchOut,
  TouchEvent.TouchOver,
];

/** Methods of a behaviour, each with the server command (or connection message) that it handles. */
export type Responses<Behaviour> = { readonly [Method in keyof Behaviour]?: string };

/** What every behaviour of the game can do: hear the server, listen to other objects, open windows. */
export abstract class BaseBehaviour extends Behaviour {
  /** `response: Responses<ShopWin> = { onShopList: CMDConfig.GET_SHOP_PROPLIST }` */
  readonly response: Responses<object> = {};

  private readonly subscriptions = new Map<string, Event>();

  get socket(): WebSocket {
    return globals.socket;
  }

  get httpUrl(): HttpUrl {
    return globals.httpUrl;
  }

  get appData(): Game['appData'] {
    return globals.appData;
  }

  get audioTool(): AudioTool {
    return AudioTool.getInstance() as AudioTool;
  }

  get globalBehaviour(): GlobalBehaviour {
    return globals.globalBehaviour;
  }

  /** After `start`, whatever a subclass has put there, the server is heard. */
  override call(name: string, value?: unknown): boolean {
    const isHeard = super.call(name, value);
    if (name === 'start' && !this.isDestroyed) this.initResponse();
    return isHeard;
  }

  /** To be called only where the server has to be heard before `start`. The subscriptions end with the behaviour. */
  initResponse(): void {
    for (const [method, message] of Object.entries(this.response as Record<string, string>)) {
      const handler = (this as unknown as Record<string, Listener | undefined>)[method];
      if (!handler) Debug.logError(`${this.name}没有处理${message}的方法${method}`);
      else if (!this.subscriptions.has(method))
        this.subscriptions.set(method, this.addEvent(message, this.socket, handler));
    }
  }

  onDestroy(): void {
    this.clearResponse();
  }

  clearResponse(): void {
    for (const [method, message] of Object.entries(this.response as Record<string, string>)) {
      const subscription = this.subscriptions.get(method);
      if (subscription) this.removeEvent(subscription);
      else Debug.logWarning(`${this.name}没有${message}监听请不要移除！`);
      this.subscriptions.delete(method);
    }
  }

  /** Calls `handler` on this behaviour for each such message of the target; a touch makes the target touchable. */
  addEvent(type: string, target: Component | GameObject, handler: Listener): Event {
    if (TOUCHES.includes(type)) {
      const drawn = target.getComponent(UIBehaviour);
      if (drawn) drawn.mouseEnabled = true;
    }
    return on(type, target, handler, this);
  }

  removeEvent(event: Event): void {
    off(event);
  }

  /** Builds a screen as soon as its files are there; `callBack` gets its root object before it starts. */
  loadAsyncResource(
    key: WindowKey,
    callBack?: (root: GameObject) => void,
    thisObject: unknown = null,
  ): Promise<void> {
    return openScreen(key, (root) => callBack?.call(thisObject, root));
  }

  /**
   * Opens a window by its key: `addWindow('prefab/SettingWindowUI')`. What it has to know it is told before it
   * starts: `addWindow('prefab/ShopWindowUI', (_, shop) => shop.setChoosedIndex(3))`. While its files are on
   * their way nothing can be touched. It stays away when the scene changes meanwhile.
   */
  addWindow(key: QuietKey): void;
  addWindow<Key extends WindowKey>(
    key: Key,
    callBack: (root: GameObject, window: Opened<Key>) => void,
    thisObject?: unknown,
  ): void;
  addWindow(
    key: WindowKey,
    callBack?: (root: GameObject, window: never) => void,
    thisObject: unknown = null,
  ): void {
    const tell = (root: GameObject) =>
      callBack?.call(thisObject, root, root.getComponent(BaseBehaviour) as never);
    coverWhile(openWindow(key, this.transform, tell));
  }

  /**
   * A message with one button. However it is closed, `okHandler` runs. Without a title, the title is the
   * picture 提示. With `isNews` it comes again in the next scene until it is read. Left out, that is so for
   * whatever outlives its scene and gives no `okHandler`.
   */
  showAlert(
    key: WindowKey | null,
    message: string,
    title?: string | null,
    buttonLabel?: string | null,
    okHandler?: Handler | null,
    thisObject: unknown = null,
    autoClose?: boolean | null,
    isNews = !okHandler && this.transform.root.gameObject.isGlobal,
  ): void {
    openAlert(key, { message, title, okButtonText: buttonLabel, okHandler, thisObject, autoClose, isNews });
  }

  /** A question: `okHandler` runs when it is confirmed, `cancelHandler` when it is closed in any other way. */
  showDialog(
    key: WindowKey | null,
    message: string,
    title?: string | null,
    okButtonText?: string | null,
    cancelButtonText?: string | null,
    okHandler?: Handler | null,
    cancelHandler?: Handler | null,
    thisObject: unknown = null,
  ): void {
    const data: DialogData = {
      message,
      title,
      okButtonText,
      cancelButtonText,
      okHandler,
      cancelHandler,
      thisObject,
    };
    openDialog(key, data, this.transform);
  }

  /** A strip at the top of the screen, for `duration` seconds or as long as its text takes to read. */
  showBanner(
    key: WindowKey | null,
    message: string,
    duration = 0,
    okHandler: Handler | null = null,
    cancelHandler: Handler | null = null,
    thisObject: unknown = null,
    okButtonText = globals.texts.ALERT_DEFAULT_BUTTON_CONFIRM_LABEL,
    cancelButtonText = globals.texts.ALERT_DEFAULT_BUTTON_CANCEL_LABEL,
  ): void {
    openBanner(key, {
      message,
      duration,
      okHandler,
      cancelHandler,
      thisObject,
      okButtonText,
      cancelButtonText,
    });
  }

  /**
   * Keeps the player from touching anything until `hideLoading`. There is one such indicator for the whole
   * game. With a handler and its object it gives up after 10 seconds.
   */
  showLoading(
    key: WindowKey | null = null,
    timeoutCallBack: Handler | null = null,
    thisObject: unknown = null,
  ): void {
    showBusy(key, timeoutCallBack, thisObject);
  }

  /** Leaves it up without a time limit, while the player reads what the answer was. */
  keepLoading(): void {
    keepBusy();
  }

  /** Gives what is still to come another 10 seconds. */
  renewLoading(): void {
    renewBusy();
  }

  hideLoading(): void {
    hideBusy();
  }

  setVisible(object: GameObject, visible: boolean): void {
    object.active = visible;
  }

  getVisible(object: GameObject): boolean {
    return object.active;
  }
}
