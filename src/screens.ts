import { CardUI } from './game/effects/CardUI.ts';
import { DaShangUI } from './game/effects/DaShangUI.ts';
import { GameOverFntItemUI } from './game/effects/GameOverFntItemUI.ts';
import { GameOverFntUI } from './game/effects/GameOverFntUI.ts';
import { PaopaoTextUI } from './game/effects/PaopaoTextUI.ts';
import { ScoreUI } from './game/effects/ScoreUI.ts';
import { GameSceneUI } from './game/GameSceneUI.ts';
import { registerScreens } from './kelo/core/screens.ts';
import { GuideWindowUI } from './lobby/GuideWindowUI.ts';
import { MainSceneUI } from './lobby/MainSceneUI.ts';
import { RoomListItemUI } from './lobby/RoomListItemUI.ts';
import { RoomListSceneUI } from './lobby/RoomListSceneUI.ts';
import { AgreementUI } from './login/AgreementUI.ts';
import { FindPassWordWindowUI } from './login/FindPassWordWindowUI.ts';
import { LoginSceneUI } from './login/LoginSceneUI.ts';
import { LoginWindowUI } from './login/LoginWindowUI.ts';
import { RegWindowUI } from './login/RegWindowUI.ts';
import { LotteryFontUI } from './rewards/LotteryFontUI.ts';
import { LoadGameSceneMaskUI } from './session/LoadGameSceneMaskUI.ts';
import { SNGHelpWindowUI } from './sng/SNGHelpWindowUI.ts';
import { LoadSceneLoadingUI } from './startup/LoadSceneLoadingUI.ts';
import { LoadSceneUI } from './startup/LoadSceneUI.ts';
import { UpdateSceneUI } from './startup/UpdateSceneUI.ts';
import { UpdateWindowUI } from './startup/UpdateWindowUI.ts';
import { AlertUI } from './vek/ui/AlertUI.ts';
import { AnimationUI } from './vek/ui/AnimationUI.ts';
import { BannerUI } from './vek/ui/BannerUI.ts';
import { DialogUI } from './vek/ui/DialogUI.ts';
import { LoadingUI } from './vek/ui/LoadingUI.ts';
import { WindowLoadingUI } from './vek/ui/WindowLoadingUI.ts';

/** The game's table of contents: every screen with the key that opens it. A key is a name, not a place. */
export const screens = {
  // The start
  LoadSceneUI,
  UpdateSceneUI,
  'prefab/LoadSceneLoadingUI': LoadSceneLoadingUI,
  'prefab/UpdateWindowUI': UpdateWindowUI,
  // Everywhere
  'prefab/vek/AlertUI': AlertUI,
  'prefab/vek/DialogUI': DialogUI,
  'prefab/vek/BannerUI': BannerUI,
  'prefab/LoadingUI': LoadingUI,
  'prefab/WindowLoadingUI': WindowLoadingUI,
  'prefab/AnimationUI': AnimationUI,

  // Login
  LoginSceneUI,
  'prefab/LoginWindowUI': LoginWindowUI,
  'prefab/RegWindowUI': RegWindowUI,
  'prefab/FindPassWordWindowUI': FindPassWordWindowUI,
  'prefab/AgreementUI': AgreementUI,

  // The lobby and the way to a table
  MainSceneUI,
  RoomListSceneUI,
  'prefab/RoomListItemUI': RoomListItemUI,
  'prefab/GuideWindowUI': GuideWindowUI,
  'prefab/gameScene/LoadGameSceneMaskUI': LoadGameSceneMaskUI,

  // The table
  GameSceneUI,
  'prefab/gameScene/CardUI': CardUI,
  'prefab/gameScene/ScoreUI': ScoreUI,
  'prefab/gameScene/DaShangUI': DaShangUI,
  'prefab/gameScene/PaopaoTextUI': PaopaoTextUI,
  'prefab/gameScene/GameOverFntUI': GameOverFntUI,
  'prefab/gameScene/GameOverFntItemUI': GameOverFntItemUI,

  // Matches
  'prefab/signUpScene/SNGHelpWindowUI': SNGHelpWindowUI,

  // Rewards
  'prefab/LotteryFontUI': LotteryFontUI,
};

registerScreens(screens);
