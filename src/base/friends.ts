import type { Sprite } from '../kelo/gui/index.ts';
import { globals } from '../vek/index.ts';
import { HeadLoadLogic } from './HeadLoadLogic.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { NOWHERE, PlayerData } from './PlayerData.ts';
import type { RoomData } from './RoomData.ts';
import { type Columns, rows } from './rows.ts';
import { Utils } from './Utils.ts';

/** As `formatStrByLength` counts: eight Chinese characters, or a guest's whole name. */
const NAME_WIDTH = 24;

/** A player as the lists of friends, of requests and of search results tell of one. */
export interface Friend {
  userID: number;
  nickName: string;
  /** 0 is a woman. */
  gender: number;
  faceID: number;
  /** 1 is online. */
  online: number;
  /** The room's server that the player is on, 0 for none. A request does not tell it, nor the table. */
  serverId?: number;
  tableId?: number;
  /** 1 when the user has given this friend coins today. */
  donated?: number;
  isFriend: boolean;
}

/** Such a list as the server sends it. */
export type FriendList = Columns<{
  FriendID: number;
  UserID: number;
  NickName: string;
  Gender: number;
  FaceID: number;
  Online: number;
  ServerID: number;
  TableID: number;
  Donated: number;
}>;

/** Those who are online first, then by number, the newest players before the others. */
export function readFriends(list: FriendList): Friend[] {
  const friends = read(list, 'NickName', true);
  return friends.sort((a, b) => Number(isOnline(b)) - Number(isOnline(a)) || b.userID - a.userID);
}

/** Players who are no friends yet, in the server's order. */
export function readPlayers(list: FriendList): Friend[] {
  return read(list, 'UserID', false);
}

export const isOnline = ({ online }: Friend) => online === 1;

/** The new list, with the records of the old one for all who are as they were. Nothing new is the old list. */
export function renew(old: Friend[], list: Friend[]): Friend[] {
  const known = new Map(old.map((friend) => [JSON.stringify(friend), friend]));
  const renewed = list.map((friend) => known.get(JSON.stringify(friend)) ?? friend);
  const isSame = renewed.length === old.length && renewed.every((friend, i) => friend === old[i]);
  return isSame ? old : renewed;
}

function read(list: FriendList, key: 'NickName' | 'UserID', isFriend: boolean): Friend[] {
  return rows(list, key).map((row) => ({
    userID: isFriend ? row.FriendID : row.UserID,
    nickName: row.NickName,
    gender: row.Gender,
    faceID: row.FaceID,
    online: row.Online,
    serverId: row.ServerID,
    tableId: row.TableID,
    donated: row.Donated,
    isFriend,
  }));
}

/** Shows the face, or the photo. */
export function showFace(sprite: Sprite, { userID, gender, faceID }: Friend): void {
  HeadLoadLogic.getInstance().onSetAvater(sprite, userID, PlayerData.GetHeadPath(gender, faceID), faceID);
}

/** The name as far as there is room for it. */
export const shortName = ({ nickName }: Friend) => Utils.formatStrByLength(nickName, NAME_WIDTH);

/** The cash room in which the friend sits at a table. */
export function roomOf({ serverId, tableId }: Friend): RoomData | null {
  const isSeated = serverId && tableId !== NOWHERE;
  return (isSeated && globals.appData.normalRoomList.find(({ id }) => id === serverId)) || null;
}

/** What the friend is doing. Whoever is in a room plays, also in a match, unless the caller knows better. */
export function stateOf(friend: Friend, isPlaying = Boolean(friend.serverId)): string {
  const { offLine, inviteFriendStatus1, inviteFriendStatus2 } = LanguageConfig;
  if (!isOnline(friend)) return offLine;
  return isPlaying ? inviteFriendStatus2 : inviteFriendStatus1;
}
