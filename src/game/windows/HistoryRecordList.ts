import type { List } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** All that was said at the table, the newest first. */
export class HistoryRecordList extends BaseBehaviour {
  list!: List;

  start(): void {
    this.refresh();
  }

  /** What is being read stays in its place. */
  refresh(): void {
    const { dataSource } = this.list;
    const said = this.appData.gameData.chatWindowData?.chatData ?? [];
    if (dataSource.length === 0) this.list.refresh([...said].reverse());
    else for (const record of said.slice(dataSource.length)) dataSource.addItemAt(record, 0);
  }
}
