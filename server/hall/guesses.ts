import type { World } from '../contract.ts';

const MINUTE = 60_000;
/** A phone has one account or two. There may be several phones behind one address. */
const MOST_NAMES = 30;

/** Whoever names one account after the other wants to find out which there are. */
export class Guesses {
  readonly #world: World;
  /** The accounts that each address has named within this minute. */
  readonly #named = new Map<string, Set<string>>();
  #until = 0;

  constructor(world: World) {
    this.#world = world;
  }

  /** Answers whether the address has named too many. The same one may be named as often as a bad line asks for. */
  areTooMany(address: string, names: string[]): boolean {
    const now = this.#world.now();
    if (now >= this.#until) {
      this.#named.clear();
      this.#until = now + MINUTE;
    }
    const named = this.#named.get(address) ?? new Set();
    this.#named.set(address, named);
    for (const name of names) if (named.size <= MOST_NAMES) named.add(name);
    return named.size > MOST_NAMES;
  }
}
