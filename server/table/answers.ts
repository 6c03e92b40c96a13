import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest } from '../contract.ts';
import type { Fields } from '../hall/fields.ts';
import type { Table } from './table.ts';
import { chat, throwFace, tipDealer } from './talk.ts';

type Answer = (table: Table, guest: Guest, sent: Fields) => void;

/** What a guest at a table may send. */
export const ANSWERS: Record<string, Answer> = {
  // A phone that has slept keeps its connection, and only this tells that it is awake.
  [CMD.SEND_HEARTBEAT]: (table, guest) => table.dealer.welcomeBack(guest),
  [CMD.SEND_SYNTABLE]: (table, guest) => table.open(guest),
  [CMD.SEND_READY]: (table, guest) => table.ready(guest),
  [CMD.SEND_CALL_CHIP]: (table, guest, sent) => table.dealer.bet(guest, sent.int('lScore', -1)),
  [CMD.SEND_QIPAi]: (table, guest) => table.dealer.fold(guest),
  [CMD.SEND_SHOWCARDS]: (table, guest) => table.dealer.show(guest),
  [CMD.SEND_BUY_CHIP]: (table, guest, sent) => table.buyChips(guest, sent.int('lTakeMoney')),
  [CMD.SEND_TALK_MESSAGE]: chat,
  [CMD.SEND_MAGIC_FACE]: throwFace,
  [CMD.SEND_HEGUAN]: tipDealer,
};

/** What only a room answers. From a player who has just left it, it comes late. */
export const TO_ROOMS = new Set([
  ...Object.keys(ANSWERS),
  CMD.SEND_SIT,
  CMD.SEND_LOOK_SIDE,
  CMD.SEND_LEAVE_GAME,
  CMD.SEND_LEAVE_ROOM,
  CMD.SEND_MATCH_SIGNUP,
  CMD.SEND_MTT_CANCEL_SIGNUP,
  CMD.SEND_SELECT_MATCH_INFO,
]);
