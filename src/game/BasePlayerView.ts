import type { PlayerData, ScoreInfo } from '../base/PlayerData.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { ActionResult, StatusChange } from './payloads.ts';

/** A place at a table, and who sits there. */
export abstract class BasePlayerView extends BaseBehaviour {
  private _data: PlayerData | null = null;

  /** The player of this seat. Setting it seats somebody, null empties the seat. */
  get data(): PlayerData | null {
    return this._data;
  }
  set data(value: PlayerData | null) {
    this._data = value;
  }

  onStatusChange(_change: StatusChange): void {}
  clearPlayerData(): void {}
  ready(): void {}
  setSitUI(): void {}
  setFirstSitUI(): void {}
  setOperateUI(_turn: { cbPlayStatus?: readonly number[] }): void {}
  setOperateOverUI(_result: ActionResult): void {}
  setGameUI(): void {}
  setOffLineUI(): void {}
  setLeaveUI(): void {}
  onGoldChange(_change: { dwUserID: number; UserScore: ScoreInfo }): void {}

  isMyself(): boolean {
    return this.data !== null && this.data.id === this.appData.userData.id;
  }
}
