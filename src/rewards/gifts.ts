import { PHONE_GIFT } from '../base/freeGifts.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type Task, TaskState } from '../base/tasks.ts';
import { StringUtils } from '../vek/index.ts';

/** The gifts that are claimed in a way of their own: a VIP's of the day, and relief money. */
export const VIP_GIFT = 0;
export const RELIEF = 5099;

const COINS = 20;

/** A VIP's coins a day, by level. Everybody else reads of the most there is. */
const VIP_COINS = [45_000, 2_000, 8_000, 20_000, 45_000];

/** A VIP's gift of the day; `gold` is what is still to be had. */
export function vipGift(gold: number, vip: 0 | 1 | 2 | 3 | 4): Task {
  const { vipSendDay, vipSendDay2, vipSendDayTitle } = LanguageConfig;
  const coins = gold || VIP_COINS[vip];
  return {
    taskID: VIP_GIFT,
    pID: 0,
    title: vipSendDayTitle,
    content: vip
      ? StringUtils.format(vipSendDay, LanguageConfig[`VIP_${vip}`], coins)
      : StringUtils.format(vipSendDay2, coins),
    request: 0,
    value: 0,
    maximum: 1,
    image: 'icon_libao.png',
    rewardList: `1:${COINS}:${coins}`,
    state: vip === 0 ? TaskState.RUNNING : gold > 0 ? TaskState.CLAIMABLE : TaskState.CLAIMED,
  };
}

/** What stands on a gift's button, or on its plate when there is nothing to tap. */
export function giftCaption({ taskID, state }: Task): { text: string; isButton: boolean } {
  const { lingqu, lijicanyu } = LanguageConfig;
  if (state === TaskState.CLAIMABLE) return { text: lingqu, isButton: true };
  const [running, claimed] = CAPTIONS[taskID] ?? [];
  const isRunning = state === TaskState.RUNNING;
  const text = isRunning ? running : claimed;
  // Relief money cannot be had by doing something.
  return { text: text ?? lijicanyu, isButton: !text || (isRunning && taskID !== RELIEF) };
}

/** While a gift is still to be earned, and when it was claimed; all others invite to take part. */
const CAPTIONS: Record<number, [running: string, claimed: string] | undefined> = {
  [VIP_GIFT]: [LanguageConfig.lijihuoqu, LanguageConfig.jinriyilingqu],
  [RELIEF]: [LanguageConfig.weidacheng, LanguageConfig.yilingqu],
  [PHONE_GIFT]: [LanguageConfig.bangdingshouji, LanguageConfig.yibangding],
};
