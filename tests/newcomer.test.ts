import { expect, onTestFinished, test, vi } from 'vitest';
import { CMDConfig as CMD } from '../src/base/CMDConfig.ts';
import { openGame } from './game.ts';
import { ways } from './ways.ts';

const HANDS = 10;
const SPEED = 5;
const CALL = '操作按钮组/跟注按钮';
const RAISE = '操作按钮组/加注按钮';
/** One after the other, as soon as each is on offer. */
const ACTIONS = [
  [CALL],
  ['跟任何注按钮'],
  [RAISE, RAISE],
  ['自动让牌按钮'],
  ['操作按钮组/弃牌按钮'],
  ['让或弃按钮'],
  [RAISE, '加注面板/allIn'],
];

test('a newcomer plays ten hands, changes the table, looks on, leaves, and is known on coming back', {
  timeout: 240_000,
}, async () => {
  const game = await openGame({ width: 844, height: 390, server: { speed: SPEED } });
  onTestFinished(game.close);
  await ways.lobby(game);
  const [player] = game.server.hall.people();
  const place = () => player.room?.placeOf(player) ?? null;
  await game.tap('立即游戏');
  // With more chips than any rival, nobody is out after an all-in.
  await expect.poll(place, { interval: 5, timeout: 10_000 }).not.toBeNull();
  player.account.coins -= 30_000;
  player.account.chips += 30_000;
  await game.waitForScene('GameSceneUI');
  await game.hurry(SPEED);

  const told = vi.spyOn(player, 'send');
  const hands = () => told.mock.calls.filter(([command]) => command === CMD.GET_GAMEEND).length;

  /** A turn may end at any time, so this waits for nothing. */
  const touch = async (names: string) => {
    const found = await game.find(names);
    if (found?.visible)
      await game.page.touchscreen.tap(found.x + found.width / 2, found.y + found.height / 2);
    return found?.visible;
  };
  let taken = 0;
  while (hands() < HANDS) {
    const [first, second] = ACTIONS[taken % ACTIONS.length];
    if (await touch(first)) {
      taken++;
      await game.page.waitForTimeout(200);
      if (second) await touch(second);
    } else {
      // Whoever does nothing for two hands is made to stand up.
      await touch(CALL);
    }
    await game.page.waitForTimeout(100);
  }
  expect(taken).toBeGreaterThanOrEqual(ACTIONS.length);
  // In a hurry, the game takes the line of a busy machine for a dead one.
  await game.hurry(1 / SPEED);

  // Whoever is not ready is not dealt in, and free to go.
  game.server.faults.add({ kind: 'lost', at: CMD.SEND_READY, times: 9 });
  const first = place()?.table;
  await game.tap('按钮组/返回按钮');
  await game.tap('返回面板/换桌按钮');
  await expect.poll(() => place()?.table ?? first, { timeout: 10_000 }).not.toBe(first);
  await game.tap('按钮组/返回按钮');
  await game.tap('返回面板/站起按钮');
  await expect.poll(place, { timeout: 10_000 }).toBeNull();
  await game.tap('按钮组/返回按钮');
  await game.tap('返回面板/返回按钮');
  await game.tap('DialogUI/内容/确认按钮');
  await ways.lobby(game);

  const { userID, coins } = player.account;
  await game.page.reload();
  await ways.lobby(game);
  const [known] = game.server.hall.people();
  expect(known.account).toMatchObject({ userID, coins });
  expect(await game.errors()).toEqual([]);
});
