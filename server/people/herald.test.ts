/*
 * Checks on simulated time that a big win is announced once, that shouts follow, and that the
 * total of coins stays the same throughout.
 */
import { expect, test, vi } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { Hall } from '../hall/hall.ts';
import { balance } from '../hall/record.ts';
import { DrivenWorld } from '../testing/drivenWorld.ts';

test('everybody hears who has won much; coins only change hands, and shouts come from somebody', () => {
  const world = new DrivenWorld(1);
  const hall = new Hall(world, () => {});
  const [listener, winner] = hall.everyone();
  const heard: { wMessageType: number; szContent: string }[] = [];
  // The mock replaces send, so this listener only records and no longer reacts to messages.
  vi.spyOn(listener, 'send').mockImplementation((command, data) => {
    if (command === CMD.GET_SYSMESSAGE) heard.push(data as (typeof heard)[0]);
  });
  const coins = () => hall.everyone().reduce((sum, { account }) => sum + balance(account), 0);
  const before = coins();

  winner.account.bestWin = 123_456_789;
  // The first round is due after 15 to 45 seconds, before any adjustment by forPeople.
  world.pass(45_000);
  expect(heard).toEqual([
    { wMessageType: 4, szContent: `恭喜玩家 ${winner.account.nickName} 在牌桌上赢得 1.2亿 游戏币！` },
  ]);
  world.pass(10 * 60_000);
  expect(new Set(heard.map(({ wMessageType }) => wMessageType))).toEqual(new Set([4, 8]));
  expect(new Set(heard.map(({ szContent }) => szContent)).size).toBeGreaterThan(8);
  // A stake paid out without being charged first would show up here.
  expect(coins()).toBe(before);
});
