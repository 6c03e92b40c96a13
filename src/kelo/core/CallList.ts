import { Debug } from './Debug.ts';

export type Callback = () => void;

/**
 * Callbacks in order, each at most once. While they run any of them may be added or removed, and an
 * error in one stops no other.
 */
export class CallList {
  private readonly calls = new Set<Callback>();

  add(callback: Callback): void {
    this.calls.add(callback);
  }

  remove(callback: Callback): void {
    this.calls.delete(callback);
  }

  has(callback: Callback): boolean {
    return this.calls.has(callback);
  }

  /** Calls them all, also those added meanwhile. */
  run(): void {
    this.calls.forEach(attempt);
  }

  /** The same, and each leaves the list as its turn comes; at most the first `count`, unless that is negative. */
  drain(count = -1): void {
    if (this.calls.size === 0) return;
    for (const callback of this.calls) {
      if (count-- === 0) return;
      this.calls.delete(callback);
      attempt(callback);
    }
  }

  /** The same, but those added meanwhile wait for the next time. */
  drainPresent(): void {
    if (this.calls.size === 0) return;
    const end = () => {};
    this.calls.add(end);
    for (const callback of this.calls) {
      this.calls.delete(callback);
      if (callback === end) return;
      attempt(callback);
    }
  }
}

/** An error ends the callback alone. */
export function attempt(callback: Callback): void {
  try {
    callback();
  } catch (error) {
    Debug.logError(error);
  }
}
