/*
 * Checks the shared helpers by example: first pairs of a result and its expected value, then the
 * word mask, then the yes-or-no checks with values they must accept and refuse.
 */
import { expect, onTestFinished, test } from 'vitest';
import { DataConfig } from './DataConfig.ts';
import { LanguageConfig } from './LanguageConfig.ts';
import { Utils } from './Utils.ts';

/**
 * Months count from 0, so 11 is December.
 */
const date = new Date(2016, 11, 20, 9, 5, 3, 7);

// The results are worked out while the table is built, before any row runs. Amounts are cut, not
// rounded: 19999 gives 1.9万. In 'qqddMMhhmmS' the quarter 04 comes first, then 20, 12, 09, 05 and
// the 7 milliseconds.
test.each([
  [Utils.formatCurrency(9999.5), '9999'],
  [Utils.formatCurrency(10500), '1.0万'],
  [Utils.formatCurrency('19999'), '1.9万'],
  [Utils.formatCurrency(99999999), '9999.9万'],
  [Utils.formatCurrency(100000000), '1亿'],
  [Utils.formatCurrency(2500000000000), '2.5兆'],
  [Utils.formatCurrency(-50000), '-50000'],
  [Utils.formatCurrency(''), '0'],
  [Utils.toFixed(1.239, 2), '1.23'],
  [Utils.toThousands(1234567), '1,234,567'],
  [Utils.toThousands(null), '0'],

  [Utils.formatDate(date, 'yyyy-MM-dd hh:mm:ss'), '2016-12-20 09:05:03'],
  [Utils.formatDate(date, 'yy/M/d'), '16/12/20'],
  [Utils.formatDate(date, 'qqddMMhhmmS'), '04201209057'],
  [Utils.formatCD(90061, 'd天h时'), '1天1时'],
  [Utils.formatCD(3725, 'hh:mm:ss'), '01:02:05'],
  [Utils.formatCD(10368000, 'd天'), '120天'],
  [Utils.readDate('2016-12-20 09:05:03').getTime(), date.getTime() - 7],

  [Utils.hideNickName('abcde'), 'a**de'],
  [Utils.hideNickName('abc'), '**c'],
  [Utils.hideNickName('ab'), '**'],
  [Utils.getUtf8Length('a你é😀'), 12],
  [Utils.checkSensitiveWords('这个外挂，外挂！'), '这个**，**！'],
  [Utils.md5('德州'), '57ed0d8bb08312ec4030afa0f0588219'],

  [Utils.getLevel(8), 2],
  [Utils.getLevel(9), 3],
  [DataConfig.upExp[3], 9],
  [Utils.getLevel(9000000), 99],
  [Utils.getImacyLevel(70000), 4],
  [Utils.getImacyNowToNext(1000), 9000],
  [Utils.getImacyNowToNext(150000), -50000],
])('%s is %s', (actual, expected) => {
  expect(actual).toBe(expected);
});

test('masks what fits a pattern in the list of words', () => {
  const { shieldString } = LanguageConfig;
  shieldString.push('a.c');
  // The word list is shared, so the pattern must come off again even when the expectation fails.
  onTestFinished(() => void shieldString.pop());
  expect(Utils.checkSensitiveWords('xabcyadc a.')).toBe('x***y*** a.');
});

test.each([
  [Utils.checkPhone, ['13800000000', '199123456789'], ['12800000000', '1,800000000', '1380000000']],
  [Utils.checkEmail, ['a.b-c@d-e.com', 'a@b.com.cn'], ['a@b', 'a b@c.com', '@b.com', 'a@b.c']],
  [Utils.checkChineseChar, ['a你'], ['abc，']],
  [Utils.isTaskIDValid, [1049, 1059, 21998], [1050, 1058, 2000, 21999]],
] as const)('%o', (check: (value: never) => boolean, good, bad) => {
  // Filtering for the values that are judged wrongly makes a failure name them; the cast is needed
  // because the checks take different types.
  expect(good.filter((value) => !check(value as never))).toEqual([]);
  expect(bad.filter((value) => check(value as never))).toEqual([]);
});
