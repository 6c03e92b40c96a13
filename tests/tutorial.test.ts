import { expect, onTestFinished, test } from 'vitest';
import type { Inspect } from '../src/platform/inspect.ts';
import { openGame } from './game.ts';
import { ways } from './ways.ts';

declare const inspect: Inspect;

const END = 'DialogUI/内容/确认按钮';
const ASKED_FOR = [
  END,
  '操作按钮组/跟注按钮',
  '提示框/按钮组/按钮1',
  '按钮组/按钮2',
  '按钮组/按钮3',
  '点击屏幕下一步',
];

test('a new player is offered a lesson, taps what is asked for, is paid, and sits down at a real table', {
  timeout: 240_000,
}, async () => {
  const game = await openGame({ width: 844, height: 390, notch: 47, isNew: true, server: { speed: 5 } });
  onTestFinished(game.close);
  game.page.setDefaultTimeout(60_000);
  await ways.lobby(game);
  await game.tap('GuideWindowUI/内容/确认按钮');
  await game.waitForScene('TutorialSceneUI');
  await game.hurry(5);
  const [player] = game.server.hall.people();
  const { coins } = player.account;

  for (const names = [...ASKED_FOR]; ; ) {
    const shown = await game.page.waitForFunction(
      (names) => names.map((name) => ({ name, ...inspect.find(name) })).find(({ visible }) => visible),
      names,
    );
    const { name, x = 0, y = 0, width = 0, height = 0 } = (await shown.jsonValue()) ?? { name: END };
    if (name === END) break;
    await game.page.touchscreen.tap(x + width / 2, y + height / 2);
    // The other answers have their turn.
    names.push(...names.splice(names.indexOf(name), 1));
  }
  expect(player.account.coins).toBe(coins + 2_000);
  await game.tap(END);
  await game.waitForScene('GameSceneUI');
  await game.waitFor('player0/玩家信息');
  expect(player.room?.placeOf(player)).not.toBeNull();
  expect(await game.errors()).toEqual([]);
});
