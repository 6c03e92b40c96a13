import type { Inspect } from '../../src/platform/inspect.ts';
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

declare const inspect: Inspect;

const ASKED_FOR = ['操作按钮组/跟注按钮', '按钮组/按钮1', '按钮组/按钮2', '按钮组/按钮3', '点击屏幕下一步'];

/** Taps what the lesson asks for, wrong answers too, until that object is to be seen. */
export async function follow(game: Game, end: string): Promise<void> {
  await game.waitForScene('TutorialSceneUI');
  await game.hurry(5);
  const names = [end, ...ASKED_FOR];
  while (true) {
    // While the lesson asks the server, a tap could close what it opens next.
    const shown = await game.page.waitForFunction(
      (names) =>
        inspect.find('LoadingUI')
          ? null
          : names.map((name) => ({ name, ...inspect.find(name) })).find(({ visible }) => visible),
      names,
    );
    const { name, x = 0, y = 0, width = 0, height = 0 } = (await shown.jsonValue()) ?? { name: end };
    if (name === end) return;
    await game.page.touchscreen.tap(x + width / 2, y + height / 2);
    // The other answers have their turn.
    names.push(...names.splice(names.indexOf(name), 1));
  }
}

async function tutorial(game: Game): Promise<void> {
  await lobby(game);
  await game.tap('设置按钮');
  await game.tap('SettingWindowUI/内容/查看按钮');
  await game.waitForScene('TutorialSceneUI');
  await game.waitFor('提示框');
}

const upTo = (end: string) => async (game: Game) => {
  await tutorial(game);
  await follow(game, end);
};

export const tutorialWays = {
  tutorial,
  'tutorial hands': upTo('牌型面板'),
  'tutorial call': upTo('弃牌按钮'),
  'tutorial question': upTo('提示框/按钮组/按钮1'),
  'tutorial end': upTo('DialogUI'),
};
