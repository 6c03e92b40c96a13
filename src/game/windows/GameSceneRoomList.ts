import type { RoomData } from '../../base/RoomData.ts';
import type { List } from '../../kelo/gui/index.ts';
import { Window } from '../../vek/index.ts';
import type { GameView } from '../GameView.ts';

/** The other cash rooms, to go to without a way through the lobby. */
export class GameSceneRoomList extends Window {
  roomListView!: List;

  gameView: GameView | null = null;

  override start(): void {
    super.start();
    const { normalRoomList, currentRoom } = this.appData;
    this.roomListView.refresh(normalRoomList.filter(({ id }) => id !== currentRoom?.id));
  }

  /** The table closes this list. */
  onRoomChosen(room: RoomData): void {
    this.gameView?.changeRoom(room);
  }
}
