import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { oneOf } from '../chance.ts';
import type { Account, Room } from '../contract.ts';
import type { Hall } from '../hall/hall.ts';
import { isFull } from '../hall/mail.ts';
import { today } from '../hall/member.ts';
import type { Player } from '../hall/player.ts';
import { balance, NO_CHAIR } from '../hall/record.ts';
import type { ComputerPlayer, Seen } from './computerPlayer.ts';
import type { Regulars } from './regulars.ts';

const EVERY = 3 * 60_000;
const OUTING = 60_000;
/** A newcomer has taken the lesson by then, which needs no interruption. */
const WELCOME = 3 * 60_000;
const MOST_REQUESTS = 2;

/** The others leave a request unanswered. */
const isSociable = ({ account }: ComputerPlayer) => account.userID % 3 > 0;

/** Computer players as friends: they accept requests and make some, give coins, and ask people to a table. */
export class Circle {
  readonly #hall: Hall;
  readonly #regulars: Regulars;

  constructor(hall: Hall, regulars: Regulars) {
    this.#hall = hall;
    this.#regulars = regulars;
    for (const player of regulars.players) {
      if (isSociable(player)) player.onNews = (command, seen) => this.#hear(player, command, seen);
    }
  }

  /** Whoever is alone hears of somebody soon, and of nobody before. */
  welcome(player: Player): void {
    const { world } = this.#hall;
    const { friends, suitors, userID } = player.account;
    const isAlone = () => friends.size + suitors.size === 0;
    if (!isAlone()) return;
    world.after(world.forPeople(WELCOME), () => {
      if (!player.online || !isAlone()) return;
      oneOf(this.#regulars.players, world).say(CMD.SEND_FRIEND_ADD, { dwFriendID: userID });
    });
  }

  begin(): void {
    this.#repeat(EVERY, (person) => this.#turnTo(person));
    this.#repeat(OUTING, (person) => this.#goOut(person));
  }

  #repeat(interval: number, act: (person: Player) => void): void {
    const { world } = this.#hall;
    world.after(world.forPeople(interval), () => {
      for (const person of this.#hall.people()) act(person);
      this.#repeat(interval, act);
    });
  }

  #hear(player: ComputerPlayer, command: string, { dwFriendID, wServerID, wTableID }: Seen): void {
    if (command === CMD.GET_FRIEND_REQUEST) {
      this.#within(2_000, 8_000, () => {
        player.say(CMD.SEND_AGREE_ADD_FRIEND, { dwFriendID });
        this.#within(10_000, 20_000, () => player.say(CMD.SEND_FRIEND_GAMEMONEY, { dwFriendID }));
      });
    } else if (command === CMD.GET_INVITEFRIEND && player.room === null) {
      const room = this.#hall.rooms.get(wServerID);
      if (!room) return;
      this.#within(2_000, 4_000, () => {
        // Somebody else may have been quicker.
        if (player.room === null) this.#go(player, room, wTableID);
      });
    }
  }

  /** Now and then somebody has a present for a player, a table, or would like to be a friend. */
  #turnTo({ account, room }: Player): void {
    const { world, rooms } = this.#hall;
    const friends = this.#friendsOf(account);
    const hasNotGiven = (friend: Player) => !today(friend.account, world.now()).givenTo.has(account.userID);
    const giver = friends.find(
      (friend) => hasNotGiven(friend) && !isFull(account, friend.account, this.#hall),
    );
    const table = rooms.fitting(balance(account));
    if (giver) {
      giver.say(CMD.SEND_FRIEND_GAMEMONEY, { dwFriendID: account.userID });
    } else if (friends.length && room === null && table) {
      const friend = oneOf(friends, world);
      if (!friend.room) this.#go(friend, table, 0);
      friend.say(CMD.SEND_INVITEFRIEND, { dwUserID: account.userID });
    } else if (account.friends.size && account.suitors.size < MOST_REQUESTS) {
      const strangers = this.#regulars.players.filter((player) => !friends.includes(player));
      // Somebody may be friends with everybody.
      if (strangers.length) oneOf(strangers, world).say(CMD.SEND_FRIEND_ADD, { dwFriendID: account.userID });
    }
  }

  /** Whoever has friends finds one of them at a table most of the time, to be followed there. */
  #goOut({ account, room }: Player): void {
    const friends = this.#friendsOf(account);
    const table = this.#hall.rooms.fitting(balance(account));
    if (friends.length === 0 || room || !table || friends.some((friend) => friend.room)) return;
    this.#go(oneOf(friends, this.#hall.world), table, 0);
  }

  #friendsOf({ userID }: Account): ComputerPlayer[] {
    return this.#regulars.players.filter(({ account }) => account.friends.has(userID));
  }

  /** The way to a chair that every client takes. Whoever gets none goes back. */
  #go(player: ComputerPlayer, room: Room, wTableID: number): void {
    const { userID, digest } = player.account;
    const { config } = room;
    this.#regulars.provide(player, config);
    player.say(CMD.SEND_CHANGESERVER, { port: config.port });
    player.say(CMD.SEND_LOGIN_GAMESERVER, { dwUserID: userID, szPassWord: digest });
    player.say(CMD.SEND_SIT, { wTableID, wChairID: NO_CHAIR });
    if (room.placeOf(player)) return;
    room.leave(player);
    this.#regulars.release(player);
  }

  #within(least: number, most: number, act: () => void): void {
    const { world } = this.#hall;
    world.after(least + (most - least) * world.random(), act);
  }
}
