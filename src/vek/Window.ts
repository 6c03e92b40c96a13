import { type Box, type Button, TouchEvent } from '../kelo/gui/index.ts';
import { Application, destroy, destroyImmediate, type GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';
import { buildBusy } from './busy.ts';
import { globals } from './globals.ts';

/**
 * A window over the scene. Its close button, a tap beside it and the Back key all end in `close`, which a
 * window overrides to say what its dismissal means.
 */
export class Window extends BaseBehaviour {
  /** The open windows, the top one last. One that has been closed stays for the rest of the pass. */
  static windowLists: Window[] = [];

  closeButton: Button | null = null;
  /** Covers everything under the window, and takes the taps. */
  maskBg: Box | null = null;
  /** Whether a tap on the mask closes the window. */
  autoClose = true;

  protected isClosing = false;
  private spinner: GameObject | null = null;

  /** What the player has on top. Nobody sees a window that is still hidden. */
  static get top(): Window | undefined {
    return Window.windowLists.findLast(({ gameObject }) => gameObject.active && gameObject.renderer.enabled);
  }

  /** Closes every window, the oldest first. */
  static cleanAll(): void {
    for (const window of [...Window.windowLists]) window.dismiss();
    Window.windowLists = [];
  }

  start(): void {
    if (this.closeButton) this.addEvent(TouchEvent.TouchTab, this.closeButton, this.onCloseButton);
    if (this.maskBg) this.addEvent(TouchEvent.TouchTab, this.maskBg, this.onMaskBg);
    // The buttons can be pressed at once, but nobody closes what nobody has seen.
    this.maskBg?.rest();
    Window.windowLists.push(this);
    // One that was asked for earlier, and took longer, lies beneath.
    const { roots } = Application.stage;
    Window.windowLists.sort((a, b) => roots.indexOf(a.transform) - roots.indexOf(b.transform));
  }

  /** The player wants to be rid of the window, by its cross, a tap beside it or Back. */
  onCloseButton(): void {
    this.dismiss();
  }

  onMaskBg(): void {
    if (this.autoClose) this.onCloseButton();
  }

  close(): void {
    this.isClosing = true;
    this.hideWindowLoading();
    destroy(this.gameObject);
  }

  override onDestroy(): void {
    this.leaveList();
    super.onDestroy();
  }

  /** Back and Escape: no window lets the game end, and the top one closes. */
  onApplicationQuit(): void {
    if (globals.globalBehaviour.forceExit) return;
    Application.cancelQuit();
    if (this === Window.top) this.onCloseButton();
  }

  /** For a window that nobody has asked for: hidden until it has something to say, it comes now. */
  protected appear(): void {
    this.gameObject.renderer.enabled = true;
    this.maskBg?.rest();
  }

  protected get isWaiting(): boolean {
    return this.spinner !== null && !this.spinner.isDestroyed;
  }

  /** A spinner over the window while it waits for its data. After 10 seconds it gives up and says so. */
  showWindowLoading(): void {
    if (this.isWaiting || this.isClosing) return;
    this.spinner = buildBusy('prefab/WindowLoadingUI', this.onNoReply, this);
  }

  hideWindowLoading(): void {
    // A moment later it could still give up.
    if (this.spinner && !this.spinner.isDestroyed) destroyImmediate(this.spinner);
    this.spinner = null;
  }

  /** `close`, unless the window is on its way out already. */
  protected dismiss(): void {
    if (!this.isClosing) this.close();
  }

  protected leaveList(): void {
    const place = Window.windowLists.indexOf(this);
    if (place >= 0) Window.windowLists.splice(place, 1);
  }

  /** What the window waits for does not come. */
  protected onNoReply(): void {
    this.hideWindowLoading();
    this.showBanner(null, globals.texts.windowLoadFailTip);
  }
}
