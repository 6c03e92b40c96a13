/*
 * Checks the board's panel and the chips panel on a small table built in code, without the real
 * scene. Each test gets a fresh table, drives the panel through its public methods and reads back
 * which slots are visible, how high the cards stand and which picture the frames have. Cards move
 * in a tween, so a test has to let time run before it looks at raised cards or their frames; veils
 * show at once.
 */
import { beforeEach, expect, test } from 'vitest';
import { Box, Sprite, TextField } from '../kelo/gui/index.ts';
import { type GameObject, Parser, piece, thing } from '../kelo/index.ts';
import { freshStage, run } from '../kelo/testing.ts';
import { ChipsPanel } from './ChipsPanel.ts';
import { PublicCardsPanel } from './PublicCardsPanel.ts';

const slots = [0, 1, 2, 3, 4];

class Table extends Parser {
  readonly cards = slots.map(() => piece(Sprite, { width: 85, height: 116 }));
  readonly cardTips = slots.map(() => piece(Sprite));
  readonly cardRects = slots.map(() => piece(Box));
  readonly chipLabel = piece(TextField);
  readonly chipLabelBg = piece(Sprite);
  readonly root = thing(
    'table',
    [
      piece(PublicCardsPanel, { cards: this.cards, cardTips: this.cardTips, cardRects: this.cardRects }),
      piece(ChipsPanel, { chipLabel: this.chipLabel, chipLabelBg: this.chipLabelBg }),
    ],
    [...this.cards, ...this.cardTips, ...this.cardRects, this.chipLabel, this.chipLabelBg].map((part) =>
      thing('part', [part]),
    ),
  );
}

let root: GameObject;
let board: PublicCardsPanel;

beforeEach(() => {
  freshStage();
  root = new Table().init();
  board = root.getComponent(PublicCardsPanel) as PublicCardsPanel;
  run(10);
});

const shown = (parts: readonly (Sprite | Box)[]) => slots.filter((slot) => parts[slot].gameObject.active);
/**
 * A raised card ends at -11.6, a tenth of its height of 116, so -11 counts only cards that have
 * all but arrived.
 */
const raised = () => slots.filter((slot) => board.cards[slot].transform.y < -11);

test("the player's best hand is framed on the board", () => {
  board.showCardData([7, 9, 2]);
  expect(shown(board.cards)).toEqual([0, 1, 2]);
  board.showCenterCardTip([7, 2, 33]);
  expect(shown(board.cardTips)).toEqual([0, 2]);
  board.showCenterCardTip([]);
  expect(shown(board.cardTips)).toEqual([]);
});

test("a winner's cards rise, and go down for the next", () => {
  board.showCardData([7, 9, 2, 33, 34]);
  // 50 and 51 lie nowhere on the board, so slots 3 and 4, with 33 and 34, are veiled.
  board.gameOverCardTip([7, 9, 2, 50, 51]);
  expect(shown(board.cardRects)).toEqual([3, 4]);
  run(210);
  expect([raised(), shown(board.cardTips)]).toEqual([
    [0, 1, 2],
    [0, 1, 2],
  ]);
  expect(board.cardTips[0]).toMatchObject({ source: 'gameScene.plist/cardTypeTip2.png' });

  // Another pot than the default 1 puts the earlier winner's cards down first; 9 and 33 then lift
  // slots 1 and 3 alone.
  board.gameOverCardTip([9, 33], 2);
  run(210);
  expect(raised()).toEqual([1, 3]);
  board.resetGameOverCardTip();
  run(210);
  expect([raised(), shown(board.cardTips), shown(board.cardRects)]).toEqual([[], [], []]);
  expect(board.cardTips[0]).toMatchObject({ source: 'gameScene.plist/cardTypeTip1.png' });
});

test('whoever has missed the start of a hand finds nothing of the last winner on the board', () => {
  board.showCardData([7, 9, 2]);
  board.gameOverCardTip([7]);
  run(210);
  board.resetData();
  board.showCardData([7, 33, 34]);
  board.showCenterCardTip([7]);
  const [{ source, transform }] = board.cardTips;
  expect([raised(), source, transform.y]).toEqual([[], 'gameScene.plist/cardTypeTip1.png', 0]);
});

// 7 and 8 are the two sides of the limit for showing an amount. 12345 is 1.2345万 and keeps one
// decimal.
test.each([
  [7, false, ''],
  [8, true, '8'],
  [12345, true, '1.2万'],
  [null, false, ''],
])('an amount of %s', (chips, isShown, text) => {
  const panel = root.getComponent(ChipsPanel) as ChipsPanel;
  panel.data = chips;
  expect([panel.chipLabel.gameObject.active, panel.chipLabelBg.gameObject.active]).toEqual([
    isShown,
    isShown,
  ]);
  expect(panel.chipLabel.text).toBe(text);
});
