import { BaseBehaviour } from '../vek/index.ts';
import type { PlayerView } from './PlayerView.ts';
import type { ActionResult, HandEnd, HandStart, StatusChange, TableConfig, TableState } from './payloads.ts';

/** What any table needs: its seats, and the news of a hand passed on to them. */
export abstract class BaseGameView extends BaseBehaviour {
  /** By seat, 0 to 9; 9 is the onlooker's, where 0 is. */
  players: readonly PlayerView[] = [];

  initPlayers(): void {}
  onStatusChange(_change: StatusChange): void {}
  onMyStatusChange(_change: StatusChange): void {}
  onGameStart(_start: HandStart): void {}
  onGameStatus(_config: TableConfig): void {}
  onReConnected(_state: TableState): void {}
  onValidateOperate(_result: ActionResult | HandStart): void {}
  onGameEnd(_end: HandEnd): void {}
  updataDiChi(): void {}
  ready(): void {}
}
