import type { Friend } from '../base/friends.ts';
import type { Button } from '../kelo/gui/index.ts';

/** When a row comes to show somebody else, its buttons rest for a moment: a finger on its way meant the former. */
export function restForOther(former: Friend | null, friend: Friend, ...buttons: Button[]): void {
  if (!former || former.userID === friend.userID) return;
  for (const button of buttons) button.sprite?.rest();
}
