import { attempt, type Callback } from './CallList.ts';

/** Marks the end of those that were there when a run began. */
const END: Callback = () => {};

/** Callbacks that run once, in order; one that was added twice runs twice. */
export class CallQueue {
  private readonly calls: Callback[] = [];

  add(callback: Callback): void {
    this.calls.push(callback);
  }

  /** Takes out the first of its kind. */
  remove(callback: Callback): void {
    const index = this.calls.indexOf(callback);
    if (index >= 0) this.calls.splice(index, 1);
  }

  /** Calls them all, also those added meanwhile; or the first `count` of those that are there. */
  run(count = -1): void {
    let left = count < 0 ? Number.POSITIVE_INFINITY : Math.min(count, this.calls.length);
    while (this.calls.length > 0 && left-- > 0) attempt(this.calls.shift() as Callback);
  }

  /** The same, but those added meanwhile wait for the next time. */
  runPresent(): void {
    if (this.calls.length === 0) return;
    this.calls.push(END);
    for (let call = this.calls.shift(); call && call !== END; call = this.calls.shift()) attempt(call);
  }
}
