import { PlayerData, type PlayerRecord } from './PlayerData.ts';
import { Utils } from './Utils.ts';

/** What the login adds to the record of a player. */
export interface UserRecord extends PlayerRecord {
  pass?: string;
  isDayGet?: number;
  dwDayCount?: number;
  szRegTime?: string;
}

/** The logged-in user. */
export class UserData extends PlayerData {
  accounts = '';
  /** The digest, as the server holds it. */
  password = '';
  isDayFirstLogin = false;
  /** Days signed in. */
  dayCount = 0;
  /** The registration. */
  szRegTime = new Date(Number.NaN);
  /** Signed in at the lucky wheel today. */
  isHadSigned = false;

  override setData(record: UserRecord): void {
    super.setData(record);
    this.accounts = record.accounts ?? '';
    this.password ||= record.pass ?? '';
    this.isDayFirstLogin = record.isDayGet === 1;
    this.dayCount = record.dwDayCount ?? 0;
    this.vipLevel = record.cbMember ?? 0;
    this.szRegTime = Utils.readDate(record.szRegTime ?? '');
  }
}
