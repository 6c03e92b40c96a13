import type { Task } from './base/tasks.ts';
import type { PopupWindowLogic } from './lobby/PopupWindowLogic.ts';
import type { Window } from './vek/index.ts';

/**
 * Windows still to be built, with what their openers use of them; "?" where nothing has to be said. What opens
 * one asks the player for patience. When one is built, its line moves to `screens.ts`.
 */
export interface Coming {
  'prefab/ActiveGuidWindowUI': Window & { setData(activity: Task, popups: PopupWindowLogic): void };
  'prefab/ActiveWindowUI'?: Window;
  'prefab/FreeGiftWindowUI'?: Window;
  'prefab/LotteryBtnUI'?: Window;
  'prefab/LotteryWindowUI'?: Window & { onSetPopupLogic(popups: PopupWindowLogic): void };
  /** `targetId`: the friend who gets what is bought. */
  'prefab/TaskWindowUI'?: Window;
}
