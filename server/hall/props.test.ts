/*
 * Checks `give` and `charge` on a visitor who collects what is sent, each step starting from what
 * the last one left.
 */
import { expect, test } from 'vitest';
import { COINS, HORN } from '../data/catalogue.ts';
import { Visitor } from '../testing/drivenWorld.ts';
import { charge, give } from './props.ts';

/**
 * Counted in time, not pieces: 60 given at moment 0 are kept as 60,000.
 */
const VIP = 350;

test('whoever gains or pays is told at once, and a refused price changes nothing', () => {
  const player = new Visitor(1, 500);
  give(player, [COINS, 100], 0);
  expect(charge(player, [COINS, 600], 0)).toBe(true);
  expect(player.take().map(([, data]) => data.Gold)).toEqual([600, 0]);

  give(player, [HORN, 2], 0);
  expect(charge(player, [HORN, 1], 0)).toBe(true);
  expect(player.take().map(([, data]) => data.PropCount)).toEqual([['2'], ['1']]);

  give(player, [VIP, 60], 0);
  // Empties the collected news, so that the empty list below proves the refusals silent.
  player.take();
  // By now there are no coins and one horn. NaN needs a case of its own, since every comparison
  // with it is false.
  for (const price of [
    [COINS, 1],
    [COINS, -1],
    [COINS, Number.NaN],
    [HORN, 2],
    [VIP, 1],
  ] as [number, number][]) {
    expect(charge(player, price, 0), String(price)).toBe(false);
  }
  expect(player.take()).toEqual([]);
  expect(player.account).toMatchObject({
    coins: 0,
    props: new Map([
      [HORN, 1],
      [VIP, 60_000],
    ]),
  });
});
