import { Debug } from './Debug.ts';

export type Callback = () => void;

/**
 * Callbacks that may be added and removed while the list runs. Removing one never makes another
 * miss its turn, one added during a run still runs in it, and an error in one stops no other.
 */
export class CallList {
  private entries: (Callback | null)[] = [];
  private running = false;
  private hasHoles = false;

  get length(): number {
    return this.entries.length;
  }

  has(callback: Callback): boolean {
    return this.entries.includes(callback);
  }

  add(callback: Callback): void {
    this.entries.push(callback);
  }

  remove(callback: Callback): void {
    const index = this.entries.indexOf(callback);
    if (index < 0) return;
    if (this.running) {
      this.entries[index] = null;
      this.hasHoles = true;
    } else {
      this.entries.splice(index, 1);
    }
  }

  /** Calls every entry. */
  run(): void {
    this.call(Number.POSITIVE_INFINITY);
    this.closeHoles();
  }

  /** Calls the first `count` entries and takes them off the list. */
  drain(count = Number.POSITIVE_INFINITY): void {
    const called = this.call(count);
    if (called > 0) this.entries.splice(0, called);
    this.closeHoles();
  }

  private call(count: number): number {
    this.running = true;
    let index = 0;
    for (; index < this.entries.length && index < count; index++) {
      try {
        this.entries[index]?.();
      } catch (error) {
        Debug.logError(error);
      }
    }
    this.running = false;
    return index;
  }

  private closeHoles(): void {
    if (!this.hasHoles) return;
    this.entries = this.entries.filter((entry) => entry !== null);
    this.hasHoles = false;
  }
}
