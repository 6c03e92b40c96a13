/** A room as the room list describes it, from `ChangeScore` on only where the server knows more. */
export interface RoomRecord {
  wKindID: number;
  wServerID: number;
  wServerPort: number;
  dwServerAddr: string;
  dwOnLineCount: number;
  szServerName: string;
  lBaseScore: number;
  lLimitScore: number;
  lCellScore: number;
  ChangeScore?: number;
  TakeScore?: number;
  MaxScore?: number;
  ExpreCost?: number;
  NormalPreScore?: number;
  TableFee?: number;
  /** 4 is a match. */
  wGameGenre?: number;
}

/** One room server. */
export class RoomData {
  /** Chairs of the table being played. */
  static MAX_PLAYER = 9;

  kindID = 0;
  id = 0;
  host = '';
  port = 0;
  /** A number: level × 10 + order + 1. */
  name = '';
  onLineCount = 0;
  /** The least coins to enter, and the least buy-in. */
  baseScore = 0;
  limitScore = 0;
  /** The small blind. */
  cellScore = 0;
  /** Coins above which the table suggests a better room; 0 for never. */
  changeScore = 0;
  takeScore = 0;
  /** The largest buy-in; 0 for no limit. */
  maxTakeScore = 0;
  /** The price of a magic face. */
  ExpreCost = 0;
  /** The ante. */
  preScore = 0;
  /** The fee for a hand. */
  tableFree = 0;

  /** 4 is a match. */
  gameGenre = 0;

  /** The table's configuration tells these of the room being played. */
  chairCount = 0;
  tableCount = 0;
  szTablePass = '';
  cbPassLen = 0;

  setData(room: RoomRecord): void {
    this.kindID = room.wKindID;
    this.id = room.wServerID;
    this.host = room.dwServerAddr;
    this.port = room.wServerPort;
    this.name = room.szServerName;
    this.onLineCount = room.dwOnLineCount;
    this.baseScore = room.lBaseScore;
    this.limitScore = room.lLimitScore;
    this.cellScore = room.lCellScore;
    this.changeScore = room.ChangeScore ?? 0;
    this.takeScore = room.TakeScore ?? 0;
    this.maxTakeScore = room.MaxScore ?? 0;
    this.ExpreCost = room.ExpreCost ?? 0;
    this.preScore = room.NormalPreScore ?? 0;
    this.tableFree = room.TableFee ?? 0;
    this.gameGenre = room.wGameGenre ?? 0;
  }

  /** A copy to move to, as if the room list had said no more than where it is and what it takes. */
  cloneData(room: RoomData): void {
    Object.assign(this, room, { ExpreCost: 0, preScore: 0, tableFree: 0 });
  }
}
