import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { TaskType } from '../base/enums.ts';
import { readTasks, type TaskList, TaskState } from '../base/tasks.ts';
import type { Vector2 } from '../kelo/index.ts';
import { BaseBehaviour, type Responses } from '../vek/index.ts';
import { middleOf } from './effects/places.ts';
import type { GameView } from './GameView.ts';
import type { PlayerView } from './PlayerView.ts';

/** What is said, thrown and given at a table, beside the hands. */
export class TableTalk extends BaseBehaviour {
  override readonly response: Responses<TableTalk> = {
    getChatMassage: CMDConfig.SEND_TALK_MESSAGE,
    onGetMagicFace: CMDConfig.GET_MAGIC_FACE,
    getHeGuan: CMDConfig.GET_HEGUAN,
    onTaskAchievementSuccess: CMDConfig.GET_EVERYDAYTASK,
  };

  table!: GameView;

  awake(): void {
    this.initResponse();
  }

  /** An onlooker is heard too, but has no seat to say it from. */
  getChatMassage({ szChatMessage, dwSendUserID }: { szChatMessage: string; dwSendUserID: number }): void {
    const { chatWindow, players, gameEffectPanel } = this.table;
    const player = this.appData.gameData.chatWindowData?.addData(szChatMessage, dwSendUserID);
    chatWindow?.historyRecordList.refresh();
    const seat = players.find(({ data }) => player && data?.id === player.id);
    if (seat) gameEffectPanel.addChatMassage(seat, szChatMessage);
  }

  onGetMagicFace({
    wChairID,
    wToChairID,
    expId,
  }: {
    wChairID: number;
    wToChairID: number;
    expId: number;
  }): void {
    const [from, to] = [this.table.seatOf(wChairID), this.table.seatOf(wToChairID)];
    if (!from || !to) return;
    this.audioTool.playEffect(DataConfig.sound.effect_magic);
    this.table.gameEffectPanel.playMagicFaceEffect(this.placeOf(from), this.placeOf(to), expId);
  }

  /** Somebody tips the dealer. */
  getHeGuan({ wChairID, Score }: { wChairID: number; Score: number }): void {
    const from = this.table.seatOf(wChairID);
    if (from) this.table.gameEffectPanel.playDaShangHeGuan(this.placeOf(from), Score);
  }

  private placeOf(seat: PlayerView): Vector2 {
    return middleOf(this.table.chipsFlyPanel.fly0[seat.seatNumber]);
  }

  /** Marks the daily tasks while one can be claimed. Other lists come after a claim and after a new login. */
  onTaskAchievementSuccess(list: TaskList): void {
    if (list.ttp !== TaskType.DAY) return;
    const isClaimable = readTasks(list).some(({ state }) => state === TaskState.CLAIMABLE);
    this.setVisible(this.table.dayTaskTrack.gameObject, isClaimable);
  }
}
