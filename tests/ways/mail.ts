/*
 * Sends the player three mails from friends, then opens the mailbox and one mail in it.
 */
import { sendMail } from '../../server/hall/member.ts';
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

const COINS = 20;
const HOUR = 3_600_000;
const LETTER = '谢谢你昨晚陪我打牌！送你一份免费游戏币，周末再一起来一局，输的人请喝奶茶。';

/** With mails from friends among those of the house. */
async function mailbox(game: Game): Promise<void> {
  await lobby(game);
  const [{ account }] = game.server.hall.people();
  const now = game.server.hall.world.now();
  for (const [i, friend] of ['晴天娃娃最喜欢德州扑克', '小雨点', '山间明月'].entries()) {
    // Oldest and longest first: the letter five times over from 50 hours ago, then four times from
    // 30 hours and three times from 10.
    sendMail(account, friend, LETTER.repeat(5 - i), [COINS, 500], now - (50 - 20 * i) * HOUR);
  }
  await game.tap('邮件按钮');
  await game.tap('MailItemUI/背景');
  await game.waitFor('领取按钮');
}

export const mailWays = {
  mailbox,
  'mail notices': async (game: Game) => {
    await mailbox(game);
    await game.tap('领取按钮');
    await game.waitFor('BannerUI');
    await game.tap('系统消息按钮');
    await game.waitFor('描述Label');
  },
};
