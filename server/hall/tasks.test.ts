/*
 * Checks how tasks stand over days and months by moving the server's clock forward. The clock is
 * first set to noon on the first of a month, so that a skipped day changes the date but not the
 * month. The tests share that clock and only ever move it on.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { type GameServer, startServer } from '../main.ts';
import type { Hand, Player } from '../poker/hand.ts';
import { keepRecord } from '../table/records.ts';
import { TestClient } from '../testing/testClient.ts';

const DAY = 24 * 60 * 60 * 1000;
const CLAIMABLE = 2;
const CLAIMED = 3;

let server: GameServer;
beforeAll(async () => {
  server = await startServer({ seed: 1, log: () => {} });
  // Noon of the first of a month: nothing starts anew by chance.
  const now = new Date();
  server.skip(new Date(now.getFullYear(), now.getMonth() + 1, 1, 12).getTime() - now.getTime());
});
afterAll(() => server.close());

/** How each task of a list stands. */
async function states(client: TestClient, tp: number): Promise<Record<number, number>> {
  const list = await client.ask(CMD.SEND_EVERYDAYTASK, { tp }, CMD.GET_EVERYDAYTASK);
  // The reply has one column of ids and one of states; they are joined by position.
  return Object.fromEntries(list.TaskID.map((id: number, i: number) => [id, list.states[i]]));
}

const claim = async (client: TestClient, taskid: number) =>
  (await client.ask(CMD.SEND_GET_TASK_AWARD, { taskid }, CMD.GET_GET_TASK_AWARD)).code;

test('each day has its free spin and its tasks, and three days signed in bring a gift', async () => {
  const client = await TestClient.guest(server.url, 'faithful');
  const codes: number[] = [];
  for (let day = 0; day < 3; day++) {
    // Asked before the day's spin, so even on the third day only two sign-ins count.
    expect(await claim(client, 22011)).toBe(1003);
    codes.push((await client.ask(CMD.SEND_PLAY_LOTTERY, { taskid: '22000' }, CMD.GET_LOTTERY_RRSULT)).Code);
    codes.push(await claim(client, 1502));
    server.skip(DAY);
  }
  expect(codes).toEqual([1, 1, 1, 1, 1, 1]);
  // It is the fourth day by now, without a spin. The three sign-ins still count, because they
  // belong to the month.
  expect((await states(client, 60))[22011]).toBe(CLAIMABLE);
  expect([await claim(client, 22011), await claim(client, 22011)]).toEqual([1, 1001]);
  // 31 days after the 4th is always in the next month, between the 4th and the 7th, so sign-ins
  // begin anew.
  server.skip(31 * DAY);
  expect(await claim(client, 22011)).toBe(1003);
});

test('what is won with good cards counts today', async () => {
  const client = await TestClient.guest(server.url, 'lucky');
  const account = server.hall.accounts.get(client.user.dwUserID) ?? expect.fail('no account');
  // Only a few parts of a hand are made up here, hence the casts.
  const win = (cards: number[]) => {
    const player = { chair: 0, cards, paid: 10 } as unknown as Player;
    const hand = { board: [2, 3, 20, 37, 56], showdown: [0] } as unknown as Hand;
    keepRecord(account, hand, player, 20, server.hall.world.now());
  };
  win([12, 13]);
  expect(await states(client, 1)).toMatchObject({ 1005: 1, 1006: 1 });
  // One such hand is enough to finish both tasks.
  win([1, 21]);
  expect(await states(client, 1)).toMatchObject({ 1005: CLAIMABLE, 1006: CLAIMABLE });
  expect(await claim(client, 1006)).toBe(1);
  expect(await states(client, 1)).toMatchObject({ 1006: CLAIMED });
  server.skip(DAY);
  // A hand that ends past midnight counts for the new day, though nobody has asked for anything since.
  win([1, 21]);
  // Task 1006 was claimed yesterday, but that mark holds only for its day.
  expect(await states(client, 1)).toMatchObject({ 1005: CLAIMABLE, 1006: CLAIMABLE });
  server.skip(DAY);
  expect(await states(client, 1)).toMatchObject({ 1005: 1, 1006: 1 });
});
