/*
 * Checks the texts for result codes: known ones, the fallback for codes without a text, and null
 * for 0 and 10.
 */
import { expect, test } from 'vitest';
import { errorText, httpErrorText } from './resultText.ts';

test.each([
  [errorText(1041), '首充已经充值过了'],
  [errorText(15), '断线了，请耐心等待90秒。'],
  [errorText(1056), '未知错误'],
  [httpErrorText(70), '订单创建失败'],
  [httpErrorText(1038), '您的VIP等级已经很高，无需再购买此VIP'],
  [httpErrorText(999), '操作失败'],
  [httpErrorText(10), null],
  [httpErrorText(0), null],
])('a code reads %s', (actual, expected) => {
  expect(actual).toBe(expected);
});
