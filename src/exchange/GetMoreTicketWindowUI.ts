/*
 * Lays out the window that tells where tickets come from. Each row is made by way, and the buttons
 * go both into the rows and to GetMoreTicketWin, which gives them their taps. The row for playing
 * is always there; the other two sit in objects of their own, so the logic can show or hide each
 * as a whole.
 */
import { Button } from '../kelo/gui/index.ts';
import { type Color, Parser, type Piece, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import {
  buttonObject,
  buttonText,
  GOLD,
  label,
  MEDIUM,
  picture,
  SOFT_BLUE,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { GetMoreTicketWin } from './GetMoreTicketWin.ts';

const parts = windowParts();
const playGameBtn = piece(Button);
const joinActiveBtn = piece(Button);
const playLotteryBtn = piece(Button);

/**
 * Texts share the left edge at 41; only height and colour differ.
 */
const line = (text: string, y: number, color: Color) =>
  thing('提示', { x: 41, y }, [label({ text, size: 20, width: 480, height: 40, textAlign: 'left', color })]);

/** A way to tickets: what it is, the button that leads there, and a rule below. */
function way(y: number, text: string, button: Piece<Button>, caption: string, face: string): Thing[] {
  // All is measured from the row's y: way(229) has its text at 229, its button at 248 and its rule
  // at 279, clear of the next row at 299.
  const look = { x: 596, y: y + 19, source: `public.plist/${face}.png`, width: 128, height: 50 };
  return [
    line(text, y, GOLD),
    buttonObject(`${caption}按钮`, button, look, [buttonText(caption, 22, [128, 50])]),
    picture('横线', 34, y + 50, 'shop.plist/shopline.png'),
  ];
}

/**
 * The wrapper has no position of its own, so the 229 is on the same scale as the 163 of the first
 * row.
 */
const activeObj = thing(
  '活动object',
  [],
  way(229, '参与活动获取大量奖券', joinActiveBtn, '查看详情', 'btn4'),
);
/**
 * The closing line about prizes belongs to this object and disappears along with the lottery row.
 */
const lotteryObj = thing(
  '屏蔽obj',
  [],
  [
    ...way(299, '参与幸运大转盘，千万奖券等你来转！', playLotteryBtn, '转起来', 'btn4'),
    line('奖券可在商城奖券兑换界面换取各种实物奖品！', 379, SOFT_BLUE),
  ],
);

export class GetMoreTicketWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('shop')];
  readonly root = thing(
    'GetMoreTicketWindowUI',
    [
      piece(GetMoreTicketWin, {
        ...parts,
        playGameBtn,
        joinActiveBtn,
        playLotteryBtn,
        activeObj,
        lotteryObj,
      }),
    ],
    windowObjects(parts, MEDIUM, [
      picture('标题', 227.5, 34.5, 'shop.plist/txt_jiangquanhuoqu.png'),
      line('您可以通过以下方式获取大量奖券', 109, SOFT_BLUE),
      ...way(163, '游戏场完成每日任务，盲注越大的房间奖券越多！', playGameBtn, '去玩牌', 'btn3'),
      activeObj,
      lotteryObj,
    ]),
  );
}
