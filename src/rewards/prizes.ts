import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { readPrize, rewardCount } from '../base/rewards.ts';
import { Utils } from '../base/Utils.ts';
import { off, on, setTimeout } from '../kelo/index.ts';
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

/** Milliseconds after which a spin without an answer is given up. */
const PATIENCE = 10_000;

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

/** The player has left while the server was still spinning: what was won is told wherever that has led. */
export function tellLater(wheel: Wheel): void {
  const { socket, globalBehaviour } = globals;
  const answer = on(CMDConfig.GET_LOTTERY_RRSULT, socket, ({ Code, gindex }: SpinResult) => {
    off(answer);
    if (Code !== 1) return;
    countPrize(wheel);
    const text = notePrize(wheel, wheel.rwd?.[gindex] ?? '');
    if (text) globalBehaviour.showBanner(null, text);
  });
  setTimeout(() => answer.isDestroyed || off(answer), null, PATIENCE);
}
