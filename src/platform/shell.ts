/**
 * What the game needs of a phone's shell: the app that shows the game's page on the whole glass, in landscape, and does
 * for it what a page cannot. The page itself keeps clear of notch and home bar. Whoever writes one needs this file
 * alone; `tests/shell.ts` is a small one to look at.
 *
 * **The page.** `npm run build` makes `dist/` and completes `res/`. The app brings both, with `res/` beside
 * `index.html`, and serves them to the page itself, from an address such as "https://game.invalid/" (on an iPhone, with
 * a scheme of its own). It is always the same, since `localStorage` goes by it, which has to be allowed; and never
 * "file:", from which no scripts load. `PhoneFiles` says where each file comes from; no cache may keep any, and scripts
 * and styles load only with their own `Content-Type`. `res/config.json` has to name `gameServer` ("wss:…"), `webApi`
 * and `updateHost` ("https:…") before the build, without a slash at their ends, and these servers have to let pages of
 * other addresses ask. When the system has ended the page for want of memory, the shell loads it again, but not before
 * the game is in sight.
 *
 * **The update host** has the newest `dist/` and `res/`, laid out as in the app, and beside them
 * - `selvokelotqrn_Image/`: all of `res/remote/`, the pictures of the shop, the tasks and the activities;
 * - `channel/<game>/<version of the app>/switch.txt`, where `ChannelConfig.gameName` names the game. Without it an
 *   iPhone gets no updates, and not all features. `{}` gives everybody both; `{"011":0}` keeps both from the channels
 *   whose number ends in 011.
 *
 * **The bridge.** Whenever the page loads, `nativeShell` is on it before any script runs: an ordinary object, to which
 * the game adds `Calls`. Tokens and sessions pass here: the shell logs nothing of it.
 */
export interface NativeShell extends Partial<Calls> {
  readonly system: System;
  readonly files: PhoneFiles;
  /**
   * Begins one of the `Operations`; an object arrives as JSON. The page waits for the answer, which is "" where there
   * is nothing to say. (On an iPhone a page can wait for its app only by `prompt`.)
   */
  call(operation: string, told: string): string;
}

export type System = 'ios' | 'android' | 'mac' | 'windows';

/** What the shell calls, once the page has it. */
export interface Calls {
  /** How an operation has ended. The text in the quotes is taken as it stands: nothing in it is escaped, or run. */
  answer(expression: Expression): void;
  /**
   * The game is out of sight: the phone is locked, or something else in front. (A notice that lies over it for a moment
   * does not count.) The game closes its connection, and the page may sleep; but while the player pays or takes a photo
   * both stay as they are.
   */
  pause(): void;
  /** The game is in sight again. */
  resume(): void;
  /** Android's Back key: closes a window, or asks whether to leave. The shell does nothing about it. */
  back(): void;
  /**
   * Only of a soft keyboard that lies over the page and leaves its size as it is: how wide and high it is, in whatever
   * unit, each time that changes. It is as wide as the page; a height of 0 says that it has gone.
   */
  keyboard(width: number, height: number): void;
}

/** The game's operations: what each is told, and what it answers. */
export interface Operations {
  /** 0 where there is no network. */
  getNetworkInfo(): `${number}`;
  /** Whether a host can be reached. */
  ping(host: string): 'success' | '';
  /** Of the app, such as "1.2". */
  getVersion(): string;
  /** Six digits for the shop that the app came from; `src/base/ChannelConfig.ts` says what follows from them. */
  getChannelId(): `${number}`;
  /** An id of the device that always stays the same: guests are known by it. */
  getIMEI(): string;
  /** Asked on Android only; "" where the device does not tell. */
  getMACAddress(): string;

  /** Has the player log in with a platform: 15 WeChat, 16 QQ, 17 Weibo, or the shop's own (`src/base/enums.ts`). */
  doSDKLogin(login: {
    loginType: number;
    loginSuccFunName: Template<'onGetSDKLoginSuccess'>;
    loginFailFunName: Template<'onGetSDKLoginFail'>;
    /** Means nothing. */
    switchAccountFunName: string;
  }): void;
  /** Has the player pay an order. Whatever becomes of it, `onGetPayResult` tells its end. */
  doSDKPay(payment: Payment | WeChatPayment): void;
  /**
   * Takes a photo ("1") or has one chosen ("2"), and uploads it to the web API with the player's session:
   * "answer|address of the web API|session|1". In which form is the web API's to say; the practice server takes none.
   */
  localPhoto(order: `${Template<'getHttpPhoto'>}|${string}|${string}|${'1' | '2'}`): void;
  /**
   * For the phone's analytics. By their `order`: 0 the player comes to a page (`level`), 1 is logged in (`uid`, and the
   * login type as `provider`), 2 leaves the game; 3 a page begins, and 4 ends (`pageName`).
   */
  onAddUMEvent(event: { order: number; [detail: string]: string | number }): void;

