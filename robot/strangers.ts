import { expect } from 'vitest';
import { HORN } from '../server/data/catalogue.ts';
import { FIRST_MAILS } from '../server/data/mail.ts';
import type { Hall } from '../server/hall/hall.ts';
import type { Player } from '../server/hall/player.ts';
import type { WebApi } from '../server/net/site.ts';
import { Caller } from '../server/testing/caller.ts';
import type { DrivenWorld, Message } from '../server/testing/drivenWorld.ts';
import { md5 } from '../server/testing/testClient.ts';
import { CMDConfig as CMD } from '../src/base/CMDConfig.ts';

const NOWHERE = 65535;
const COIN_PACK = 7001;
const PREPAID_CARD = 24;
const FREE_MATCH = 9101;
const MATCH = 9102;
const FEE = 5_000;
const FIVE_CHAIRS = 9002;
/** Whoever has lost all chips is taken from the table within that time. */
const FETCHED = 15_000;

/** Whoever goes through all numbers of phones gets to this one in ten hours. */
export const ANN = 'android_860000000060000';

export interface Evening {
  world: DrivenWorld;
  hall: Hall;
  api: WebApi;
  /** She leaves an order and some presents for later. */
  ann: Caller;
}

interface Stranger {
  /** What is done all evening, every few seconds. */
  act: () => void;
  /** What must be so in the end. */
  check?: () => void;
}

/** The answer of the web API to whoever is on that line. */
export function callApi({ api }: Evening, caller: Caller, path: string, query: object): Message {
  const { SessionID: sessionID } = caller.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID) ?? {};
  return api(path, new URLSearchParams({ sessionID, ...query })) ?? {};
}

function guest({ hall }: Evening, name: string, nickName = name): Caller {
  const caller = new Caller(hall, name);
  caller.register(name, nickName);
  return caller;
}

