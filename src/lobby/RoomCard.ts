import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { RoomData } from '../base/RoomData.ts';
import { Utils } from '../base/Utils.ts';
import { type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { BaseBehaviour, StringUtils } from '../vek/index.ts';

/** There is a title for each of so many levels; whatever is dearer has the last. */
const TITLES = 10;

/** One cash room on its card. A tap tells the list, as `onRoomChosen`. */
export class RoomCard extends BaseBehaviour {
  title!: Sprite;
  /** The coins that a player may sit down with. */
  takeMoney!: TextField;
  blinds!: TextField;
  ante!: TextField;
  anteIcon!: Sprite;

  private room: RoomData | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this, () => this.sendMessageUpwards('onRoomChosen', this.room));
  }

  /** Without a room the card is not there. The title tells the room's place among all small blinds. */
  show(room: RoomData | undefined, cellScores: readonly number[]): void {
    this.gameObject.renderer.enabled = room !== undefined;
    if (!room) return;
    this.room = room;
    const { minMaxTake, minMaxTake2, smallBigBlind2, roomPreScoreText } = LanguageConfig;
    const { baseScore, maxTakeScore, cellScore, preScore } = room;
    this.takeMoney.text = write(maxTakeScore > 0 ? minMaxTake : minMaxTake2, baseScore, maxTakeScore);
    this.blinds.text = write(smallBigBlind2, cellScore, cellScore * 2);
    this.ante.text = write(roomPreScoreText, preScore);
    this.setVisible(this.anteIcon.gameObject, preScore > 0);
    const level = Math.min(cellScores.indexOf(cellScore) + 1, TITLES);
    this.title.source = `roomList.plist/roomTitle${level}.png`;
  }
}

const write = (text: string, ...amounts: number[]) =>
  StringUtils.format(text, ...amounts.map(Utils.formatCurrency));
