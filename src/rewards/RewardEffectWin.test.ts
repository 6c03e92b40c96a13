/*
 * Checks which articles of a reward string are shown, where they stand and how long the window
 * stays. Each test enters a session whose shop knows only coins and the VIP card, then opens the
 * window and moves time on.
 */
import { expect, test } from 'vitest';
import { COINS, columns, VIP_CARD } from '../base/testing/game.ts';
import { TextField } from '../kelo/gui/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { openSession } from '../session/testing.ts';
import { Window } from '../vek/index.ts';
import type { RewardEffectWin } from './RewardEffectWin.ts';
import { RewardEffectWindowUI } from './RewardEffectWindowUI.ts';

function enter(): void {
  const game = openSession();
  game.enter();
  game.appData.setShopList(columns([COINS, VIP_CARD]));
}

function open(reward: string): RewardEffectWin {
  const window = new RewardEffectWindowUI().init().getComponent(Window) as RewardEffectWin;
  window.onSetRewardData(reward);
  pass();
  return window;
}

/**
 * Has one entry for each open window: [] means that none is open, [[]] that one is open without
 * any amount.
 */
const amounts = () =>
  Window.windowLists.map(({ gameObject }) =>
    gameObject.getComponentsInChildren(TextField).map(({ text }) => text),
  );

test('shows the articles of a reward with their amounts, in the middle, for three seconds', () => {
  enter();
  // 1:99 and 购物卡 are not in the shop and drop out. 12,900 is cut to 1.2万, not rounded up, and
  // 604,800 seconds are 7 days.
  const { rewardList } = open('1:20:9999;1:99:1;2:购物卡:1;1:20:12900;1:2:604800;');
  expect(amounts()).toEqual([['9,999', '1.2万', '7天']]);
  // The light is 253 wide and the gap 20, which makes steps of 273. The row is 546 + 253 = 799
  // wide, and (960 - 799) / 2 = 80.5 centres it.
  expect(rewardList.transform.children.map(({ x }) => x)).toEqual([0, 273, 546]);
  expect([rewardList.transform.x, rewardList.transform.bounds.width]).toEqual([80.5, 799]);
  run(2_900);
  expect(amounts()).toHaveLength(1);
  run(200);
  expect(amounts()).toEqual([]);
});

test('goes with a tap, and another that was opened meanwhile stays for its own time', () => {
  enter();
  const window = open('1:20:1');
  run(2_000);
  open('1:20:2');
  // Closes the first window alone; the second has its full three seconds ahead, as no time has
  // passed since it opened.
  window.onMaskBg();
  pass();
  expect(amounts()).toEqual([['2']]);
  run(2_900);
  expect(amounts()).toEqual([['2']]);
  run(200);
  expect(amounts()).toEqual([]);
});

test('celebrates also what the shop has no picture of', () => {
  enter();
  open('2:购物卡:1');
  expect(amounts()).toEqual([[]]);
  run(3_100);
  expect(amounts()).toEqual([]);
});
