import { DataConfig } from '../base/DataConfig.ts';
import { CardType } from '../base/enums.ts';
import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { RoomData } from '../base/RoomData.ts';
import { Utils } from '../base/Utils.ts';
import { type Box, type Progress, Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type GameObject, Time } from '../kelo/index.ts';
import { BasePlayerView } from './BasePlayerView.ts';
import type { ChipsFlyPanel } from './ChipsFlyPanel.ts';
import type { ChipsPanel } from './ChipsPanel.ts';
import { cardPicture, FRAME, WINNING_FRAME } from './cardPicture.ts';
import { ONLOOKER_SEAT } from './GameData.ts';
import type { GameView } from './GameView.ts';

const OWN_SEAT = 0;

const NAME_WIDTH = 12;
/** Whoever does not play is seen through. */
const WAITING = 0.5;
/** Milliseconds between two taps on seats. */
const TAP_GAP = 500;

/** What is drawn at a seat: nobody, or a player with name, stack and cards. */
export abstract class SeatView extends BasePlayerView {
  playerBg!: Sprite;
  victoryLine!: Sprite;
  playerInfoPanel!: GameObject;
  head!: Sprite;
  nickNameLabel!: TextField;
  moneyLabel!: TextField;
  progressTimer!: Progress;
  bankerIcon!: Sprite;

  /** Of each of the two cards in turn: its back, its face, the frame and the veil over it. */
  cards: readonly Sprite[] = [];
  cardShows: readonly Sprite[] = [];
  cardTypeTips: readonly Sprite[] = [];
  cardRects: readonly Box[] = [];

  chipPanel!: ChipsPanel;
  gameView!: GameView;
  chipsFlyPanel!: ChipsFlyPanel;

  /** Seat 0 alone has these: what the user's hand is worth, and a warning that is not in use. */
  myCardTypeBg: Sprite | null = null;
  myCardTypeText: TextField | null = null;
  risksWarningTip: GameObject | null = null;

