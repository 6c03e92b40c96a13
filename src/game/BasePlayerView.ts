import { CMDConfig } from '../base/CMDConfig.ts';
import { UserStatus } from '../base/enums.ts';
import type { PlayerData, ScoreInfo, StatusChange } from '../base/PlayerData.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Those with a record but without a chair. */
const STANDING = [UserStatus.NULL, UserStatus.FREE, UserStatus.LOOKON];

/** Seconds from sitting down to being ready for the next hand. */
const SETTLE_IN = 3;

/** A place at a table, and who sits there. */
export abstract class BasePlayerView extends BaseBehaviour {
  private _data: PlayerData | null = null;

  /** The player of this seat. Setting it seats somebody, null empties the seat. */
  get data(): PlayerData | null {
    return this._data;
  }
  set data(player: PlayerData | null) {
    if (this._data && this._data.id !== player?.id) this.silence(this._data);
    this._data = player;
    this.endClock();
    if (!player) {
      this.cancelInvoke();
      this.setLeaveUI();
    } else if (!STANDING.includes(player.status)) {
      this.setSitUI();
      this.setFirstSitUI();
      if (this.isMyself()) this.invoke('ready', SETTLE_IN);
    }
  }

  /** Puts a player here, whatever was still to come for the one before. */
  seat(player: PlayerData | null): void {
    this.cancelInvoke();
    this.data = player;
  }

  /** The player has gone, and stays to be seen until the end of the hand was shown. */
  get isLeaving(): boolean {
    return this.isInvoking('clearPlayerData');
  }

  onStatusChange({ dwUserID, wTableID, wChairID, cbUserStatus }: StatusChange): void {
    const player = this._data;
    if (player?.id !== dwUserID) return;
    if (cbUserStatus === UserStatus.NULL) {
      this.leave();
      return;
    }
    Object.assign(player, { tableID: wTableID, chairID: wChairID, status: cbUserStatus });
    // The user's own seat is emptied when the table shows itself to an onlooker.
    const isFree = cbUserStatus === UserStatus.FREE;
    if (isFree && (!this.isMyself() || this.appData.isSNGMatch())) this.leave();
  }

  private leave(): void {
    const { forbidActionTime } = this.appData.gameData;
    if (forbidActionTime > 0) this.invoke('clearPlayerData', forbidActionTime);
    else this.clearPlayerData();
  }

  clearPlayerData(): void {
    this.data = null;
  }

  ready(): void {
    if (this.appData.userData.status === UserStatus.SIT) this.socket.send(CMDConfig.SEND_READY);
  }

  /** What the seat shows of all this: a player, one who has just come, nobody, no turn and no words any more. */
  abstract setSitUI(): void;
  abstract setFirstSitUI(): void;
  abstract setLeaveUI(): void;
  abstract endClock(): void;
  abstract silence(former: PlayerData): void;

  onGoldChange({ dwUserID, UserScore }: { dwUserID: number; UserScore: ScoreInfo }): void {
    if (this._data?.id === dwUserID) this._data.UserScoreInfo = UserScore;
  }

  isMyself(): boolean {
    return this._data !== null && this._data.id === this.appData.userData.id;
  }
}
