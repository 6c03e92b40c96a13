/*
 * Plays whole hands of `Hand` on a stacked deck to check its betting limits, pots and showdown
 * order. `deal` builds a hand whose hole cards and board are known beforehand; `play` feeds it
 * chips or folds for whoever has the turn and deals the streets in between. Both work on one
 * mutable hand, so the order of the actions alone decides who makes them.
 */
import { expect, test } from 'vitest';
import type { Card } from './cards.ts';
import { Hand, type Player } from './hand.ts';

/**
 * The place in the string is the value, hence the blank at its start: A is 1, K is 13. 'Ah'
 * becomes 1 | 2 << 4, which is 0x21.
 */
const cards = (text: string): Card[] =>
  text.split(' ').map((name) => ' A23456789TJQK'.indexOf(name[0]) | ('dchs'.indexOf(name[1]) << 4));

/** Blinds of 5 and 10, chair 0 at the button. Whoever has no cards given gets poor ones. */
function deal(stacks: number[], holes: Record<number, string> = {}, rake = 0): Hand {
  const poor = cards('3d 3c 4d 4c 5d 5c 6d 6c');
  const order = stacks.map((_, index) => (index + 1) % stacks.length);
  const hands = order.map((chair) => (holes[chair] ? cards(holes[chair]) : poor.splice(0, 2)));
  // `Hand` draws from the front, one card for each player from the chair after the button, then a
  // second round. The board follows at once, with no card burned.
  const deck = [...hands.map(([first]) => first), ...hands.map(([, second]) => second)];
  const entrants = stacks.map((stack, chair) => ({ chair, stack }));
  return new Hand(entrants, 0, [...deck, ...cards('2c 7d 9h Jc Kd')], { smallBlind: 5, ante: 0, rake });
}

/** Puts in these chips one after the other, 'f' folding, and deals on whenever a street is over. */
function play(hand: Hand, ...actions: (number | 'f')[]): Hand {
  const dealOn = () => {
    // When all are in, no street gives anybody a turn, so this runs to the end of the hand.
    while (!hand.over && hand.turn === null) hand.deal();
  };
  dealOn();
  for (const action of actions) {
    if (action === 'f') hand.fold(hand.turn as number);
    else expect(hand.act(action)).not.toBeNull();
    dealOn();
  }
  return hand;
}

test('with two players the button posts the small blind, acts first, and last after the flop', () => {
  const hand = deal([100, 100]);
  expect([hand.bigBlind, hand.turn]).toEqual([1, 0]);
  play(hand, 5, 0);
  expect([hand.board.length, hand.turn]).toEqual([3, 1]);
});

test('the big blind may raise a pot that was only called', () => {
  const hand = play(deal([100, 100, 100]), 10, 5);
  expect([hand.turn, hand.limits]).toEqual([2, { call: 0, raise: 10, allIn: 90 }]);
});

test('a raise is as large as the last one: less is lifted to it, what cannot be is refused', () => {
  const hand = play(deal([500, 500, 500]), 40);
  // The raise from 10 to 40 makes the step 30; chair 1 has 5 in, so 40 + 30 - 5 = 65.
  expect(hand.limits).toEqual({ call: 35, raise: 65, allIn: 495 });
  for (const impossible of [0, 20, 496, 40.5, Number.NaN]) expect(hand.act(impossible)).toBeNull();
  expect(hand.act(50)).toBe(65);
});

test('an all-in short of a raise opens the betting again only together with another one', () => {
  // The all-in to 70 adds 20 to the 50 that chair 0 answered, less than the step of 40.
  const one = play(deal([500, 500, 70]), 50, 45, 60);
  expect([one.turn, one.limits]).toEqual([0, { call: 20, raise: 20, allIn: 450 }]);
  expect(one.act(300)).toBe(20);

  // All-ins to 70 and 95 add 45 to the 50 that chair 3 answered, enough for the step of 40: the
  // least raise is 95 + 40 - 50 = 85.
  const two = play(deal([70, 95, 500, 500]), 50, 70, 90, 85);
  expect([two.turn, two.limits]).toEqual([3, { call: 45, raise: 85, allIn: 450 }]);
});

test('a raise of somebody who leaves counts only as far as it was called', () => {
  const leave = (hand: Hand) => {
    // Must come before the fold, as `takeBack` does nothing for a folded player.
    hand.takeBack(hand.player(0) as Player);
    hand.fold(0);
    return hand;
  };
  const alone = leave(play(deal([900, 900, 900, 900]), 30, 500));
  expect([alone.turn, alone.limits]).toEqual([1, { call: 25, raise: 45, allIn: 895 }]);

  // Chair 1 calls with 100 in all, so the raise from 30 still counts as 70: 100 + 70 - 30 = 140.
  const called = play(leave(play(deal([900, 100, 900, 900]), 30, 500, 95)), 90);
  expect([called.turn, called.limits]).toEqual([3, { call: 70, raise: 140, allIn: 870 }]);
});

const ACES = 'Ac Ah';
const KINGS = 'Kh Ks';

test.each([
  {
    what: 'three stacks all in make a main pot and a side pot, and what nobody can match stays out',
    hand: () => play(deal([300, 50, 100], { 1: KINGS, 2: ACES }), 300, 45, 90),
    payouts: { 1: [150, 1], 2: [100, 2] },
    stacks: [200, 0, 0],
  },
  {
    what: 'an uncalled bet comes back, and the house takes nothing of it',
    // The pot of 30 + 30 + 10 is taxed 7; the 70 beyond it return whole, with rank 0.
    hand: () => play(deal([500, 30, 500], { 1: KINGS }, 0.1), 100, 25, 'f'),
    payouts: { 1: [63, 1], 0: [70, 0] },
    stacks: [400, 0, 490],
  },
  {
    what: 'an odd chip goes to the first winner left of the button',
    hand: () => play(deal([100, 100, 100], { 0: 'Ac Qh', 2: 'Ad Qs' }), 10, 'f', 0, 0, 0, 0, 0, 0, 0),
    payouts: { 0: [12, 1], 2: [13, 1] },
    stacks: [90, 95, 90],
  },
  {
    what: 'a blind posted short is called without more',
    hand: () => play(deal([100, 3], { 1: ACES })),
    payouts: { 1: [6, 1], 0: [2, 0] },
    stacks: [95, 0],
  },
  {
    what: 'whoever leaves loses the whole bet',
    hand: () => {
      const hand = play(deal([500, 500, 40]), 100);
      hand.fold(0);
      return play(hand, 'f');
    },
    payouts: { 2: [115, 1] },
    stacks: [400, 495, 30],
  },
])('$what', ({ hand: played, payouts, stacks }) => {
  const hand = played();
  expect(
    Object.fromEntries(hand.payouts.map((payout) => [payout.chair, [payout.amount, payout.rank]])),
  ).toEqual(payouts);
  // Payouts are not added to the stacks, so these are the chips left behind.
  expect(hand.players.map((player) => player.stack)).toEqual(stacks);
});

test('the last to bet on the river shows first, else the first left of the button', () => {
  const river = [10, 5, 0, 0, 0, 0, 0, 0, 0];
  expect(play(deal([100, 100, 100]), ...river, 0, 0, 0).showdown).toEqual([1, 2, 0]);
  expect(play(deal([100, 100, 100]), ...river, 0, 20, 20, 20).showdown).toEqual([2, 0, 1]);
});
