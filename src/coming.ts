import type { OrderData } from './base/module/Purchases.ts';
import type { PlayerData } from './base/PlayerData.ts';
import type { RoomData } from './base/RoomData.ts';
import type { ShopInfo } from './base/ShopInfo.ts';
import type { Task } from './base/tasks.ts';
import type { GameView } from './game/GameView.ts';
import type { PopupWindowLogic } from './lobby/PopupWindowLogic.ts';
import type { Window } from './vek/index.ts';

/**
 * Windows still to be built, with what their openers use of them; "?" where nothing has to be said. What opens
 * one asks the player for patience. When one is built, its line moves to `screens.ts`.
 */
export interface Coming {
  'prefab/ActiveGuidWindowUI': Window & { setData(activity: Task, popups: PopupWindowLogic): void };
  'prefab/ActiveWindowUI'?: Window;
  /** Told by the settings alone, whose button then offers a new password. */
  'prefab/BlindPhoneWindowUI'?: Window & { setWin(settings: { onSetBtnToChangePass(): void }): void };
  'prefab/BuyPropWindowUI': Window & { setData(goods: ShopInfo): void };
  'prefab/ChangeNickNameWindowUI'?: Window;
  'prefab/ChangePassWordWindowUI'?: Window;
  'prefab/ChangeRoomWindowUI': Window & { gameView: GameView };
  'prefab/ChoosePayWayWindowUI': Window & { setShopData(goods: ShopInfo): void };
  'prefab/FreeGiftWindowUI'?: Window;
  'prefab/GetDoleWindowUI': Window & {
    setData(room: RoomData | null, first: ShopInfo | null, second: ShopInfo | null, missing: number): void;
  };
  'prefab/LotteryBtnUI'?: Window;
  'prefab/LotteryWindowUI'?: Window & { onSetPopupLogic(popups: PopupWindowLogic): void };
  'prefab/MailWindowUI'?: Window;
  'prefab/ShengFuTongPayWindowUI': Window & { setShopData(goods: ShopInfo, order: OrderData): void };
  'prefab/ShopGiftWindowUI'?: Window;
  /** `targetId`: the friend who gets what is bought. */
  'prefab/ShopWindowUI'?: Window & { setChoosedIndex(tab: number): void; targetId: number | null };
  'prefab/TaskWindowUI'?: Window;
  'prefab/UserInfoWindowUI'?: Window;
  'prefab/gameScene/ChatWindowUI'?: Window & { historyRecordList: { refresh(): void } };
  'prefab/gameScene/DeskPlayerInfoWindowUI': Window & { playerData: PlayerData };
  'prefab/gameScene/GameSceneRoomListUI': Window & { gameView: GameView };
  'prefab/gameScene/GameSceneTaskUI'?: Window;
  'prefab/gameScene/InviteFriendPanelUI'?: Window;
  'prefab/signUpScene/SNGResultWindowUI': Window & { data: object; gameView: GameView };
}
