import { type Component, destroyImmediate, type GameObject, Tween } from '../kelo/index.ts';
import type { Animation } from './Animation.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';
import { callHandler, type Handler } from './handler.ts';

export interface LoadingData {
  timeoutCallBack: Handler;
  thisObject: unknown;
}

/** Tells the player that the game waits for something. Whoever puts it up takes it down. */
export class Loading extends BaseBehaviour {
  /** What shows only when the wait gets long. */
  loadingGroup: GameObject | null = null;
  /** Pictures that play while it shows. */
  loading: Animation | null = null;
  /** What turns, `interval` times in 5 seconds. */
  loading1: Component | null = null;
  interval = 5;
  /** With a handler, the indicator gives up after so many seconds. */
  timeout = 10;
  timeoutCallBack: Handler | null = null;
  thisObject: unknown = null;

  awake(): void {
    if (this.loadingGroup) {
      this.setVisible(this.loadingGroup, false);
      this.invoke('showLoadingGroup', 0.5);
    } else {
      this.addEffects();
    }
  }

  setData({ timeoutCallBack, thisObject }: LoadingData): void {
    this.timeoutCallBack = timeoutCallBack;
    this.thisObject = thisObject;
  }

  /** From now on without a time limit. */
  keep(): void {
    this.timeoutCallBack = null;
    this.cancelInvoke('timeoutTip');
  }

  start(): void {
    if (this.timeoutCallBack && this.thisObject) this.invoke('timeoutTip', this.timeout);
  }

  /** Counts its time anew. */
  renew(): void {
    this.cancelInvoke('timeoutTip');
    this.start();
  }

  showLoadingGroup(): void {
    if (this.loadingGroup) this.setVisible(this.loadingGroup, true);
    this.addEffects();
  }

  /** Starts what moves. It moves for ever. */
  addEffects(): void {
    this.loading?.refresh();
    if (!this.loading1) return;
    const { transform } = this.loading1;
    Tween.stop(transform);
    const again = () => {
      transform.rotation = 0;
      this.addEffects();
    };
    Tween.to(transform, 5000, { rotation: this.interval * 360, onComplete: again });
  }

  override onDestroy(): void {
    if (this.loading1) Tween.stop(this.loading1.transform);
    super.onDestroy();
  }

  /** Gone first, so that its owner can put up the next one. */
  timeoutTip(): void {
    destroyImmediate(this.gameObject);
    callHandler(this.timeoutCallBack, this.thisObject);
  }
}
