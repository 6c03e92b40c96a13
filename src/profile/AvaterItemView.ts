import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { PlayerData } from '../base/PlayerData.ts';
import { type Button, type Sprite, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { ChooseAvaterWin } from './ChooseAvaterWin.ts';

/** One of the drawn faces. */
export class AvaterItemView extends BaseBehaviour {
  avaterImg!: Sprite;
  /** Says that the player has this face. */
  choosedObg!: GameObject;
  itemBtn!: Button;

  private chooseAvaterWin!: ChooseAvaterWin;
  private index = 0;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.itemBtn, this.onItemBtn);
  }

  onSetData(chooseAvaterWin: ChooseAvaterWin, index: number): void {
    this.chooseAvaterWin = chooseAvaterWin;
    this.index = index;
    this.avaterImg.source = PlayerData.GetHeadPath(this.appData.userData.gender, index);
  }

  onSetChoosedState(index: number): void {
    const hasPhoto = this.appData.userData.avatar === HeadLoadLogic.CustomFaceID;
    this.choosedObg.active = index === this.index && !hasPhoto;
  }

  onItemBtn(): void {
    this.chooseAvaterWin.onSendChangeAvater(this.index);
  }
}
