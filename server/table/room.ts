/*
 * Runs one room: it picks the table a guest goes to, passes commands on and answers where somebody
 * is. A command enters through handle, which serves coming and going itself and gives the rest to
 * ANSWERS with the guest's table. The map `at` from guest to table is the shared state; join and
 * leave change it in step with the tables' own lists.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, Room, RoomConfig, World } from '../contract.ts';
import { Fields } from '../hall/fields.ts';
import { NO_CHAIR, playerRecord } from '../hall/record.ts';
import { Pace } from '../net/pace.ts';
import { Code } from '../notices.ts';
import type { Regulars } from '../people/regulars.ts';
import { ANSWERS } from './answers.ts';
import { canBuyIn } from './cashGame.ts';
import { Company } from './company.ts';
import { NOWHERE, sendConfig, sendLeft } from './roomNews.ts';
import { Status } from './status.ts';
import { Table } from './table.ts';

/** Everybody at the table is told who comes: with many who come again and again nobody else would be heard. */
const arrivals = new Pace<Guest>(3);

export function createRoom(config: RoomConfig, world: World, regulars: Regulars): Room {
  const tables = Array.from({ length: config.tables }, (_, index) => new Table(index + 1, config, world));
  const at = new Map<Guest, Table>();

  const people = (table: Table) => table.guests.filter((guest) => !regulars.has(guest)).length;

  /** Where most people are, so that they meet. */
  const liveliest = (except?: Table) =>
    tables
      .filter((table) => table !== except && table.freeChairs.length > 0)
      .sort((a, b) => people(b) - people(a))[0];

  const refuse = (guest: Guest, wOperatorValue: number) => guest.send(CMD.GET_SIT_ERROR, { wOperatorValue });

  /** People come before computer players. */
  const hasRoom = (table: Table, guest: Guest) =>
    table.freeChairs.length > 0 || (!regulars.has(guest) && companies.get(table)?.makeRoom() === true);

  // The old table lets go first, so that nobody is on the lists of two tables. An onlooker who
  // takes a chair at the same table skips that step.
  function join(guest: Guest, table: Table): void {
    const current = at.get(guest);
    if (current !== table) current?.moveOn(guest);
    at.set(guest, table);
    companies.get(table)?.gather(guest);
  }

  function sit(guest: Guest, sent: Fields): void {
    const current = at.get(guest);
    const number = sent.int('wTableID');
    // Whoever is at a table and asks for any wants another.
    const table = number ? tables[number - 1] : (liveliest(current) ?? current);
    // True also for a guest who already sits at the chosen table, as happens when no other table
    // has a free chair and the search falls back to the current one.
    const bound = current?.dealer.isBound(guest) || table?.seatOf(guest);
    // hasRoom comes last because it may call makeRoom, which is not to happen for a guest who is
    // refused anyway.
    if (!canBuyIn(guest.account, config)) refuse(guest, Code.OutOfCoins);
    else if (!table || bound || !hasRoom(table, guest)) refuse(guest, Code.TableFull);
    else {
      join(guest, table);
      table.sit(guest, sent.int('wChairID', NO_CHAIR));
    }
  }

  function lookOn(guest: Guest, sent: Fields): void {
    const current = at.get(guest);
    const table = tables[sent.int('wTableID') - 1] ?? current;
    if (current?.seatOf(guest)) current.standUp(guest);
    else if (!table) refuse(guest, Code.TableFull);
    else {
      join(guest, table);
      table.lookOn(guest);
    }
  }

  function leave(guest: Guest): void {
    at.get(guest)?.moveOn(guest);
    at.delete(guest);
  }

  function sendAway(guest: Guest): void {
    leave(guest);
    regulars.release(guest);
    // Sent to the guest directly: leave has taken them off the table's lists, so its message
    // reaches just the others.
    sendLeft(guest);
  }
  // A table's own default merely moves the guest on, which would leave a stale entry in `at`.
  for (const table of tables) table.sendAway = sendAway;

  const room: Room = {
    config,

    enter(guest) {
      sendConfig(guest, config);
      const table = at.get(guest);
      if (table?.seatOf(guest)) {
        table.connect(guest, true);
        return;
      }
      leave(guest);
      guest.send(CMD.GET_PLAYER_ENTER, playerRecord(guest.account, NOWHERE));
    },

    // Answers false for a command unknown both here and in ANSWERS, else true, even if a guest at
    // no table sent it and it is dropped.
    handle(guest, command, data) {
      const sent = new Fields(data);
      const table = at.get(guest);
      const isArrival = command === CMD.SEND_SIT || command === CMD.SEND_LOOK_SIDE;
      if (isArrival && arrivals.isTooFast(guest, world.now())) refuse(guest, Code.TableFull);
      else if (command === CMD.SEND_SIT) sit(guest, sent);
      else if (command === CMD.SEND_LOOK_SIDE) lookOn(guest, sent);
      else if (command === CMD.SEND_LEAVE_ROOM) sendAway(guest);
      else if (command === CMD.SEND_LEAVE_GAME) return true;
      else if (!Object.hasOwn(ANSWERS, command)) return false;
      else if (table) ANSWERS[command](table, guest, sent);
      return true;
    },

    dropped(guest) {
      const table = at.get(guest);
      // A player's chair is kept, so that enter can connect them to it again; an onlooker simply
      // goes.
      if (table?.seatOf(guest)) table.connect(guest, false);
      else if (table) leave(guest);
    },

    holds: (guest) => at.get(guest)?.dealer.isAllIn(guest) ?? false,

    leave,

    placeOf(guest) {
      const table = at.get(guest);
      const seat = table?.seatOf(guest);
      return table && seat ? { table: table.number, chair: seat.chair, status: Status.Seated } : null;
    },
  };
  // Has to follow the room, which each Company takes. The functions above look into this map when
  // a guest's command arrives.
  const companies = new Map(tables.map((table) => [table, new Company(room, table, regulars, world, at)]));
  return room;
}
