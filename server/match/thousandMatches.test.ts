/*
 * Plays a thousand whole matches in simulated time and checks the books of each one. The rooms,
 * the regulars and the seeded world are shared by the whole run, while the players are made anew
 * for each match. They act on what they hear, one millisecond later, so passing time on the world
 * is what drives the play. Sums of chips and ranks are gathered on the way and compared once the
 * prizes are paid.
 */
import { expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { readPrizes } from '../../src/base/MatchRoomInfo.ts';
import type { Room } from '../contract.ts';
import { MATCHES } from '../data/matches.ts';
import { Accounts } from '../hall/accounts.ts';
import { Regulars } from '../people/regulars.ts';
import { DrivenWorld, type Message, Visitor } from '../testing/drivenWorld.ts';
import { matchList } from './lists.ts';
import { createMatchRoom } from './matchRoom.ts';

const RICH = 1_000_000;
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** Plays quickly and at random. Now and then the line drops, for a while or for good, or the player walks out. */
function enter(room: Room, world: DrivenWorld, userID: number): Visitor {
  const player = new Visitor(userID, RICH);
  let isHere = true;
  // Mute once the player is gone, so a command cannot come from someone who has left or dropped.
  const say = (command: string, data: object = {}) => isHere && room.handle(player, command, data);
  player.onHear = (command, data: Message) => {
    if (command === CMD.GET_STATUS_CHANGE && data.dwUserID === userID) say(CMD.SEND_READY);
    const { chair } = room.placeOf(player) ?? {};
    // Without the check for undefined, a message that names no current user would pass as the turn
    // of a player who has no chair.
    if (!isHere || chair === undefined || data.wCurrentUser !== chair) return;
    const luck = world.random();
    const { lTurnLessScore: call, lAddLessScore: raise, lTurnMaxScore: allIn } = data;
    // Of all turns 0.3% walk out, 0.3% drop, 19.4% send `SEND_QIPAi`, 30% call, 10% raise and 40%
    // go all in. The delay lets the room finish telling everyone before the answer reaches it.
    world.after(1, () => {
      if (luck < 0.006) {
        isHere = false;
        if (luck < 0.003) room.leave(player);
        else room.dropped(player);
      } else if (luck < 0.2) say(CMD.SEND_QIPAi);
      else say(CMD.SEND_CALL_CHIP, { lScore: luck < 0.5 ? call : luck < 0.6 ? raise : allIn });
    });
  };
  room.enter(player);
  say(CMD.SEND_MATCH_SIGNUP, {});
  return player;
}

test('in a thousand matches no chip is lost, every place is taken once and paid as promised', () => {
  const world = new DrivenWorld(7);
  const regulars = new Regulars(new Accounts(world), world, () => {});
  const rooms = MATCHES.map((plan) => createMatchRoom(plan, world, regulars));
  for (let match = 0; match < 1000; match++) {
    const room = rooms[match % rooms.length];
    // The same index picks the room and its listing, so `matchList()` must keep the order of
    // `MATCHES`.
    const { chipsFee, intScore, tableUserCount, prizeList } = matchList()[match % rooms.length];
    const players = Array.from({ length: tableUserCount }, (_, index) => enter(room, world, 100_001 + index));
    const ranks: number[] = [];
    const totals = new Set<number>();
    for (const player of players) {
      const play = player.onHear;
      player.onHear = (command, data) => {
        // What was heard is not needed here and would pile up over a thousand matches.
        player.heard.length = 0;
        const isTold = command === CMD.GET_GAMESTART || command === CMD.GET_GAMEEND;
        if (isTold) totals.add(sum(data.lTakeMoney));
        if (command === CMD.GET_MATCH_RESULT) ranks.push(data.wRank);
        play(command, data);
      };
    }

    const promised = Object.values(readPrizes(prizeList)).map(([{ type, num }]) => [type, Number(num)]);
    // Adding the fee back leaves zero for whoever won nothing, and zeros drop out. What remains
    // must be the prizes themselves.
    const gained = () =>
      players
        .flatMap(({ account: { coins, tickets } }) => [
          ['2', coins - RICH + chipsFee],
          ['6', tickets - 4],
        ])
        .filter(([, amount]) => amount !== 0);
    // A match that never pays ends the loop after 300 simulated minutes and fails below instead of
    // hanging.
    for (let minutes = 0; minutes < 300 && gained().length < promised.length; minutes++) world.pass(60_000);
    world.pass(60_000);
    expect(gained().sort(byAmount)).toEqual(promised.sort(byAmount));
    // A set with one member means that each sum told, at the start and end of every hand, was the
    // same.
    expect([...totals]).toEqual([tableUserCount * intScore]);
    const letters = players.flatMap((player) => player.letters);
    // Some ranks arrive by letter instead of as a result. A letter without a rank gives NaN, which
    // fails the comparison below.
    ranks.push(...letters.map((text) => Number(text.match(/第(\d)名/)?.[1])));
    expect(new Set(ranks)).toEqual(new Set(players.map((_, index) => index + 1)));
    // The next match in this room brings the same user IDs again.
    for (const player of players) room.leave(player);
  }
}, 60_000);

/**
 * Defined after the test that uses it, which works because the test body runs only once the module
 * is loaded.
 */
const byAmount = (a: unknown[], b: unknown[]) => Number(b[1]) - Number(a[1]);
