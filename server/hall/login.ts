import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Connection } from '../net/connection.ts';
import type { Refusal } from './accounts.ts';
import type { Fields } from './fields.ts';
import type { Hall } from './hall.ts';
import { type Member, momentText, signInDays, today } from './member.ts';
import { isPhone } from './pins.ts';
import type { Player } from './player.ts';
import { ownedProps, sortOut } from './props.ts';
import { NO_CHAIR, playerRecord } from './record.ts';

/** Before that a player would not see the news. */
const LOBBY_OPENS = 3_000;

type Login = (sent: Fields, connection: Connection, hall: Hall) => Member | null;

/** `lErrorCode` of 18,101. The client acts on the first three; any other means a wrong name or password. */
const REFUSALS: Record<Refusal, number> = { unknown: 1, locked: 53, bound: 55, wrong: 48 };

function refuse(connection: Connection, why: Refusal): null {
  connection.send(CMD.GET_LOGINFAILURE, { lErrorCode: REFUSALS[why] });
  return null;
}

/** A phone calls its guest so, with part of the number that the account is named after and its password made of. */
const TELLS_THE_DEVICE = /^Guest_/i;

/** What a visitor may ask before anything else. Each answers with the account that is logged in now. */
export const logins: Record<string, Login> = {
  [CMD.SEND_LOGIN](sent, connection, hall) {
    const name = sent.text('szAccounts');
    const { address } = connection;
    if (!hall.guesses.allow(address, name)) return refuse(connection, 'locked');
    const result = hall.accounts.login(name, sent.text('szPassWord'), address);
    return typeof result === 'string' ? refuse(connection, result) : result;
  },

  /** A phone number is nobody's account before its code has come back. */
  [CMD.SEND_REGIST](sent, connection, hall) {
    const name = sent.text('szAccounts');
    if (!hall.guesses.allow(connection.address, name)) return refuse(connection, 'locked');
    if (isPhone(name)) return refuse(connection, 'wrong');
    const nickName = sent.text('szNickName', 16) || sent.text('szTrueName', 16);
    const member = hall.accounts.register(
      name,
      sent.text('szPassWord'),
      TELLS_THE_DEVICE.test(nickName) ? '' : nickName,
      sent.int('cbGender') === 0 ? 0 : 1,
    );
    return member ?? refuse(connection, 'wrong');
  },

  /** A phone asks which guest accounts it already has. */
  [CMD.SEND_MAC_IMEI_LOGIN](sent, connection, hall) {
    const asked = [sent.text('ac1', 80), sent.text('ac2', 80)];
    const names = asked.filter((name) => name && hall.guesses.allow(connection.address, name));
    if (names.length === 0) return refuse(connection, 'locked');
    connection.send(CMD.GET_MAC_IMEI_LOGIN, {
      Accounts: names.filter((name) => hall.accounts.named(name)),
    });
    return null;
  },
};

/** What follows a login unasked, in the order that the client relies on. */
export function greet(player: Player, hall: Hall): void {
  const { account } = player;
  const place = player.room?.placeOf(player);
  if (!place) hall.leaveRoom(player);

  const now = hall.world.now();
  const day = today(account, now);
  const firstToday = !day.hasLoggedIn;
  day.hasLoggedIn = true;
  sortOut(account, now);
  player.send(CMD.GET_LOGINSUCESS, {
    ...playerRecord(account, {
      table: place?.table ?? NO_CHAIR,
      chair: place?.chair ?? NO_CHAIR,
      status: place?.status ?? 1,
    }),
    accounts: account.name,
    pass: account.digest,
    isDayGet: firstToday ? 1 : 0,
    dwDayCount: signInDays(account, now),
    szRegTime: momentText(account.registeredAt),
  });
  player.send(CMD.GET_TOOL_UPDATA, ownedProps(account, now));
  player.send(CMD.GET_LASTSERVERID, { ServerID: player.room?.config.id ?? 0 });
  player.send(CMD.GET_ROOMDATA, hall.rooms.list());
  player.send(CMD.GET_ROOMDATA_COMPLETE, {});
  hall.world.after(hall.world.forPeople(LOBBY_OPENS), () => player.catchUp());
}
