import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import { RoomData } from '../base/RoomData.ts';
import { Application } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Brings the player to a free chair and opens the table. */
export class QuickGame extends BaseBehaviour {
  /** In whatever room the server finds fitting. */
  quickGame(): void {
    const [first] = this.appData.normalRoomList;
    if (!first) {
      this.showAlert(null, LanguageConfig.noroom);
      return;
    }
    const anyRoom = new RoomData();
    anyRoom.cloneData(first);
    anyRoom.port = 0;
    this.enterRoom(anyRoom);
  }

  enterRoom(room: RoomData): void {
    this.globalBehaviour.changeServerLogic.changeServer(room, false, (hasMoved) => {
      if (hasMoved) this.takeChair();
    });
  }

  private takeChair(): void {
    const { szTablePass, cbPassLen, cellScore, preScore } = this.appData.currentRoom ?? new RoomData();
    const open = (isSeated: boolean) => {
      if (!isSeated) return;
      // It stays in sight until the table is there, but no longer gives up.
      this.hideLoading();
      Application.loadLevel('GameSceneUI');
    };
    const { sitDownLogic } = this.globalBehaviour;
    sitDownLogic.sitDown(0, NOWHERE, szTablePass, cbPassLen, cellScore, preScore, open);
  }
}
