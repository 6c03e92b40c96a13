import type { Account, World } from '../contract.ts';
import { WELCOME } from '../data/catalogue.ts';

/** An account with what only the hall knows of it. */
export interface Member extends Account {
  /** The name to log in with: a guest's device, or a phone number. */
  name: string;
  /** MD5 of the password, as the client sends it; the password itself never comes here. */
  digest: string;
  registeredAt: number;
  /** Days with a login, and the last of them. */
  days: number;
  lastDay: string;
  /** Pieces left, or for a card with an end the moment it ends. */
  props: Map<number, number>;
}

export type Refusal = 'unknown' | 'locked' | 'bound' | 'wrong';

const MOST_MISSES = 5;
const LOCKED_FOR = 10 * 60_000;
/** Smaller numbers are left to computer players. */
const FIRST_ID = 100_001;

const isDigest = (text: string) => /^[0-9a-f]{32}$/i.test(text);

export class Accounts {
  readonly #world: World;
  readonly #byName = new Map<string, Member>();
  readonly #byID = new Map<number, Member>();
  readonly #misses = new Map<string, { count: number; until: number }>();
  /** Guest names whose account now belongs to a phone number. */
  readonly #bound = new Set<string>();

  constructor(world: World) {
    this.#world = world;
  }

  get(userID: number): Member | undefined {
    return this.#byID.get(userID);
  }

  named(name: string): Member | undefined {
    return this.#byName.get(name);
  }

  all(): Iterable<Member> {
    return this.#byID.values();
  }

  login(name: string, digest: string): Member | Refusal {
    if (this.#bound.has(name)) return 'bound';
    const member = this.#byName.get(name);
    if (!member) return 'unknown';
    const misses = this.#misses.get(name);
    const now = this.#world.now();
    if (misses && misses.count >= MOST_MISSES && now < misses.until) return 'locked';
    if (member.digest === digest) {
      this.#misses.delete(name);
      return member;
    }
    const count = misses && now < misses.until ? misses.count + 1 : 1;
    this.#misses.set(name, { count, until: now + LOCKED_FOR });
    return count >= MOST_MISSES ? 'locked' : 'wrong';
  }

  /** Answers null when the name is taken or no name at all. */
  register(name: string, digest: string, nickName: string, gender = 1): Member | null {
    if (!name || !isDigest(digest) || this.#byName.has(name) || this.#bound.has(name)) return null;
    const userID = FIRST_ID + this.#byID.size;
    const member: Member = {
      userID,
      name,
      digest,
      nickName: nickName || `Guest_${userID}`,
      faceID: userID % 7,
      gender,
      ...WELCOME,
      chips: 0,
      experience: 0,
      vipLevel: 0,
      wins: 0,
      losses: 0,
      registeredAt: this.#world.now(),
      days: 0,
      lastDay: '',
      props: new Map(),
    };
    this.#byName.set(name, member);
    this.#byID.set(userID, member);
    return member;
  }

  /** A guest keeps everything and logs in with a phone number from now on. */
  bind(member: Member, phone: string, digest: string): boolean {
    if (this.#byName.has(phone) || !isDigest(digest)) return false;
    this.#byName.delete(member.name);
    this.#bound.add(member.name);
    member.name = phone;
    member.digest = digest;
    this.#byName.set(phone, member);
    return true;
  }

  changePassword(member: Member, digest: string): boolean {
    if (!isDigest(digest)) return false;
    member.digest = digest;
    this.#misses.delete(member.name);
    return true;
  }
}
