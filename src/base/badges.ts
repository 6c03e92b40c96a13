import type { Sprite } from '../kelo/gui/index.ts';

export const genderPicture = (gender: number) => `public.plist/pz_${gender === 1 ? 'man' : 'woman'}.png`;

/** Whoever is no VIP has no badge. */
export function showVip(badge: Sprite, level: number): void {
  badge.gameObject.active = level > 0;
  if (level > 0) badge.source = `public.plist/vipIcon${level}.png`;
}
