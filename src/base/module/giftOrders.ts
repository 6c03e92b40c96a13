import { PlayerPrefs } from '../../kelo/index.ts';
import { StorageKeys } from '../StorageKeys.ts';

const MOST = 20;

const latest = () => PlayerPrefs.getString(StorageKeys.giftOrders, '').split(' ');

/** A phone may end the game while the player pays for a friend: the result comes after the next start. */
export function keepGiftOrder(id: string): void {
  PlayerPrefs.setString(StorageKeys.giftOrders, [id, ...latest()].slice(0, MOST).join(' '));
}

export const isGiftOrder = (id = '') => id !== '' && latest().includes(id);
