import type { World } from '../server/contract.ts';
import type { Hall } from '../server/hall/hall.ts';
import { Caller } from '../server/testing/caller.ts';
import type { Message } from '../server/testing/drivenWorld.ts';
import { CMDConfig as CMD } from '../src/base/CMDConfig.ts';

const SMALLEST_ROOM = 9001;
const SEATED = 2;
const NOWHERE = 65535;

/** Plays without a screen, as long as anybody likes: a few hands at a table, then a match, and so on. */
export class Partner extends Caller {
  /** Matches played to the end. */
  matches = 0;
  private chair = NOWHERE;
  private toCall = 0;
  private handsLeft = 0;

  constructor(
    hall: Hall,
    private readonly world: World,
    name: string,
    private readonly matchRoom: number,
  ) {
    super(hall, name);
    this.register(name);
    this.onHear = (command, data) => this.hear(command, data);
  }

  playHands(hands = 5): void {
    this.handsLeft = hands;
    this.enter(SMALLEST_ROOM);
    this.say(CMD.SEND_SIT, { wTableID: 0, wChairID: NOWHERE });
  }

  goHome(): void {
    this.leave();
    this.hangUp();
  }

  private playMatch(): void {
    this.leave();
    this.enter(this.matchRoom);
    this.say(CMD.SEND_MATCH_SIGNUP);
  }

  private leave(): void {
    this.say(CMD.SEND_LEAVE_ROOM);
    this.say(CMD.SEND_CHANGESERVER);
    this.chair = NOWHERE;
  }

  private hear(command: string, data: Message): void {
    if (command === CMD.GET_STATUS_CHANGE && data.dwUserID === this.user.dwUserID) {
      this.chair = data.wChairID;
      if (data.cbUserStatus === SEATED) this.soon(3_000, () => this.say(CMD.SEND_READY));
    } else if (command === CMD.GET_MATCH_RESULT) {
      this.matches += 1;
      this.soon(5_000, () => {
        this.leave();
        this.playHands();
      });
    } else if (command === CMD.GET_GAMEEND) {
      this.handsLeft -= 1;
      if (this.handsLeft === 0) this.soon(6_000, () => this.playMatch());
    }
    if (command === CMD.GET_CARDS) this.toCall = 0;
    else this.toCall = data.lTurnLessScore ?? this.toCall;
    if (data.wCurrentUser === this.chair && this.chair !== NOWHERE) this.soon(1_500, () => this.act());
  }

  private act(): void {
    if (this.world.random() < 0.3) this.say(CMD.SEND_QIPAi);
    else this.say(CMD.SEND_CALL_CHIP, { lScore: this.toCall });
  }

  private soon(ms: number, act: () => void): void {
    this.world.after(ms, act);
  }
}
