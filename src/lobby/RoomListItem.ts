import type { RoomData } from '../base/RoomData.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { RoomCard } from './RoomCard.ts';

export interface RoomRow {
  room1: RoomData;
  /** Missing at the end of an odd number. */
  room2?: RoomData;
  /** The small blinds of all rooms, each once, the smallest first. */
  cellScores: readonly number[];
}

/** Two rooms side by side. The list uses a row again for other rooms. */
export class RoomListItem extends BaseBehaviour {
  card1!: RoomCard;
  card2!: RoomCard;

  onDataChange({ room1, room2, cellScores }: RoomRow): void {
    this.card1.show(room1, cellScores);
    this.card2.show(room2, cellScores);
  }
}
