/*
 * Opens the cash rooms and the match rooms once, when it is constructed, and from then on only
 * looks among them. A room is found by its id, by its port or by what a player can afford. The
 * list for the client leans on that last search too, since it decides at which balance a table
 * points to another room.
 */
import { Genre, type Room, type RoomConfig, type World } from '../contract.ts';
import { MATCHES } from '../data/matches.ts';
import { createMatchRoom } from '../match/matchRoom.ts';
import type { Regulars } from '../people/regulars.ts';
import { createRoom } from '../table/room.ts';
import { columns } from './columns.ts';

const POKER = 620;

export class Rooms {
  readonly #open: Room[];

  constructor(configs: RoomConfig[], world: World, regulars: Regulars) {
    this.#open = [
      ...configs.map((config) => createRoom(config, world, regulars)),
      ...MATCHES.map((plan) => createMatchRoom(plan, world, regulars)),
    ];
  }

  get(id: number): Room | undefined {
    return this.#open.find(({ config }) => config.id === id);
  }

  at(port: number): Room | undefined {
    return this.#open.find(({ config }) => config.port === port);
  }

  /** The room for a quick game: the largest where this player can buy in a few times over. */
  fitting(coins: number): Room | undefined {
    // The filter makes a new array, so sorting it leaves the order of the open rooms alone.
    const byBlinds = this.#open
      .filter(({ config }) => config.genre === Genre.Cash && config.leastBuyIn <= coins)
      .sort((a, b) => b.config.smallBlind - a.config.smallBlind);
    // The highest blinds come first, so the first hit is the largest. With a usual buy-in of 2,000
    // it takes 6,000 coins. If no room passes, the smallest that admits the player must do, and
    // without one the answer is undefined.
    return byBlinds.find(({ config }) => config.usualBuyIn * 3 <= coins) ?? byBlinds.at(-1);
  }

  /** With more coins than this a table offers another room; 0 where there is none. */
  #enoughForMore(config: RoomConfig): number {
    const coins = config.mostBuyIn * 5;
    return this.fitting(coins)?.config === config ? 0 : coins;
  }

  /** The room list as the client reads it. */
  list(): object {
    return columns(
      this.#open.map(({ config }) => ({
        wKindID: POKER,
        wServerID: config.id,
        wServerPort: config.port,
        wGameGenre: config.genre,
        dwServerAddr: 'localhost',
        dwOnLineCount: 0,
        szServerName: config.name,
        lBaseScore: config.leastBuyIn,
        lLimitScore: 0,
        lCellScore: config.smallBlind,
        ChangeScore: this.#enoughForMore(config),
        TakeScore: config.usualBuyIn,
        MaxScore: config.mostBuyIn,
        ExpreCost: config.magicFacePrice,
        NormalPreScore: config.ante,
        TableFee: config.tableFee,
      })),
    );
  }
}
