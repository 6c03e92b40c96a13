/**
 * What the server's rooms share. The hall owns accounts and connections; a table knows its
 * players only through these types, so people and computer players sit side by side.
 */

/** What was played in one day. A hand counts for the day on which it ends. */
export interface PlayedDay {
  date: string;
  hands: number;
  wins: number;
  /** Showdowns won, by the kind of hand. */
  winsByKind: number[];
}

/** A player's account. Field names are the server's own; each reply writes them as the client reads them. */
export interface Account {
  userID: number;
  nickName: string;
  /** Number of a drawn face, used when no photo was uploaded. */
  faceID: number;
  /** 0 woman, 1 man. */
  gender: number;
  /** Game coins. Chips on a table are taken from here at buy-in and come back on leaving. */
  coins: number;
  /** Coins lying as chips on a table. The balance that the client shows is coins and chips together. */
  chips: number;
  diamonds: number;
  tickets: number;
  /** Pieces left by goods id; for a VIP card the moment it ends. */
  props: Map<number, number>;
  experience: number;
  vipLevel: number;
  wins: number;
  losses: number;
  /** The last day with a hand. */
  played?: PlayedDay;
  /** Most coins won in one hand, and the best five cards held at a showdown, as card bytes. */
  bestWin?: number;
  bestHand?: number[];
}

/** Whoever can sit at a table: a connected player or a computer player. */
export interface Guest {
  readonly account: Account;
  /** Whether anybody hears what is sent. */
  readonly online: boolean;
  /** `command` is main and sub number joined by a comma, as in the client's command table. */
  send(command: string, data: unknown): void;
  /** A letter from the house, for what a player may not have heard. */
  write(text: string, now: number): void;
}

/** Time and chance, so that a test can drive both. */
export interface World {
  now(): number;
  /** Calls back after `ms` of game time; the answer cancels it. */
  after(ms: number, callback: () => void): () => void;
  /** What people need this long for, in game time: they are as quick as ever while the game is hurried. */
  forPeople(ms: number): number;
  /** At least 0, below 1. */
  random(): number;
}

/** As the protocol numbers what is played in a room. */
export const Genre = { Cash: 1, Match: 4 } as const;

/** What a room is like. Amounts are whole chips. */
export interface RoomConfig {
  id: number;
  /** The room's own number in the room list; every room answers on the one real port. */
  port: number;
  /** A number as text: 1 to 6, 11 to 16, 21 to 26, 41 to 46 and 51 to 56 are cash rooms. */
  name: string;
  genre: (typeof Genre)[keyof typeof Genre];
  /** Chairs at a table: 5, 6 or 9. */
  seats: number;
  tables: number;
  smallBlind: number;
  /** 0 for none. */
  ante: number;
  /** Least coins to enter, and the least buy-in. */
  leastBuyIn: number;
  usualBuyIn: number;
  /** 0 for no ceiling. */
  mostBuyIn: number;
  /** Taken from each stack at the start of a hand, before the ante. */
  tableFee: number;
  /** The house's share of a contested pot, such as 0.02. */
  rake: number;
  dealerTip: number;
  magicFacePrice: number;
}

export interface Place {
  table: number;
  chair: number;
  /** 0 left, 1 standing, 2 seated, 3 ready, 4 looking on, 5 playing, 6 offline, 16 waiting for a match. */
  status: number;
}

/**
 * One room (a game server of the protocol) with its tables. A player stays the same `Guest` through
 * cuts and new logins; what is sent to a guest without a connection is lost.
 */
export interface Room {
  readonly config: RoomConfig;
  /** A player moved to this room and was told so (7,102), for the first time or back after a cut. */
  enter(guest: Guest): void;
  /** A frame that the hall does not know itself. Answers false for a command no table knows. */
  handle(guest: Guest, command: string, data: unknown): boolean;
  /** The connection was lost. The chair is held until the hall calls `enter` or, some time later, `leave`. */
  dropped(guest: Guest): void;
  /** Whether there is more at stake than a chair, so that it is held for as long as it takes. */
  holds(guest: Guest): boolean;
  /** The player goes back to the hall or logs out: the chair is given up. */
  leave(guest: Guest): void;
  /** Where the player sits here or waits to, or null. */
  placeOf(guest: Guest): Place | null;
}
