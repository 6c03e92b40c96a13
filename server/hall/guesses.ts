import type { World } from '../contract.ts';

const MINUTE = 60_000;
/** Thirty phones that come to a party behind one address name sixty accounts. */
const MOST_NAMES = 100;

/** Whoever names one account after the other wants to find out which there are. */
export class Guesses {
  readonly #world: World;
  /** The accounts that each address has named within this minute. */
  readonly #named = new Map<string, Set<string>>();
  #until = 0;
  /** Accounts with the addresses that they have logged in from: to name them there again is no guess. */
  readonly #atHome = new Set<string>();

  constructor(world: World) {
    this.#world = world;
  }

  /** Whether the address may hear of this account. It may name the same one as often as a bad line asks for. */
  allow(address: string, name: string): boolean {
    if (this.#atHome.has(`${address} ${name}`)) return true;
    const now = this.#world.now();
    if (now >= this.#until) {
      this.#named.clear();
      this.#until = now + MINUTE;
    }
    const named = this.#named.get(address) ?? new Set();
    this.#named.set(address, named);
    if (named.size < MOST_NAMES) named.add(name);
    return named.has(name);
  }

  /** The account has logged in from there: whatever others try behind the same address, it can come back. */
  remember(address: string, name: string): void {
    this.#atHome.add(`${address} ${name}`);
  }
}
