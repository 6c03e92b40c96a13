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
  table,
  'own turn': ownTurn,
  raise: async (game) => {
    await ownTurn(game);
    await game.tap('加注按钮');
    await game.waitFor('加注拖条');
  },
  'ways out': waysOut,
  'looking on': async (game) => {
    await waysOut(game);
    await game.tap('站起按钮');
    await game.tap('DialogUI/内容/确认按钮');
    await game.waitFor('player9');
  },
  'hand kinds': async (game) => {
    await table(game);
    await game.tap('牌型按钮');
    await game.waitFor('牌型面板');
  },
  showdown,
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

/** In the first hand that the player is dealt. */
async function table(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('立即游戏');
  await game.waitForScene('GameSceneUI');
  await game.waitFor('player0/玩家信息/牌/亮牌2');
}

async function ownTurn(game: Game): Promise<void> {
  await table(game);
  await game.waitFor('弃牌按钮');
}

async function waysOut(game: Game): Promise<void> {
  await table(game);
  await game.tap('按钮组/返回按钮');
  await game.waitFor('返回面板');
}

/** Calls whatever is bet. */
async function showdown(game: Game): Promise<void> {
  await table(game);
  const shows = async (names: string) => (await game.find(names))?.visible;
  while (!(await shows('胜利框'))) {
    if (await shows('跟注按钮')) await game.tap('跟注按钮');
    await game.page.waitForTimeout(100);
  }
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
