/*
 * Lays out a chip with its amount above it, for Stock to hand out by the DaShangPanel on the root.
 */
import { Sprite } from '../../kelo/gui/index.ts';
import { Color, Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { label } from '../../vek/ui/index.ts';
import { DaShangPanel } from './DaShangPanel.ts';

const amount = label({ size: 16, width: 50, height: 20, shrinks: true, color: new Color(1, 1, 0.4) });

export class DaShangUI extends Parser {
  override readonly resource = sheet('gameScene');
  /**
   * The same amount piece is panel field and child, so text set through the panel's label is what
   * shows.
   */
  readonly root = thing(
    'DaShangUI',
    [piece(DaShangPanel, { label: amount })],
    [
      thing('筹码', [piece(Sprite, { source: 'gameScene.plist/score5.png', width: 23, height: 23 })]),
      thing('数量', { x: -13, y: -20 }, [amount]),
    ],
  );
}
