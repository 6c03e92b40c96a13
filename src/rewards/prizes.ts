import { LanguageConfig } from '../base/LanguageConfig.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { readPrize, rewardCount } from '../base/rewards.ts';
import { Utils } from '../base/Utils.ts';
import { globals, StringUtils } from '../vek/index.ts';

export interface Wheel {
  taskId: string;
  /** Coins for a spin; 0 for the free wheel. */
  costFee: number;
  /** What can be won in each slot; null until it was asked for. */
  rwd: readonly string[] | null;
}

export interface SpinResult {
  Code: number;
  /** The slot. */
  gindex: number;
}

/** Notes down what a spin has brought, and answers it in words: nothing for what nobody could name. */
export function notePrize({ costFee }: Wheel, prize: string): string {
  const reward = readPrize(prize);
  if (!reward) return '';
  const { lotteryRewardDesc, getLotteryRewardByFree, getLotteryRewardByChip } = LanguageConfig;
  const what = [rewardCount(reward, Utils.formatCurrency), reward.name];
  const notice = costFee
    ? StringUtils.format(getLotteryRewardByChip, Utils.formatCurrency(costFee), ...what)
    : StringUtils.format(getLotteryRewardByFree, ...what);
  MailStorage.onAddSysNotice(notice);
  return StringUtils.format(lotteryRewardDesc, ...what);
}

/** The server has paid out: balances and tasks have changed, and the free spin was the day's sign-in. */
export function countPrize({ costFee }: Wheel): void {
  const { userData, utilGlobalModule } = globals.appData;
  if (!costFee) userData.isHadSigned = true;
  utilGlobalModule.upDataPlayerChip(true);
  utilGlobalModule.countTasks();
}
