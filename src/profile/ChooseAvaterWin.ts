/*
 * Swaps the face that the store holds for a drawn one, or leads on to the window for a photo.
 * `start` gives each item this window and its number, a chosen number comes back through
 * onSendChangeAvater, and PersonalData carries the change out. The marks follow the store, drawn
 * again after an answer or a login.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { PersonalData } from '../base/module/PersonalData.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import { type Responses, Window } from '../vek/index.ts';
import type { AvaterItemView } from './AvaterItemView.ts';

/** Offers the seven drawn faces, and a photo. */
export class ChooseAvaterWin extends Window {
  override readonly response: Responses<ChooseAvaterWin> = {
    onChangeUserInfoResult: CMDConfig.GET_CHANGEPERSONALDATA,
    onSetAvatersState: CMDConfig.GET_ROOMDATA_COMPLETE,
  };

  /** By number of the face. */
  itemList!: readonly AvaterItemView[];
  /** The photo. */
  item7!: Button;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.item7, this.onPhoneAvatar);
    for (const [index, item] of this.itemList.entries()) item.onSetData(this, index);
    this.onSetAvatersState();
  }

  /** Marks the face that the player has. */
  onSetAvatersState(): void {
    for (const item of this.itemList) item.onSetChoosedState(this.face);
  }

  onSendChangeAvater(id: number): void {
    const personalData = PersonalData.getInstance();
    // The remainder in `face` can make a photo's number equal that of a drawn face, so a photo is
    // told apart first.
    const hasPhoto = this.appData.userData.avatar === HeadLoadLogic.CustomFaceID;
    // During a change the store still has the old face, so a tap on that one must go out too: with
    // 4 stored and 2 under way, tapping 4 takes the 2 back.
    if (hasPhoto || id !== this.face || personalData.isChanging) personalData.change({ wFaceID: id });
  }

  onPhoneAvatar(): void {
    this.addWindow('prefab/PhoneAvaterWindowUI');
    this.close();
  }

  /** The new face is in the store already. */
  onChangeUserInfoResult(): void {
    this.onSetAvatersState();
  }

  /**
   * Folds the stored number into the list: with seven items, 10 gives 3.
   */
  private get face(): number {
    return this.appData.userData.avatar % this.itemList.length;
  }
}
