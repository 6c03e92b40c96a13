/*
 * Lays out the first recharge gift window with its own panel and close button. The claim button
 * and its greyed counterpart share one place, and ShopGiftWin shows one of them once the server
 * has told the state of the task.
 */
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { buttonObject, buttonText, picture, windowObjects, windowParts } from '../vek/ui/index.ts';
import { ShopGiftWin } from './ShopGiftWin.ts';

const drawn = (name: string) => `firstPay.plist/${name}.png`;

const parts = windowParts();
const getBtn = piece(Button);
const payBtn = piece(Button);
const frame = {
  panel: { source: drawn('firstPayBg'), width: 737, height: 542 },
  close: { x: 705, y: 51, source: 'public.plist/closeBtn2.png', width: 50, height: 50, pressedScale: 0.9 },
};
/**
 * The middle of the button: 606.5 - 58.5 gives 548 and 459.5 - 28.5 gives 431, the corner at which
 * cantGetObj is placed. Move one and the other has to follow.
 */
const claim = { x: 606.5, y: 459.5, width: 117, height: 57 };
const cantGetObj = thing(
  '不能领取',
  { x: 548, y: 431, active: false },
  [],
  [picture('图片', 0, 0, drawn('btn_lijilingqu2'))],
);

export class ShopGiftWindowUI extends Parser {
  override readonly resource = [...sheet('firstPay'), ...sheet('public')];
  readonly root = thing(
    'ShopGiftWindowUI',
    [piece(ShopGiftWin, { ...parts, getBtn, payBtn, cantGetObj })],
    windowObjects(parts, frame, [
      buttonObject('领取按钮', getBtn, { ...claim, source: drawn('btn_lijilingqu1'), active: false }),
      cantGetObj,
      buttonObject(
        '充值按钮',
        payBtn,
        { x: 411, y: 459.5, source: 'public.plist/btn1.png', width: 134, height: 45 },
        [buttonText('前往充值', 22, [134, 45])],
      ),
    ]),
  );
}