  /** Android: fetches a new package from the address and installs it. `downLoading` tells how far it is. */
  downLoad(order: `${string},test,0`): void;
  /** Deletes a folder with all that is in it, where there is one. */
  delFolder(path: string): void;
  /** iPhone: opens the store at the game's page, for a new version. */
  coldUpData(): void;
  /** Ends the app. */
  quit(): void;
}

export interface Payment {
  /** `AppType`: 11 App Store, 22 Alipay, or the shop's own. */
  payWay: number;
  payResultFun: Template<'onGetPayResult'>;
  /** What is bought, and for how many yuan. */
  nResID: number;
  price: number;
  productName: string;
  desc: string;
  /** As the web API has made the order. */
  orderId: string;
  payCode: string;
  notifyUrl: string;
  sessionID: string;
  /** "order|user who receives it|article". */
  extInfo: string;
}

/** Beside these two it has what WeChat needs, as the web API tells it. */
export interface WeChatPayment {
  payWay: 23;
  payResultFun: Template<'onGetPayResult'>;
  [detail: string]: unknown;
}

/** What the shell tells by `answer`, each with its text. A `Template` has "%s" where that goes. */
export interface Answers {
  /** "login type|account|token|secret", as far as the platform tells them. Of WeChat the account is the token. */
  onGetSDKLoginSuccess: `${number}|${string}`;
  /** Also when the player has turned back. Why it failed is not read, like every text below but the next. */
  onGetSDKLoginFail: string;
  /** "state,,percent": 0 begun, 1 finished, 2 under way, 3 failed, or the player did not install it. */
  downLoading: `${0 | 1 | 3},,` | `2,,${number}`;
  /** Paid, refused or left: the game server alone says whether it was paid. Takes down the busy indicator. */
  onGetPayResult: string;
  /** The photo is uploaded. If it is not, nothing is told. */
  getHttpPhoto: string;
  /** A purchase in the App Store has ended: until then, or until `onGetPayResult`, the game is covered. */
  hideLoading: '';
}

export type Expression<Name extends keyof Answers = keyof Answers> = {
  [Each in Name]: `base.NativeBridge.${Each}('${Answers[Each]}')`;
}[Name];
export type Template<Name extends keyof Answers> = `base.NativeBridge.${Name}('%s')`;

/** The game's files on the phone. A path is looked for in each of `searchPaths`, then in what the app brings. */
export interface PhoneFiles {
  /** A folder for the game alone, with a slash at its end. */
  readonly writablePath: string;
  /**
   * Folders in it that hold newer files, the newest first, each with a slash at its end. After an update the game sets
   * them anew and loads the page again at once: from then on page and game get their files by them. The shell remembers
   * them for the next start, but a newly installed package forgets them: its own files are the newest.
   */
  searchPaths: string[];
  /** Null where there is none. A path in `writablePath` means that very file. */
  read(path: string): Uint8Array | null;
  /** Makes the folders on the way, and is through when it returns. Throws when the phone is full. */
  write(path: string, content: Uint8Array): void;
}

const bridge = (globalThis as { nativeShell?: NativeShell }).nativeShell;

function browserSystem(): System | null {
  const agent = globalThis.navigator?.userAgent ?? '';
  if (/iPhone|iPad|iPod/.test(agent)) return 'ios';
  if (/Android/.test(agent)) return 'android';
  // An iPad calls itself a Mac; no Mac has a touch screen.
  if (/Macintosh/.test(agent)) return navigator.maxTouchPoints > 1 ? 'ios' : 'mac';
  return /Windows/.test(agent) ? 'windows' : null;
}

/** The program around the page: a phone's native shell, or just a browser, which answers every call with "". */
export const shell = {
  system: bridge?.system ?? browserSystem(),
  isWebPlayer: !bridge,
  files: bridge?.files ?? null,

  call: (operation: keyof Operations, told: string): string => bridge?.call(operation, told) ?? '',

  /** Any number may listen. */
  on<Name extends keyof Calls>(name: Name, callback: Calls[Name]): void {
    if (!bridge) return;
    const others = bridge[name] as ((...told: unknown[]) => void) | undefined;
    const all = (...told: unknown[]) => {
      others?.(...told);
      (callback as (...told: unknown[]) => void)(...told);
    };
    Object.assign(bridge, { [name]: all });
  },

  quit(): void {
    if (bridge) {
      shell.call('quit', '');
      return;
    }
    // A browser closes only what a script has opened; everyone else gets a farewell.
    close();
    location.replace('res/bye.html');
  },
};
