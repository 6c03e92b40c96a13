import { BaseBehaviour, Event, type Responses } from '../../vek/index.ts';
import { CMDConfig } from '../CMDConfig.ts';
import { HeadLoadLogic } from '../HeadLoadLogic.ts';
import { LanguageConfig } from '../LanguageConfig.ts';
import { expectFormer, expectLogin, rememberPassword } from '../lastLogin.ts';
import { RENAME_CARD } from '../ownedProps.ts';
import { errorText } from '../resultText.ts';

/** What players can change about themselves. */
interface Changeable {
  szNickname: string;
  wFaceID: number;
  nGender: number;
  /** The digest. */
  szPassword: string;
}

export interface ChangeReply extends Omit<Changeable, 'szPassword'> {
  code: number;
  dwUserID: number;
  /** The password was changed. */
  bpsw: boolean;
  /** Coins. */
  lScore: number;
}

const NO_RENAME_CARD = 1065;

/**
 * Changes the player's name, face, gender and password. It lives for the whole run: whatever has become of the
 * window that asked, the answer is kept, and told once.
 */
export class PersonalData extends BaseBehaviour {
  private static instance: PersonalData;

  override readonly response: Responses<PersonalData> = {
    onChangeUserInfoResult: CMDConfig.GET_CHANGEPERSONALDATA,
    onChangePasswordResult: CMDConfig.GET_ALFTER_CODE,
    onNoAnswer: Event.noAnswer,
    sendPhoto: CMDConfig.GET_ROOMDATA_COMPLETE,
  };

  /** What the server was told last. */
  private told: Partial<Changeable> = {};
  /** What was chosen during a change, the last of each kind: it is sent after that one. */
  private readonly waiting = new Map<string, Partial<Changeable>>();
  /** The password that was asked for last; its answer may come after other changes. */
  private digest = '';
  /** Whose new photo the server has not been told of yet; 0 for nobody's. */
  private photoOf = 0;

  constructor() {
    super();
    PersonalData.instance = this;
  }

  static getInstance(): PersonalData {
    return PersonalData.instance;
  }

  awake(): void {
    this.initResponse();
  }

  /** Whether the server has not answered to the last change yet. */
  get isChanging(): boolean {
    return this.socket.isAsking(CMDConfig.SEND_CHANGEPERSONALDATA);
  }

  /** The server is always told everything, so a change waits for the one before, which it would undo. */
  change(change: Partial<Changeable>): void {
    const { wFaceID, szPassword } = change;
    // Whoever takes another face wants no photo any more.
    if (wFaceID !== undefined) this.photoOf = 0;
    if (this.isChanging) {
      this.waiting.set(String(Object.keys(change)), change);
      return;
    }
    this.told = { ...this.own, ...change };
    const bpsw = szPassword !== undefined;
    const answer = bpsw ? CMDConfig.GET_ALFTER_CODE : CMDConfig.GET_CHANGEPERSONALDATA;
    const data = { dwUserID: this.appData.userData.id, bpsw, ...this.told };
    const isSent = this.socket.ask(CMDConfig.SEND_CHANGEPERSONALDATA, data, answer);
    // While the line is down, the one before may be the login by now.
    if (!isSent || szPassword === undefined) return;
    this.digest = szPassword;
    expectLogin(this.appData.userData.accounts, szPassword);
  }

  private get own(): Changeable {
    const { nickName, avatar, gender, password } = this.appData.userData;
    return { szNickname: nickName, wFaceID: avatar, nGender: gender, szPassword: password };
  }

  /** What was tapped twice, or taken back, needs no other change. */
  private sendNext(): void {
    for (const [kind, change] of this.waiting) {
      if (this.isChanging) return;
      this.waiting.delete(kind);
      if (alters(this.own, change) && alters(this.told, change)) this.change(change);
    }
    this.sendPhoto();
  }

  /** A photo was uploaded: from now on it is the player's face. */
  usePhoto(): void {
    const { userData } = this.appData;
    this.waiting.delete('wFaceID');
    this.photoOf = userData.id;
    this.sendPhoto();
    userData.setFace(userData.gender, HeadLoadLogic.CustomFaceID);
  }

  /** Whoever comes back from the camera often finds the line cut, and logs in first. */
  sendPhoto(): void {
    if (this.photoOf === 0) return;
    const isDue = this.photoOf === this.appData.userData.id && this.socket.connected && !this.isChanging;
    if (isDue) this.change({ wFaceID: HeadLoadLogic.CustomFaceID });
  }

  /** It may be done all the same. Asked for again it changes nothing more, and the answer tells how things stand. */
  onNoAnswer({ cmd, data }: { cmd: string; data: object }): void {
    if (cmd !== CMDConfig.SEND_CHANGEPERSONALDATA) return;
    const { dwUserID, wFaceID } = data as ChangeReply;
    // The player is told to look first.
    this.waiting.clear();
    // After a cut the next login tells, but nobody would choose the photo once more.
    if (this.socket.connected) this.socket.send(CMDConfig.SEND_CHANGEPERSONALDATA, data);
    else if (wFaceID === HeadLoadLogic.CustomFaceID) this.photoOf = dwUserID;
  }

  onChangeUserInfoResult(reply: ChangeReply): void {
    if (reply.code !== 1) this.refuse(reply.code);
    else if (reply.dwUserID === this.appData.userData.id) this.keep(reply);
    this.sendNext();
  }

  private keep({ szNickname, lScore, nGender, wFaceID, bpsw }: ChangeReply): void {
    const { userData } = this.appData;
    // Another name has cost a card.
    if (szNickname !== userData.nickName) this.socket.send(CMDConfig.SEND_PROPLIST);
    userData.nickName = szNickname;
    userData.money = lScore;
    userData.setFace(nGender, wFaceID);
    const { changeSuccess, editUserInfoSucess } = LanguageConfig;
    // That a photo has arrived was told when it had.
    if (wFaceID !== HeadLoadLogic.CustomFaceID)
      this.showBanner(null, bpsw ? changeSuccess : editUserInfoSucess);
  }

  /** The next login needs the new one. */
  onChangePasswordResult({ code, dwUserID, bpsw }: ChangeReply): void {
    const { userData } = this.appData;
    if (!bpsw) return;
    if (code !== 1) {
      expectFormer(userData.accounts);
      this.refuse(code);
    } else if (dwUserID === userData.id) {
      userData.password = this.digest;
      rememberPassword(userData.accounts, this.digest);
      this.showBanner(null, LanguageConfig.alfterSucc);
    }
    this.sendNext();
  }

  /** Without such a card the server lets nobody have another name. */
  get hasRenameCard(): boolean {
    return this.appData.isOwnTool(RENAME_CARD);
  }

  offerRenameCard(): void {
    const card = this.appData.getShopInfo(RENAME_CARD);
    if (card) this.addWindow('prefab/BuyPropWindowUI', (_, window) => window.setData(card));
  }

  private refuse(code: number): void {
    const { userChangeName, tishi, confirm } = LanguageConfig;
    if (code === NO_RENAME_CARD) {
      this.showAlert(null, userChangeName, tishi, confirm, this.offerRenameCard, this);
    } else {
      this.showBanner(null, errorText(code));
    }
  }
}

function alters(data: Partial<Changeable>, change: Partial<Changeable>): boolean {
  return JSON.stringify({ ...data, ...change }) !== JSON.stringify(data);
}
