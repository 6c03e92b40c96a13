import type { List } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** All that was said at the table, the newest first. */
export class HistoryRecordList extends BaseBehaviour {
  list!: List;

  start(): void {
    this.refresh();
  }

  refresh(): void {
    this.list.refresh(this.appData.gameData.chatWindowData?.chatData.toReversed());
  }
}
