import type { World } from '../contract.ts';
import { createMember, type Member } from './member.ts';
import { cleaned, readAs, soundsLikeTheHouse } from './nickNames.ts';

export type Refusal = 'unknown' | 'locked' | 'bound' | 'wrong';

const MOST_MISSES = 5;
const LOCKED_FOR = 10 * 60_000;
const FIRST_ID = 100_001;
/** Before the first server that gave numbers. */
const LONG_AGO = Date.UTC(2024, 0);
/** Computer players have smaller numbers than anybody who registers. */
const FIRST_RESIDENT = 10_001;

const isDigest = (text: string) => /^[0-9a-f]{32}$/i.test(text);

export class Accounts {
  readonly #world: World;
  readonly #byName = new Map<string, Member>();
  readonly #byID = new Map<number, Member>();
  /** By nickname as it is read. */
  readonly #called = new Map<string, Member>();
  /** Wrong passwords by the address that they came from: what a stranger tries locks nobody else out. */
  readonly #misses = new WeakMap<Member, Map<string, { count: number; until: number }>>();
  /** Guest names whose account now belongs to a phone number. */
  readonly #bound = new Set<string>();

  /**
   * Clients remember for long what they know of a user, so no number comes again when the server starts anew: each
   * second has its own, and nobody registers that often.
   */
  readonly #firstID: number;

  constructor(world: World) {
    this.#world = world;
    this.#firstID = FIRST_ID + Math.max(0, Math.floor((world.now() - LONG_AGO) / 1000));
  }

  get(userID: number): Member | undefined {
    return this.#byID.get(userID);
  }

  named(name: string): Member | undefined {
    return this.#byName.get(name);
  }

  called(nickName: string): Member | undefined {
    return this.#called.get(readAs(nickName));
  }

  /** Nobody may speak as the system, or as somebody else. */
  isTaken(nickName: string, by?: Member): boolean {
    const owner = this.called(nickName);
    return soundsLikeTheHouse(nickName) || (owner !== undefined && owner !== by);
  }

  /** The name has to be free. */
  rename(member: Member, nickName: string): void {
    this.#called.delete(readAs(member.nickName));
    member.nickName = nickName;
    this.#called.set(readAs(nickName), member);
  }

  /** An account for a computer player, which nobody can log in to. */
  addResident(nickName: string, gender: number): Member {
    const userID = FIRST_RESIDENT + this.#byID.size - this.#byName.size;
    const member = createMember(this.#world, userID, '', '', this.#free(nickName), gender);
    this.#byID.set(userID, member);
    this.#called.set(readAs(member.nickName), member);
    return member;
  }

  /** This nickname, or one like it that nobody has. */
  #free(nickName: string): string {
    return this.isTaken(nickName) ? this.#free(`${nickName}_`) : nickName;
  }

  login(name: string, digest: string, address = ''): Member | Refusal {
    if (this.#bound.has(name)) return 'bound';
    const member = this.#byName.get(name);
    if (!member) return 'unknown';
    const now = this.#world.now();
    const misses = this.#misses.get(member) ?? new Map();
    this.#misses.set(member, misses);
    const known = misses.get(address);
    const count = known && now < known.until ? known.count : 0;
    if (count >= MOST_MISSES) return 'locked';
    if (member.digest === digest) {
      misses.delete(address);
      return member;
    }
    misses.set(address, { count: count + 1, until: now + LOCKED_FOR });
    return count + 1 >= MOST_MISSES ? 'locked' : 'wrong';
  }

  /** Answers null when the name to log in with is taken or none at all. Another's nickname is not given twice. */
  register(name: string, digest: string, nickName: string, gender = 1): Member | null {
    if (!name || !isDigest(digest) || this.#byName.has(name) || this.#bound.has(name)) return null;
    const userID = this.#firstID + this.#byName.size;
    const wanted = cleaned(nickName);
    // A seat at the table has room for four digits.
    const another = `牌友${String(userID).slice(-4)}`;
    const given = wanted && !this.isTaken(wanted) ? wanted : this.#free(another);
    const member = createMember(this.#world, userID, name, digest, given, gender);
    this.#byName.set(name, member);
    this.#byID.set(userID, member);
    this.#called.set(readAs(given), member);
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
    this.#misses.delete(member);
    return true;
  }
}
