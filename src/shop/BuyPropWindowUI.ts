/*
 * Lays out the window for buying an article: picture and unit price on the left, count, total and
 * balance on the right, the buy button below. Pieces that BuyPropWin has to fill or listen to are
 * constants, given to it as fields and hung in the tree as well. Most texts are empty here and
 * come from its setData and choose.
 */
import { Button, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Parser, type Piece, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import {
  AMOUNT,
  buttonObject,
  buttonText,
  CAPTION,
  GOLD,
  label,
  MEDIUM,
  maskObject,
  windowParts,
} from '../vek/ui/index.ts';
import { BuyPropWin } from './BuyPropWin.ts';

const drawn = (name: string) => `shop.plist/${name}.png`;

/**
 * Offsets of 0 keep the content in the middle, so the places below are relative to the content and
 * not to the screen.
 */
const middle = piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0, onGlass: true });

const parts = windowParts();
const titleLabel = label({ size: 28, width: 300, height: 40, color: GOLD });
/**
 * Begins with the same picture as the frame around it, until setData puts in that of the article.
 */
const propImg = piece(Sprite, { source: drawn('bg_libaodaoju'), width: 150, height: 150 });
const priceLabel = label({ size: 18, width: 160, height: 36 });
const numLabel = label({ size: 22, width: 148, height: 44, color: AMOUNT });
/**
 * A function, because total and balance need a label each, though they look the same.
 */
const amount = () => label({ size: 22, width: 240, height: 30, textAlign: 'left', color: AMOUNT });
const totalFeeLabel = amount();
const hadChipsLabel = amount();
const addBtn = piece(Button, { normal: drawn('btn_jia1'), pressed: drawn('btn_jia2') });
const jianBtn = piece(Button, { normal: drawn('btn_jian1'), pressed: drawn('btn_jian2') });
/**
 * The layout gives it the text for buying; setData puts in the one for a gift or a purchase.
 */
const buyBtn = piece(Button);

/**
 * The name serves as the object's name and, with a colon, as its text. Captions share the column
 * at 290, and those for total and balance have the same y as their values.
 */
const caption = (name: string, y: number) =>
  thing(name, { x: 290, y }, [
    label({ text: `${name}：`, size: 22, width: 80, height: 30, textAlign: 'left', color: CAPTION }),
  ]);

/**
 * Children are placed relative to the plate: the count label at 46 inside the plate at 364 begins
 * at 410.
 */
const plate = (name: string, x: number, y: number, source: string, children: Thing[]) =>
  thing(name, { x, y }, [piece(Sprite, { source: drawn(source) })], children);

/**
 * The place x is the button's middle. With a width of 46, the one at 386 ends at 409 and the one
 * at 582 begins at 559, which leaves the count label, from 410 to 558, just between them.
 */
const countButton = (name: string, button: Piece<Button>, x: number, source: string, pressedScale: number) =>
  buttonObject(name, button, { x, y: 150, source: drawn(source), width: 46, height: 46, pressedScale });

export class BuyPropWindowUI extends Parser {
  /**
   * Sheet "shop" holds the pictures named through drawn, and "public" the face of the buy button.
   */
  override readonly resource = [...sheet('public'), ...sheet('shop')];
  readonly root = thing(
    'BuyPropWindowUI',
    [
      piece(BuyPropWin, {
        ...parts,
        titleLabel,
        propImg,
        priceLabel,
        numLabel,
        totalFeeLabel,
        hadChipsLabel,
        addBtn,
        jianBtn,
        buyBtn,
      }),
    ],
    [
      maskObject(parts.maskBg),
      thing(
        '内容',
        [middle],
        [
          thing(
            '背景组',
            [],
            [
              thing('背景', [piece(Sprite, { mouseEnabled: true, ...MEDIUM.panel })]),
              caption('数量', 135),
              caption('总价', 198),
              caption('现有', 261),
            ],
          ),
          buttonObject('关闭按钮', parts.closeButton, MEDIUM.close),
          buttonObject(
            '购买按钮',
            buyBtn,
            { x: 345, y: 392, source: 'public.plist/btn1.png', width: 171, height: 55 },
            [buttonText('购   买', 24, [171, 55], { up: 3, name: '手机号码输入' })],
          ),
          thing('标题label', { x: 195, y: 35 }, [titleLabel]),
          plate('道具背景框', 70, 110, 'bg_libaodaoju', [thing('道具img', { x: 5, y: 5 }, [propImg])]),
          plate('单价背景', 70, 282, 'shopbg_danjia', [thing('单价label', [priceLabel])]),
          plate('数量背景', 364, 128, 'shopbg_shumu', [thing('数量label', { x: 46 }, [numLabel])]),
          countButton('增加数量按钮', addBtn, 582, 'btn_jia1', 0.9),
          countButton('减少数量按钮', jianBtn, 386, 'btn_jian1', 0.95),
          thing('总价label', { x: 364, y: 198 }, [totalFeeLabel]),
          thing('现有label', { x: 364, y: 261 }, [hadChipsLabel]),
        ],
      ),
    ],
  );
}
