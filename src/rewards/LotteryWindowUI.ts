/*
 * Lays out the window of the lucky wheel: the wheel and its cost buttons on the left, a sliding
 * text above, the gifts for signing in on the right. Pieces that change later are held in
 * constants and used twice, once to hang them in the tree and once as fields of the behaviour that
 * drives them, above all LotteryWin. Order carries meaning: slots follow the prizes, cost buttons
 * the wheels after the free one, gifts the tasks.
 */
import { Button, Cut, Layout, List, Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import {
  Color,
  Parser,
  type Piece,
  piece,
  Rect,
  Resource,
  sheet,
  type Thing,
  thing,
  Vector2,
} from '../kelo/index.ts';
import { BitMapLabel } from '../vek/index.ts';
import { buttonObject, label, picture, pressable } from '../vek/ui/index.ts';
import { LotteryFontUI } from './LotteryFontUI.ts';
import { LotteryItemView } from './LotteryItemView.ts';
import { LotteryWin } from './LotteryWin.ts';
import { signReward } from './signReward.ts';
import { WheelPointer } from './WheelPointer.ts';

const drawn = (name: string) => `lottery.plist/${name}.png`;
const PALE_YELLOW = new Color(1, 0.953, 0.69);

/** A picture whose middle lies on its object, so that it turns and shrinks about it. */
function centred(source: string, width: number, height = width): Piece<Sprite> {
  return piece(Sprite, { source, width, height, position: new Vector2(-width / 2, -height / 2) });
}

/** An amount in golden digits. */
function digits(name: string, x: number, y: number, gap: number) {
  const text = piece(BitMapLabel, { spriteFarme: 'lotteryFnt', prefix: 'lotteryFnt1_' });
  const row = piece(List, { itemRenderer: Resource.load(LotteryFontUI), useVirtualLayout: false });
  return { text, object: thing(name, { x, y }, [row, text, piece(Layout, { gap })]) };
}

/**
 * Each slot is turned 36 degrees further than the one before, so item 3 begins at 108 degrees,
 * where the pointer's range for slot 3 begins too.
 */
const SLOTS = Array.from({ length: 10 }, (_, i) => {
  // Reaches from the middle to the rim, as 193 is half of the wheel's 386, and is about as wide as
  // a slot is there: 193 times the sine of 36 degrees is 113.
  const choosedImg = piece(Sprite, {
    source: drawn('bg_xuanzhong'),
    width: 114,
    height: 193,
    position: new Vector2(0, -193),
    alpha: 0,
  });
  const propImg = piece(Sprite, { width: 60, height: 60, position: new Vector2(-30, -30), alpha: 0 });
  const propName = label({ size: 20, width: 150, height: 40, position: new Vector2(-75, -20) });
  const view = piece(LotteryItemView, { choosedImg, propImg, propName });
  // Picture and name lie in the middle of the slot, about 18 degrees from its left edge: x 37 at y
  // -117 makes 17.5 degrees, x 53 at y -159 makes 18.4.
  const object = thing(
    `item${i}`,
    { rotation: 36 * i },
    [view],
    [
      thing('选中img', [choosedImg]),
      thing('道具img', { x: 37, y: -117, rotation: 20 }, [propImg]),
      thing('道具名Label', { x: 53, y: -159, rotation: 20 }, [propName]),
    ],
  );
  return { view, object };
});

/**
 * Index 0 is wheel 1 here, since the free wheel has no button; LotteryWin adds the one.
 */
const COSTS = [100, 232, 357].map((y, i) => {
  const button = centred(drawn('lotterybtn_1'), 163, 78);
  const { text, object } = digits(`btn${i}BitMap`, -40, -28, 0);
  return { button, text, object: thing(`btn${i}`, { x: 102.5, y }, [button, pressable()], [object]) };
});

/**
 * WheelPointer and LotteryWin get the same array, so a slot has one number both for its light and
 * for its prize.
 */
const slots = SLOTS.map(({ view }) => view);
const panBgImg = centred('lotteryWheel.plist/lotterybg0.png', 386);
/**
 * With 450 it hides the 386 of the wheel. Wheels 0 to 3 take lotterybg0 to lotterybg3, so a fourth
 * cost button would put this cover's picture on the wheel itself.
 */
const xuanZhuanImg = centred('lotteryWheel.plist/lotterybg4.png', 450);
const pointer = piece(WheelPointer, { slots });
const playLotteryBtn = piece(Button);
/**
 * The origin lies 77 across and 141 down in the picture, and the needle turns about that point.
 * The glow has the same measures, so it stays exactly over the needle.
 */
const needle = (name: string) =>
  piece(Sprite, { source: drawn(name), width: 154, height: 218, position: new Vector2(-77, -141) });
const zhiZhenImg = needle('zhizhen');
const zhiZhenLightImg = needle('zhizhen1');
const costFeeImg = piece(Sprite, { source: drawn('txt_qiandao'), width: 78, height: 46 });
const cost = digits('costBitMap', 367, 198, -5);

/** It reaches the edge of the glass, also where a notch keeps the wheel away from it. */
const panel = piece(Sprite, {
  source: drawn('bg_biankuang'),
  width: 475,
  height: 413,
  scale9Rect: new Rect(2, 20, 4, 373),
});

/**
 * Wheel and pointer need the same centre, 405 and 220, or the needle would point beside its slot.
 * They are siblings, so the wheel stands still while the pointer turns.
 */
const wheel = thing(
  '左边按钮区',
  { y: 163 },
  [piece(UIAnchor, { left: 0, bottom: 15 })],
  [
    thing('边框', { x: -120, y: 13 }, [panel]),
    picture('转盘背景', 175, -10, drawn('bg_di'), { width: 462, height: 462 }),
    thing(
      '转盘img',
      { x: 405, y: 220 },
      [panBgImg],
      SLOTS.map(({ object }) => object),
    ),
    thing(
      '指针集',
      { x: 405, y: 220 },
      [pointer],
      [
        thing('指针背景', [centred(drawn('bg_zhizhen'), 144), playLotteryBtn]),
        thing('指针', [zhiZhenImg]),
        thing('指针发光', [zhiZhenLightImg]),
      ],
    ),
    cost.object,
    thing('花费img', { x: 365, y: 200 }, [costFeeImg]),
    ...COSTS.map(({ object }) => object),
    thing('旋转img', { x: 401, y: 224 }, [xuanZhuanImg]),
  ],
);

const signDayLabel = label({ size: 22, width: 50, height: 40, color: Color.yellow });
/**
 * setRewardLabelAni starts the text 40 too low, its own height. The clipping box is just as high,
 * so the text is out of sight until it slides up.
 */
const rewardLabel = label({ size: 20, width: 765, height: 40, color: PALE_YELLOW });

const header = thing(
  '顶部区域',
  { y: 12 },
  [piece(UIAnchor, { horizontalCenter: 0, top: 12 })],
  [
    picture('顶部背景', 259.5, -0.5, drawn('bg_title'), { width: 341, height: 57 }),
    thing('累计签到', { x: 273, y: 6 }, [
      label({ text: '本月累计签到        天', size: 22, width: 300, height: 40 }),
    ]),
    thing('天数label', { x: 453, y: 6 }, [signDayLabel]),
    picture('顶部背景', -4, 72.5, drawn('bg_piaodai'), { width: 848, height: 57 }),
    thing(
      '文本裁剪框',
      { x: 38, y: 75 },
      [piece(Cut, { width: 765, height: 40 })],
      [thing('累计签到label', [rewardLabel])],
    ),
  ],
);

/**
 * onGetTaskList fills these in the order of the reply: the first two tasks go in the upper row,
 * the next two below.
 */
const GIFTS = [
  signReward(0, { x: 27, y: 65 }, { box: 'lotteryBox2', x: 8, y: 7 }),
  signReward(1, { x: 175, y: 65 }, { box: 'lotteryBox1', x: 10, y: 7 }),
  signReward(2, { x: 27, y: 245 }, { box: 'lotteryBox0', x: 9, y: 11 }),
  signReward(3, { x: 175, y: 245 }, { box: 'lotteryBox3', x: 11, y: 15 }),
];

/**
 * Hangs on the right edge as the wheel does on the left, so a wider screen widens the space
 * between them.
 */
const gifts: Thing = thing(
  '右边区',
  [piece(UIAnchor, { right: 2, bottom: 40 })],
  [
    picture('签到背景', 0, 0, drawn('bg_qiandao'), { width: 330, height: 432 }),
    picture('签到标题', 99, 17, drawn('txt_qiandaojiangli'), { width: 136, height: 31 }),
    ...GIFTS.map(({ object }) => object),
  ],
);

const closeButton = piece(Button);
const back = { source: 'public.plist/backBtn.png', width: 60, height: 60, anchor: { left: 51.5, top: 37 } };

export class LotteryWindowUI extends Parser {
  /**
   * Names the sheets that the sources above are taken from; a picture from a further sheet needs
   * that sheet added here.
   */
  override readonly resource = [
    'res/resource/shopBg.png',
    ...sheet('lottery'),
    ...sheet('lotteryWheel'),
    ...sheet('lotteryFnt'),
    ...sheet('public'),
  ];
  readonly root = thing(
    'LotteryWindowUI',
    [
      piece(LotteryWin, {
        closeButton,
        panBgImg,
        lotteryItemList: slots,
        xuanZhuanImg,
        pointer,
        playLotteryBtn,
        zhiZhenImg,
        zhiZhenLightImg,
        costFeeImg,
        costBitMap: cost.text,
        costBtns: COSTS.map(({ button }) => button),
        btnBitMaps: COSTS.map(({ text }) => text),
        rewardLabel,
        signDayLabel,
        signRewardItemList: GIFTS.map(({ view }) => view),
      }),
    ],
    [
      thing('背景', [
        piece(Sprite, { source: 'res/resource/shopBg.png', width: 960, height: 640, mouseEnabled: true }),
        piece(UIStretch, { percentWidth: 100, percentHeight: 100 }),
      ]),
      header,
      wheel,
      buttonObject('返回按钮', closeButton, back),
      gifts,
    ],
  );
}
