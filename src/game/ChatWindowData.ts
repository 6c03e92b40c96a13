import type { PlayerData } from '../base/PlayerData.ts';
import { globals } from '../vek/index.ts';

export interface ChatRecord {
  massage: string;
  /** None when the speaker had left. */
  playerData: PlayerData | null;
}

/** What was said at this table, oldest first. */
export class ChatWindowData {
  readonly chatData: ChatRecord[] = [];

  /** Answers who spoke. */
  addData(massage: string, userID: number): PlayerData | null {
    const playerData = globals.appData.gameData.playerList.find(({ id }) => id === userID) ?? null;
    this.chatData.push({ massage, playerData });
    return playerData;
  }
}
