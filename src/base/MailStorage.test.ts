/*
 * Checks what the mailbox store keeps for each user, how much and for how long, against a faked
 * clock that starts at a fixed noon.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PlayerPrefs } from '../kelo/index.ts';
import { type ClaimedMail, MailStorage } from './MailStorage.ts';
import { openGlobals } from './testing/game.ts';

const HOUR = 60 * 60 * 1000;
const NOON = new Date(2026, 5, 10, 12).getTime();

let user = 100;
let game: ReturnType<typeof openGlobals>;
beforeEach(() => {
  game = openGlobals();
  // Lists are stored under the user id, so a new id starts each test with empty ones; steps of 10
  // leave room for `user + 1`.
  user += 10;
  game.logIn(user);
  vi.useFakeTimers({ toFake: ['Date'], now: NOON });
});
afterEach(() => {
  vi.useRealTimers();
});

test('remembers the opened mails of each user', () => {
  MailStorage.onAddLookMid(5);
  MailStorage.onAddLookMid('5');
  expect(MailStorage.getHadLookedList()).toHaveLength(1);
  expect(MailStorage.isHadLooked('5')).toBe(true);
  game.logIn(user + 1);
  expect(MailStorage.isHadLooked(5)).toBe(false);
});

test('keeps the last 20 notices, for a day', () => {
  for (let i = 0; i < 21; i++) MailStorage.onAddSysNotice(`${i}`);
  const notices = MailStorage.onGetSysNoticeList();
  expect(notices).toHaveLength(20);
  // The last write holds 0 to 20; reading drops the first.
  expect(notices[0]).toEqual({ msg: '1', time: new Date(NOON) });
  vi.setSystemTime(NOON + 24 * HOUR - 1);
  expect(MailStorage.onGetSysNoticeList()).toHaveLength(20);
  vi.setSystemTime(NOON + 24 * HOUR);
  expect(MailStorage.onGetSysNoticeList()).toEqual([]);
});

test("keeps claimed mails for 6 days from the server's time", () => {
  // The first is exactly 6 days old and drops out, the second is one second younger and stays.
  for (const time of ['2026-06-04 12:00:00', '2026-06-04 12:00:01', 'never']) {
    MailStorage.onAddMailGetList(JSON.stringify({ mid: 1, time }));
  }
  expect(MailStorage.onGetMailGetList()).toEqual([{ mid: 1, time: '2026-06-04 12:00:01' }]);
});

// Cut-off JSON and an object without `filter` both throw and read as empty; in the array only the
// entry with a text `time` passes.
test.each([
  ['[{"mid":1,"time":"2026-06-10 12:0', []],
  ['{}', []],
  ['[null,5,{"mid":1},{"mid":2,"time":"2026-06-10 12:00:00"}]', [2]],
])('reads what can be read of %s', (stored, mids) => {
  PlayerPrefs.setString(`${user}mailGetList`, stored);
  expect(MailStorage.onGetMailGetList<ClaimedMail & { mid: number }>().map(({ mid }) => mid)).toEqual(mids);
});
