export { LotteryFontUI } from './LotteryFontUI.ts';
export { RewardEffectItemUI } from './RewardEffectItemUI.ts';
export { RewardEffectWindowUI } from './RewardEffectWindowUI.ts';
