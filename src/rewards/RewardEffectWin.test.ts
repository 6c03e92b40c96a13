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

function open(...rewards: string[]): RewardEffectWin {
  const window = new RewardEffectWindowUI().init().getComponent(Window) as RewardEffectWin;
  for (const reward of rewards) window.onSetRewardData(reward);
  pass();
  return window;
}

const amounts = () =>
  Window.windowLists.map(({ gameObject }) =>
    gameObject.getComponentsInChildren(TextField).map(({ text }) => text),
  );

test('shows the articles of a reward with their amounts, for three seconds', () => {
  enter();
  open('1:20:9999;1:99:1;2:购物卡:1;1:20:12900;1:2:604800;');
  expect(amounts()).toEqual([['9,999', '1.2万', '7天']]);
  run(2_900);
  expect(amounts()).toHaveLength(1);
  run(200);
  expect(amounts()).toEqual([]);
});

test('shows every reward, whenever it comes: the next after three seconds, or with a tap', () => {
  enter();
  const window = open('1:20:1', '1:20:2');
  open('1:20:3');
  expect(amounts()).toEqual([['1']]);
  run(3_000);
  expect(amounts()).toEqual([['2']]);
  run(2_000);
  window.onMaskBg();
  expect(amounts()).toEqual([['3']]);
  run(2_900);
  expect(amounts()).toEqual([['3']]);
  window.onMaskBg();
  pass();
  expect(amounts()).toEqual([]);
});

test('goes with its scene, whatever is still to be shown', () => {
  enter();
  open('1:20:1', '1:20:2');
  Window.cleanAll();
  run(4_000);
  expect(amounts()).toEqual([]);
});
