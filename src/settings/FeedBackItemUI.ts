/*
 * Builds the row for one question: two top-aligned text fields of the same width, which
 * FeedBackItem fills and stacks, so neither gets a fixed height or place here.
 */
import { Color, Parser, piece, thing } from '../kelo/index.ts';
import { label, SOFT_BLUE } from '../vek/ui/index.ts';
import { FeedBackItem } from './FeedBackItem.ts';

const ORANGE = new Color(1, 0.6, 0);

const text = (color: Color) =>
  label({ size: 18, width: 700, textAlign: 'left', verticalAlign: 'top', color });
const askLabel = text(SOFT_BLUE);
const answerLabel = text(ORANGE);

export class FeedBackItemUI extends Parser {
  readonly root = thing(
    'FeedBackItem',
    [piece(FeedBackItem, { askLabel, answerLabel })],
    [thing('ask', [askLabel]), thing('answer', [answerLabel])],
  );
}
