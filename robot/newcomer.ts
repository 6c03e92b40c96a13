import { COINS } from '../server/data/catalogue.ts';
import { give } from '../server/hall/props.ts';
import type { GameView } from '../src/game/GameView.ts';
import type { UIBehaviour } from '../src/kelo/gui/index.ts';
import { Application } from '../src/kelo/index.ts';
import { globals } from '../src/vek/index.ts';
import { type Phone, pathOf } from './phone.ts';

const BUSY = /^(LoadingUI|LoadSceneLoadingUI|LoadGameSceneMaskUI)/;
const WORD = /^(BannerUI|AlertUI|DialogUI|LoadingUI|LoadGameSceneMaskUI)/;
const LONGEST_WAIT = 15_000;
/** Before the lobby there are files to wait for, and a login that goes on when it is cut, while it gets answers. */
const LONGEST_START = 30_000;
const BEFORE_LOBBY = /LoadScene|LoginScene/;
const DAY = 24 * 60 * 60 * 1000;
/** How long before midnight the player takes the phone up again. */
export const LATE = 10_000;
/** Coins, for a chair at most tables. */
const ENOUGH = 20_000;

/** What leads back to the lobby, the next first. */
const HOME = [
  /^AlertUI.*确认按钮/,
  /^DialogUI.*确认按钮/,
  /UI.*关闭按钮/,
  /LotteryWindowUI.*返回按钮/,
  /返回面板\/返回按钮/,
  /返回按钮/,
  /快速游戏/,
  /触摸层/,
];
const TO_A_TABLE = [...HOME.slice(0, 4), /快速游戏/, /立即游戏/];

/** Somebody who taps whatever there is to tap, and notices what no player should see. */
export class Newcomer {
  private lockedSince: number | null = null;
  /** The scene that is there, while another may be on its way. */
  private scene = '';
  private leftAloneSince: number | null = null;

  constructor(
    readonly phone: Phone,
    private readonly random: () => number,
  ) {}

  /** Opens the page, or opens it again. */
  open(): void {
    this.lockedSince = null;
    this.phone.open();
  }

  /** Puts the phone down for so long. */
  sleep(ms: number): void {
    this.lockedSince = null;
    this.leftAloneSince = null;
    this.phone.sleep(ms);
  }

  sleepTillMidnight(): void {
    this.sleep(DAY - LATE - (this.phone.world.now() % DAY));
  }

  /** Lets time go by, and complains of a screen that stays locked. */
  async wait(ms: number, step?: number): Promise<void> {
    const { world } = this.phone;
    for (let left = ms; left > 0; left -= 1000) {
      await this.phone.run(Math.min(left, 1000), step);
      if (this.phone.errors.length > 0) throw new Error(`An error: ${this.phone.errors[0]}`);
      this.lookForWord();
      if (this.controls.length > 0) this.lockedSince = null;
      else this.lockedSince ??= world.now();
      if (!Application.isLoadingLevel) this.scene = Application.loadedLevelName ?? '';
      const isStarting = BEFORE_LOBBY.test(this.scene);
      const longest = isStarting ? LONGEST_START : LONGEST_WAIT;
      if (this.lockedSince !== null && world.now() - this.lockedSince > longest) {
        throw new Error(`Locked in ${Application.loadedLevelName}: ${this.phone.reachable().map(pathOf)}`);
      }
    }
  }

  /** Without a connection, something on the screen has to say so. */
  private lookForWord(): void {
    const { world } = this.phone;
    const isFine = globals.socket.connected || BEFORE_LOBBY.test(Application.loadedLevelName ?? '');
    const isTold = Application.stage.roots.some(({ gameObject }) => WORD.test(gameObject.name));
    if (isFine || isTold) this.leftAloneSince = null;
    else this.leftAloneSince ??= world.now();
    if (this.leftAloneSince !== null && world.now() - this.leftAloneSince > LONGEST_WAIT) {
      throw new Error(`No word of the lost connection in ${Application.loadedLevelName}`);
    }
  }

  get controls(): UIBehaviour[] {
    return this.phone.reachable().filter((piece) => !BUSY.test(pathOf(piece)));
  }

  /** Nothing lies over the lobby. */
  get isHome(): boolean {
    return this.sees(/立即游戏/);
  }

  private sees(name: RegExp): boolean {
    return this.controls.some((piece) => name.test(pathOf(piece)));
  }

