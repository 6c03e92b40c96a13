/*
 * Fills the profile window in two steps: what the store knows is drawn at once, and the record of
 * play follows when the server answers the request that `start` sends. Buttons open other windows
 * or show a banner, while a tick in a gender box is shown first and then handed to PersonalData.
 * Accepted changes, refusals, silence and a new login end in onDataChange, which draws from the
 * store again and so undoes what was not accepted.
 */
import { showVip } from '../base/badges.ts';
import { CMDConfig } from '../base/CMDConfig.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { PersonalData } from '../base/module/PersonalData.ts';
import { Utils } from '../base/Utils.ts';
import {
  type Button,
  ChangeEvent,
  type CheckBox,
  CheckBoxState,
  type Sprite,
  type TextField,
  TouchEvent,
} from '../kelo/gui/index.ts';
import { Event, type QuietKey, type Responses, StringUtils, Window } from '../vek/index.ts';

/** Of all hands so far. */
interface BattleRecord {
  /**
   * The balance: it replaces `money` in the store when the record comes.
   */
  lScore: number;
  /**
   * This and the two numbers below may be missing, and then show as 0.
   */
  mWinScore?: number;
  lAllCount?: number;
  cbWinRate?: number;
  /** The best hand: two hexadecimal digits a card. */
  mCard?: string;
}

const { up, down } = CheckBoxState;
/**
 * The default turns a missing number into 0 before it is formatted; 1234567 becomes 1,234,567.
 */
const amount = (value = 0) => Utils.formatCutBySymbol(value);

/** Who the player is, and how well the player has played. */
export class UserInfoWin extends Window {
  override readonly response: Responses<UserInfoWin> = {
    onGetUserInfo: CMDConfig.GET_BATTLEINFO,
    onRefshPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
    onGetPlayerOwnProp: CMDConfig.GET_PROPRESOURCE,
    onChangeUserInfoResult: CMDConfig.GET_CHANGEPERSONALDATA,
    onNoAnswer: Event.noAnswer,
    onLogin: CMDConfig.GET_ROOMDATA_COMPLETE,
  };

  idLabel!: TextField;
  avaterImg!: Sprite;
  avaterButton!: Button;
  vipIcon!: Sprite;
  nickNameLabel!: TextField;
  /** The pen beside the nickname. */
  saveButton!: Button;
  boyCheck!: CheckBox;
  girlCheck!: CheckBox;

  chipsNumLabel!: TextField;
  ticketNumLabel!: TextField;
  winScoreLabel!: TextField;
  allCountLabel!: TextField;
  winRateLabel!: TextField;
  levelLabel!: TextField;
  /** The best hand. */
  cardList!: readonly Sprite[];

  blindPhoneButton!: Button;
  exchangeAddrButton!: Button;
  propButton!: Button;
  safeBoxButton!: Button;

  /** The record of another player may come as well, before or after: other windows ask for theirs. */
  private isRecordKnown = false;

  override start(): void {
    super.start();
    const open = (key: QuietKey) => () => this.addWindow(key);
    const buttons: [Button, () => void][] = [
      [this.avaterButton, open('prefab/ChooseAvaterWindowUI')],
      [this.saveButton, this.onSaveButton],
      [this.blindPhoneButton, this.onBlindPhoneButton],
      [this.exchangeAddrButton, open('prefab/AddressWindowUI')],
      [this.propButton, open('prefab/OwnPropWindowUI')],
      [this.safeBoxButton, () => this.showBanner(null, LanguageConfig.functionIsDevelop)],
    ];
    for (const [button, onTap] of buttons) this.addEvent(TouchEvent.TouchTab, button, onTap);
    // Each box speaks for both genders: unticking the boy asks for 0 just as ticking the girl
    // does, so one of the two stays chosen.
    this.addEvent(ChangeEvent.CHANGE, this.boyCheck, (isBoy) => this.changeGender(isBoy ? 1 : 0));
    this.addEvent(ChangeEvent.CHANGE, this.girlCheck, (isGirl) => this.changeGender(isGirl ? 0 : 1));

    const { isHideExchange, userData } = this.appData;
    this.setVisible(this.exchangeAddrButton.gameObject, isHideExchange);
    this.setVisible(this.safeBoxButton.gameObject, isHideExchange);
    this.idLabel.text = `ID：${userData.id}`;
    this.onDataChange();
    this.onRefshPlayerInfo();
    this.showWindowLoading();
    this.socket.fetch(CMDConfig.SEND_FRIEND_INFO, this.whom, CMDConfig.GET_FRIEND_INFO);
  }

