/*
 * Answers the client's web calls from one table of handlers, keyed by path. The function returned
 * at the end wraps the query in Fields, holds back calls that name a mobile number too often, and
 * only then runs the handler. Accounts are claimed or recovered in two calls: the first sends a
 * pin, the second must bring it back. Orders work alike: createorder hands out an ID, and the
 * paying calls look it up for the same player. Handlers that act for a player resolve sessionID
 * first and change nothing without one.
 */
import { NOTICES, PHONE_REWARD, SERVICE } from '../data/catalogue.ts';
import { PHONE_TASK } from '../data/tasks.ts';
import { matchLevels, matchList } from '../match/lists.ts';
import type { WebApi } from '../net/site.ts';
import { Fields } from './fields.ts';
import type { Hall } from './hall.ts';
import { timeText } from './member.ts';
import { Payments } from './payments.ts';
import { isPhone, type PinResult, Pins } from './pins.ts';
import { give } from './props.ts';
import { settle } from './tasks.ts';

/** The client has a text for each code, "httpError_" and the number. */
const code = (ErrorCode: number) => ({ ErrorCode });
const OK = code(0);
const FAILED = code(1);
const NO_SESSION = code(10);
const NO_PHONE_NUMBER = code(20);
const CODE_TOO_OFTEN = code(21);
/**
 * The handlers turn away whatever is not 'right' before they look here, so in practice this picks
 * between the codes for a wrong and an expired pin. The Record type demands an entry for any
 * result added to PinResult.
 */
const PINS: Record<PinResult, object> = { right: OK, wrong: code(23), expired: code(24) };
const PHONE_TAKEN = code(30);
const PHONE_UNKNOWN = code(31);
const BINDING_FAILED = code(32);
const ORDER_FAILED = code(70);

const FOR_RECOVERY = 1;
const MOST_QUESTIONS = 50;

