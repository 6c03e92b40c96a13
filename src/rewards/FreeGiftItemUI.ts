/*
 * Lays out a row of the free gifts: picture, title and description on the left, and on the right
 * either a button or a plate with the gift's state. FreeGiftItem gets both and switches between
 * them.
 */
import { Button, Sprite, Through } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, sheet, thing, Vector2 } from '../kelo/index.ts';
import { AMOUNT, buttonObject, DESCRIPTION, label } from '../vek/ui/index.ts';
import { FreeGiftItem } from './FreeGiftItem.ts';

const drawn = (name: string) => `public.plist/${name}.png`;

const taskImage = piece(Sprite, { source: drawn('contentBg'), width: 90, height: 90 });
const taskName = label({
  size: 24,
  width: 200,
  height: 34,
  textAlign: 'left',
  shrinks: true,
  color: AMOUNT,
});
/**
 * Ends at 131 + 410 = 541, short of the plate, whose left edge is at 645 - 69.5 = 575.5.
 */
const taskDesc = label({ size: 22, width: 410, height: 58, textAlign: 'left', color: DESCRIPTION });
const getBtn = piece(Button);
/**
 * Half its size to the left and up, 139 / 2 = 69.5 and 54 / 2 = 27, so its middle lies on its
 * object.
 */
const plate = piece(Sprite, {
  source: drawn('btn5'),
  width: 139,
  height: 54,
  position: new Vector2(-69.5, -27),
});
const hadGotLabel = label({ size: 24, width: 120, height: 50, position: new Vector2(-60, -27) });
/**
 * Stands at almost the same place as the button, so the two must not be active together.
 */
const hadGotObj = thing('已领取', { x: 645, y: 71 }, [plate], [thing('状态', [hadGotLabel])]);

const background = piece(Sprite, {
  source: drawn('contentBg'),
  width: 728,
  height: 135,
  scale9Rect: new Rect(20, 20, 2, 2),
});

export class FreeGiftItemUI extends Parser {
  override readonly resource = sheet('public');
  readonly root = thing(
    'FreeGiftItemUI',
    [piece(FreeGiftItem, { taskImage, taskName, taskDesc, getBtn, hadGotObj, hadGotLabel }), piece(Through)],
    [
      thing('背景', [background]),
      thing('奖励图标', { x: 26, y: 26 }, [taskImage]),
      thing('任务名', { x: 128, y: 32 }, [taskName]),
      thing('任务描述', { x: 131, y: 68 }, [taskDesc]),
      buttonObject('按钮', getBtn, { x: 645, y: 74, source: drawn('btn3'), width: 139, height: 54 }, [
        thing('label', { x: -60, y: -28 }, [label({ size: 24, width: 120, height: 50 })]),
      ]),
      hadGotObj,
    ],
  );
}
