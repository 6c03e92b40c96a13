/*
 * Checks colours written as text and read back from it.
 */
import { expect, test } from 'vitest';
import { Color, keloUtils } from '../index.ts';

test.each([
  [Color.yellow, '#ffeb04'],
  [Color.gray, 'RGB(127.5,127.5,127.5)'],
])('a colour is written as it is, and never as another', (color, text) => {
  // 127.5 is "7f.8" in base 16, too long for two digits, hence the RGB form.
  expect(String(color)).toBe(text);
});

test.each([
  ['#F0A', new Color(1, 0, 170 / 255)],
  ['#fF00Aa', new Color(1, 0, 170 / 255)],
  [255, Color.blue],
  ['Red', 'red'],
  ['#12345', '#12345'],
])('the colour %s is read, and a mere name left to whoever knows it', (text, color) => {
  expect(keloUtils.color2Rgb(text)).toEqual(color);
});
