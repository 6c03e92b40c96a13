/*
 * Checks reward texts, wheel prizes, claim messages and task order against a shop of two articles,
 * set anew before each test because rewards are looked up in the global app data.
 */
import { beforeEach, expect, test } from 'vitest';
import { readPrize, rewardText } from './rewards.ts';
import { claimText, readTasks, sortTasks, type Task, type TaskList } from './tasks.ts';
import { COINS, columns, openGlobals, VIP_CARD } from './testing/game.ts';

beforeEach(() => openGlobals().appData.setShopList(columns([COINS, VIP_CARD])));

test.each([
  ['', ''],
  ['1:20:500', '500游戏币'],
  ['2:购物卡:1;1:20:500', '1购物卡和500游戏币'],
  ['1:20:500;1:99:1;3:20:1;2:购物卡:1;', '500游戏币和1购物卡'],
  ['1:2:604800', '7天普通VIP'],
])('the reward %j reads %j', (reward, text) => {
  expect(rewardText(reward, '和')).toBe(text);
});

test('a prize of the wheel is known by its id, or else by its name', () => {
  // The kind is first overwritten with 1, so "0:20:500" still finds article 20; "2:购物卡:1" finds
  // none that way and is read again as it stands.
  const names = ['1:20:500', '0:20:500', '2:购物卡:1', '1:99:1'].map((entry) => readPrize(entry)?.name);
  expect(names).toEqual(['游戏币', '游戏币', '购物卡', undefined]);
});

test('a claim tells what it brought, also when the task is not known', () => {
  const task = { rewardList: '1:20:500;2:购物卡:2' } as Task;
  expect(claimText(task)).toBe('任务完成，获得500游戏币+2购物卡！');
  expect([claimText(undefined), claimText({ ...task, rewardList: '' })]).toEqual(['领取成功', '领取成功']);
});

test('what can be claimed comes first, and what was claimed last', () => {
  // Task 1 has state 0, which the sort order does not list, so it drops out; 7 and 11 share a
  // state and go by id.
  const list = { ttp: 1, TaskID: [9, 5, 11, 7, 1], states: [3, 1, 2, 2, 0] } as TaskList;
  expect(sortTasks(readTasks(list)).map(({ taskID }) => taskID)).toEqual([7, 11, 5, 9]);
  expect(readTasks({ ttp: 1 })).toEqual([]);
});
