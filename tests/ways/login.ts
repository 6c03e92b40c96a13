import type { Game } from '../game.ts';
import { lobby } from './play.ts';

/** Where a player comes who was put out of the lobby, as by a login on another phone. */
async function login(game: Game): Promise<void> {
  await lobby(game);
  const [player] = game.server.hall.people();
  player.send('23,300', { wMessageType: 1000, szContent: 34 });
  await game.tap('AlertUI/内容/确认按钮');
  await game.waitFor('按钮组');
}

async function openForm(game: Game, button: string): Promise<void> {
  await login(game);
  await game.tap(button);
  await game.waitFor('关闭按钮');
}

export const loginWays = {
  login,
  'account login': (game: Game) => openForm(game, '账号登陆1'),
  registration: (game: Game) => openForm(game, '注册账号'),
  'password recovery': (game: Game) => openForm(game, '忘记密码'),
  agreement: async (game: Game) => {
    await openForm(game, '注册账号');
    await game.tap('服务协议');
    await game.waitFor('AgreementUI');
  },
};
