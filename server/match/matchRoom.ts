import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, Room, World } from '../contract.ts';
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

/** Somebody at the table of a match. Whoever has neither a chair there nor an outcome looks on. */
interface Visit {
  readonly table: Table;
  /** The client shows the table, so that the player sees what is sent. */
  isOpen: boolean;
  /** The match is over for the player: the result to show, and the letter for whoever goes without having seen it. */
  outcome?: { result: MatchResult; letter: string };
}

export function createMatchRoom(plan: MatchPlan, world: World, regulars: Regulars): Room {
  const config = configOf(plan);
  const tableConfig = { ...config, seats: 9 };
  const visits = new Map<Guest, Visit>();
  let tables = 0;

  function begin(entrants: Guest[]): void {
    tables += 1;
    const dismiss = (seat: Seat, result: MatchResult, letter: string) => end(table, seat, result, letter);
    const table: Table = new Table(tables, tableConfig, world, (own) => new Match(plan, own, world, dismiss));
    const chairs = [...CHAIRS[plan.players]];
    for (const guest of entrants) sendConfig(guest, tableConfig);
    for (const guest of entrants) {
      visits.set(guest, { table, isOpen: false });
      const [chair] = chairs.splice(Math.floor(world.random() * chairs.length), 1);
      table.sit(guest, chair);
    }
  }

  /** Computer players go at once. People have a result to read, and may look on. */
  function end(table: Table, seat: Seat, result: MatchResult, letter: string): void {
    const { guest } = seat;
    const visit = visits.get(guest);
    if (regulars.has(guest) || guest instanceof Absentee) {
      table.moveOn(guest);
      visits.delete(guest);
      if (regulars.has(guest)) regulars.release(guest);
      else guest.write(letter, world.now());
    } else if (visit) {
      table.retire(seat);
      visit.outcome = { result, letter };
      if (!seat.connected) room.dropped(guest);
    }
    if (table.seated.length > 0) return;
    for (const other of table.guests) if (!visits.get(other)?.outcome) tellDissolved(other);
  }

  /** Where it costs nothing, somebody might leave one chair after the other, and win prizes with all of them. */
  const isStillIn = ({ account }: Guest) =>
    plan.fee === 0 &&
    [...visits.keys()].some((guest) => guest instanceof Absentee && guest.account === account);

  function tellDissolved(guest: Guest): void {
    notify(guest, Kind.Notice, Code.TableDissolved);
  }

  function lookOn(guest: Guest): void {
    const visit = visits.get(guest);
    if (!visit && !signUps.has(guest)) sendLeft(guest);
    if (!visit || visit.table.seatOf(guest)) return;
    visit.outcome = undefined;
    visit.table.lookOn(guest);
    if (visit.table.seated.length === 0) tellDissolved(guest);
  }

  /** Before the match the fee comes back. In it the chair plays on without its player, to whatever place. */
  function leave(guest: Guest): void {
    signUps.remove(guest);
    const visit = visits.get(guest);
    if (!visit) return;
    visits.delete(guest);
    const { table, isOpen, outcome } = visit;
    const seat = table.seatOf(guest);
    if (seat) {
      const absentee = new Absentee(guest);
      visits.set(absentee, { table, isOpen: false });
      table.replace(seat, absentee);
    } else {
      table.moveOn(guest);
    }
    if (outcome && !isOpen) guest.write(outcome.letter, world.now());
  }

  /** The client has opened the table. Whoever was still on the way to it has not heard how the match has ended. */
  function open(guest: Guest, visit: Visit): void {
    visit.isOpen = true;
    visit.table.open(guest);
    if (visit.outcome) guest.send(CMD.GET_MATCH_RESULT, visit.outcome.result);
  }

  function tellPlace(guest: Guest, { table, outcome }: Visit): void {
    const over = outcome?.result;
    if (over) guest.send(CMD.GET_SELECT_MATCH_INFO, { rank: over.wRank, userCount: plan.players });
    else if (table.game instanceof Match) table.game.tellPlace(guest, CMD.GET_SELECT_MATCH_INFO);
  }

  const room: Room = {
    config,

    enter(guest) {
      const visit = visits.get(guest);
      if (visit) visit.isOpen = false;
      if (visit?.table.seatOf(guest)) {
        sendConfig(guest, tableConfig);
        visit.table.connect(guest, true);
        return;
      }
      sendConfig(guest, config);
      const place = room.placeOf(guest);
      guest.send(CMD.GET_PLAYER_ENTER, playerRecord(guest.account, place ?? NOWHERE));
      if (place) signUps.remind(guest);
    },

    handle(guest, command, data) {
      const visit = visits.get(guest);
      if (command === CMD.SEND_MATCH_SIGNUP) signUps.signUp(guest, !visit, isStillIn(guest));
      else if (command === CMD.SEND_MTT_CANCEL_SIGNUP) signUps.signOut(guest, !visit);
      else if (command === CMD.SEND_SIT) guest.send(CMD.GET_SIT_ERROR, { wOperatorValue: Code.TableFull });
      else if (command === CMD.SEND_LOOK_SIDE) lookOn(guest);
      else if (command === CMD.SEND_LEAVE_ROOM) {
        leave(guest);
        sendLeft(guest);
      } else if (command === CMD.SEND_LEAVE_GAME) return true;
      else if (command === CMD.SEND_SYNTABLE) {
        if (visit) open(guest, visit);
        else if (!signUps.has(guest)) tellDissolved(guest);
      } else if (command === CMD.SEND_SELECT_MATCH_INFO) {
        if (visit) tellPlace(guest, visit);
      } else if (!Object.hasOwn(ANSWERS, command)) return false;
      else if (visit) ANSWERS[command](visit.table, guest, new Fields(data));
      return true;
    },

    dropped(guest) {
      const visit = visits.get(guest);
      if (visit) visit.isOpen = false;
      if (visit?.table.seatOf(guest)) visit.table.connect(guest, false);
      else if (!signUps.has(guest)) leave(guest);
    },

    holds: (guest) => visits.get(guest)?.table.seatOf(guest) !== undefined,

    leave,

    placeOf(guest) {
      const table = visits.get(guest)?.table;
      const seat = table?.seatOf(guest);
      if (table && seat) return { table: table.number, chair: seat.chair, status: Status.Seated };
      return signUps.has(guest) ? { ...NOWHERE, status: Status.Waiting } : null;
    },
  };
  const signUps = new SignUps(plan, room, world, regulars, begin);
  return room;
}