  /** Goes to another room, as from the table's list of rooms. */
  private changeRoom(): void {
    const { appData, globalBehaviour } = globals;
    // None when the page has just been opened anew.
    const rooms = appData?.normalRoomList ?? [];
    const room = rooms[Math.floor(this.random() * rooms.length)];
    if (!room || !this.sees(/更换房间/)) return;
    this.phone.note(`to room ${room.name}`);
    (globalBehaviour.currentScene as GameView | null)?.changeRoom(room);
  }

  async tapAnything(): Promise<void> {
    const { controls } = this;
    if (this.random() < 0.05) this.changeRoom();
    const moves = controls.filter((piece) => /操作按钮组/.test(pathOf(piece)));
    const choice = moves.length > 0 && this.random() < 0.6 ? moves : controls;
    const piece = choice[Math.floor(this.random() * choice.length)];
    if (piece) {
      await this.phone.tap(piece);
      const second = this.random();
      const neighbour = controls[controls.indexOf(piece) + 1];
      if (second < 0.2 && !piece.isDestroyed) await this.phone.tap(piece);
      else if (second < 0.3 && neighbour?.isDestroyed === false) await this.phone.tap(neighbour);
    }
    await this.wait(100 + 3000 * this.random() ** 2);
  }

  /** Under a fair sky there is always a way to the lobby and from there into a hand. */
  async provePlayable(): Promise<void> {
    await this.goHome();
    const { appData } = globals;
    const { account } = this.phone;
    if (!account) throw new Error('The server does not know the player');
    if (account.chips !== 0) throw new Error(`${account.chips} chips were left on a table`);
    if (appData.userData.money !== account.coins) {
      throw new Error(`${appData.userData.money} coins are shown, ${account.coins} are there`);
    }
    await this.proveNewDay();
    const { nickName, avatar } = appData.userData;
    if (nickName !== account.nickName || avatar !== account.faceID) {
      throw new Error(`${nickName} has face ${avatar}, ${account.nickName} face ${account.faceID}`);
    }
    const player = this.phone.hall.online(account.userID);
    const missing = ENOUGH - account.coins;
    if (player && missing > 0) give(player, [COINS, missing], this.phone.hall.world.now());
    appData.utilGlobalModule.upDataPlayerChip();
    await this.follow(TO_A_TABLE, () => {
      // Whoever leaves the game on the way comes back to a new one.
      const { gameData, userData } = globals.appData;
      const own = gameData.playerList.find(({ id }) => id === userData.id);
      return Application.loadedLevelName === 'GameSceneUI' && own?.isPlaying === true;
    });
  }

  /** Whoever is in the lobby at midnight sees what the new day has to give. */
  private async proveNewDay(): Promise<void> {
    const news = globals.appData.utilGlobalModule;
    const marks = () => {
      const {
        DayTaskCanReceiveNum: tasks,
        DayBiZuoCanReceiveNum: musts,
        FreeGiftCanReceiveNum: gifts,
      } = news;
      return JSON.stringify({ tasks, musts, gifts, isSignedIn: globals.appData.userData.isHadSigned });
    };
    const ask = async () => {
      news.onLoginSuccess();
      await this.wait(1000);
      return marks();
    };
    this.phone.claimAll();
    const evening = await ask();
    this.sleepTillMidnight();
    await this.wait(LATE);
    await this.goHome();
    const shown = marks();
    const morning = await ask();
    if (shown !== morning || morning === evening) {
      throw new Error(`In the evening there was ${evening}, now ${morning}, and the lobby shows ${shown}`);
    }
  }

  /** From the lobby. */
  async setOut(): Promise<void> {
    const button = this.controls.find((piece) => /立即游戏/.test(pathOf(piece)));
    if (button) await this.phone.tap(button);
  }

  async goHome(): Promise<void> {
    await this.wait(12_000);
    await this.follow(HOME, () => this.isHome);
    await this.wait(2000);
  }

  private async follow(way: RegExp[], isThere: () => boolean): Promise<void> {
    const end = this.phone.world.now() + 150_000;
    while (!isThere()) {
      if (this.phone.world.now() > end) {
        throw new Error(
          `No way on in ${Application.loadedLevelName}: ${this.controls.map(pathOf).join(' | ')}`,
        );
      }
      const { controls } = this;
      const next = way.map((name) => controls.find((piece) => name.test(pathOf(piece)))).find(Boolean);
      if (next) await this.phone.tap(next);
      // Some windows have no button for it: a tap beside them closes them, or Back.
      else if (controls.length > 0) Application.quit();
      await this.wait(1000);
    }
  }
}
