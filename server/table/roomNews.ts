import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, Place, RoomConfig } from '../contract.ts';
import { NO_CHAIR } from '../hall/record.ts';
import { Status } from './status.ts';

/** In a room, but at no table. */
export const NOWHERE: Place = { table: NO_CHAIR, chair: NO_CHAIR, status: Status.Standing };

/** What a client has to know of the room that it has come to. */
export function sendConfig(guest: Guest, { seats, tables, genre }: RoomConfig): void {
  guest.send(CMD.GET_ROOMCONFIG, { wChairCount: seats, wTableCountCount: tables, wGameGenre: genre });
}

/** The client goes back to the hall when it hears this. */
export function sendLeft(guest: Guest): void {
  guest.send(CMD.GET_STATUS_CHANGE, {
    dwUserID: guest.account.userID,
    wTableID: NO_CHAIR,
    wChairID: NO_CHAIR,
    cbUserStatus: Status.Left,
  });
}
