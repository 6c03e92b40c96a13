import type { Account, Guest, RoomConfig, World } from '../contract.ts';
import { ComputerPlayer, type Say } from './computerPlayer.ts';
import { MEN, WOMEN } from './names.ts';
import { TEMPERS } from './temper.ts';

const FACES = 7;
/** Numbers of one room's computer players; people have numbers above all of them. */
const NUMBERS_A_ROOM = 1000;

/** The computer players of one room. Whoever is at no table can be asked to one. */
export class Regulars {
  readonly #config: RoomConfig;
  readonly #world: World;
  readonly #players: ComputerPlayer[];

  constructor(config: RoomConfig, world: World, say: Say) {
    this.#config = config;
    this.#world = world;
    const cast = [
      ...WOMEN.map((nickName) => ({ nickName, gender: 0 })),
      ...MEN.map((nickName) => ({ nickName, gender: 1 })),
    ];
    this.#players = cast.map(({ nickName, gender }, index) => {
      const account: Account = {
        userID: config.id * NUMBERS_A_ROOM + index,
        nickName,
        gender,
        faceID: index % FACES,
        coins: 0,
        chips: 0,
        diamonds: 0,
        tickets: 0,
        props: new Map(),
        experience: Math.floor(world.random() ** 3 * 200_000),
        vipLevel: world.random() < 0.2 ? 1 : 0,
        wins: Math.floor(world.random() * 400),
        losses: Math.floor(world.random() * 900),
      };
      return new ComputerPlayer(account, TEMPERS[index % TEMPERS.length], world, say);
    });
  }

  has(guest: Guest): boolean {
    return guest instanceof ComputerPlayer;
  }

  /** Somebody who is free, with fresh coins. */
  pick(isBusy: (guest: Guest) => boolean): ComputerPlayer | undefined {
    const free = this.#players.filter((player) => !isBusy(player));
    const player = free[Math.floor(this.#world.random() * free.length)];
    if (player) player.account.coins = Math.round(this.#config.usualBuyIn * (1 + 5 * this.#world.random()));
    return player;
  }
}