  awake(): void {
    this.setVisible(this.victoryLine.gameObject, false);
    this.setLeaveUI();
  }

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.playerBg, this.onPlayerBg);
  }

  /** 0 to 9, by the name of the object. */
  get seatNumber(): number {
    return Number(this.name.slice('player'.length));
  }

  /** Whether this table shows the seat. The user has one for playing, and another one for looking on. */
  private get isInUse(): boolean {
    const { userData } = this.appData;
    const seat = this.seatNumber;
    if (seat === ONLOOKER_SEAT) return userData.looksOn && !this.appData.isSNGMatch();
    if (seat === OWN_SEAT) return !userData.looksOn;
    return this.place >= 0;
  }

  /** Of this seat at the table, clockwise from the user's; -1 when there is none. */
  private get place(): number {
    const seat = this.seatNumber === ONLOOKER_SEAT ? OWN_SEAT : this.seatNumber;
    const { fivePlayersChairIndex } = this.appData.gameData;
    if (RoomData.MAX_PLAYER === fivePlayersChairIndex.length) return fivePlayersChairIndex.indexOf(seat);
    return seat < RoomData.MAX_PLAYER ? seat : -1;
  }

  /** Makes the whole seat more or less opaque. */
  protected fade(alpha: number): void {
    const whole = this.getComponent(Sprite);
    if (whole) whole.alpha = alpha;
  }

  override setSitUI(): void {
    const player = this.data;
    if (!player) return;
    this.gameObject.renderer.enabled = this.isInUse;
    this.playerBg.source = 'gameScene.plist/playerBg.png';
    this.setVisible(this.playerInfoPanel, true);
    this.setVisible(this.bankerIcon.gameObject, false);
    HeadLoadLogic.getInstance().onSetAvater(this.head, player.id, player.header, player.faceID);
    this.showName();
    // The server tells the chips right after the players.
    if (player.lTakeMoney > 0) this.showStack(player.lTakeMoney);
    else this.moneyLabel.text = '';
    this.chipPanel.data = 0;
    this.hideCards();
    this.hidecardTypeTip();
    this.showHandKind(CardType.ERROR);
    if (this.risksWarningTip) this.setVisible(this.risksWarningTip, false);
  }

  override setFirstSitUI(): void {
    this.audioTool.playEffect(DataConfig.sound.effect_sit);
    this.showWaiting();
  }

  /** An onlooker can sit down here, a player can invite a friend; in a match an empty seat is none. */
  override setLeaveUI(): void {
    const { userData } = this.appData;
    this.gameObject.renderer.enabled = this.isInUse && !this.appData.isSNGMatch();
    this.setVisible(this.playerInfoPanel, false);
    this.fade(1);
    this.playerBg.source = `gameScene.plist/${userData.looksOn ? 'sitDownBg' : 'inviteFriendBg'}.png`;
  }

  /** Until the next hand. */
  protected showWaiting(): void {
    this.nickNameLabel.text = LanguageConfig.waitNextFrame;
    this.fade(WAITING);
  }

  protected showName(): void {
    this.nickNameLabel.text = Utils.formatStrByLength(this.data?.nickName, NAME_WIDTH);
  }

  protected showStack(chips: number): void {
    this.moneyLabel.text = Utils.formatCurrency(Math.max(0, chips));
  }

  /** Names the user's hand, on the user's seat alone. */
  protected showHandKind(kind: CardType): void {
    const { myCardTypeBg, myCardTypeText } = this;
    if (!this.isMyself() || !myCardTypeBg || !myCardTypeText) return;
    const isKnown = kind !== CardType.ERROR;
    if (isKnown) myCardTypeText.text = LanguageConfig[`cardType${kind}`];
    this.setVisible(myCardTypeBg.gameObject, isKnown);
    this.setVisible(myCardTypeText.gameObject, isKnown);
  }

  /** Known cards face up, those of others face down. */
  showCards(): void {
    const isOwn = this.isMyself();
    for (const [i, card] of this.data?.cardData.entries() ?? []) {
      this.setVisible(this.cards[i].gameObject, card === 0 && !isOwn);
      this.setVisible(this.cardShows[i].gameObject, card !== 0);
      if (card !== 0) this.cardShows[i].source = cardPicture(card);
    }
  }

  hideCards(): void {
    for (const { gameObject } of [...this.cards, ...this.cardShows]) this.setVisible(gameObject, false);
  }

  /** Frames the cards that belong to the best hand; at the end it also veils the others. */
  showMyCardTip(best: readonly number[], isEnd: boolean): void {
    this.hidecardTypeTip();
    for (const [i, card] of this.data?.cardData.entries() ?? []) {
      if (card === 0) continue;
      const isPart = best.includes(card);
      this.cardTypeTips[i].source = isEnd ? WINNING_FRAME : FRAME;
      this.setVisible(this.cardTypeTips[i].gameObject, isPart);
      this.setVisible(this.cardRects[i].gameObject, isEnd && !isPart);
    }
  }

  hidecardTypeTip(): void {
    for (const { gameObject } of [...this.cardTypeTips, ...this.cardRects])
      this.setVisible(gameObject, false);
  }

  onPlayerBg(): void {
    const now = Time.time * 1000;
    if (now - this.gameView.onPlayerBgCD <= TAP_GAP) return;
    this.gameView.onPlayerBgCD = now;
    if (this.data) {
      const player = this.data;
      this.addWindow('prefab/gameScene/DeskPlayerInfoWindowUI', (_, window) => {
        window.playerData = player;
      });
    } else if (!this.appData.isMatch()) {
      if (this.appData.userData.looksOn) this.offerSeat();
      else this.addWindow('prefab/gameScene/InviteFriendPanelUI');
    }
  }

  private offerSeat(): void {
    const { userData, gameData, currentRoom, utilGlobalModule } = this.appData;
    if (!currentRoom || userData.money < currentRoom.baseScore) {
      utilGlobalModule.onMoneyNotEnough(currentRoom);
      return;
    }
    const chairID = gameData.getChairID(this.place);
    this.addWindow('prefab/gameScene/BuySitDownUI', (_, window) => {
      window.type = 1;
      window.chairID = chairID;
      window.gameView = this.gameView;
    });
  }
}
