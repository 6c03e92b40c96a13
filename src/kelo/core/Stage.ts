import { Container } from 'pixi.js';
import { type Callback, CallList } from './CallList.ts';
import { CallQueue } from './CallQueue.ts';
import { Time } from './Time.ts';
import type { Transform } from './Transform.ts';

/** The one main loop, and the node that all root objects hang in. */
export class Stage {
  readonly node = new Container({ label: 'Stage' });
  /** What can be seen of it, in design pixels. */
  width = 960;
  height = 640;
  /** The objects without a parent. */
  readonly roots: Transform[] = [];
  /** The most one-frame calls that a pass runs; a negative number means all. */
  oneFrameCallCount = -1;

  private readonly oneFrameCalls = new CallQueue();
  private readonly updates = new CallList();
  private readonly laterCalls = new CallQueue();

  /** One pass. Everything that happens over time happens in here, in this order. */
  update(): void {
    Time.onUpdate();
    this.oneFrameCalls.run(this.oneFrameCallCount);
    this.updates.run();
    this.laterCalls.runPresent();
    Time.frameCount++;
  }

  /** Every pass from now on; a callback that is already there moves to the end. */
  addUpdate(callback: Callback): void {
    this.updates.remove(callback);
    this.updates.add(callback);
  }

  removeUpdate(callback: Callback): void {
    this.updates.remove(callback);
  }

  haveUpdate(callback: Callback): boolean {
    return this.updates.has(callback);
  }

  /** Once, at the start of the next pass, or still in this one when its turn is not over. */
  addOneFrameCall(callback: Callback): void {
    this.oneFrameCalls.add(callback);
  }

  removeOneFrameCall(callback: Callback): void {
    this.oneFrameCalls.remove(callback);
  }

  /** Once, at the end of this pass; called between passes or from such a call, at the end of the next. */
  callLater(callback: Callback): void {
    this.laterCalls.add(callback);
  }

  removeCallLater(callback: Callback): void {
    this.laterCalls.remove(callback);
  }
}

export const stage = new Stage();
