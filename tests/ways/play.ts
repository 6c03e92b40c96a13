/*
 * Leads from a started game to the lobby, the rooms and the table. The functions build on each
 * other: each reaches an earlier place, taps, and waits for something that shows the next one.
 * Ways in other files start from them too, so a change to what lobby() or table() waits for is
 * felt there.
 */
import type { Game } from '../game.ts';

/** As a guest, with the bar at rest. */
export async function lobby(game: Game): Promise<void> {
  await game.waitForScene('MainSceneUI');
  await game.waitFor('底部栏');
}

export async function rooms(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('自由桌');
  await game.waitFor('房间1');
}

/** In the first hand that the player is dealt. */
export async function table(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('立即游戏');
  await game.waitForScene('GameSceneUI');
  await game.waitFor('player0/玩家信息/牌/亮牌2');
}

export async function ownTurn(game: Game): Promise<void> {
  await table(game);
  await game.waitFor('弃牌按钮');
}

export async function waysOut(game: Game): Promise<void> {
  await table(game);
  await game.tap('按钮组/返回按钮');
  await game.waitFor('返回面板');
}

/** Calls whatever is bet. */
export async function showdown(game: Game): Promise<void> {
  await table(game);
  const shows = async (names: string) => (await game.find(names))?.visible;
  // Looks again every 100 milliseconds and calls only when the button is there, so the rivals'
  // turns simply pass. An object that is not found counts as not shown. The loop has no limit of
  // its own.
  while (!(await shows('胜利框'))) {
    if (await shows('跟注按钮')) await game.tap('跟注按钮');
    await game.page.waitForTimeout(100);
  }
}

export const playWays = {
  start: async (game: Game) => {
    game.server.faults.add({ kind: 'lost', at: '18,101' });
    await game.waitFor('版权文本');
  },
  lobby,
  rooms,
  'room entry': async (game: Game) => {
    await lobby(game);
    // Added before the tap, so that it is in place when the room is entered.
    game.server.faults.add({ kind: 'lost', at: '100,100', times: 9 });
    await game.tap('立即游戏');
    await game.waitFor('小提示');
  },
  table,
  'own turn': ownTurn,
  raise: async (game: Game) => {
    await ownTurn(game);
    await game.tap('加注按钮');
    await game.waitFor('加注拖条');
  },
  'ways out': waysOut,
  'hand kinds': async (game: Game) => {
    await table(game);
    await game.tap('牌型按钮');
    await game.waitFor('牌型面板');
  },
  showdown,
};
