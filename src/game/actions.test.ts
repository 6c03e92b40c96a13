/*
 * Runs readActions over five-seat hands and compares the text it gives for each chair. The read
 * helper supplies a shared state that a case can override; it passes the bets as lTotalScore too,
 * so chips paid in earlier rounds play no part.
 */
import { expect, test } from 'vitest';
import type { HandState } from '../base/tableMessages.ts';
import { readActions } from './actions.ts';

/**
 * Modulo 5 this becomes chair 0, so the table test can blank a chair even when nobody has the
 * turn.
 */
const NOBODY = 65535;
const FLOP = [0x22, 0x05, 0x06, 0, 0];
const NO_CARDS = [0, 0, 0, 0, 0];

/** Everybody has 1000 chips, the blinds are 50 and 100, and chair 0 deals. */
const read = (lTableScore: number[], more: Partial<HandState>) =>
  readActions({
    wDUser: 0,
    lCellScore: 50,
    lTableScore,
    lTotalScore: lTableScore,
    lTakeMoney: lTableScore.map(() => 1000),
    cbPlayStatus: lTableScore.map(() => 1),
    ...more,
  } as HandState);

// With the ante of 40 the highest bet is 140, below 3 * 50, so nobody has raised, and 90 and 140
// still round down to one and two blinds.
test.each([
  ['the hand has begun', NO_CARDS, 3, [0, 50, 100, 0, 0], ['', '小盲注', '大盲注', '', '']],
  ['others have called', NO_CARDS, 0, [0, 50, 100, 100, 100], ['', '小盲注', '大盲注', '跟注', '跟注']],
  [
    'the big blind may raise',
    NO_CARDS,
    2,
    [100, 100, 100, 100, 0],
    ['跟注', '跟注', '大盲注', '跟注', '弃牌'],
  ],
  ['there is an ante', NO_CARDS, 0, [40, 90, 140, 140, 140], ['', '小盲注', '大盲注', '跟注', '跟注']],
  ['somebody has raised', NO_CARDS, 1, [300, 50, 100, 100, 300], ['跟注', '小盲注', '大盲注', '', '加注']],
  ['the raise has come around', NO_CARDS, 4, [300, 300, 300, 300, 100], ['加注', '跟注', '跟注', '跟注', '']],
  ['one is all-in', NO_CARDS, 0, [0, 50, 100, 1000, 1000], ['', '小盲注', '大盲注', 'Allin', 'Allin']],
  ['new cards have come', FLOP, 1, [0, 0, 0, 0, 0], ['', '', '', '', '']],
  ['some have checked', FLOP, 3, [0, 0, 0, 0, 0], ['', '让牌', '让牌', '', '']],
  ['somebody has bet', FLOP, 4, [0, 0, 200, 200, 0], ['', '', '加注', '跟注', '']],
  ['the next cards are on their way', FLOP, NOBODY, [0, 0, 200, 200, 0], ['', '', '', '', '']],
])('whoever comes when %s reads what the bets tell', (_, cbCenterCardData, wCurrentUser, bets, actions) => {
  // Folds are input here, taken from the expected texts, because bets alone cannot show them.
  const cbPlayStatus = actions.map((text) => (text === '弃牌' ? 0 : 1));
  const texts = read(bets, { cbCenterCardData, wCurrentUser, cbPlayStatus });
  // Whoever has the turn is said to think.
  expect(texts.with(wCurrentUser % 5, '')).toEqual(actions.with(wCurrentUser % 5, ''));
});

test('of two players the dealer has the small blind', () => {
  // Clockwise after chair 4 the payers are 1 and 4; the dealer comes second, so the pair is
  // reversed.
  const texts = read([0, 100, 0, 0, 50], { cbCenterCardData: NO_CARDS, wCurrentUser: 4, wDUser: 4 });
  expect([texts[1], texts[4]]).toEqual(['大盲注', '小盲注']);
});
