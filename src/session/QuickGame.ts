import { joinTable } from '../base/joinTable.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import { RoomData } from '../base/RoomData.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Brings the player to a free chair and opens the table. */
export class QuickGame extends BaseBehaviour {
  /** In whatever room the server finds fitting. */
  quickGame(): void {
    const [first] = this.appData.normalRoomList;
    if (!first) {
      this.showAlert(null, LanguageConfig.noroom);
      // One may have opened since: each login tells.
      this.socket.close();
      return;
    }
    const anyRoom = new RoomData();
    anyRoom.cloneData(first);
    anyRoom.port = 0;
    this.enterRoom(anyRoom);
  }

  /** At whatever table has a chair. */
  enterRoom(room: RoomData): void {
    joinTable(room, 0, NOWHERE);
  }
}
