/*
 * Maps the keys of scenes and windows to their classes or to functions that import them, registers
 * them all, and tells the framework's types what belongs to them. Scenes, scene parts and windows
 * needed at once are imported as values and so load with this module. The other windows wait
 * behind import(), and the classes named in Told are imported as types only, which are erased.
 * Turning one of those into a value import would load it at the start. The type of the windows
 * table also feeds Quiet, so a new key there gets a type without further work.
 */
import type { AppData } from './base/AppData.ts';
import type { Answer, SendCommand } from './base/CMDConfig.ts';
import type { RoomData } from './base/RoomData.ts';
import type { ExchangePhoneFeeWin } from './exchange/ExchangePhoneFeeWin.ts';
import { CardUI } from './game/effects/CardUI.ts';
import { DaShangUI } from './game/effects/DaShangUI.ts';
import { GameOverFntItemUI } from './game/effects/GameOverFntItemUI.ts';
import { GameOverFntUI } from './game/effects/GameOverFntUI.ts';
import { PaopaoTextUI } from './game/effects/PaopaoTextUI.ts';
import { ScoreUI } from './game/effects/ScoreUI.ts';
import type { GameData } from './game/GameData.ts';
import { GameSceneUI } from './game/GameSceneUI.ts';
import type { BuySitDownView } from './game/windows/BuySitDownView.ts';
import type { ChangeRoomWin } from './game/windows/ChangeRoomWin.ts';
import type { ChatWindow } from './game/windows/ChatWindow.ts';
import type { DeskPlayerInfoWindow } from './game/windows/DeskPlayerInfoWindow.ts';
import type { GameSceneRoomList } from './game/windows/GameSceneRoomList.ts';
import type { SNGResultWindow } from './game/windows/SNGResultWindow.ts';
import { registerScreens } from './kelo/core/screens.ts';
import { GuideWindowUI } from './lobby/GuideWindowUI.ts';
import { MainSceneUI } from './lobby/MainSceneUI.ts';
import { RoomListItemUI } from './lobby/RoomListItemUI.ts';
import { RoomListSceneUI } from './lobby/RoomListSceneUI.ts';
import { LoginSceneUI } from './login/LoginSceneUI.ts';
import type { LoginWin } from './login/LoginWin.ts';
import type { BlindPhoneWin } from './profile/BlindPhoneWin.ts';
import type { ActiveGuidWin } from './rewards/ActiveGuidWin.ts';
import type { ActiveWin } from './rewards/ActiveWin.ts';
import { LotteryBtnUI } from './rewards/LotteryBtnUI.ts';
import type { LotteryWin } from './rewards/LotteryWin.ts';
import type { RewardEffectWin } from './rewards/RewardEffectWin.ts';
import { LoadGameSceneMaskUI } from './session/LoadGameSceneMaskUI.ts';
import type { BuyPropWin } from './shop/BuyPropWin.ts';
import type { ChoosePayWayWin } from './shop/ChoosePayWayWin.ts';
import type { GetDoleWin } from './shop/GetDoleWin.ts';
import type { ShengFuTongPayWin } from './shop/ShengFuTongPayWin.ts';
import type { ShopWin } from './shop/ShopWin.ts';
import { SNGMatchItemUI } from './sng/SNGMatchItemUI.ts';
import { SNGSignUpSceneUI } from './sng/SNGSignUpSceneUI.ts';
import type { SNGSignUpWindow } from './sng/SNGSignUpWindow.ts';
import { SNGWaitScene } from './sng/SNGWaitScene.ts';
import { BroadcastWindowUI } from './social/BroadcastWindowUI.ts';
import type { FriendPlayerWin } from './social/FriendPlayerWin.ts';
import { FriendsListItemUI } from './social/FriendsListItemUI.ts';
import { FriendsListWindowUI } from './social/FriendsListWindowUI.ts';
import { LoadSceneLoadingUI } from './startup/LoadSceneLoadingUI.ts';
import { LoadSceneUI } from './startup/LoadSceneUI.ts';
import { UpdateSceneUI } from './startup/UpdateSceneUI.ts';
import type { UpdateWindow } from './startup/UpdateWindow.ts';
import { TutorialSceneUI } from './tutorial/TutorialSceneUI.ts';
import type { Window } from './vek/index.ts';
import { AlertUI, AnimationUI, BannerUI, DialogUI, LoadingUI, WindowLoadingUI } from './vek/ui/index.ts';

