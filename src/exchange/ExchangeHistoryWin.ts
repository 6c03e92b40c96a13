import { CMDConfig } from '../base/CMDConfig.ts';
import { type Columns, rows } from '../base/rows.ts';
import type { List } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { type Responses, Window } from '../vek/index.ts';
import type { ExchangeOrder } from './ExchangeHistoryItem.ts';

/** All that the player has exchanged, and how far each order is. */
export class ExchangeHistoryWin extends Window {
  override readonly response: Responses<ExchangeHistoryWin> = {
    onGetLogList: CMDConfig.GET_EXCHANGE_LOG_LIST,
  };

  labelsObj!: GameObject;
  listView!: List;
  noItemTips!: GameObject;

  override start(): void {
    super.start();
    this.showWindowLoading();
    this.socket.fetch(CMDConfig.SEND_EXCHANGE_LOG_LIST);
  }

  onGetLogList(reply: Columns<ExchangeOrder>): void {
    this.hideWindowLoading();
    this.listView.refresh(rows(reply, 'Times'));
    // Whoever has never exchanged anything gets no lists at all.
    this.labelsObj.active = Array.isArray(reply.Times);
    this.noItemTips.active = !this.labelsObj.active;
  }
}
