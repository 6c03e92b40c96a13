/*
 * Gives the player's account a long and lucky past, then opens the profile and the windows behind
 * its buttons. The account is changed on the server while the client is in the lobby, before the
 * tap that opens the profile.
 */
import { RENAME_CARD } from '../../server/data/catalogue.ts';
import { give } from '../../server/hall/props.ts';
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

/**
 * In seconds, 2,592,000 of them, unlike HOUR in mail.ts, which is in milliseconds.
 */
const MONTH = 30 * 86_400;

/** Of somebody who has played for long, and won. */
async function profile(game: Game): Promise<void> {
  await lobby(game);
  const [player] = game.server.hall.people();
  Object.assign(player.account, { wins: 389, losses: 635, coins: 123_456_789 });
  Object.assign(player.account, { bestWin: 98_765_432, bestHand: [0x3a, 0x3b, 0x3c, 0x3d, 0x31] });
  give(player, [352, MONTH], game.server.hall.world.now());
  give(player, [RENAME_CARD, 1], game.server.hall.world.now());
  await game.tap('头像组/头像');
  await game.waitFor('等级label');
}

const behind = (button: string, window: string) => async (game: Game) => {
  await profile(game);
  await game.tap(button);
  await game.waitFor(window);
};

const faces = behind('更换头像按钮', 'item7');

export const profileWays = {
  profile,
  faces,
  'photo source': async (game: Game) => {
    await faces(game);
    await game.tap('item7');
    await game.waitFor('手机拍照');
  },
  nickname: behind('保存昵称按钮', '昵称输入'),
  'phone binding': behind('绑定手机按钮', '手机号码输入框'),
  /** Offered to those who have a phone; the client hears of it with a login. */
  password: async (game: Game) => {
    await lobby(game);
    const [{ account, connection }] = game.server.hall.people();
    account.phone = '13812345678';
    // Cutting the connection makes the client log in again, now with a phone number in the
    // account. The settings are opened only after the answer about the binding has come, as the
    // offer depends on it.
    connection?.close();
    await game.page.waitForResponse(/getbindstatus/);
    await game.tap('设置按钮');
    await game.tap('账号升级按钮');
    await game.waitFor('原密码输入框');
  },
};
