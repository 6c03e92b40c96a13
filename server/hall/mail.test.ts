/*
 * Plays the mailbox through from outside: guests log in to a running server, send commands and
 * check the replies. One server, started with a fixed seed, serves all the tests, so each logs in
 * under guest names of its own to keep the mailboxes apart. The clock and mails of a chosen age
 * are reached through `server.hall`, past the protocol.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { readDate } from '../../src/base/utils/dates.ts';
import { HORN } from '../data/catalogue.ts';
import { type GameServer, startServer } from '../main.ts';
import { TestClient } from '../testing/testClient.ts';
import { sendMail } from './member.ts';

const DAY = 86_400_000;

let server: GameServer;
beforeAll(async () => {
  server = await startServer({ seed: 1, log: () => {} });
});
afterAll(() => server.close());

test('a parcel brings all that its list names', async () => {
  const client = await TestClient.guest(server.url, 'receiver');
  const { Mid, RewardType, PropID, PropNum } = await client.ask(CMD.SEND_MAIL_LIST, {}, CMD.GET_MAIL_LIST);
  // The reply holds columns, not rows: one index picks the same mail in all four, and type 1 marks
  // a parcel.
  const parcel = RewardType.indexOf(1);
  const taskid = PropID[parcel];
  const { r } = await client.ask(CMD.SEND_SELECT_REWARDLIST, { taskid }, CMD.GET_SELECT_REWARDLIST);
  // PropNum counts from one, so parcel 1 is row 0.
  expect(r.Rwd[PropNum[parcel] - 1].split(' ')).toContain(`1:${HORN}:2`);
  const reply = await client.ask(CMD.SEND_MAIL_GETPROP, { mid: Mid[parcel] }, CMD.GET_MAIL_GETPROP);
  expect(reply).toEqual({ code: 1, mid: Mid[parcel] });
  const { CateID } = await client.ask(CMD.SEND_PROPLIST, {}, CMD.GET_PROPRESOURCE);
  expect(CateID).toContain(HORN);
});

test('a mail has the same moment wherever it is read', async () => {
  const client = await TestClient.guest(server.url, 'traveller');
  const now = server.hall.world.now();
  const { Times } = await client.ask(CMD.SEND_MAIL_LIST, {}, CMD.GET_MAIL_LIST);
  for (const zone of ['Asia/Shanghai', 'America/New_York']) {
    vi.stubEnv('TZ', zone);
    // Clients take the times of mails for eight hours later than they are.
    const sentAt = readDate(Times[0]).getTime() - 8 * 3_600_000;
    // The mail is as old as the guest's account, a little older than `now`, and its text has lost
    // the milliseconds.
    expect(Math.abs(sentAt - now)).toBeLessThan(10_000);
  }
  vi.unstubAllEnvs();
});

test('mails stay for seven days, and forty of them, but for what can still be claimed', async () => {
  const client = await TestClient.guest(server.url, 'collector');
  const member = server.hall.accounts.get(client.user.dwUserID);
  if (!member) throw new Error('nobody there');
  const now = server.hall.world.now();
  const list = async () => (await client.ask(CMD.SEND_MAIL_LIST, {}, CMD.GET_MAIL_LIST)).Msg;
  member.mails = [];
  sendMail(member, 'ann', 'old', null, now - 7 * DAY);
  sendMail(member, 'ann', 'young', null, now - 7 * DAY + 10_000);
  // `sortMails` keeps only what is later than the limit: 'old' sits right on it and goes, 'young'
  // has ten seconds left.
  expect(await list()).toEqual(['young']);
  for (let i = 0; i < 45; i++) sendMail(member, 'ann', String(i), null, now);
  // 46 fresh mails are six too many, so 'young' and '0' to '4' go.
  expect(await list()).toHaveLength(40);
  for (let i = 0; i < 45; i++) sendMail(member, 'ann', 'present', [HORN, 1], now);
  sendMail(member, 'ann', 'late', null, now);
  // Now 86 mails are 46 too many, but only 41 of them are letters: these all go, even the newest,
  // and 45 presents stay, more than the forty.
  expect(new Set(await list())).toEqual(new Set(['present']));
});

test('whoever sends present after present leaves room for those of others', async () => {
  const [giver, friend] = [
    await TestClient.guest(server.url, 'generous'),
    await TestClient.guest(server.url, 'friend'),
  ];
  const { dwUserID: RcvUserID } = (await TestClient.guest(server.url, 'popular')).user;
  const horn = { CateID: HORN, dwCount: 1, RcvUserID };
  const give = async (client: TestClient) =>
    (await client.ask(CMD.SEND_BUY_GOODS, horn, CMD.GET_BUY_RESULT)).code;
  for (let presents = 0; presents < 10; presents++) expect(await give(giver)).toBe(1);
  // `isFull` counts unclaimed presents by the sender's nickname and stops at ten; this receiver
  // claims none.
  expect(await give(giver)).toBe(1025);
  expect(await give(friend)).toBe(1);
});
