import type { Game } from '../game.ts';
import { lobby } from './play.ts';

export const exchangeWays = {
  'ways to tickets': async (game: Game) => {
    await lobby(game);
    await game.tap('奖券获取途径');
    await game.waitFor('GetMoreTicketWindowUI');
  },
};
