import { type Account, Genre, type Guest, type Room, type RoomConfig, type World } from '../contract.ts';
import { Accounts } from '../hall/accounts.ts';
import { Clock } from '../net/clock.ts';
import { Regulars } from '../people/regulars.ts';
import { createRoom } from '../table/room.ts';

export const CONFIG: RoomConfig = {
  id: 1,
  port: 9001,
  name: '1',
  genre: Genre.Cash,
  seats: 9,
  tables: 3,
  smallBlind: 5,
  ante: 0,
  leastBuyIn: 100,
  usualBuyIn: 500,
  mostBuyIn: 1000,
  tableFee: 0,
  rake: 0,
  dealerTip: 10,
  magicFacePrice: 20,
};

/** Time that passes only when a test says so, and chance that repeats. */
export class DrivenWorld implements World {
  readonly random: () => number;
  #now = 0;
  #due: { at: number; callback: () => void }[] = [];

  constructor(seed: number) {
    this.random = new Clock(1, seed).random;
  }

  now(): number {
    return this.#now;
  }

  after(ms: number, callback: () => void): () => void {
    const call = { at: this.#now + ms, callback };
    const later = this.#due.findIndex((other) => other.at > call.at);
    this.#due.splice(later < 0 ? this.#due.length : later, 0, call);
    return () => {
      this.#due = this.#due.filter((other) => other !== call);
    };
  }

  forPeople(ms: number): number {
    return ms;
  }

  /** It is that much later at once; whoever waits for something waits as long as before. */
  skip(ms: number): void {
    this.#now += ms;
    for (const call of this.#due) call.at += ms;
  }

  /** Lets everything happen that is due within the next `ms`. */
  pass(ms: number): void {
    const end = this.#now + ms;
    while (this.#due.length && this.#due[0].at <= end) {
      const call = this.#due.shift();
      this.#now = call?.at ?? end;
      call?.callback();
    }
    this.#now = end;
  }
}

// biome-ignore lint/suspicious/noExplicitAny: a test reads messages as they come
export type Message = Record<string, any>;

/** A person who keeps what the table says. */
export class Visitor implements Guest {
  readonly account: Account;
  readonly online = true;
  readonly heard: [command: string, data: Message][] = [];
  readonly letters: string[] = [];
  onHear: (command: string, data: Message) => void = () => {};

  constructor(userID: number, coins: number) {
    this.account = {
      userID,
      nickName: `P${userID}`,
      faceID: 0,
      gender: 1,
      coins,
      chips: 0,
      diamonds: 3,
      tickets: 4,
      props: new Map(),
      experience: 0,
      vipLevel: 0,
      wins: 0,
      losses: 0,
    };
  }

  send(command: string, data: unknown): void {
    this.heard.push([command, data as Message]);
    this.onHear(command, data as Message);
  }

  write(text: string): void {
    this.letters.push(text);
  }

  /** What was heard since the last time, under these commands only. */
  take(...commands: string[]): [string, Message][] {
    return this.heard.splice(0).filter(([command]) => commands.length === 0 || commands.includes(command));
  }
}

/** A room without a hall around it. */
export function openRoom(config: RoomConfig, world: World): Room {
  const regulars = new Regulars(new Accounts(world), world, (player, command, data) =>
    player.room?.handle(player, command, data),
  );
  return createRoom(config, world, regulars);
}
