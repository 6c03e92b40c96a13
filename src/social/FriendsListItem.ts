/*
 * Shows one friend in the lobby and leads to the friend's table. roomOf decides whether there is a
 * way: if it finds a room, the join button is shown, otherwise the picture that takes its place.
 * Record and room are kept together for the tap.
 */
import { genderPicture } from '../base/badges.ts';
import { type Friend, roomOf, shortName, showFace, stateOf } from '../base/friends.ts';
import { joinTable } from '../base/joinTable.ts';
import type { RoomData } from '../base/RoomData.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { restForOther } from './restForOther.ts';

/** A friend in the lobby, with the way to the table where the friend plays. */
export class FriendsListItem extends BaseBehaviour {
  head!: Sprite;
  nickNameLabel!: TextField;
  statusLabel!: TextField;
  sexIcon!: Sprite;
  joinBtn!: Button;
  /** Takes the place of the button when there is nowhere to go. */
  pangguanObj!: GameObject;

  private _data: Friend | null = null;
  /**
   * Belongs to _data and is renewed with it; null means there is nowhere to go.
   */
  private roomData: RoomData | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.joinBtn, this.onJoinBtn);
  }

  onDataChange(friend: Friend): void {
    restForOther(this._data, friend, this.joinBtn);
    this._data = friend;
    this.roomData = roomOf(friend);
    showFace(this.head, friend);
    this.nickNameLabel.text = shortName(friend);
    this.statusLabel.text = stateOf(friend, this.roomData !== null);
    this.sexIcon.source = genderPicture(friend.gender);
    this.setVisible(this.joinBtn.gameObject, this.roomData !== null);
    this.setVisible(this.pangguanObj, this.roomData === null);
  }

  onJoinBtn(): void {
    // Compares with undefined, because table 0 is a number like any other and must not be turned
    // away.
    if (!this.roomData || this._data?.tableId === undefined) return;
    // Noted before joinTable is called, so that the way back is known whatever that starts.
    this.appData.gameData.backScene = 'MainSceneUI';
    joinTable(this.roomData, this._data.tableId);
  }
}
