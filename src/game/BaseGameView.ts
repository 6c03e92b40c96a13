import { UserStatus } from '../base/enums.ts';
import { NOWHERE, type PlayerData, type StatusChange } from '../base/PlayerData.ts';
import type { ActionResult, HandEnd, HandStart, TableConfig, TableState } from '../base/tableMessages.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { PlayerView } from './PlayerView.ts';

/** What any table needs: its seats, and the news of a hand passed on to them. */
export abstract class BaseGameView extends BaseBehaviour {
  /** By seat, 0 to 9; 9 is the onlooker's, where 0 is. */
  players: readonly PlayerView[] = [];

  /** Seats everybody at the user's table anew. */
  initPlayers(): void {
    const { gameData } = this.appData;
    gameData.forbidActionTime = 0;
    const seated = gameData.getPlayersByTableIDHaveChairID();
    for (const player of seated) this.players[player.seatID].seat(player);
    for (const [number, seat] of this.players.entries()) {
      seat.hidecardTypeTip();
      seat.hideCards();
      if (!isRightfullyThere(seat.data, number, seated)) seat.seat(null);
    }
  }

  /** The table's data know of the change already. */
  onStatusChange(change: StatusChange): void {
    const { gameData, userData } = this.appData;
    if (change.cbUserStatus === UserStatus.SIT && change.wTableID === userData.tableID) {
      const player = gameData.playerList.find(({ id }) => id === change.dwUserID);
      const seat = player && this.players[player.seatID];
      if (seat && (seat.data?.id !== player.id || seat.isLeaving)) seat.seat(player);
    }
    if (change.dwUserID === userData.id) this.onMyStatusChange(change);
  }

  abstract onMyStatusChange(change: StatusChange): void;

  onGameStart(start: HandStart): void {
    for (const seat of this.players) seat.onGameStart(start);
    this.onValidateOperate(start);
  }

  onGameStatus({ bGameStatus }: TableConfig): void {
    this.appData.gameData.gameStatus = bGameStatus;
  }

  onReConnected(state: TableState): void {
    this.seatReported();
    // What a player may do depends on the others' chips.
    for (const { data } of this.players) data?.onReConnectedData(state);
    for (const seat of this.players) seat.onReConnected(state);
    // Whoever has a chair but no seat missed the user's record, which a new login brings.
    if (this.appData.userData.chairID !== NOWHERE && !this.players.some((seat) => seat.isMyself())) {
      this.socket.close();
    }
  }

  /** After a lost connection the players are reported only once the table has been set up again. */
  protected seatReported(): void {
    for (const player of this.appData.gameData.getPlayersByTableIDHaveChairID()) {
      const seat = this.players[player.seatID];
      if (seat.data !== player) seat.seat(player);
    }
  }

  /** Whoever has acted is judged by the limits of that turn; the next player gets new ones. */
  onValidateOperate(result: ActionResult | HandStart): void {
    if ('wAddScoreUser' in result) this.seatOf(result.wAddScoreUser)?.setOperateOverUI(result);
    this.appData.gameData.validateOperateData(result);
    if (result.wCurrentUser === NOWHERE) for (const seat of this.players) seat.loseTurn();
    this.seatOf(result.wCurrentUser)?.setOperateUI(result);
  }

  onGameEnd(end: HandEnd): void {
    for (const seat of this.players) seat.onGameEnd(end);
  }

  ready(): void {
    this.appData.gameData.forbidActionTime = 0;
    this.players[0].ready();
  }

  /** The seat that holds the player of a chair, if any. */
  seatOf(chair: number): PlayerView | undefined {
    return this.players.find(({ data }) => data?.chairID === chair && chair !== NOWHERE);
  }
}

function isRightfullyThere(player: PlayerData | null, seat: number, seated: readonly PlayerData[]): boolean {
  return player !== null && player.seatID === seat && seated.includes(player);
}
