import { randomInt } from 'node:crypto';
import type { World } from '../contract.ts';

export const isPhone = (text: string) => /^1[3-9]\d{9}$/.test(text);

const GOOD_FOR = 10 * 60_000;
const NEXT_AFTER = 55_000;
const MOST_TRIES = 5;
/** From all addresses together. */
const MOST_WRONG = 100;

export type PinResult = 'right' | 'wrong' | 'expired';

/** Codes that prove a phone number. No message leaves this machine: they appear in the server's log. */
export class Pins {
  readonly #world: World;
  readonly #log: (line: string) => void;
  /** With the tries of each address: what a stranger tries uses up nobody else's. */
  readonly #sent = new Map<string, { pin: string; at: number; tries: Map<string, number>; wrong: number }>();

  constructor(world: World, log: (line: string) => void) {
    this.#world = world;
    this.#log = log;
  }

  /** Answers false when the last code is too fresh. */
  send(phone: string): boolean {
    const last = this.#sent.get(phone);
    if (last && this.#world.now() - last.at < NEXT_AFTER) return false;
    const pin = String(randomInt(100_000, 1_000_000));
    this.#sent.set(phone, { pin, at: this.#world.now(), tries: new Map(), wrong: 0 });
    this.#log(`SMS to ${phone}: ${pin}`);
    return true;
  }

  /** A right code is used up. */
  check(phone: string, pin: string, address: string): PinResult {
    const sent = this.#sent.get(phone);
    if (!sent) return 'wrong';
    const tries = (sent.tries.get(address) ?? 0) + 1;
    sent.tries.set(address, tries);
    if (this.#world.now() - sent.at > GOOD_FOR) return 'expired';
    if (tries > MOST_TRIES || sent.wrong >= MOST_WRONG) return 'expired';
    if (sent.pin !== pin) {
      sent.wrong++;
      return 'wrong';
    }
    this.#sent.delete(phone);
    return 'right';
  }
}
