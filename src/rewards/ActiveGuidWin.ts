/*
 * Shows one activity's picture with a button that leads to it. The opener hands over the activity
 * and the popups through setData, which starts loading the picture. A tap passes the activity's ID
 * and the popups on to the activities' window.
 */
import { GameConfig } from '../base/GameConfig.ts';
import type { Task } from '../base/tasks.ts';
import { type Button, type Sprite, TouchEvent } from '../kelo/gui/index.ts';
import { Window } from '../vek/index.ts';
import type { Popups } from './Popups.ts';

/**
 * Recommends an activity, once its picture is there. The lobby's popups go on when it goes, or when the activities
 * do that it leads to.
 */
export class ActiveGuidWin extends Window {
  activeImg!: Sprite;
  joinButton!: Button;

  private _data: Task | null = null;
  private popupLogic: Popups | null = null;

  setData(activity: Task, popups: Popups): void {
    this._data = activity;
    this.popupLogic = popups;
    this.gameObject.renderer.enabled = false;
    // Both listeners are added before the source is set, so that a picture that answers at once is
    // not missed.
    this.addEvent('complete', this.activeImg, this.appear);
    this.addEvent('error', this.activeImg, this.dismiss);
    this.activeImg.source = `${GameConfig.sourceUrl}huodong/${activity.taskID}.png`;
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.joinButton, this.onJoinBtn);
  }

  onJoinBtn(): void {
    const { _data: activity, popupLogic: popups } = this;
    if (!activity || !popups) return;
    // Let go before close(), so that onDestroy finds null here and the popups wait until ActiveWin
    // is destroyed.
    this.popupLogic = null;
    this.addWindow('prefab/ActiveWindowUI', (_, window) => window.onSetChooseId(activity.taskID, popups));
    this.close();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.popupLogic?.onShowWindow();
  }
}
