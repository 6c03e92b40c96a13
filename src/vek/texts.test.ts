/*
 * Pins down how texts, amounts and names are written for players, and what `Utils.copy` may touch.
 * Each table row gives an input and its exact result.
 */
import { expect, test } from 'vitest';
import { StringUtils } from './StringUtils.ts';
import { Utils } from './Utils.ts';

// Values go in a single pass and literally: `$&` is no pattern, a `{1}` that comes from a value
// stays, and so does a second `{0}`.
test.each([
  ['{0}邀请你去盲注{1}/{2}房间玩牌', ['Ace', 50, 100], 'Ace邀请你去盲注50/100房间玩牌'],
  ['{0}-{0}', ['a$&b'], 'a$&b-{0}'],
  ['{0}: {1}', ['{1}', 'hello'], '{1}: hello'],
])('format fills %s', (text, values, expected) => {
  expect(StringUtils.format(text, ...values)).toBe(expected);
});

// Decimals are cut, not rounded: 99,999,999 would otherwise become 10000.00万.
test.each([
  [9999.5, '9999'],
  [10001, '1.00万'],
  [99_999_999, '9999.99万'],
  ['123456789', '1.23亿'],
  [1e12, '1兆'],
  [-50000, '-50000'],
])('the amount %s is written as %s', (amount, expected) => {
  expect(Utils.formatCurrency(amount)).toBe(expected);
});

// `toString` is only inherited by the target, so even the overwriting call skips it.
test('a copy changes only what the target has itself', () => {
  const target = { coins: 1 };
  Utils.copy({ coins: 2, toString: 3 }, target);
  expect(target).toEqual({ coins: 1 });
  Utils.copy({ coins: 2, toString: 3 }, target, true);
  expect(target).toEqual({ coins: 2 });
});

test.each([
  [1234567, '1,234,567'],
  [999, '999'],
  ['12345.678', '12,345.678'],
  ['1234万', '1,234万'],
  ['1.2亿', '1.2亿'],
  [-123456, '-123,456'],
])('the digits of %s are grouped', (amount, expected) => {
  expect(Utils.formatCutBySymbol(amount)).toBe(expected);
});

// The last card is a surrogate pair, which must not be split.
test.each([
  ['abcdefgh', 'abcdefgh'],
  ['abcdefghi', 'abcdefgh…'],
  ['红桃Ace99', '红桃Ace9…'],
  ['红桃A🂡B', '红桃A…'],
  [undefined, ''],
])('the name %s fits a seat', (name, expected) => {
  expect(Utils.formatStrByLength(name, 12)).toBe(expected);
});
