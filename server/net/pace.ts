/** Counts what each of many does within a second, or within another time. */
export class Pace<Who> {
  readonly #most: number;
  readonly #span: number;
  readonly #counts = new Map<Who, number>();
  #current = 0;

  constructor(most: number, span = 1_000) {
    this.#most = most;
    this.#span = span;
  }

  /** Once more, at that moment: answers whether it was once too often. */
  isTooFast(who: Who, now: number): boolean {
    const current = Math.floor(now / this.#span);
    if (current !== this.#current) this.#counts.clear();
    this.#current = current;
    const count = (this.#counts.get(who) ?? 0) + 1;
    this.#counts.set(who, count);
    return count > this.#most;
  }
}
