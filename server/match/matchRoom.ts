import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Account, Guest, Room, World } from '../contract.ts';
import { configOf, type MatchPlan } from '../data/matches.ts';
import { Fields } from '../hall/fields.ts';
import { playerRecord } from '../hall/record.ts';
import { Code, Kind, notify } from '../notices.ts';
import type { Regulars } from '../people/regulars.ts';
import { ANSWERS } from '../table/answers.ts';
import { NOWHERE, sendConfig, sendLeft } from '../table/roomNews.ts';
import type { Seat } from '../table/seat.ts';
import { Status } from '../table/status.ts';
import { Table } from '../table/table.ts';
import { Absentee } from './absentee.ts';
import type { MatchResult } from './lists.ts';
import { Match } from './match.ts';
import { SignUps } from './signUps.ts';

/** Six players sit evenly around the same table as nine. */
const CHAIRS = { 6: [0, 2, 3, 5, 6, 8], 9: [0, 1, 2, 3, 4, 5, 6, 7, 8] };

export function createMatchRoom(plan: MatchPlan, world: World, regulars: Regulars): Room {
  const config = configOf(plan);
  const tableConfig = { ...config, seats: 9 };
  /** Where everybody plays or looks on. */
  const at = new Map<Guest, Table>();
  /** Who was out and stayed to look on. */
  const onlookers = new Set<Guest>();
  /** Whose match is over, with the result to show, and what to write to them if they go without having seen it. */
  const results = new Map<Guest, { result: MatchResult; letter: string }>();
  /** Whose client shows the table, so that they see what is sent to them. */
  const watching = new Set<Guest>();
  /** Who has walked out of a match that still goes on at their chair. */
  const absent = new Set<Account>();
  /** Whose connection is lost. */
  const away = new Set<Guest>();
  let tables = 0;

  function begin(entrants: Guest[]): void {
    tables += 1;
    const dismiss = (seat: Seat, result: MatchResult, letter: string) => end(table, seat, result, letter);
    const table: Table = new Table(tables, tableConfig, world, (own) => new Match(plan, own, world, dismiss));
    const chairs = [...CHAIRS[plan.players]];
    for (const guest of entrants) sendConfig(guest, tableConfig);
    for (const guest of entrants) {
      at.set(guest, table);
      const [chair] = chairs.splice(Math.floor(world.random() * chairs.length), 1);
      table.sit(guest, chair);
    }
    for (const guest of entrants) if (away.has(guest)) table.connect(guest, false);
  }

  /** Computer players go at once. People have a result to read, and may look on. */
  function end(table: Table, seat: Seat, result: MatchResult, letter: string): void {
    const { guest } = seat;
    absent.delete(guest.account);
    if (regulars.has(guest) || at.get(guest) !== table) {
      table.moveOn(guest);
      at.delete(guest);
      if (regulars.has(guest)) regulars.release(guest);
      else guest.write(letter, world.now());
    } else {
      table.retire(seat);
      results.set(guest, { result, letter });
      if (!seat.connected) room.dropped(guest);
    }
    if (table.seated.length > 0) return;
    for (const onlooker of table.guests) if (onlookers.has(onlooker)) tellDissolved(onlooker);
  }

  /** Where it costs nothing, somebody might leave one chair after the other, and win prizes with all of them. */
  const isStillIn = ({ account }: Guest) => plan.fee === 0 && absent.has(account);

  function tellDissolved(guest: Guest): void {
    notify(guest, Kind.Notice, Code.TableDissolved);
  }

  function lookOn(guest: Guest): void {
    const table = at.get(guest);
    if (!table && !signUps.has(guest)) sendLeft(guest);
    if (!table || table.seatOf(guest)) return;
    onlookers.add(guest);
    results.delete(guest);
    table.lookOn(guest);
    if (table.seated.length === 0) tellDissolved(guest);
  }

  /** Before the match the fee comes back. In it the chair plays on without its player, to whatever place. */
  function leave(guest: Guest): void {
    signUps.remove(guest);
    const table = at.get(guest);
    const seat = table?.seatOf(guest);
    if (seat) absent.add(guest.account);
    if (seat) table?.replace(seat, new Absentee(guest));
    else table?.moveOn(guest);
    const over = results.get(guest);
    if (over && !watching.has(guest)) guest.write(over.letter, world.now());
    for (const group of [at, onlookers, results, watching, away]) group.delete(guest);
  }

  /** The client has opened the table. Who was still on the way to it has not heard how the match has ended. */
  function open(guest: Guest, table: Table): void {
    const over = results.get(guest);
    watching.add(guest);
    table.open(guest);
    if (over) guest.send(CMD.GET_MATCH_RESULT, over.result);
  }

  function tellPlace(guest: Guest, table: Table): void {
    const over = results.get(guest)?.result;
    if (over) guest.send(CMD.GET_SELECT_MATCH_INFO, { rank: over.wRank, userCount: plan.players });
    else if (table.game instanceof Match) table.game.tellPlace(guest, CMD.GET_SELECT_MATCH_INFO);
  }

  const room: Room = {
    config,

    enter(guest) {
      away.delete(guest);
      watching.delete(guest);
      const table = at.get(guest);
      if (table?.seatOf(guest)) {
        sendConfig(guest, tableConfig);
        table.connect(guest, true);
        return;
      }
      sendConfig(guest, config);
      const place = room.placeOf(guest);
      guest.send(CMD.GET_PLAYER_ENTER, playerRecord(guest.account, place ?? NOWHERE));
      if (place) signUps.remind(guest);
    },

    handle(guest, command, data) {
      const table = at.get(guest);
      if (command === CMD.SEND_MATCH_SIGNUP) signUps.signUp(guest, table === undefined, isStillIn(guest));
      else if (command === CMD.SEND_MTT_CANCEL_SIGNUP) signUps.signOut(guest, table === undefined);
      else if (command === CMD.SEND_SIT) guest.send(CMD.GET_SIT_ERROR, { wOperatorValue: Code.TableFull });
      else if (command === CMD.SEND_LOOK_SIDE) lookOn(guest);
      else if (command === CMD.SEND_LEAVE_ROOM) {
        leave(guest);
        sendLeft(guest);
      } else if (command === CMD.SEND_LEAVE_GAME) return true;
      else if (command === CMD.SEND_SYNTABLE) {
        if (table) open(guest, table);
        else if (!signUps.has(guest)) tellDissolved(guest);
      } else if (command === CMD.SEND_SELECT_MATCH_INFO) {
        if (table) tellPlace(guest, table);
      } else if (!Object.hasOwn(ANSWERS, command)) return false;
      else if (table) ANSWERS[command](table, guest, new Fields(data));
      return true;
    },

    dropped(guest) {
      const table = at.get(guest);
      watching.delete(guest);
      if (table?.seatOf(guest)) table.connect(guest, false);
      else if (signUps.has(guest)) away.add(guest);
      else leave(guest);
    },

    holds: (guest) => at.get(guest)?.seatOf(guest) !== undefined,

    leave,

    placeOf(guest) {
      const table = at.get(guest);
      const seat = table?.seatOf(guest);
      if (table && seat) return { table: table.number, chair: seat.chair, status: Status.Seated };
      return signUps.has(guest) ? { ...NOWHERE, status: Status.Waiting } : null;
    },
  };
  const signUps = new SignUps(plan, room, world, regulars, begin);
  return room;
}
