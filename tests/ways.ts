import type { Game } from './game.ts';

/** How a player gets to each screen. `npm run look -- <screen>` goes there and writes its picture. */
export const ways: Record<string, (game: Game) => Promise<unknown>> = {
  start: (game) => game.waitForScene('LoadSceneUI'),
  lobby,
  rooms,
};

/** As a guest, with the bar at rest. */
async function lobby(game: Game): Promise<void> {
  await game.waitForScene('MainSceneUI');
  await game.waitFor('底部栏');
}

async function rooms(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('自由桌');
  await game.waitFor('房间1');
}
