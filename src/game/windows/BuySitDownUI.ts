/*
 * Describes the window in which a player chooses how many chips to bring to the table. The pieces
 * are made once, when the module loads, and are used in two places: as fields of `BuySitDownView`,
 * and on the objects that place them in the window. That double use is what ties the view to the
 * controls it fills, switches and listens to. The tree holds positions and fixed captions, while
 * the amounts stay empty until the view sets them.
 */
import { Button, CheckBox, Slider, Sprite } from '../../kelo/gui/index.ts';
import { Parser, type Piece, piece, sheet, thing } from '../../kelo/index.ts';
import { AMOUNT, buttonObject, CAPTION, label, windowObjects } from '../../vek/ui/index.ts';
import { BuySitDownView } from './BuySitDownView.ts';
import { tableWindowParts } from './look.ts';

const drawn = (name: string) => `buySitDown.plist/${name}.png`;
const frame = {
  panel: { source: drawn('buySitDown_bg'), width: 696, height: 385 },
  close: { x: 650.5, y: 47, source: 'public.plist/closeBtn2.png', width: 47, height: 47, pressedScale: 0.9 },
};

const parts = tableWindowParts();
/**
 * A first picture: the view replaces it with `title0` or `title1`, depending on its type.
 */
const title = piece(Sprite, { source: drawn('title1'), width: 138, height: 40 });
const totalScore = label({ size: 20, width: 180, height: 30, textAlign: 'left', color: AMOUNT });
/**
 * `limit` is declared further down and can be called here because function declarations are
 * hoisted. As an arrow function in a constant it would throw when the module loads.
 */
const [takeMinScore, takeMaxScore] = [limit(AMOUNT), limit(AMOUNT)];
const takeScore = label({ size: 20, width: 105, height: 30 });
/**
 * Has a picture for the disabled state because the view switches it off when the coins do not
 * reach the room's base score.
 */
const buyScoreBtn = piece(Button, { disabled: 'public.plist/btn1_1.png' });
const buySitDownBtn = piece(Button);

const downSprite = piece(Sprite, { source: drawn('buySitDown_track'), width: 395, height: 24 });
/**
 * Smaller than the track, to lie inside it: the track spans x 22 to 417 and this one 23 to 416,
 * with two pixels left above and below.
 */
const upSprite = piece(Sprite, { source: drawn('buySitDown_trackHighlight'), width: 393, height: 20 });
const headSprite = piece(Sprite, {
  source: drawn('buySitDown_thumb'),
  width: 122,
  height: 119,
  mouseEnabled: true,
});
const sliderMoney = piece(Slider, { downSprite, upSprite, headSprite });

const box = piece(Sprite, { source: drawn('selectedBox'), width: 33, height: 33, mouseEnabled: true });
const tick = piece(Sprite, { source: 'public.plist/checkBoxDown.png', width: 27, height: 27 });
const textLabel = label({
  text: '自动买入最大携带',
  size: 22,
  width: 200,
  height: 30,
  textAlign: 'left',
  mouseEnabled: true,
});
const autoBuyScoreBox = piece(CheckBox, { upSprite: box, downSprite: tick, textLabel });

/**
 * The button and the check box share one object, so the view can hide both in one step when an
 * onlooker sits down.
 */
const buyScoreGroup = thing(
  '购买筹码按钮组',
  { x: 31, y: 203 },
  [],
  [
    action('增加筹码按钮', buyScoreBtn, 324, 124, '增加筹码'),
    thing(
      '自动购买复选框',
      { x: 141, y: 45 },
      [autoBuyScoreBox],
      [
        thing('upSprite', [box]),
        thing('downSprite', { x: 3, y: 4 }, [tick]),
        thing('自动买到最大', { x: 53, y: 1 }, [textLabel]),
      ],
    ),
  ],
);

function limit(color = CAPTION, text = '') {
  return label({ text, size: 22, width: 130, height: 30, color });
}

/**
 * The caption is 100 wide and starts at -49, so it ends at 51 and lies around the button's own
 * origin. A longer text needs a new width and a new offset.
 */
function action(name: string, button: Piece<Button>, x: number, y: number, text: string) {
  const look = { x, y, source: 'public.plist/btn1.png', width: 171, height: 55, pressedScale: 0.9 };
  return buttonObject(name, button, look, [
    thing(text, { x: -49, y: -18 }, [label({ text, size: 22, width: 100, height: 30 })]),
  ]);
}

export class BuySitDownUI extends Parser {
  /**
   * Both sheets are needed: the pictures above come partly from `buySitDown.plist` and partly from
   * `public.plist`.
   */
  override readonly resource = [...sheet('buySitDown'), ...sheet('public')];
  /**
   * The view sits on the root object itself, where callers look for it after `init()`. `parts`
   * must be the same object for the view and for `windowObjects`, so that both speak of the same
   * pieces.
   */
  readonly root = thing(
    'BuySitDownUI',
    [
      piece(BuySitDownView, {
        ...parts,
        title,
        totalScore,
        takeMinScore,
        takeMaxScore,
        takeScore,
        sliderMoney,
        buyScoreGroup,
        buyScoreBtn,
        autoBuyScoreBox,
        buySitDownBtn,
      }),
    ],
    windowObjects(
      parts,
      frame,
      [
        thing('标题', { x: 292, y: 31 }, [title]),
        thing('总游戏币', { x: 29, y: 89 }, [
          label({ text: '总游戏币：', size: 20, width: 150, height: 30, textAlign: 'left', color: CAPTION }),
        ]),
        thing('总游戏币值', { x: 140, y: 89 }, [totalScore]),
        thing('最小携带', { x: 18, y: 175 }, [limit(CAPTION, '最小带入')]),
        thing('最小携带值', { x: 18, y: 207 }, [takeMinScore]),
        thing('最大携带', { x: 549, y: 175 }, [limit(CAPTION, '最大带入')]),
        thing('最大携带值', { x: 549, y: 207 }, [takeMaxScore]),
        thing(
          '筹码拖条',
          { x: 132, y: 120 },
          [sliderMoney],
          [
            thing('downSprite', { x: 22, y: 67 }, [downSprite]),
            thing('upSprite', { x: 23, y: 69 }, [upSprite]),
            thing(
              'headSprite',
              { x: -18, y: -4 },
              [headSprite],
              [thing('目标携带值', { x: 8, y: 11 }, [takeScore])],
            ),
          ],
        ),
        buyScoreGroup,
        action('购买坐下按钮', buySitDownBtn, 356, 328, '购买坐下'),
      ],
      '窗口内容',
    ),
  );
}
