/*
 * Shows the stakes of one room as a row and passes that room upwards when the row's background is
 * tapped. onDataChange keeps the room in data, so the handler that start binds to the tap sends
 * whatever room the row shows at that moment.
 */
import type { RoomData } from '../../base/RoomData.ts';
import { Utils } from '../../base/Utils.ts';
import { type Sprite, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** What a room asks of its players. A tap goes there. */
export class GameSceneRoomListItem extends BaseBehaviour {
  xieDaLabel!: TextField;
  mangZhuLabel!: TextField;
  roomListItemBg!: Sprite;

  private data: RoomData | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.roomListItemBg, this.onRoomListItemBg);
  }

  onDataChange(room: RoomData): void {
    this.data = room;
    // Base 20,000 and maximum 200,000 read "2万-20万".
    this.xieDaLabel.text = [room.baseScore, room.maxTakeScore].map(Utils.formatCurrency).join('-');
    // The second number is twice the first: a cell score of 5,000 reads "5000/1万".
    this.mangZhuLabel.text = [room.cellScore, 2 * room.cellScore].map(Utils.formatCurrency).join('/');
  }

  onRoomListItemBg(): void {
    this.sendMessageUpwards('onRoomChosen', this.data);
  }
}
