import { globals } from '../vek/index.ts';
import type { ShopInfo } from './ShopInfo.ts';
import { Utils } from './Utils.ts';

/** One thing that a task, the wheel or a gift brings. */
export interface Reward {
  name: string;
  /** Pieces, or seconds of what lasts for a time. */
  count: string;
  /** The article; null for a prize that the shop does not have. */
  goods: ShopInfo | null;
}

/** An article by its id, or a prize by its name. */
const ARTICLE = '1';
const PRIZE = '2';

/** Goods that are counted; others last for a time. */
const COUNTED = 2;

/** Reads "1:20:500;2:购物卡:1": kind, id or name, and count of each. What nobody could name is left out. */
export function readRewards(text: string): Reward[] {
  return text.split(';').flatMap((entry) => {
    const [kind, id, count = ''] = entry.split(':');
    if (kind === PRIZE) return { name: id, count, goods: null };
    const goods = kind === ARTICLE ? globals.appData.getShopInfo(Number(id)) : null;
    return goods ? { name: goods.name, count, goods } : [];
  });
}

/** What can be won in a slot of the lucky wheel: an article's id counts there, whatever stands before it. */
export function readPrize(entry: string): Reward | undefined {
  const [article] = readRewards(entry.replace(/^[^:]*/, ARTICLE));
  return article ?? readRewards(entry)[0];
}

/** "500", or "7天" of what lasts for a time; `write` may shorten or group the pieces. */
export function rewardCount({ goods, count }: Reward, write: (count: string) => string = String): string {
  return goods && goods.tp !== COUNTED ? Utils.formatCD(Number(count), 'd天') : write(count);
}

/** All of it in words: "500游戏币和2钻石". */
export function rewardText(text: string, joiner: string): string {
  return readRewards(text)
    .map((reward) => rewardCount(reward) + reward.name)
    .join(joiner);
}
