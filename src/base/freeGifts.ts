import { globals } from '../vek/index.ts';
import { readTasks, type Task, type TaskList, TaskState } from './tasks.ts';
import { Utils } from './Utils.ts';

/** The gift for binding a phone number to the account. */
export const PHONE_GIFT = 5100;

/** What a gift asks: to have hardly any coins left, or to turn the lucky wheel, which has a place of its own. */
const RELIEF_REQUEST = 63;
const WHEEL_REQUEST = 85;

/** The free gifts that the player is offered, as they stand for this account. */
export function readFreeGifts(list: TaskList): Task[] {
  return readTasks(list)
    .filter(({ request }) => request !== WHEEL_REQUEST)
    .map((gift) => (gift.request === RELIEF_REQUEST ? relief(gift) : phone(gift)));
}

/** A VIP gets more than the server's text says; and the server does not look at the coins. */
function relief(gift: Task): Task {
  const { userData, userVip } = globals.appData;
  const [, , amount] = gift.rewardList.split(':');
  const forVIP = String(Number(amount) * (userVip.vip * 0.5 + 1.5));
  const content = userVip.vip && amount ? gift.content.replace(amount, forVIP) : gift.content;
  const isDue = gift.state === TaskState.RUNNING && userData.money < gift.maximum;
  return { ...gift, content, state: isDue ? TaskState.CLAIMABLE : gift.state };
}

/** The server may not have noticed yet. */
function phone(gift: Task): Task {
  const number = globals.appData.utilGlobalModule.blindInfo.phoneNum ?? '';
  const isBound = gift.taskID === PHONE_GIFT && gift.state === TaskState.RUNNING && Utils.checkPhone(number);
  return isBound ? { ...gift, state: TaskState.CLAIMED } : gift;
}