/** Scenes come with the game: nobody may be left between two of them. */
export const scenes = {
  LoadSceneUI,
  UpdateSceneUI,
  LoginSceneUI,
  MainSceneUI,
  RoomListSceneUI,
  GameSceneUI,
  TutorialSceneUI,
  SNGSignUpSceneUI,
  SNGWaitScene,
};

/** The windows of a feature come in one file, when the first of them is opened. */
const login = () => import('./login/windows.ts');
/**
 * Gives a promise of the whole module, not of one class. The exports carry the last part of their
 * keys, as LotteryFontUI does for 'prefab/LotteryFontUI'. All keys with this function share one
 * module, which is evaluated once, so opening a second rewards window loads nothing new.
 * LotteryBtnUI is from the same folder but is part of a scene, so it is imported directly and does
 * not wait for this.
 */
const rewards = () => import('./rewards/windows.ts');
/**
 * Both feedback keys, the window and its item, come through here, so the row is at hand once its
 * window has loaded.
 */
const settings = () => import('./settings/windows.ts');
/**
 * The prefix of a key does not tell which function loads it. 'prefab/ChangeRoomWindowUI' and
 * 'prefab/signUpScene/SNGResultWindowUI' both come from here, though neither starts with
 * 'prefab/gameScene'.
 */
const atTable = () => import('./game/windows/index.ts');
/**
 * Serves four of the signUpScene keys. SNGMatchItemUI is imported directly as part of a scene, and
 * the result window comes with atTable.
 */
const sng = () => import('./sng/windows.ts');
/**
 * FriendsWindowUI and FriendItemUI come from here, while the similarly named FriendsListWindowUI
 * and FriendsListItemUI are parts of a scene and load at the start. The world chat belongs here
 * too, far down the table from the friends.
 */
const social = () => import('./social/windows.ts');
const mail = () => import('./mail/windows.ts');
/**
 * Of these windows only BlindPhoneWindowUI stands in Told, and there it is optional. The rest are
 * typed as a plain Window.
 */
const profile = () => import('./profile/windows.ts');
/**
 * ShopExchangeItemUI is loaded here and not with the shop, whatever its key suggests.
 */
const exchange = () => import('./exchange/windows.ts');
/**
 * Five of these keys have their own class in Told; ShopItemUI and ShopGiftWindowUI fall to Quiet.
 */
const shop = () => import('./shop/windows.ts');

