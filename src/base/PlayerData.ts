import { globals } from '../vek/globals.ts';
import { CardType, UserStatus } from './enums.ts';
import type { ActionResult, BoardDeal, HandEnd, HandStart, TableState } from './tableMessages.ts';
import { Utils } from './Utils.ts';

/** No chair, no table. */
export const NOWHERE = 65535;

/** A player's coins in the room, and the hands so far. */
export interface ScoreInfo {
  lScore: number;
  lWinCount: number;
  lLostCount: number;
  lDrawCount: number;
  lFleeCount: number;
  lExperience: number;
}

/** A player as the login and the table describe one. */
export interface PlayerRecord {
  dwUserID: number;
  nickname?: string;
  accounts?: string;
  cbGender?: number;
  cbMember?: number;
  dwVIP?: number;
  dwFortuneCoin?: number;
  dwGold?: number;
  dwScore?: number;
  wFaceID?: number;
  wTableID?: number;
  wChairID?: number;
  cbUserStatus?: UserStatus;
  dwExperience?: number | null;
  lExperience?: number | null;
  UserScoreInfo?: ScoreInfo;
}

/** 8,101: somebody has sat down, stood up, got ready or gone. */
export interface StatusChange {
  dwUserID: number;
  wTableID: number;
  wChairID: number;
  cbUserStatus: UserStatus;
}

/** What a player has done, with the words that the seat has for it. */
interface Action extends Pick<ActionResult, 'lAddScoreCount' | 'bAddGiveUp'> {
  operateAction: string;
}

/** One player as the table sees it. */
export class PlayerData {
  id = 0;
  nickName = '';
  /** 0 is a woman. */
  gender = 0;
  /** The system head. */
  avatar = 0;
  /** As sent; 9 stands for a photo. */
  faceID = 0;
  /** The frame of the system head. */
  header = '';
  vipLevel = 0;
  level = 0;

  /** Game coins. */
  money = 0;
  /** Diamonds. */
  gold = 0;
  /** Exchange tickets. */
  ticket = 0;
  UserScoreInfo: ScoreInfo = {
    lScore: 0,
    lWinCount: 0,
    lLostCount: 0,
    lDrawCount: 0,
    lFleeCount: 0,
    lExperience: 0,
  };

  tableID = NOWHERE;
  chairID = NOWHERE;
  status = UserStatus.NULL;
  /** The chair before standing up. */
  lastChairID = NOWHERE;
  /** The table left by a change of table. */
  changeTableLastTableID = NOWHERE;

  /** The stack on the table. */
  lTakeMoney = 0;
  /** Chips put in during this round of betting, and during the hand. */
  lAddScoreCount = 0;
  lTotalScore = 0;
  /** The last action as the seat shows it; the name at the start of a hand. */
  operateAction = '';
  /** 1 after a fold. */
  bAddGiveUp = 0;
  cardData: number[] = [];
  cardType = CardType.ERROR;
  /** The best five cards at the end of a hand, with zeros when they were not shown; then without them. */
  cardTypeData: number[] = [];
  cbLastCenterCardData: number[] = [];
  /** What the player takes back at the end of the hand. */
  lGameScore = 0;
  lGameTax = 0;
  userRank = 0;

  /** The frame of a system head: seven for each gender. */
  static GetHeadPath(gender: number, faceID: number): string {
    return `avater.plist/${gender === 0 ? 'women' : 'man'}${(faceID % 7) + 1}.png`;
  }

  /** The seat on the screen, 0 to 9. */
  get seatID(): number {
    return globals.appData.gameData.getSeatID(this.chairID);
  }

  /** Was dealt into the running hand. */
  get isPlaying(): boolean {
    return this.status === UserStatus.PLAY || this.status === UserStatus.MATCH;
  }

  /** Has a share of the pot. An uncalled bet that only comes back is none. */
  get hasWon(): boolean {
    return this.lGameScore > 0 && this.userRank !== 0;
  }

  get hasFolded(): boolean {
    return this.bAddGiveUp === 1;
  }

  get looksOn(): boolean {
    return this.status === UserStatus.LOOKON;
  }

