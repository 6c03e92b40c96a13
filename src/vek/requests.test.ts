import { expect, test } from 'vitest';
import { Requests } from './requests.ts';

test('a doubled answer is no news, but a balance is that has changed and changed back', () => {
  const requests = new Requests();
  requests.begin('17,6', { lTakeMoney: 200 }, '21,101');
  const isNews = (Gold: number) => requests.isNews('21,101', { Gold }, `21,101 ${Gold}`);
  expect([50, 50, 30, 50].map(isNews)).toEqual([true, false, true, true]);
  requests.begin('17,6', { lTakeMoney: 300 }, '21,101');
  expect([70, 70].map(isNews)).toEqual([true, false]);
  // Others ask for it too: what they are told may be the same as before, and still be new to them.
  requests.onSend('21,1');
  expect(isNews(70)).toBe(true);
});

test('what somebody else does in the same way is no answer', () => {
  const requests = new Requests();
  requests.begin('17,52', { wChairID: 1, wToChairID: 2, expId: 3 });
  const isAnswer = (wChairID: number) =>
    requests.endAnswered('17,152', { wChairID, wToChairID: 2, expId: 3 });
  expect([4, 1].map((chair) => isAnswer(chair) !== null)).toEqual([false, true]);
});
