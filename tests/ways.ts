import type { Game } from './game.ts';

/** How a player gets to each screen. `npm run look -- <screen>` goes there and writes its picture. */
export const ways: Record<string, (game: Game) => Promise<unknown>> = {
  start: async (game) => {
    game.server.faults.add({ kind: 'lost', at: '18,101' });
    await game.waitFor('版权文本');
  },
  lobby,
  rooms,
  'room entry': async (game) => {
    await lobby(game);
    game.server.faults.add({ kind: 'lost', at: '100,100' });
    await game.tap('立即游戏');
    await game.waitFor('小提示');
  },
  login,
  'account login': (game) => openForm(game, '账号登陆1'),
  registration: (game) => openForm(game, '注册账号'),
  'password recovery': (game) => openForm(game, '忘记密码'),
  agreement: async (game) => {
    await openForm(game, '注册账号');
    await game.tap('服务协议');
    await game.waitFor('AgreementUI');
  },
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

/** Where a player comes who was put out of the lobby, as by a login on another phone. */
async function login(game: Game): Promise<void> {
  await lobby(game);
  const [player] = game.server.hall.everyone();
  player.send('23,300', { wMessageType: 1000, szContent: 34 });
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitFor('按钮组');
}

async function openForm(game: Game, button: string): Promise<void> {
  await login(game);
  await game.tap(button);
  await game.waitFor('关闭按钮');
}