/** Windows by the key that opens them, and the rows and other small things that they and the scenes are made of. */
export const windows = {
  // To show at once, whatever the network does.
  'prefab/vek/AlertUI': AlertUI,
  'prefab/vek/DialogUI': DialogUI,
  'prefab/vek/BannerUI': BannerUI,
  'prefab/LoadingUI': LoadingUI,
  'prefab/WindowLoadingUI': WindowLoadingUI,
  'prefab/LoadSceneLoadingUI': LoadSceneLoadingUI,
  'prefab/gameScene/LoadGameSceneMaskUI': LoadGameSceneMaskUI,

  // Parts of a scene.
  'prefab/RoomListItemUI': RoomListItemUI,
  'prefab/BroadcastWindowUI': BroadcastWindowUI,
  'prefab/signUpScene/SNGMatchItemUI': SNGMatchItemUI,
  'prefab/FriendsListWindowUI': FriendsListWindowUI,
  'prefab/FriendsListItemUI': FriendsListItemUI,
  'prefab/LotteryBtnUI': LotteryBtnUI,
  'prefab/GuideWindowUI': GuideWindowUI,
  'prefab/AnimationUI': AnimationUI,
  'prefab/gameScene/CardUI': CardUI,
  'prefab/gameScene/ScoreUI': ScoreUI,
  'prefab/gameScene/DaShangUI': DaShangUI,
  'prefab/gameScene/PaopaoTextUI': PaopaoTextUI,
  'prefab/gameScene/GameOverFntUI': GameOverFntUI,
  'prefab/gameScene/GameOverFntItemUI': GameOverFntItemUI,

  // Each when it is first opened, or once the lobby rests.
  'prefab/LoginWindowUI': login,
  'prefab/RegWindowUI': login,
  'prefab/FindPassWordWindowUI': login,
  'prefab/AgreementUI': login,
  'prefab/TaskWindowUI': rewards,
  'prefab/TaskItemUI': rewards,
  'prefab/FreeGiftWindowUI': rewards,
  'prefab/FreeGiftItemUI': rewards,
  'prefab/ActiveWindowUI': rewards,
  'prefab/ActiveItem': rewards,
  'prefab/ActiveGuidWindowUI': rewards,
  'prefab/LotteryWindowUI': rewards,
  'prefab/RewardEffectWindowUI': rewards,
  'prefab/RewardEffectItemUI': rewards,
  'prefab/LotteryFontUI': rewards,
  'prefab/AddressWindowUI': exchange,
  'prefab/ExchangeHistoryWindowUI': exchange,
  'prefab/ExchangeHistoryItemUI': exchange,
  'prefab/ExchangePhoneFeeWindowUI': exchange,
  'prefab/GetMoreTicketWindowUI': exchange,
  'prefab/OwnPropWindowUI': exchange,
  'prefab/PropItemUI': exchange,
  'prefab/ShopExchangeItemUI': exchange,
  'prefab/SettingWindowUI': settings,
  'prefab/HelpWindowUI': settings,
  'prefab/FeedBackWindowUI': settings,
  'prefab/FeedBackItem': settings,
  'prefab/FriendsWindowUI': social,
  'prefab/FriendItemUI': social,
  'prefab/FriendInfoWindowUI': social,
  'prefab/MailWindowUI': mail,
  'prefab/MailItemUI': mail,
  'prefab/MailAttechmentItemUI': mail,
  'prefab/UserInfoWindowUI': profile,
  'prefab/BlindPhoneWindowUI': profile,
  'prefab/ChangeNickNameWindowUI': profile,
  'prefab/ChangePassWordWindowUI': profile,
  'prefab/ChooseAvaterWindowUI': profile,
  'prefab/PhoneAvaterWindowUI': profile,
  'prefab/ChatWorldWindowUI': social,
  'prefab/ChatWorldItem': social,
  'prefab/UpdateWindowUI': () => import('./startup/UpdateWindowUI.ts'),
  'prefab/ChangeRoomWindowUI': atTable,
  'prefab/gameScene/BuySitDownUI': atTable,
  'prefab/ShopWindowUI': shop,
  'prefab/ShopItemUI': shop,
  'prefab/BuyPropWindowUI': shop,
  'prefab/ChoosePayWayWindowUI': shop,
  'prefab/GetDoleWindowUI': shop,
  'prefab/ShengFuTongPayWindowUI': shop,
  'prefab/ShopGiftWindowUI': shop,
  'prefab/gameScene/ChatLanguageListItemUI': atTable,
  'prefab/gameScene/ChatWindowUI': atTable,
  'prefab/gameScene/DeskPlayerInfoWindowUI': atTable,
  'prefab/gameScene/DeskPlayerMagicFaceItemUI': atTable,
  'prefab/gameScene/GameSceneRoomListItemUI': atTable,
  'prefab/gameScene/GameSceneRoomListUI': atTable,
  'prefab/gameScene/GameSceneTaskItemUI': atTable,
  'prefab/gameScene/GameSceneTaskUI': atTable,
  'prefab/gameScene/HistoryRecordListItemUI': atTable,
  'prefab/gameScene/InviteFriendItem': atTable,
  'prefab/gameScene/InviteFriendPanelUI': atTable,
  'prefab/gameScene/NormalFaceListItemUI': atTable,
  'prefab/gameScene/VipFaceListItemUI': atTable,
  'prefab/signUpScene/SNGResultWindowUI': atTable,
  'prefab/signUpScene/SNGHelpWindowUI': sng,
  'prefab/signUpScene/SNGSignUpWindowUI': sng,
  'prefab/signUpScene/OverviewListItem': sng,
  'prefab/signUpScene/MangzhuListItem': sng,
};

