import { Application } from '../kelo/index.ts';
import { globals } from '../vek/index.ts';
import type { RoomData } from './RoomData.ts';

/**
 * Moves the player to a room and to a chair there, and opens the table. Whatever fails is told on the way. Whoever
 * was waiting for a match waits no longer then: another room has signed them out.
 */
export function joinTable(room: RoomData, tableID: number, chairID = 0): void {
  const { appData, globalBehaviour } = globals;
  const { changeServerLogic, sitDownLogic } = globalBehaviour;
  const arrive = (isSeated: boolean) => {
    if (isSeated) {
      // It stays in sight until the table is there, but no longer gives up.
      globalBehaviour.hideLoading();
      Application.loadLevel('GameSceneUI');
    } else if (Application.loadedLevelName === 'SNGWaitScene') {
      Application.loadLevel('SNGSignUpSceneUI');
    }
  };
  changeServerLogic.changeServer(room, false, (hasMoved) => {
    if (!hasMoved) return arrive(false);
    const { szTablePass, cbPassLen, cellScore, preScore } = appData.currentRoom ?? room;
    sitDownLogic.gameObject.active = true;
    sitDownLogic.sitDown(tableID, chairID, szTablePass, cbPassLen, cellScore, preScore, arrive);
  });
}
