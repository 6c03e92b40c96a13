import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest } from '../contract.ts';
import { COINS } from '../data/catalogue.ts';
import type { Fields } from '../hall/fields.ts';
import { charge } from '../hall/props.ts';
import { Pace } from '../net/pace.ts';
import { Kind, notify } from '../notices.ts';
import type { Table } from './table.ts';

/** The dealer's own face is 0; players throw the others. */
const FACES = [1, 2, 3, 4, 5, 6];
/** As much as the game's own field holds. */
const LONGEST_LINE = 26;
/** What somebody says, throws and gives: nobody taps faster, and nobody could see more. */
const pace = new Pace<Guest>(5);
/** The client has a text for this code. */
const LIES_ON_TABLE = 5001;

export function chat(table: Table, guest: Guest, sent: Fields): void {
  const szChatMessage = sent.line('szChatMessage', LONGEST_LINE);
  if (!szChatMessage.trim() || !table.seatOf(guest)) return;
  if (pace.isTooFast(guest, table.now)) return;
  table.tell(CMD.SEND_TALK_MESSAGE, { szChatMessage, dwSendUserID: guest.account.userID });
}

export function throwFace(table: Table, guest: Guest, sent: Fields): void {
  const seat = table.seatOf(guest);
  const target = table.guestAt(sent.int('wToChairID', -1));
  const expId = sent.int('expId');
  if (!seat || !target || !FACES.includes(expId) || pace.isTooFast(guest, table.now)) return;
  if (!pay(table, guest, table.config.magicFacePrice)) return;
  table.tell(CMD.GET_MAGIC_FACE, { wChairID: seat.chair, wToChairID: sent.int('wToChairID'), expId });
  table.tellBalance(guest);
}

export function tipDealer(table: Table, guest: Guest): void {
  const seat = table.seatOf(guest);
  const tip = table.config.dealerTip;
  if (!seat || pace.isTooFast(guest, table.now) || !pay(table, guest, tip)) return;
  table.tell(CMD.GET_HEGUAN, { wChairID: seat.chair, Score: tip, chatIndex: 0 });
  table.tellBalance(guest);
}

/** Only coins that do not lie on the table can be given away. */
function pay(table: Table, guest: Guest, price: number): boolean {
  const isPaid = charge(guest, [COINS, price], table.now);
  if (!isPaid) notify(guest, Kind.Error, LIES_ON_TABLE);
  return isPaid;
}
