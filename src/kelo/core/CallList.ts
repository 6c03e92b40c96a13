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
}

/** An error ends the callback alone. */
export function attempt(callback: Callback): void {
  try {
    callback();
  } catch (error) {
    Debug.logError(error);
  }
}
