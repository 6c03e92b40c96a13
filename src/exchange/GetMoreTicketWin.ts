/*
 * Leads the player from a list of ticket sources to the room list, the activities or the lottery,
 * one button for each.
 */
import { enterScene } from '../base/enterScene.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { Window } from '../vek/index.ts';

/** Where tickets come from, and the way to each place. */
export class GetMoreTicketWin extends Window {
  playGameBtn!: Button;
  joinActiveBtn!: Button;
  playLotteryBtn!: Button;
  activeObj!: GameObject;
  lotteryObj!: GameObject;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.playGameBtn, () => enterScene(this, 'RoomListSceneUI'));
    this.addEvent(TouchEvent.TouchTab, this.joinActiveBtn, () => this.addWindow('prefab/ActiveWindowUI'));
    this.addEvent(TouchEvent.TouchTab, this.playLotteryBtn, () => this.addWindow('prefab/LotteryWindowUI'));
    // One flag governs both rows. It is read once, at the start, so a later change does not show
    // in a window already open.
    this.lotteryObj.active = this.appData.isHideExchange;
    this.activeObj.active = this.appData.isHideExchange;
  }
}
