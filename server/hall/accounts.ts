import type { World } from '../contract.ts';
import { SYSTEM } from '../data/mail.ts';
import { createMember, type Member } from './member.ts';

export type Refusal = 'unknown' | 'locked' | 'bound' | 'wrong';

const MOST_MISSES = 5;
const LOCKED_FOR = 10 * 60_000;
const FIRST_ID = 100_001;
/** Computer players have smaller numbers than anybody who registers. */
const FIRST_RESIDENT = 10_001;

/** Two names that a reader may take for one another are the same. */
const readAs = (nickName: string) => nickName.normalize('NFKC').replace(/\s/g, '').toLowerCase();

const isDigest = (text: string) => /^[0-9a-f]{32}$/i.test(text);

export class Accounts {
  readonly #world: World;
  readonly #byName = new Map<string, Member>();
  readonly #byID = new Map<number, Member>();
  readonly #misses = new Map<string, { count: number; until: number }>();
  /** Guest names whose account now belongs to a phone number. */
  readonly #bound = new Set<string>();

  /** Clients remember for long what they know of a user: no number comes again when the server starts anew. */
  readonly #firstID: number;

  constructor(world: World) {
    this.#world = world;
    this.#firstID = FIRST_ID + 7 * (Math.floor(world.now() / 10_000) % 100_000);
  }

  get(userID: number): Member | undefined {
    return this.#byID.get(userID);
  }

  named(name: string): Member | undefined {
    return this.#byName.get(name);
  }

  called(nickName: string): Member | undefined {
    const wanted = readAs(nickName);
    return [...this.#byID.values()].find((member) => readAs(member.nickName) === wanted);
  }

  /** Nobody may speak as the system, or as somebody else. */
  isTaken(nickName: string, by?: Member): boolean {
    const owner = this.called(nickName);
    return readAs(nickName).startsWith(SYSTEM) || (owner !== undefined && owner !== by);
  }

  /** An account for a computer player, which nobody can log in to. */
  addResident(nickName: string, gender: number): Member {
    const userID = FIRST_RESIDENT + this.#byID.size - this.#byName.size;
    const member = createMember(this.#world, userID, '', '', nickName, gender);
    this.#byID.set(userID, member);
    return member;
  }

  login(name: string, digest: string): Member | Refusal {
    if (this.#bound.has(name)) return 'bound';
    const member = this.#byName.get(name);
    if (!member) return 'unknown';
    const now = this.#world.now();
    const known = this.#misses.get(name);
    const misses = known && now < known.until ? known.count : 0;
    if (misses >= MOST_MISSES) return 'locked';
    if (member.digest === digest) {
      this.#misses.delete(name);
      return member;
    }
    this.#misses.set(name, { count: misses + 1, until: now + LOCKED_FOR });
    return misses + 1 >= MOST_MISSES ? 'locked' : 'wrong';
  }

  /** Answers null when the name to log in with is taken or none at all. Another's nickname is not given twice. */
  register(name: string, digest: string, nickName: string, gender = 1): Member | null {
    if (!name || !isDigest(digest) || this.#byName.has(name) || this.#bound.has(name)) return null;
    const userID = this.#firstID + this.#byName.size;
    let given = nickName.trim();
    if (!given || this.isTaken(given)) given = `Guest_${userID}`;
    while (this.isTaken(given)) given += '_';
    const member = createMember(this.#world, userID, name, digest, given, gender);
    this.#byName.set(name, member);
    this.#byID.set(userID, member);
    return member;
  }

  /** A guest keeps everything and logs in with a phone number from now on. */
  bind(member: Member, phone: string, digest: string): boolean {
    if (member.phone || this.#byName.has(phone) || !isDigest(digest)) return false;
    this.#byName.delete(member.name);
    this.#bound.add(member.name);
    member.name = phone;
    member.phone = phone;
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
