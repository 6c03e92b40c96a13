import { PayType } from '../enums.ts';
import type { ShopInfo } from '../ShopInfo.ts';

/** A pack with an offer of its own. */
export const SPECIAL_PACK = 7200;

/**
 * The smallest pack for real money that covers a need, else the dearest there is; `packs` go by price,
 * the cheapest first.
 */
export function coinPack(
  packs: readonly ShopInfo[],
  need: number,
  without?: ShopInfo | null,
): ShopInfo | null {
  const offered = packs.filter(
    (pack) => pack.payType === PayType.rmb && pack.nResID !== SPECIAL_PACK && pack !== without,
  );
  return offered.reduceRight<ShopInfo | null>((pick, pack) => {
    if (!pick) return pack;
    return pack.PropCount > need && pack.PropCount < pick.PropCount ? pack : pick;
  }, null);
}
