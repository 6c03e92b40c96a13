import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { oneOf } from '../chance.ts';
import type { World } from '../contract.ts';
import type { Member } from '../hall/member.ts';
import { Player } from '../hall/player.ts';
import { NO_CHAIR } from '../hall/record.ts';
import type { Card } from '../poker/cards.ts';
import { leastStack } from '../table/cashGame.ts';
import { Status } from '../table/status.ts';
import { decide, type Sight, type Temper } from './temper.ts';

export type Say = (player: Player, command: string, data: unknown) => void;

/** The fields of the server's messages that a player looks at. */
export interface Seen {
  dwUserID: number;
  cbUserStatus: number;
  wChairID: number;
  wCurrentUser: number;
  wAddScoreUser: number;
  lAddScoreCount: number;
  bAddGiveUp: number;
  lCellScore: number;
  PreScore: number;
  lTurnLessScore: number;
  lTurnMaxScore: number;
  lAddLessScore: number;
  cbCardData: Card[][];
  cbCenterCardData: Card[];
  lTakeMoney: number[];
  lGameScore: number[];
  wToChairID: number;
  dwFriendID: number;
  wServerID: number;
  wTableID: number;
}

/** Until the cards of a new hand, or of a new street, have been dealt on the screens of the others. */
const DEAL = 3_000;
const STREET = 900;
/** Until the cards have been turned and a pot is paid; the next hand begins after that. */
const END = 3_000;

const NOWHERE = -1;

const CHEERS = ['好牌！', '承让承让', '运气来了挡不住', '[1]', '[5]', '[12]'];
const SIGHS = ['这都能输？', '河牌太狠了', '下把赢回来', '[3]', '[8]', '[17]'];
const TOMATO = 1;
const BEER = 4;

/** Plays like anybody else: it knows what the table tells it, and answers with the commands of a client. */
export class ComputerPlayer extends Player {
  /** Hears what does not concern the table. */
  onNews: (command: string, seen: Seen) => void = () => {};
  readonly #temper: Temper;
  readonly #world: World;
  readonly #say: Say;
  #chair = NOWHERE;
  /** Was dealt into the running hand. */
  #plays = false;
  #inHand = new Set<number>();
  /** When the others have seen the cards of this hand being dealt. */
  #dealtAt = 0;
  readonly #sight: Sight = {
    cards: [],
    board: [],
    rivals: 0,
    pot: 0,
    bigBlind: 0,
    limits: { call: 0, raise: 0, allIn: 0 },
  };
  #stopThinking = () => {};

  constructor(account: Member, temper: Temper, world: World, say: Say) {
    super(account);
    this.inRoom = true;
    this.#temper = temper;
    this.#world = world;
    this.#say = say;
  }

  override get online(): boolean {
    return true;
  }

  say(command: string, data: object): void {
    this.#say(this, command, data);
  }

  override send(command: string, data: unknown): void {
    const seen = data as Seen;
    if (command === CMD.GET_STATUS_CHANGE && seen.dwUserID === this.account.userID) this.#onOwnStatus(seen);
    else if (command === CMD.GET_GAMESTART) this.#onStart(seen);
    else if (command === CMD.GET_OPERATE) this.#onAction(seen);
    else if (command === CMD.GET_CARDS) this.#onStreet(seen);
    else if (command === CMD.GET_GAMEEND) this.#onEnd(seen);
    else if (command === CMD.GET_MAGIC_FACE && seen.wToChairID === this.#chair)
      this.#throwBack(seen.wChairID);
    else this.onNews(command, seen);
  }

  #onOwnStatus({ cbUserStatus, wChairID }: Seen): void {
    // At the end of a street it is the turn of no chair, which is not this one.
    this.#chair = wChairID === NO_CHAIR ? NOWHERE : wChairID;
    this.#plays = cbUserStatus === Status.Playing;
    if (cbUserStatus === Status.Seated) this.#soon(300, 900, () => this.say(CMD.SEND_READY, {}));
  }

  #onStart(seen: Seen): void {
    this.#inHand = new Set([...seen.lTakeMoney.keys()].filter((chair) => seen.lTakeMoney[chair] > 0));
    this.#sight.bigBlind = 2 * seen.lCellScore;
    this.#sight.pot = 3 * seen.lCellScore + seen.PreScore * this.#inHand.size;
    this.#sight.cards = seen.cbCardData[this.#chair] ?? [];
    this.#sight.board = [];
    this.#dealtAt = this.#world.now() + DEAL;
    this.#turn(seen, DEAL);
  }

  #onAction(seen: Seen): void {
    this.#sight.pot += seen.lAddScoreCount;
    if (seen.bAddGiveUp) this.#inHand.delete(seen.wAddScoreUser);
    // Newcomers pay as soon as the hand begins.
    this.#turn(seen, Math.max(0, this.#dealtAt - this.#world.now()));
  }

  #onStreet(seen: Seen): void {
    this.#sight.board = seen.cbCenterCardData.filter((card) => card > 0);
    this.#turn(seen, STREET);
  }

  #onEnd(seen: Seen): void {
    const config = this.room?.config;
    const chips = seen.lTakeMoney[this.#chair];
    if (config && chips < leastStack(config)) {
      this.#world.after(END, () => this.say(CMD.SEND_BUY_CHIP, { lTakeMoney: config.usualBuyIn }));
    }
    if (this.#plays) this.#feel(seen);
  }

  /** Large pots leave nobody cold. */
  #feel({ lGameScore }: Seen): void {
    const result = lGameScore[this.#chair] ?? 0;
    if (Math.abs(result) < 30 * this.#sight.bigBlind || this.#world.random() > 0.35) return;
    const winner = lGameScore.indexOf(Math.max(...lGameScore));
    const szChatMessage = oneOf(result > 0 ? CHEERS : SIGHS, this.#world);
    const talks = this.#world.random() < 0.6;
    if (talks) this.#react(CMD.SEND_TALK_MESSAGE, { szChatMessage });
    else if (result > 0) this.#react(CMD.SEND_HEGUAN, {});
    else this.#react(CMD.SEND_MAGIC_FACE, { wToChairID: winner, expId: oneOf([TOMATO, BEER], this.#world) });
  }

  #throwBack(wToChairID: number): void {
    if (this.#world.random() < 0.4)
      this.#react(CMD.SEND_MAGIC_FACE, { wToChairID, expId: oneOf([TOMATO, BEER], this.#world) });
  }

  #react(command: string, data: object): void {
    this.#world.after(1_500 + 2_000 * this.#world.random(), () => this.say(command, data));
  }

  #turn(seen: Seen, delay: number): void {
    if (seen.lTurnMaxScore !== undefined) {
      const { lTurnLessScore: call, lAddLessScore: raise, lTurnMaxScore: allIn } = seen;
      this.#sight.limits = { call, raise, allIn };
    }
    if (seen.wCurrentUser !== this.#chair) return;
    this.#sight.rivals = this.#inHand.size - 1;
    const chips = decide(this.#sight, this.#temper, this.#world.random);
    // Dear decisions take longer.
    const { call, allIn } = this.#sight.limits;
    const doubt = 4_000 * Math.min(1, (2 * call) / allIn);
    this.#soon(delay + 800, delay + 2_600 + doubt, () => {
      if (chips === null) this.say(CMD.SEND_QIPAi, {});
      else this.say(CMD.SEND_CALL_CHIP, { lScore: chips });
    });
  }

  #soon(least: number, most: number, action: () => void): void {
    this.#stopThinking();
    this.#stopThinking = this.#world.after(least + (most - least) * this.#world.random(), action);
  }
}
