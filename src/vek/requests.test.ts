import { expect, test } from 'vitest';
import { Requests } from './requests.ts';

test('a doubled answer is no news, but a balance is that has changed and changed back', () => {
  const requests = new Requests();
  requests.begin('17,6', { lTakeMoney: 200 }, '21,101');
  const isNews = (Gold: number) => requests.isNews('21,101', { Gold }, `21,101 ${Gold}`);
  expect([50, 50, 30, 50].map(isNews)).toEqual([true, false, true, true]);
});
