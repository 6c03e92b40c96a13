import { CMDConfig } from '../base/CMDConfig.ts';
import { UserStatus } from '../base/enums.ts';
import {
  NOWHERE,
  PlayerData,
  type PlayerRecord,
  type ScoreInfo,
  type StatusChange,
} from '../base/PlayerData.ts';
import { RoomData } from '../base/RoomData.ts';
import type { RoomConfig } from '../base/tableMessages.ts';
import { Utils } from '../base/Utils.ts';
import { BaseBehaviour, type Responses } from '../vek/index.ts';

/** Lists by chair have this length at tables of every size. */
const CHAIRS = 9;

/** The players of the room, as the server reports them. It hears of a change before any scene does. */
export class BaseGameData extends BaseBehaviour {
  override readonly response: Responses<BaseGameData> = {
    onLogin: CMDConfig.GET_LOGINSUCESS,
    onRoomConfig: CMDConfig.GET_ROOMCONFIG,
    onPlayerEnter: CMDConfig.GET_PLAYER_ENTER,
    onStatusChange: CMDConfig.GET_STATUS_CHANGE,
    onGoldChange: CMDConfig.GET_IN_GAME_GOLD_CHANGE,
  };

  /** The user too; each player once. */
  playerList: PlayerData[] = [];

  /** After a lost connection too: whoever has left meanwhile will not be reported any more. */
  onLogin(): void {
    this.playerList = [];
  }

  onRoomConfig({ wChairCount, wTableCountCount, wGameGenre }: RoomConfig): void {
    RoomData.MAX_PLAYER = wChairCount;
    const room = this.appData.currentRoom;
    if (!room) return;
    room.chairCount = wChairCount;
    room.tableCount = wTableCountCount;
    room.gameGenre = wGameGenre;
  }

  onPlayerEnter(record: PlayerRecord): void {
    const known = this.playerList.find(({ id }) => id === record.dwUserID);
    // Whoever has kept the chair is still in the hand, with the same chips.
    const player = known && isInPlace(known, record) ? known : new PlayerData();
    player.setData(record);
    const { userData } = this.appData;
    if (player.id === userData.id) {
      const { tableID, chairID, status, UserScoreInfo } = player;
      Object.assign(userData, { tableID, chairID, status, UserScoreInfo, money: UserScoreInfo.lScore });
    }
    if (known) this.playerList[this.playerList.indexOf(known)] = player;
    else this.playerList.push(player);
  }

  onStatusChange({ dwUserID, wTableID, wChairID, cbUserStatus }: StatusChange): void {
    const player = this.playerList.find(({ id }) => id === dwUserID);
    if (!player) return;
    const place = { tableID: wTableID, chairID: wChairID, status: cbUserStatus };
    const { userData } = this.appData;
    if (player.id === userData.id) {
      if (cbUserStatus === UserStatus.FREE) userData.lastChairID = userData.chairID;
      if (cbUserStatus === UserStatus.SIT) userData.lastChairID = NOWHERE;
      Object.assign(userData, place);
    }
    if (cbUserStatus === UserStatus.NULL) Utils.remove(this.playerList, player);
    else Object.assign(player, place);
  }

  onGoldChange({ dwUserID, UserScore }: { dwUserID: number; UserScore: ScoreInfo }): void {
    const { userData } = this.appData;
    if (dwUserID !== userData.id) return;
    Object.assign(userData, { UserScoreInfo: UserScore, money: UserScore.lScore });
    userData.setExp(UserScore);
  }

  /** Everybody at the user's table, onlookers too. */
  getPlayersByTableID(): PlayerData[] {
    return this.playerList.filter(({ tableID }) => tableID === this.appData.userData.tableID);
  }

  getPlayersByTableIDHaveChairID(): PlayerData[] {
    return this.getPlayersByTableID().filter(({ chairID }) => chairID !== NOWHERE);
  }

  /** The nearest chair in play, counting down; the given one comes last. */
  getNextChairID(chairID: number): number {
    const taken = new Set(this.getplayingPlayerList().map((player) => player.chairID));
    for (let step = 1; step <= CHAIRS; step++) {
      const chair = (chairID - step + CHAIRS) % CHAIRS;
      if (taken.has(chair)) return chair;
    }
    return NOWHERE;
  }

  getplayingPlayerList(): PlayerData[] {
    return this.getPlayersByTableID().filter(({ isPlaying }) => isPlaying);
  }
}

const isInPlace = ({ tableID, chairID }: PlayerData, { wTableID, wChairID }: PlayerRecord) =>
  chairID !== NOWHERE && chairID === wChairID && tableID === wTableID;
