import { type Component, dontDestroyOnLoad } from '../kelo/index.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';
import type { Game } from './game.ts';
import { globals } from './globals.ts';

type Result = (succeeded: boolean) => void;

export interface LoginLogic extends Component {
  /** The server has refused the last login for good: the player has to choose another. */
  readonly isRefused: boolean;
  /** The server has told all that the last login brings. */
  readonly isComplete: boolean;
  readonly account: string;
  /** The device's own, once it was used. */
  readonly guestAccount: string;
  /** The digest that the last login was sent with. */
  readonly password: string;
  /** `isMd5` false: the password is the digest already. */
  connectAndLogin(
    account: string | null,
    password: string | null,
    isMd5: boolean,
    isGuest: boolean,
    callBack?: Result | null,
    isShowLoading?: boolean,
  ): void;
  autoLogin(): void;
  /** The line was cut: the login goes on over a new one, while the player waits for it. */
  tryAgain(): void;
  /** Nobody waits for the login any more. */
  giveUp(): void;
}

export interface ChangeServerLogic extends Component {
  /** The last move was to the hall. */
  readonly isMain: boolean;
  /** Moves the connection to the server of a room, or with null back to the hall. */
  changeServer(room: Game['room'] | null, isMain: boolean, callBack?: Result | null): void;
}

export interface SitDownLogic extends Component {
  sitDown(
    table: number,
    chair: number,
    password?: string,
    passwordLength?: number,
    cellScore?: number,
    preScore?: number,
    callBack?: Result | null,
  ): void;
}

/** The root of all that lives for the whole run, and the way to what a session is made of. */
export class GlobalBehaviour extends BaseBehaviour {
  /** The player has confirmed leaving the game: nothing holds it back any more. */
  forceExit = false;
  loginLogic!: LoginLogic;
  changeServerLogic!: ChangeServerLogic;
  sitDownLogic!: SitDownLogic;
  /** The view of the lobby or of the table, while one runs. */
  currentScene: BaseBehaviour | null = null;

  constructor() {
    super();
    globals.globalBehaviour = this;
  }

  static getInstance(): GlobalBehaviour {
    return globals.globalBehaviour;
  }

  start(): void {
    dontDestroyOnLoad(this);
  }
}