export function webApi(hall: Hall): WebApi {
  // Made once and shared by the handlers below: a pin sent by one request has to be found by the
  // next, and so does an order.
  const pins = new Pins(hall.world, hall.log);
  const payments = new Payments(hall);

  const calls: Record<string, (sent: Fields, address: string) => object> = {
    getversioninfo: () => ({ ...OK, Data: { isShouldUpdata: false, msg: '', newUrl: '' } }),

    /** No other platform vouches for anybody here. */
    thirdpartylogin: () => FAILED,

    requestmobilepin(sent) {
      const phone = sent.text('mobile');
      if (!isPhone(phone)) return NO_PHONE_NUMBER;
      const taken = hall.accounts.named(phone) !== undefined;
      // Recovery needs a number that already names an account; any other pinType needs one that is
      // still free. The wrong combination is refused before a pin goes out.
      const forRecovery = sent.int('pinType') === FOR_RECOVERY;
      if (forRecovery && !taken) return PHONE_UNKNOWN;
      if (!forRecovery && taken) return PHONE_TAKEN;
      return pins.send(phone) ? OK : CODE_TOO_OFTEN;
    },

    mobileregister(sent, address) {
      const phone = sent.text('mobile');
      // Asked again although requestmobilepin did so: somebody else may have taken the number
      // between the two calls.
      if (hall.accounts.named(phone)) return PHONE_TAKEN;
      const result = pins.check(phone, sent.text('pin'), address);
      if (result !== 'right') return PINS[result];
      const member = hall.accounts.register(phone, sent.text('password'), '');
      if (!member) return FAILED;
      // The number is the account's name already, but getbindstatus and mobileupgrade read it from
      // this field.
      member.phone = phone;
      return { ...OK, UserID: member.userID };
    },

    findpasswordbymobile(sent, address) {
      const phone = sent.text('mobile');
      const member = hall.accounts.named(phone);
      if (!member) return PHONE_UNKNOWN;
      // The pin stands in for the old password: neither a session nor that password is asked for.
      const result = pins.check(phone, sent.text('pin'), address);
      if (result !== 'right') return PINS[result];
      return hall.accounts.changePassword(member, sent.text('password')) ? OK : FAILED;
    },

    mobileupgrade(sent, address) {
      const player = hall.session(sent.text('sessionID'));
      if (!player) return NO_SESSION;
      const { account } = player;
      const phone = sent.text('mobile');
      // Asked again by somebody whose answer was lost.
      if (account.phone === phone && account.digest === sent.text('password')) return OK;
      // Refuses a number that names any account, even the player's own. That is why the repeated
      // request has to be recognised before this line.
      if (hall.accounts.named(phone)) return PHONE_TAKEN;
      const result = pins.check(phone, sent.text('pin'), address);
      if (result !== 'right') return PINS[result];
      if (!hall.accounts.bind(account, phone, sent.text('password'))) return BINDING_FAILED;
      const now = hall.world.now();
      // Comes after the binding, so a failed one earns nothing. The reward hangs on settle, while
      // the answer is OK either way.
      if (settle(PHONE_TASK, account, now)) give(player, PHONE_REWARD, now);
      return OK;
    },

    getbindstatus(sent) {
      const player = hall.session(sent.text('sessionID'));
      return player ? { ...OK, Data: `${player.account.phone}|` } : NO_SESSION;
    },

    createorder(sent) {
      const player = hall.session(sent.text('sessionID'));
      if (!player) return NO_SESSION;
      const PayWay = sent.int('payWay');
      const PropID = sent.int('propID');
      const OrderID = payments.order(player, PropID, sent.int('targetUserID', -1), PayWay);
      return OrderID ? { ...OK, OrderID, PropID, PayWay, PayCode: '', NotifyUrl: '' } : ORDER_FAILED;
    },

    dealweixinorder(sent) {
      const player = hall.session(sent.text('sessionID'));
      if (!player) return NO_SESSION;
      const orderID = sent.text('orderID');
      // Asked with the player as well as the ID, before anything is paid: an ID that does not
      // belong to this player stops here.
      if (!payments.has(player, orderID)) return ORDER_FAILED;
      payments.payLater(player, orderID);
      return { ...OK, Data: '{}' };
    },

    shengfutong(sent) {
      const player = hall.session(sent.text('sessionID'));
      if (!player) return { ...NO_SESSION, ErrorStr: '登录已过期，请重新下单' };
      const orderID = sent.text('orderId');
      if (!payments.has(player, orderID))
        return { ...FAILED, ErrorStr: '订单已支付或已失效，请查看您的余额' };
      // One digit or more and nothing else: "12a" and an empty number are refused. This comes
      // before pay, so a mistyped card leaves the order unpaid and the player can try again.
      if (!/^\d+$/.test(sent.text('cardNum'))) return { ...FAILED, ErrorStr: '充值卡号或密码错误' };
      payments.pay(player, orderID);
      return { ...OK, ErrorStr: '' };
    },

    // The client gets a list within a list: the outer one has a single entry, which holds all
    // notices.
    getsystemnotice: () => ({ ...OK, Data: [NOTICES.map((value) => ({ type: 'txt', value }))] }),

    getfeedback(sent) {
      const player = hall.session(sent.text('sessionID'));
      if (!player) return NO_SESSION;
      // Answers are not stored but worked out at each call. With now at 10,000 and a wait of
      // 3,000, a question from 7,000 has its answer, and one from 7,001 shows an empty one.
      const answeredUntil = hall.world.now() - SERVICE.answersAfter;
      const entries = player.account.questions.map(({ text, at }) => ({
        reqTime: timeText(at).replaceAll('-', '/'),
        c: text,
        re: at <= answeredUntil ? SERVICE.answer : '',
      }));
      // Questions are stored oldest first and shown newest first. Reversing in place is harmless
      // here, because map has made a new array.
      return { ...OK, Data: entries.reverse() };
    },

    submitfeedback(sent) {
      const player = hall.session(sent.text('sessionID'));
      if (!player) return NO_SESSION;
      const { questions } = player.account;
      questions.push({ text: sent.text('content', 1_000), at: hall.world.now() });
      // One question comes in per call, so dropping one is enough: the 51st pushes out the oldest.
      if (questions.length > MOST_QUESTIONS) questions.shift();
      return OK;
    },

    getmatchroomlist: () => ({ ...OK, Data: matchList() }),
    getmatchblinds: () => ({ ...OK, Data: matchLevels() }),
  };

  return (path, query, address = '') => {
    // A plain lookup would also find what every object inherits, such as "toString", and run it as
    // a call. Null says that no call has this path, unlike an answer with an error code.
    const call = Object.hasOwn(calls, path) ? calls[path] : undefined;
    if (!call) return null;
    const sent = new Fields(Object.fromEntries(query));
    // Whatever is asked about a number, the answer tells whether somebody plays with it.
    const isGuess = sent.has('mobile') && !hall.guesses.allow(address, sent.text('mobile'));
    // A refused request never reaches its handler, so no pin is sent or checked for it.
    return isGuess ? CODE_TOO_OFTEN : call(sent, address);
  };
}
