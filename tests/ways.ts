import type { Game } from './game.ts';
import { exchangeWays } from './ways/exchange.ts';
import { loginWays } from './ways/login.ts';
import { mailWays } from './ways/mail.ts';
import { playWays } from './ways/play.ts';
import { profileWays } from './ways/profile.ts';
import { rewardWays } from './ways/rewards.ts';
import { settingsWays } from './ways/settings.ts';
import { shopWays } from './ways/shop.ts';
import { sngWays } from './ways/sng.ts';
import { socialWays } from './ways/social.ts';
import { tableWays } from './ways/table.ts';
import { tutorialWays } from './ways/tutorial.ts';

/** How a player gets to each screen. `npm run look -- <screen>` goes there and writes its picture. */
export const ways: Record<string, (game: Game) => Promise<unknown>> = {
  ...playWays,
  ...tableWays,
  ...loginWays,
  ...rewardWays,
  ...settingsWays,
  ...sngWays,
  ...socialWays,
  ...profileWays,
  ...mailWays,
  ...exchangeWays,
  ...shopWays,
  ...tutorialWays,
};
