/*
 * Shows the wheels and their prizes, and plays them. A spin is paid for first, by the daily
 * sign-in or in coins; only then is a slot drawn and its prize given. The client learns the slot
 * as an index into the wheel's prizes, the same order in which they were listed to it, so both
 * must keep that order.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { COINS } from '../data/catalogue.ts';
import { PARCEL_LIST, PARCELS } from '../data/mail.ts';
import { SIGN_IN } from '../data/tasks.ts';
import { WHEELS, type Wheel } from '../data/wheels.ts';
import { monthOf, signInDays, today } from './member.ts';
import type { Player } from './player.ts';
import { charge, give, rewardText } from './props.ts';
import type { Services } from './services.ts';
import { settle } from './tasks.ts';

const DONE = 1;
const SIGNED_IN_BEFORE = 0;
const TOO_POOR = 5;

const wheelOf = (id: number) => WHEELS.find((wheel) => wheel.id === id);

/** The slot where a wheel stops; `turn` is at least 0 and below 1. */
function slotAt(wheel: Wheel, turn: number): number {
  // The chances are weights and need not add up to 1. With 1, 2 and 1, a turn of 0.5 gives 2; the
  // first slot leaves 1, the second -1, so the wheel stops at index 1. A turn of 0.25 leaves
  // exactly 0 after the first slot and also goes to the second. A slot with chance 0 is never hit.
  let left = turn * wheel.prizes.reduce((sum, [, chance]) => sum + chance, 0);
  return wheel.prizes.findIndex(([, chance]) => {
    left -= chance;
    return left < 0;
  });
}

/** Pays for a spin, or uses up the day's free one. Answers the code for the client. */
function pay(wheel: Wheel, player: Player, now: number): number {
  const { account } = player;
  if (wheel.id === SIGN_IN) {
    if (!settle(SIGN_IN, account, now)) return SIGNED_IN_BEFORE;
    // The old count is read before the record is replaced: after 4 days, 5 is stored, along with
    // the month it belongs to.
    account.signIns = { month: monthOf(now), days: signInDays(account, now) + 1 };
  } else if (!charge(player, [COINS, wheel.cost], now)) return TOO_POOR;
  // Reached only once the spin is paid, so refused tries do not count.
  today(account, now).spins += 1;
  return DONE;
}

export const wheels: Services = {
  [CMD.SEND_GET_LOTTERYLIST](player) {
    player.send(CMD.GET_LOTTERYLIST_RESULT, { tasks: WHEELS.map(({ id, cost }) => `${id}|${cost}`) });
  },

  /** The prizes of a wheel, or what is in the parcels that come by mail. */
  [CMD.SEND_SELECT_REWARDLIST](player, sent) {
    const id = sent.int('taskid');
    // Each prize becomes a row of one reward, since a parcel's row may hold several. An unknown
    // wheel gives an empty list.
    const prizes = (wheelOf(id)?.prizes ?? []).map(([reward]) => [reward]);
    const rows = id === PARCEL_LIST ? PARCELS : prizes;
    player.send(CMD.GET_SELECT_REWARDLIST, {
      tid: sent.text('taskid'),
      r: { GroupBy: 0, Rwd: rows.map((rewards) => rewardText(rewards, ' ')) },
    });
  },

  [CMD.SEND_PLAY_LOTTERY](player, sent, hall) {
    const wheel = wheelOf(sent.int('taskid'));
    const now = hall.world.now();
    const Code = wheel ? pay(wheel, player, now) : 2;
    // A spin that fails also sends index 0, so the index means something only when Code is DONE.
    const gindex = wheel && Code === DONE ? slotAt(wheel, hall.world.random()) : 0;
    const prize = wheel?.prizes[gindex];
    if (Code === DONE && prize) give(player, prize[0], now);
    player.send(CMD.GET_LOTTERY_RRSULT, { Code, gindex });
  },
};
