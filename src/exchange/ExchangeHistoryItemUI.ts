/*
 * Lays out one row of the exchange history, with date, name and state side by side above a thin
 * rule; ExchangeHistoryItem fills the three labels from an order.
 */
import { Color, Parser, piece, sheet, thing } from '../kelo/index.ts';
import { label, picture } from '../vek/ui/index.ts';
import { ExchangeHistoryItem } from './ExchangeHistoryItem.ts';

const timeLabel = label({ size: 18, width: 120, height: 20 });
/**
 * Placed at 104 and 184 wide, it ends at 288, just short of the state at 294; a wider label would
 * run into it.
 */
const nameLabel = label({ size: 18, width: 184, height: 20, shrinks: true });
const stateLabel = label({ size: 18, width: 80, height: 20, color: new Color(1, 0.6, 1) });

export class ExchangeHistoryItemUI extends Parser {
  override readonly resource = sheet('shop');
  readonly root = thing(
    'ExchangeHistoryItemUI',
    [piece(ExchangeHistoryItem, { timeLabel, nameLabel, stateLabel })],
    [
      thing('时间label', { x: -10, y: 2 }, [timeLabel]),
      thing('名称label', { x: 104, y: 2 }, [nameLabel]),
      thing('状态label', { x: 294, y: 2 }, [stateLabel]),
      picture('横线', -6, 33, 'shop.plist/shopline.png', { width: 400, height: 1 }),
    ],
  );
}
