import { randomUUID } from 'node:crypto';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { World } from '../contract.ts';
import { ROOMS } from '../data/catalogue.ts';
import type { Connection } from '../net/connection.ts';
import type { Frame } from '../net/frames.ts';
import { Pace } from '../net/pace.ts';
import { Kind, notify } from '../notices.ts';
import { Circle } from '../people/circle.ts';
import { Herald } from '../people/herald.ts';
import { Regulars } from '../people/regulars.ts';
import { TO_ROOMS } from '../table/answers.ts';
import { Accounts } from './accounts.ts';
import { Fields } from './fields.ts';
import { Guesses } from './guesses.ts';
import { greet, logins } from './login.ts';
import type { Member } from './member.ts';
import { Player } from './player.ts';
import { sortOut } from './props.ts';
import { Rooms } from './rooms.ts';
import { services } from './services.ts';

const CHAIR_HELD = 90_000;
/** The game opens its line only to log in, and does so at once. */
const LOGIN_WITHIN = 30_000;
/** Each login sends all lists, so whoever logs in without pause makes others wait. The game does so once on a line. */
const pace = new Pace<Connection>(5);
/** What was asked under the last session is still on its way when a new login begins the next. */
const SESSION_ENDS = 30_000;
/** Codes that the client has texts for. */
const UNKNOWN_ERROR = 0;
const LOGGED_IN_ELSEWHERE = 34;

const KNOWN = new Set<string>(Object.values(CMD));
const nameOf = (command: string) => Object.entries(CMD).find(([, value]) => value === command)?.[0];

export class Hall {
  readonly world: World;
  readonly log: (line: string) => void;
  readonly accounts: Accounts;
  readonly guesses: Guesses;
  readonly rooms: Rooms;
  readonly #players = new Map<number, Player>();
  readonly #sessions = new Map<string, Player>();
  readonly #circle: Circle;
  readonly #unanswered = new Set<string>();

  constructor(world: World, log: (line: string) => void) {
    this.world = world;
    this.log = log;
    this.accounts = new Accounts(world);
    this.guesses = new Guesses(world);
    const regulars = new Regulars(
      this.accounts,
      world,
      (player, command, data) => this.#serve(player, { command, data }),
      (player) => this.#players.set(player.account.userID, player),
    );
    this.rooms = new Rooms(ROOMS, world, regulars);
    this.#circle = new Circle(this, regulars);
    this.#circle.begin();
    new Herald(this, regulars).begin();
  }

  /** Takes over a new connection. Until its player has logged in, only the login is open. */
  welcome(connection: Connection): void {
    let player: Player | null = null;
    let isLoggingIn = false;
    const stopWaiting = this.world.after(this.world.forPeople(LOGIN_WITHIN), () => {
      if (!player) connection.close(1008, 'log in first');
    });
    connection.onFrame = (frame) => {
      if (frame.command === CMD.SEND_HEARTBEAT) {
        connection.send(frame.command, {});
        if (player?.connection === connection) player.room?.handle(player, frame.command, {});
        return;
      }
      const login = logins[frame.command];
      if (login) {
        isLoggingIn = true;
        const member = login(new Fields(frame.data), connection, this);
        if (!member) return;
        if (pace.isTooFast(connection, this.world.now())) return connection.close(1008, 'log in less often');
        if (player?.connection === connection) this.#lose(player);
        player = this.#admit(member, connection);
      } else if (player?.connection === connection) {
        this.#serve(player, frame);
      } else if (!isLoggingIn) {
        // A phone's guest needs several messages to log in, and at the table the game goes on meanwhile.
        connection.close(1008, 'log in first');
      }
    };
    connection.onClose = () => {
      stopWaiting();
      if (player?.connection === connection) this.#lose(player);
    };
  }

  /** The player behind a session id of the web API. */
  session(id: string): Player | undefined {
    return this.#sessions.get(id);
  }

  /** The player with this id, if logged in right now. */
  online(userID: number): Player | undefined {
    const player = this.#players.get(userID);
    return player?.online ? player : undefined;
  }

  everyone(): Player[] {
    return [...this.#players.values()].filter((player) => player.online);
  }

  /** Those of them who are no computer players. */
  people(): Player[] {
    return [...this.#players.values()].filter((player) => player.connection);
  }

  leaveRoom(player: Player): void {
    player.room?.leave(player);
    player.room = null;
    player.inRoom = false;
  }

  #admit(member: Member, connection: Connection): Player {
    const player = this.#players.get(member.userID) ?? new Player(member);
    this.#players.set(member.userID, player);
    const former = player.connection;
    if (former) {
      notify(former, Kind.ForcedOut, LOGGED_IN_ELSEWHERE);
      this.#lose(player);
      former.close(1000, 'logged in elsewhere');
    }
    player.cancelLeaving();
    player.connection = connection;
    this.guesses.remember(connection.address, member.name);
    const last = player.sessionID;
    this.world.after(this.world.forPeople(SESSION_ENDS), () => this.#sessions.delete(last));
    player.sessionID = randomUUID();
    this.#sessions.set(player.sessionID, player);
    greet(player, this);
    this.#circle.welcome(player);
    return player;
  }

  #lose(player: Player): void {
    player.connection = null;
    player.cancelLeaving();
    if (player.inRoom) {
      player.room?.dropped(player);
      this.#planLeaving(player);
    } else {
      this.leaveRoom(player);
    }
  }

  #planLeaving(player: Player): void {
    player.cancelLeaving = this.world.after(CHAIR_HELD, () => {
      if (player.room?.holds(player)) this.#planLeaving(player);
      else this.leaveRoom(player);
    });
  }

  /** A table's command that comes after the player has left is late, not wrong, and passes unanswered. */
  #serve(player: Player, { command, data }: Frame): void {
    sortOut(player.account, this.world.now());
    const service = services[command];
    if (service) service(player, new Fields(data), this);
    else if (player.inRoom && player.room?.handle(player, command, data)) return;
    else if (!KNOWN.has(command)) {
      notify(player, Kind.Error, UNKNOWN_ERROR);
    } else if (!TO_ROOMS.has(command) && !this.#unanswered.has(command)) {
      this.#unanswered.add(command);
      this.log(`Nobody answers ${nameOf(command)} (${command}) yet`);
    }
  }
}