  setData(record: PlayerRecord): void {
    this.id = record.dwUserID;
    this.nickName = record.nickname || record.accounts || '';
    this.vipLevel = record.cbMember || record.dwVIP || 0;
    this.money = record.dwFortuneCoin ?? 0;
    this.gold = record.dwGold ?? 0;
    this.ticket = record.dwScore ?? 0;
    this.setFace(record.cbGender ?? 0, record.wFaceID ?? 0);
    this.tableID = record.wTableID ?? NOWHERE;
    this.chairID = record.wChairID ?? NOWHERE;
    this.status = record.cbUserStatus ?? UserStatus.NULL;
    this.UserScoreInfo = record.UserScoreInfo ?? this.UserScoreInfo;
    this.setExp(record);
  }

  setFace(gender: number, faceID: number): void {
    this.gender = gender;
    this.faceID = faceID;
    this.avatar = faceID > 9 ? 0 : faceID;
    this.header = PlayerData.GetHeadPath(gender, this.avatar);
  }

  setExp(record: Pick<PlayerRecord, 'dwExperience' | 'lExperience'>): void {
    this.level = Utils.getLevel(record.dwExperience ?? record.lExperience);
  }

  setStartData(start: HandStart): void {
    if (this.chairID === NOWHERE) return;
    const stack = start.lTakeMoney[this.chairID];
    const ante = Math.min(start.PreScore, stack);
    this.carry(stack - ante);
    this.cardData = start.cbCardData[this.chairID];
    this.cardType = CardType.ERROR;
    this.lAddScoreCount = ante;
    this.lTotalScore = ante;
    this.operateAction = this.nickName;
    this.bAddGiveUp = 0;
  }

  onReConnectedData(state: TableState): void {
    if (this.chairID === NOWHERE) return;
    const chips = state.lTakeMoney[this.chairID];
    if (!state.lTotalScore) {
      this.carry(chips);
      return;
    }
    this.lAddScoreCount = state.lTableScore[this.chairID];
    this.lTotalScore = state.lTotalScore[this.chairID];
    this.carry(chips - this.lTotalScore);
  }

  setOperateOverData(action: Action): void {
    this.carry(this.lTakeMoney - action.lAddScoreCount);
    this.bAddGiveUp = action.bAddGiveUp;
    this.lAddScoreCount += action.lAddScoreCount;
    this.lTotalScore += action.lAddScoreCount;
    this.operateAction = action.operateAction;
  }

  /** New board cards start a new round of betting. */
  onGetCardsData(board: BoardDeal): void {
    if (this.chairID === NOWHERE) return;
    this.lAddScoreCount = 0;
    this.cardType = board.cbLastCardKind[this.chairID];
  }

  setCardType(cardType: CardType): void {
    this.cardType = cardType;
  }

  setGameEndData(end: HandEnd): void {
    this.cbLastCenterCardData = [];
    if (this.chairID === NOWHERE) return;
    this.carry(end.lTakeMoney[this.chairID]);
    this.lTotalScore += end.lGameScore[this.chairID];
    this.lGameScore = this.lTotalScore;
    this.lGameTax = end.lGameTax[this.chairID];
    // What was not compared need not be told again.
    const cards = end.cbCardData[this.chairID];
    if (cards.some((card) => card > 0)) this.cardData = cards;
    this.cardTypeData = end.cbLastCenterCardData[this.chairID];
    this.cbLastCenterCardData = this.cardTypeData.filter((card) => card !== 0);
    this.cardType = this.cardTypeData.includes(0) ? CardType.ERROR : end.cbLastCardKind[this.chairID];
    this.userRank = end.UserRank[this.chairID];
  }

  onShowCatdsData(shown: { card: number[] }): void {
    if (this.chairID !== NOWHERE) this.cardData = shown.card;
  }

  /** The logged-in user's stack is kept with the user's data too. */
  carry(chips: number): void {
    this.lTakeMoney = chips;
    const { userData } = globals.appData;
    if (userData.id === this.id) userData.lTakeMoney = chips;
  }
}
