import { LanguageConfig } from '../base/LanguageConfig.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { errorText } from '../base/resultText.ts';
import { rewardText } from '../base/rewards.ts';
import type { BaseBehaviour } from '../vek/index.ts';

/** Says what became of a claim, and notes down what it has brought. */
export function tellClaim(opener: BaseBehaviour, code: number, text: string): void {
  if (code === 1) MailStorage.onAddSysNotice(text);
  opener.showBanner(null, code === 1 ? text : errorText(code));
}

/** What the player reads when a gift was claimed, or one of which nothing is known. */
export function giftText(title: string, rewardList: string): string {
  const { taskFulfilTask, taskFreeGet, receiveSuccess, and } = LanguageConfig;
  return rewardList
    ? `${taskFulfilTask}(${title}),${taskFreeGet}${rewardText(rewardList, and)}`
    : receiveSuccess;
}
