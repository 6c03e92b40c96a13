/*
 * Shows players their tasks and pays the rewards, along with the tutorial reward, the daily VIP
 * gift and the relief for those short of coins. No task keeps a state of its own: it is worked out
 * on request from what the account has done and from the period in which it was last claimed. That
 * is why nothing has to be reset at midnight. Payments are marked on the account and handed out
 * through give.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { COINS, RELIEF, TUTORIAL_REWARD, VIP_GIFTS } from '../data/catalogue.ts';
import { type Measure, RELIEF_TASK, TASKS, type Task, TUTORIAL } from '../data/tasks.ts';
import { Kind } from '../poker/strength.ts';
import { playedOn } from '../table/records.ts';
import { Status } from '../table/status.ts';
import { columns } from './columns.ts';
import { dateOf, type Member, monthOf, signInDays, today } from './member.ts';
import { give, rewardText } from './props.ts';
import { balance } from './record.ts';
import type { Services } from './services.ts';

const IN_PROGRESS = 1;
const CLAIMABLE = 2;
const CLAIMED = 3;

const DONE = 1;
const ALREADY_CLAIMED = 1001;
const NO_SUCH_TASK = 1002;
const NOT_FINISHED = 1003;

/** Claimed like a task, but the client makes up its entry itself. */
const VIP_GIFT = 0;

const MEASURES: Record<Measure, (member: Member, now: number) => number> = {
  // Whoever can ask is logged in, so this is finished from the start.
  logins: () => 1,
  hands: (member, now) => playedOn(member, now).hands,
  wins: (member, now) => playedOn(member, now).wins,
  twoPairs: (member, now) => wonWith(Kind.TwoPairs, member, now),
  straights: (member, now) => wonWith(Kind.Straight, member, now),
  spins: (member, now) => today(member, now).spins,
  signIns: signInDays,
  purchases: (member) => member.purchases,
  friends: (member) => member.friends.size,
};

/** Showdowns won today with that kind of hand or a better one. */
function wonWith(least: Kind, member: Member, now: number): number {
  // The index is the kind of hand. With three wins by two pairs and one by a straight, two pairs
  // count 4 and straights 1.
  return playedOn(member, now).winsByKind.reduce((sum, won, kind) => sum + (kind < least ? 0 : won), 0);
}

/**
 * Names the period that a claim is good for. Once the day or month has another name, the old claim
 * no longer matches; "life" stays the same for good.
 */
const PERIODS = { day: dateOf, month: monthOf, life: () => 'life' };

const progress = (task: Task, member: Member, now: number) =>
  task.counts ? MEASURES[task.counts](member, now) : 0;

function stateOf(task: Task, member: Member, now: number): number {
  // Must come first, because a claimed task still has its goal reached and would look claimable
  // again.
  if (member.claimed.get(task.id) === PERIODS[task.per](now)) return CLAIMED;
  // A task that counts nothing cannot become claimable; it stays in progress until settle marks
  // it.
  return task.counts && progress(task, member, now) >= task.goal ? CLAIMABLE : IN_PROGRESS;
}

/** Marks a task's reward as taken. Answers false when it was taken before. */
export function settle(taskID: number, member: Member, now: number): boolean {
  const task = TASKS.find(({ id }) => id === taskID);
  // Whether the goal is reached is not asked here, so a caller has to know that the reward is due.
  if (!task || stateOf(task, member, now) === CLAIMED) return false;
  member.claimed.set(taskID, PERIODS[task.per](now));
  return true;
}

const listed = (list: number) => TASKS.filter((task) => task.lists.includes(list));

