/*
 * Runs the settings window: it shows the player's name and the version, opens other windows or
 * scenes, and keeps three switches. A switch has no state of its own: its value lives in
 * PlayerPrefs and is read again whenever it is needed. The upgrade button likewise decides at each
 * tap what it opens, by the phone number in the shared app data.
 */
import { enterScene } from '../base/enterScene.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { StorageKeys } from '../base/StorageKeys.ts';
import { Utils } from '../base/Utils.ts';
import { leaveGame } from '../base/visits.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { AudioTool, type GameObject, PlayerPrefs } from '../kelo/index.ts';
import { Window } from '../vek/index.ts';

/** The switches for sound and vibration, and the ways to help, tutorial and account. */
export class SettingWin extends Window {
  /**
   * Shows the nick name, not an id.
   */
  useridLabel!: TextField;
  versionLabel!: TextField;
  /** The label with its caption. */
  versionObj!: GameObject;
  shakeImg!: Sprite;
  musicImg!: Sprite;
  musicEffectImg!: Sprite;
  helpBtn!: Button;
  /** Binds a phone, and changes the password once one is bound. */
  upgradeBtn!: Button;
  kefuBtn!: Button;
  changeAccount!: Button;
  teachBtn!: Button;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.helpBtn, () => this.addWindow('prefab/HelpWindowUI'));
    this.addEvent(TouchEvent.TouchTab, this.upgradeBtn, this.onUpgradeBtn);
    this.addEvent(TouchEvent.TouchTab, this.kefuBtn, () => this.addWindow('prefab/FeedBackWindowUI'));
    this.addEvent(TouchEvent.TouchTab, this.changeAccount, this.onChangeAccount);
    this.addEvent(TouchEvent.TouchTab, this.teachBtn, () => enterScene(this, 'TutorialSceneUI'));
    // Vibration has no volume, so a tap changes just the stored value and the picture.
    this.addSwitch(this.shakeImg, StorageKeys.shakeValue);
    this.addSwitch(this.musicImg, StorageKeys.musicValue, AudioTool.setMusicVolume);
    this.addSwitch(this.musicEffectImg, StorageKeys.soundValue, AudioTool.setEffectsVolume);
    this.useridLabel.text = this.appData.userData.nickName;
    this.versionLabel.text = NativeBridge.getInstance().getVersion();
    // A browser has none.
    this.versionObj.active = this.versionLabel.text !== '';
    // The button comes with the text for binding, so this is needed when the phone was bound
    // before the window opened.
    if (this.isPhoneBound) this.onSetBtnToChangePass();
  }

  onUpgradeBtn(): void {
    // The binding window is given this one, so that it can have the button renamed through
    // onSetBtnToChangePass.
    if (this.isPhoneBound) this.addWindow('prefab/ChangePassWordWindowUI');
    else this.addWindow('prefab/BlindPhoneWindowUI', (_, binding) => binding.setWin(this));
  }

  /** A phone has been bound. */
  onSetBtnToChangePass(): void {
    // Changes the text alone; what a tap opens still depends on isPhoneBound.
    this.upgradeBtn.text = LanguageConfig.changePassword;
  }

  onChangeAccount(): void {
    leaveGame();
    enterScene(this, 'LoginSceneUI');
  }

  private get isPhoneBound(): boolean {
    return Utils.checkPhone(this.appData.utilGlobalModule.blindInfo.phoneNum);
  }

  /** What was never set is on. */
  private addSwitch(face: Sprite, key: string, setVolume?: (volume: number) => void): void {
    // Exactly "false" means off; an empty string is on.
    const isOn = () => PlayerPrefs.getString(key) !== 'false';
    const show = () => {
      face.source = `setting.plist/bg_${isOn() ? 'choosed' : 'unchoosed'}.png`;
    };
    this.addEvent(TouchEvent.TouchTab, face, () => {
      // Must come before the two calls below, which read the stored value again. From "true",
      // "false" is stored, the volume becomes 0 and the picture changes to the unchosen one.
      PlayerPrefs.setString(key, String(!isOn()));
      setVolume?.(isOn() ? 1 : 0);
      show();
    });
    show();
  }
}
