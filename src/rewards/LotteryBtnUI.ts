/*
 * Builds the lobby's small wheel from layered pictures. Both buttons go to LotteryBtnView, which
 * opens the same window for either.
 */
import { Button, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing, Vector2 } from '../kelo/index.ts';
import { LotteryBtnView } from './LotteryBtnView.ts';

/** A picture whose middle lies on its object. */
function drawn(name: string, width: number, height = width) {
  const source = `lotteryBtn.plist/lotteryBtn${name}.png`;
  // For the plate of 100 by 40 this gives -50, -20.
  return piece(Sprite, { source, width, height, position: new Vector2(-width / 2, -height / 2) });
}

const bgBtn = piece(Button);
const btn = piece(Button);
/**
 * An object of its own, so that the tween turns this picture alone, about its middle, while rim
 * and pointer stand still.
 */
const panObj = thing('盘', [drawn('bg2', 60)]);

export class LotteryBtnUI extends Parser {
  override readonly resource = sheet('lotteryBtn');
  readonly root = thing(
    'LotteryBtnUI',
    [
      drawn('bg1', 77),
      bgBtn,
      piece(UIAnchor, { horizontalCenter: -60, bottom: 70 }),
      piece(LotteryBtnView, { bgBtn, btn, panObj }),
    ],
    [
      panObj,
      thing('光膜', [drawn('bg3', 77)]),
      thing('指针', [drawn('zhen', 61)]),
      thing('按钮', { y: 29 }, [drawn('_btn', 100, 40), btn]),
    ],
  );
}