/** Who comes besides the players, and what for. */
export const strangers: Record<string, (evening: Evening) => Stranger> = {
  'talks without pause'(evening) {
    const caller = guest(evening, 'flood');
    return {
      act() {
        if (caller.isCut) caller.comeBack('flood');
        for (let frames = 0; frames < 500; frames++) caller.say(CMD.SEND_HEARTBEAT);
        expect(caller.isCut).toBe(true);
      },
    };
  },

  'looks for accounts by the numbers of phones'({ hall }) {
    let number = 0;
    const found: string[] = [];
    return {
      act() {
        const caller = new Caller(hall, 'sweep');
        for (let tries = 0; tries < 100; tries++) {
          const ac1 = `android_86${String(number).padStart(13, '0')}`;
          const answer = caller.ask(CMD.SEND_MAC_IMEI_LOGIN, { ac1, ac2: '' }, CMD.GET_MAC_IMEI_LOGIN);
          if (!answer) break;
          found.push(...answer.Accounts);
          number += 1;
        }
        caller.hangUp();
      },
      check: () => expect(found).toEqual([]),
    };
  },

  'tries passwords'({ hall }) {
    return {
      act() {
        const caller = new Caller(hall, 'thief');
        const login = { szAccounts: ANN, szPassWord: md5(String(hall.world.now())) };
        expect(caller.ask(CMD.SEND_LOGIN, login, CMD.GET_LOGINSUCESS)).toBeUndefined();
        caller.hangUp();
      },
    };
  },

  'buries a mailbox in presents'(evening) {
    const caller = guest(evening, 'generous');
    const { ann } = evening;
    const targetUserID = ann.user.dwUserID;
    return {
      act() {
        callApi(evening, caller, 'createorder', { propID: COIN_PACK, targetUserID, payWay: 22 });
        const horn = { CateID: HORN, dwCount: 1, RcvUserID: targetUserID };
        caller.say(CMD.SEND_BUY_GOODS, horn);
      },
      check() {
        const { mails } = accountOf(evening, ann);
        expect(mails.map(({ text }) => text)).toEqual(
          expect.arrayContaining(FIRST_MAILS.map(({ text }) => text)),
        );
        expect(mails.length).toBeLessThanOrEqual(40);
      },
    };
  },

  'orders and never pays'(evening) {
    const caller = guest(evening, 'orders');
    return {
      act() {
        const order = { propID: COIN_PACK, targetUserID: caller.user.dwUserID, payWay: PREPAID_CARD };
        for (let orders = 0; orders < 20; orders++) callApi(evening, caller, 'createorder', order);
      },
    };
  },

  'takes the names of others'({ hall }) {
    const invisible = ['\u200b', '\u2060', '\u3164', '\u00ad', '\u{e0041}', '\n'];
    const names = ['系统', '【系统】', '系統', '小鹿乱撞', 'partner1'];
    let taken = 0;
    return {
      act() {
        const nickName = names[taken % names.length];
        const hidden = invisible[taken % invisible.length];
        const caller = new Caller(hall, `poser${taken}`);
        caller.register(`poser${taken}`, nickName.slice(0, 1) + hidden + nickName.slice(1));
        expect(caller.user.nickname).toMatch(/^牌友\d+$/);
        caller.hangUp();
        taken += 1;
      },
    };
  },

  'asks everybody to a full table'(evening) {
    const caller = guest(evening, 'host');
    const computers = evening.hall.everyone().filter(({ connection }) => !connection);
    return {
      act() {
        caller.enter(FIVE_CHAIRS);
        caller.say(CMD.SEND_SIT, { wTableID: 1, wChairID: NOWHERE });
        for (const { account } of computers.slice(0, 30)) {
          caller.say(CMD.SEND_FRIEND_ADD, { dwFriendID: account.userID });
          caller.say(CMD.SEND_INVITEFRIEND, { dwUserID: account.userID });
        }
      },
      check() {
        const isLost = (player: Player) => player.room && !player.room.placeOf(player);
        const standing = computers.filter(isLost);
        evening.world.pass(FETCHED);
        expect(standing.filter(isLost).map(({ account }) => account.nickName)).toEqual([]);
      },
    };
  },

  'takes relief money while a fee waits to come back'(evening) {
    const caller = guest(evening, 'poor');
    const account = accountOf(evening, caller);
    account.coins = FEE;
    return {
      act() {
        caller.enter(MATCH);
        caller.say(CMD.SEND_MATCH_SIGNUP);
        expect(account.coins).toBe(0);
        expect(caller.ask(CMD.SEND_DOLE_REQUEST, { get: 1 }, CMD.GET_DOLE_INFO)).toMatchObject({ Score: 0 });
        caller.say(CMD.SEND_CHANGESERVER);
        expect(account.coins).toBe(FEE);
      },
    };
  },

  'signs up and turns back before every match'(evening) {
    const caller = guest(evening, 'wavering');
    const { world } = evening.hall;
    const waver = (times: number) => {
      caller.say(times % 2 ? CMD.SEND_MTT_CANCEL_SIGNUP : CMD.SEND_MATCH_SIGNUP);
      if (times > 1) world.after(1_000, () => waver(times - 1));
    };
    return {
      act() {
        caller.enter(MATCH);
        waver(4);
      },
    };
  },

  'leaves one free match after the other'(evening) {
    const caller = guest(evening, 'leaver');
    const account = accountOf(evening, caller);
    let left = 0;
    const leave = () => {
      // Each has told its outcome before the next begins.
      expect(account.mails.filter(({ text }) => text.includes('新手免费赛'))).toHaveLength(left);
      left += 1;
      caller.say(CMD.SEND_LEAVE_ROOM);
    };
    caller.onHear = (command) => {
      if (command === CMD.GET_GAMESTART) evening.hall.world.after(0, leave);
    };
    return {
      act() {
        caller.enter(FREE_MATCH);
        caller.say(CMD.SEND_MATCH_SIGNUP);
      },
      check: () => expect(left).toBeGreaterThan(1),
    };
  },
};

const accountOf = ({ hall }: Evening, { user }: Caller) => hall.accounts.get(user.dwUserID) ?? expect.fail();
