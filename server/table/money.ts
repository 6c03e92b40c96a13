import type { Account, RoomConfig } from '../contract.ts';
import { balance } from '../hall/record.ts';

/** Moves coins to the table or back until `chips` lie there. */
export function bring(account: Account, chips: number): void {
  account.coins += account.chips - chips;
  account.chips = chips;
}

export const canBuyIn = (account: Account, config: RoomConfig) => balance(account) >= config.leastBuyIn;

/** The stack that a player who asks for `wanted` may have; needs `canBuyIn`. */
export function buyIn(account: Account, config: RoomConfig, wanted = config.usualBuyIn): number {
  const most = Math.min(balance(account), config.mostBuyIn || Number.POSITIVE_INFINITY);
  return Math.min(Math.max(wanted, config.leastBuyIn), most);
}

/** Every hand costs at least this much, so nobody is dealt in with less. */
export const leastStack = (config: RoomConfig) => config.tableFee + config.ante + config.smallBlind * 2;
