/*
 * Lays out the window that sells two coin packs and, below them, offers relief money. Both packs
 * come from packRow, which returns the PackRow piece for GetDoleWin to fill and the object for the
 * tree. The relief row has the same measures but is built by hand, because GetDoleWin itself
 * drives its labels, its button and the claimed mark.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Color, Parser, type Piece, piece, Rect, type Thing, thing } from '../kelo/index.ts';
import {
  AMOUNT,
  buttonObject,
  CAPTION,
  DESCRIPTION,
  label,
  picture,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { GetDoleWin } from './GetDoleWin.ts';
import { PackRow } from './PackRow.ts';
import { PAY_FRAME, payArt, payResource } from './payFrame.ts';

const line = (size: number, color: Color) =>
  label({ size, width: 380, height: 40, textAlign: 'left', color });

/**
 * The position is the button's middle: with a width of 113 its left edge is at 520 - 56.5 = 463.5.
 */
const rowButton = (name: string, button: Piece<Button>, source: string, caption: Thing) =>
  buttonObject(name, button, { x: 520, y: 39.5, source, width: 113, height: 45 }, [caption]);

/**
 * Half of 113 to the left and a little more than half of 45 up, so the text covers the button but
 * sits 2 higher than its middle.
 */
const caption = (text: string, color = Color.white) =>
  thing('TextField', { x: -56.5, y: -24.5 }, [label({ text, size: 20, width: 113, height: 45, color })]);

function packRow(name: string, y: number, title: string) {
  const nameLabel = line(20, AMOUNT);
  const descLabel = line(16, CAPTION);
  const img = piece(Sprite, { source: 'public.plist/contentBg.png', width: 54, height: 54 });
  const buyBtn = piece(Button);
  const row = piece(PackRow, { nameLabel, descLabel, img, buyBtn });
  const background = { source: payArt('bg_heise'), scale9Rect: new Rect(20, 20, 20, 20) };
  // PackRow sits on the same object as the background sprite, because its show method switches the
  // renderer of its own object to hide an empty row.
  const object = thing(
    name,
    { x: 35, y },
    [piece(Sprite, { ...background, width: 580, height: 78 }), row],
    [
      thing(title, { x: 87, y: 6 }, [nameLabel]),
      thing('价格', { x: 87, y: 33 }, [descLabel]),
      thing('道具图标', { x: 15, y: 12 }, [img]),
      rowButton('购买按钮', buyBtn, payArt('btn_2'), caption('购买')),
    ],
  );
  return { row, object };
}

const parts = windowParts();
const tipLabel = label({ size: 18, width: 550, height: 40, textAlign: 'left', color: DESCRIPTION });
const first = packRow('item0', 137, '第一个label');
const second = packRow('item1', 219, '第2个label');
const doleTipLabel = line(17, AMOUNT);
const leftTimeLabel = line(16, DESCRIPTION);
const getDoleBtn = piece(Button);
/**
 * Covers the same place as the claim button: 520 - 56.5 is 463.5 and 39.5 - 22.5 is 17. It starts
 * inactive, and onGetDoleInfo swaps the two once a claim is answered.
 */
const yilingquGameObj = thing(
  '已领取',
  { x: 463.5, y: 17, active: false },
  [piece(Sprite, { source: 'public.plist/btn1_1.png', width: 113, height: 45 })],
  [
    thing('TextField', { y: -2 }, [
      label({ text: '已领取', size: 20, width: 113, height: 45, color: new Color(0.8, 0.8, 0.8) }),
    ]),
  ],
);
/**
 * Inactive until the player taps the close button while poor and with relief left; onCloseBtn then
 * shows it instead of closing.
 */
const doleItem = thing(
  'item2',
  { x: 35, y: 306, active: false },
  [
    piece(Sprite, {
      source: payArt('bg_zise'),
      width: 580,
      height: 78,
      scale9Rect: new Rect(20, 40, 35, 40),
    }),
  ],
  [
    thing('第3个label', { x: 87, y: 6 }, [doleTipLabel]),
    thing('第4个label', { x: 87, y: 33 }, [leftTimeLabel]),
    picture('道具图标', 15, 12, payArt('icon_jiujijin')),
    rowButton('领取按钮', getDoleBtn, payArt('btn_1'), caption('领取')),
    yilingquGameObj,
  ],
);

/**
 * The close button goes in as closeBtn, on which GetDoleWin listens itself, so that the first tap
 * can offer relief. windowObjects still gets the whole of parts.
 */
export class GetDoleWindowUI extends Parser {
  override readonly resource = payResource;
  readonly root = thing(
    'GetDoleWindowUI',
    [
      piece(GetDoleWin, {
        maskBg: parts.maskBg,
        autoClose: false,
        closeBtn: parts.closeButton,
        tipLabel,
        firstPack: first.row,
        secondPack: second.row,
        doleItem,
        doleTipLabel,
        leftTimeLabel,
        getDoleBtn,
        yilingquGameObj,
      }),
    ],
    windowObjects(parts, PAY_FRAME, [
      picture('标题', 289, 8, payArt('icon_chip')),
      thing('提示', { x: 40, y: 94 }, [tipLabel]),
      first.object,
      second.object,
      doleItem,
    ]),
  );
}