// Runs when this module is evaluated, so importing it is enough to register everything. Scene keys
// are the bare imported names, because the table uses shorthand: renaming the import of
// LoginSceneUI would change its key, while other code still asks for 'LoginSceneUI' as a string.
// Window keys start with 'prefab/', so neither table overwrites an entry of the other in the
// spread. The values are of two kinds, classes and loading functions.
registerScreens({ ...scenes, ...windows });

/** The windows that their openers tell something before they start; "?" where that can be left out. */
interface Told {
  'prefab/LoginWindowUI'?: LoginWin;
  'prefab/ChangeRoomWindowUI': ChangeRoomWin;
  'prefab/gameScene/BuySitDownUI': BuySitDownView;
  'prefab/ActiveGuidWindowUI': ActiveGuidWin;
  'prefab/ActiveWindowUI'?: ActiveWin;
  'prefab/LotteryWindowUI'?: LotteryWin;
  'prefab/RewardEffectWindowUI': RewardEffectWin;
  'prefab/FriendInfoWindowUI': FriendPlayerWin;
  'prefab/BlindPhoneWindowUI'?: BlindPhoneWin;
  'prefab/ExchangePhoneFeeWindowUI': ExchangePhoneFeeWin;
  'prefab/BuyPropWindowUI': BuyPropWin;
  'prefab/ChoosePayWayWindowUI': ChoosePayWayWin;
  'prefab/GetDoleWindowUI': GetDoleWin;
  'prefab/ShengFuTongPayWindowUI': ShengFuTongPayWin;
  'prefab/ShopWindowUI'?: ShopWin;
  'prefab/gameScene/ChatWindowUI'?: ChatWindow;
  'prefab/gameScene/DeskPlayerInfoWindowUI': DeskPlayerInfoWindow;
  'prefab/gameScene/GameSceneRoomListUI': GameSceneRoomList;
  'prefab/signUpScene/SNGResultWindowUI': SNGResultWindow;
  'prefab/UpdateWindowUI': UpdateWindow;
  'prefab/signUpScene/SNGSignUpWindowUI': SNGSignUpWindow;
}

/** All others open without a word. */
type Quiet = { [Key in Exclude<keyof typeof windows, keyof Told>]?: Window };

declare module './vek/game.ts' {
  /** What the framework knows of this game. */
  interface Game {
    /**
     * These members merge into the framework's own Game interface and exist for the compiler only;
     * nothing is assigned here. That way the framework can be typed for this game without
     * importing it.
     */
    appData: AppData;
    gameData: GameData;
    room: RoomData;
    /**
     * The same union drives the mapped type of answers below, so a command added to SendCommand
     * gets its entry there by itself.
     */
    command: SendCommand;
    /** What has to be said of a request's answer. */
    answers: { [Command in SendCommand]: Answer<Command> };
    /**
     * Together the two types cover each key of the windows table once. 'prefab/UpdateWindowUI' is
     * in Told without "?", so it is required and typed as UpdateWindow; 'prefab/MailWindowUI' is
     * not in Told, so Quiet makes it optional and a plain Window. Exclude does not complain about
     * a Told key that the table lacks, so both have to be spelled alike. Scenes have no entry
     * here.
     */
    windows: Told & Quiet;
  }
}
