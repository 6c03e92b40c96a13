/*
 * Answers a guest's room commands with no game behind them. Sitting and leaving change a set of
 * seated guests, and each change goes back as a status message to the guest who caused it. That
 * set is the room's only state, and the place reported for a guest is read from it.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, Room, RoomConfig } from '../contract.ts';
import { NO_CHAIR, playerRecord } from './record.ts';

/** A room where everybody sits alone and no hand is dealt. It stands in until the tables are built. */
export function createRoom(config: RoomConfig): Room {
  const seated = new Set<Guest>();
  const status = (guest: Guest, cbUserStatus: number) =>
    guest.send(CMD.GET_STATUS_CHANGE, {
      dwUserID: guest.account.userID,
      wTableID: 1,
      wChairID: cbUserStatus === 2 ? 0 : NO_CHAIR,
      cbUserStatus,
    });
  return {
    enter(guest) {
      guest.send(CMD.GET_ROOMCONFIG, {
        wChairCount: config.seats,
        wTableCountCount: config.tables,
        wGameGenre: 1,
      });
      guest.send(
        CMD.GET_PLAYER_ENTER,
        playerRecord(guest.account, { table: NO_CHAIR, chair: NO_CHAIR, status: 1 }),
      );
    },
    handle(guest, command) {
      if (command === CMD.SEND_SIT) {
        seated.add(guest);
        status(guest, 2);
      } else if (command === CMD.SEND_LEAVE_ROOM) {
        seated.delete(guest);
        status(guest, 0);
      } else if (command === CMD.SEND_SYNTABLE) {
        guest.send(CMD.GET_GAMECONFIG, { bGameStatus: 0 });
        guest.send(CMD.GET_GAMESTATUS, { lTakeMoney: Array(9).fill(0) });
      }
      // Every command counts as handled, so the hall neither sends an error nor logs it as
      // unanswered.
      return true;
    },
    // A cut line changes nothing here: the guest keeps its place until leave is called.
    dropped() {},
    leave: (guest) => seated.delete(guest),
    placeOf: (guest) => (seated.has(guest) ? { table: 1, chair: 0 } : null),
  };
}