export const tasks: Services = {
  [CMD.SEND_EVERYDAYTASK](player, sent, hall) {
    const now = hall.world.now();
    const ttp = sent.int('tp');
    // Progress is shown no higher than the goal: 8 friends of 5 read as 5. Sign-ins run on to 31,
    // so that each step shows the real number of days.
    const rows = listed(ttp).map((task) => ({
      TaskID: task.id,
      tp: ttp,
      PID: task.stepOf ?? 0,
      Title: task.title,
      Context: task.about,
      RequestID: task.leadsTo ?? -1,
      RequestNum: task.goal,
      Num: Math.min(progress(task, player.account, now), task.counts === 'signIns' ? 31 : task.goal),
      Img: task.picture ?? '',
      reward: rewardText(task.reward),
      DayRepeat: task.per === 'day' ? 1 : 0,
      states: stateOf(task, player.account, now),
    }));
    // Stands outside the columns, so the client learns which list is meant even if it has no rows.
    player.send(CMD.GET_EVERYDAYTASK, { ...columns(rows), ttp });
  },

  [CMD.SEND_GET_TASK_START](player, sent, hall) {
    const now = hall.world.now();
    const tp = sent.int('tp');
    const rows = listed(tp).map((task) => ({ TaskID: task.id, State: stateOf(task, player.account, now) }));
    player.send(CMD.GET_GOAL_COMPLETE, { ...columns(rows), tp });
  },

  [CMD.SEND_GET_TASK_AWARD](player, sent, hall) {
    const { account } = player;
    const now = hall.world.now();
    const taskid = sent.int('taskid');
    const task = TASKS.find(({ id }) => id === taskid);
    // Kept from before the payment. The answer below depends on it, as settle turns the task into
    // a claimed one.
    const state = task && stateOf(task, account, now);
    if (task && state === CLAIMABLE) {
      settle(taskid, account, now);
      for (const reward of task.reward) give(player, reward, now);
    }
    // An unknown task has no state and falls through to the last case.
    const refusal = state === CLAIMED ? ALREADY_CLAIMED : state === IN_PROGRESS ? NOT_FINISHED : NO_SUCH_TASK;
    player.send(CMD.GET_GET_TASK_AWARD, { code: state === CLAIMABLE ? DONE : refusal, taskid });
  },

  [CMD.SEND_GET_TUTORIAL_REWARD](player, _, hall) {
    const now = hall.world.now();
    // The answer of settle is what keeps the reward from being paid twice.
    if (settle(TUTORIAL, player.account, now)) give(player, TUTORIAL_REWARD, now);
  },

  [CMD.SEND_FREE_VIP_INFO](player, sent, hall) {
    const { account } = player;
    const now = hall.world.now();
    const date = dateOf(now);
    // 0 when today's gift is taken, and also for a level that has none.
    const gold = account.claimed.get(VIP_GIFT) === date ? 0 : (VIP_GIFTS[account.vipLevel] ?? 0);
    // With 0 in the field the client only wants to know what there is.
    const claims = sent.int('get') !== 0 && gold > 0;
    if (claims) {
      account.claimed.set(VIP_GIFT, date);
      give(player, [COINS, gold], now);
    }
    player.send(CMD.GET_FREE_VIP_INFO, { get: claims ? 1 : 0, gold });
  },

  [CMD.SEND_DOLE_REQUEST](player, sent, hall) {
    const { account } = player;
    const now = hall.world.now();
    const day = today(account, now);
    // Without a VIP level the plain amount; level 1 gets it 2 times, level 2 gets 2.5 times and
    // level 4 gets 3.5 times.
    const amount = RELIEF.amount * (account.vipLevel ? account.vipLevel * 0.5 + 1.5 : 1);
    // The fee of a match that has not begun may still come back.
    const isWaiting = player.room?.placeOf(player)?.status === Status.Waiting;
    // The balance includes the chips on a table, so taking coins to a seat makes nobody poor
    // enough.
    const entitled = !isWaiting && balance(account) < RELIEF.below && day.reliefs < RELIEF.timesADay;
    const claims = sent.int('get') !== 0;
    if (claims && entitled) {
      give(player, [COINS, amount], now);
      day.reliefs += 1;
      // The last relief of the day also marks its task as claimed.
      if (day.reliefs === RELIEF.timesADay) settle(RELIEF_TASK, account, now);
    }
    // The count already includes a relief just paid, while the score still names its amount, since
    // the entitlement was settled before.
    player.send(CMD.GET_DOLE_INFO, {
      get: claims ? 1 : 0,
      Score: entitled ? amount : 0,
      num: RELIEF.timesADay - day.reliefs,
    });
  },
};