  /** Shows the player as the store knows it. */
  onDataChange(): void {
    const { userData, userVip } = this.appData;
    this.showGender(userData.gender);
    this.nickNameLabel.text = userData.nickName;
    HeadLoadLogic.getInstance().onSetAvater(this.avaterImg, userData.id, userData.header, userData.avatar);
    showVip(this.vipIcon, userVip.vip);
    this.levelLabel.text = userData.level;
  }

  onGetUserInfo(record: BattleRecord): void {
    // The record names no player, so the own one is known by its request: while that is still
    // open, the record answers somebody else's. With player 5 asked for before 7, the first record
    // is skipped, the second taken, and a third stopped by isRecordKnown.
    if (this.isRecordKnown || this.socket.isFetching(CMDConfig.SEND_FRIEND_INFO, this.whom)) return;
    this.isRecordKnown = true;
    this.hideWindowLoading();
    const { userData } = this.appData;
    userData.money = record.lScore;
    this.onRefshPlayerInfo();
    this.winScoreLabel.text = amount(record.mWinScore);
    this.allCountLabel.text = amount(record.lAllCount);
    this.winRateLabel.text = `${record.cbWinRate ?? 0}%`;
    // Ten digits make five cards, as many as there are sprites: 0A1B2C3D01 gives card_10, card_27,
    // card_44, card_61 and card_1. With another length, or no hand at all, the pictures stay as
    // they are.
    const cards = record.mCard?.length === 10 ? (record.mCard.match(/../g) ?? []) : [];
    for (const [i, card] of cards.entries()) {
      this.cardList[i].source = `cards.plist/card_${Number.parseInt(card, 16)}.png`;
    }
  }

  /** The balances are in the store already. */
  onRefshPlayerInfo(): void {
    const { money, ticket } = this.appData.userData;
    this.chipsNumLabel.text = amount(money);
    this.ticketNumLabel.text = amount(ticket);
  }

  /** A VIP card may have come or run out. */
  onGetPlayerOwnProp(): void {
    showVip(this.vipIcon, this.appData.userVip.vip);
  }

  /** What was changed is in the store already; what was refused is not. */
  onChangeUserInfoResult(): void {
    this.onDataChange();
  }

  onNoAnswer(): void {
    this.onDataChange();
  }

  /** A change whose answer was cut off may have been made. */
  onLogin(): void {
    this.onDataChange();
  }

  /**
   * Without a card for renaming the form stays shut: the player gets a banner and the offer of a
   * card instead.
   */
  onSaveButton(): void {
    const personalData = PersonalData.getInstance();
    if (personalData.hasRenameCard) {
      this.addWindow('prefab/ChangeNickNameWindowUI');
    } else {
      this.showBanner(null, LanguageConfig.error_1065);
      personalData.offerRenameCard();
    }
  }

  onBlindPhoneButton(): void {
    const { phoneNum } = this.appData.utilGlobalModule.blindInfo;
    // The number is read at each tap, so a phone bound while this window is open counts at once.
    if (Utils.checkPhone(phoneNum)) {
      this.showBanner(null, StringUtils.format(LanguageConfig.yibangdingshouji, phoneNum));
    } else {
      this.addWindow('prefab/BlindPhoneWindowUI');
    }
  }

  /**
   * Used both to send the request and to ask whether it is still open, so the two describe the
   * same player and game.
   */
  private get whom() {
    return { dwFriendID: this.appData.userData.id, kindID: GameConfig.kindID };
  }

  private changeGender(nGender: number): void {
    this.showGender(nGender);
    PersonalData.getInstance().change({ nGender });
  }

  private showGender(gender: number): void {
    // Both boxes follow from one value, so they are not ticked together; a gender other than 1
    // ticks the girl's.
    this.boyCheck.state = gender === 1 ? down : up;
    this.girlCheck.state = gender === 1 ? up : down;
  }
}
