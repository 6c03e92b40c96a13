import { randomBytes } from 'node:crypto';
import type { World } from '../contract.ts';

/** Small, quick and repeatable; good enough to shuffle the same deck in every run of a test. */
function seeded(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

const unpredictable = () => randomBytes(6).readUIntBE(0, 6) / 2 ** 48;

/** Real time, `speed` times as fast. */
export class Clock implements World {
  readonly random: () => number;
  readonly #speed: number;
  readonly #began = Date.now();
  #skipped = 0;
  readonly #timers = new Set<NodeJS.Timeout>();
  #stopped = false;

  constructor(speed = 1, seed?: number) {
    this.#speed = speed;
    this.random = seed === undefined ? unpredictable : seeded(seed);
  }

  now(): number {
    return this.#began + (Date.now() - this.#began) * this.#speed + this.#skipped;
  }

  /** It is that much later at once; whoever waits for something waits as long as before. */
  skip(ms: number): void {
    this.#skipped += ms;
  }

  /** What is overdue, as after a skip, comes at once. */
  after(ms: number, callback: () => void): () => void {
    if (this.#stopped) return () => {};
    const timer = setTimeout(() => {
      this.#timers.delete(timer);
      try {
        callback();
      } catch (error) {
        console.error('A timer failed:', error);
      }
    }, Math.max(0, ms) / this.#speed);
    this.#timers.add(timer);
    return () => {
      clearTimeout(timer);
      this.#timers.delete(timer);
    };
  }

  forPeople(ms: number): number {
    return ms * this.#speed;
  }

  /** Nothing calls back any more. */
  stop(): void {
    this.#stopped = true;
    for (const timer of this.#timers) clearTimeout(timer);
    this.#timers.clear();
  }
}
