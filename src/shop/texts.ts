import { PayType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { ShopInfo } from '../base/ShopInfo.ts';
import { Utils } from '../base/Utils.ts';
import { StringUtils } from '../vek/index.ts';

/** What so many coins, diamonds or yuan are called. Real money is never shortened. */
export function priceText(amount: number, payType: PayType): string {
  if (payType === PayType.rmb) return LanguageConfig.diamondRMB + amount;
  const text = Utils.formatCurrency(amount);
  return payType === PayType.diamond ? StringUtils.format(LanguageConfig.diamondFee, text) : text;
}

/** An article's name as the title of a window: the plate is ten Chinese characters wide. */
export const titleOf = ({ name }: ShopInfo) => Utils.formatStrByLength(name, 27);
