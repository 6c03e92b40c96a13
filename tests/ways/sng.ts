import type { Game } from '../game.ts';
import { lobby } from './play.ts';

export async function matches(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('SNG');
  await game.waitForScene('SNGSignUpSceneUI');
  await game.waitFor('SNGMatchItemUI/报名按钮');
}

async function details(game: Game): Promise<void> {
  await matches(game);
  await game.tap('SNGMatchItemUI/比赛名称');
  await game.waitFor('SNGSignUpWindowUI/内容/背景');
}

/** On a hurried server the match may begin before anybody has seen the waiting scene. */
export async function signUp(game: Game): Promise<void> {
  await matches(game);
  await game.tap('SNGMatchItemUI/报名按钮');
}

async function waiting(game: Game): Promise<void> {
  await signUp(game);
  await game.waitForScene('SNGWaitScene');
  await game.waitFor('等待信息文本');
}

export const sngWays = {
  matches,
  'match details': details,
  'match blinds': async (game: Game) => {
    await details(game);
    await game.tap('盲注按钮');
    await game.waitFor('MangzhuListItem');
  },
  'match rules': async (game: Game) => {
    await matches(game);
    await game.tap('帮助');
    await game.waitFor('SNGHelpWindowUI/窗口内容/背景');
  },
  'match waiting': waiting,
  'match table': async (game: Game) => {
    await waiting(game);
    // It takes up to half a minute until a match is full.
    while ((await game.scene()) !== 'GameSceneUI') await game.page.waitForTimeout(500);
    await game.waitFor('player0/玩家信息/牌/亮牌2');
  },
};
