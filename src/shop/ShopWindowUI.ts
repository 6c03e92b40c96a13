/*
 * Lays out the shop window as a tree of named things and gives ShopWin the pieces it works with.
 * The pieces are created once, when the module loads, and then used in two places: as fields of
 * ShopWin and at their spot in the tree, so what ShopWin changes is what is drawn. The tabs stand
 * in a column on the left, and beside them the lists and the VIP panel share one area. A new
 * control has to be entered in both places.
 */
import { Button, List, Sprite } from '../kelo/gui/index.ts';
import { Color, Parser, type Piece, piece, Rect, Resource, sheet, type Thing, thing } from '../kelo/index.ts';
import { buttonObject, label, picture, verticalList, windowObjects, windowParts } from '../vek/ui/index.ts';
import { ShopItemUI } from './ShopItemUI.ts';
import { ShopWin } from './ShopWin.ts';

const BENEFITS = 'res/resource/vipInfo.png';
/**
 * The path of a picture within the shop's sheet: drawn('shopbg1') gives 'shop.plist/shopbg1.png'.
 */
const drawn = (name: string) => `shop.plist/${name}.png`;

const frame = {
  panel: { source: 'res/resource/shopBg2.png', width: 918, height: 519 },
  close: { x: 893, y: 26, source: drawn('shopbackBtn'), width: 50, height: 50 },
};

const tab = (name: string) => piece(Sprite, { source: drawn(name), width: 181, height: 85 });
/**
 * Makes a new piece on each call, so the lists of chips and props do not share one.
 */
const goodsList = () => piece(List, { itemRenderer: Resource.load(ShopItemUI) });
const vipLabel = (textAlign: 'left' | 'right') => label({ size: 20, width: 300, height: 30, textAlign });

/**
 * The override stands after the spread, or the value from windowParts() would win. ShopWin and
 * windowObjects get the same parts.
 */
const parts = { ...windowParts(), autoClose: false };
const chipsSpr = tab('shoptxt_youxibi1');
const propsSpr = tab('shoptxt_daoju0');
const vipSpr = tab('shoptxt_vip0');
const ticketSpr = tab('shoptxt_jiangquanduihuan0');
const chipListView = goodsList();
const propListView = goodsList();
/**
 * Gets no item renderer here, unlike the two lists from goodsList.
 */
const exchangeListView = piece(List);
const [vip0Button, vip1Button, vip2Button, vip3Button] = [
  piece(Button),
  piece(Button),
  piece(Button),
  piece(Button),
];
const vip0Label = vipLabel('left');
const vip1Label = vipLabel('right');
const chipsIcon = piece(Sprite, { source: 'public.plist/goldIcon.png', width: 30, height: 30 });
const chipsLabel = label({ size: 20, width: 120, height: 30, color: new Color(1, 1, 0.6) });
const exchangeRecordBtn = piece(Button);
const addressButton = piece(Button);

/**
 * A separator one unit high, drawn where a tab ends. The first tab starts at 94 and is 85 high, so
 * its line lies at 179 and the next tab starts at 180.
 */
const line = (x: number, y: number) => picture('横线', x, y, drawn('shopline'), { width: 170, height: 1 });

/**
 * The three lists get the same place and size and differ in their gap, so they cover one another
 * unless just one is shown.
 */
function listObject(name: string, list: Piece<List>, gap: number): Thing {
  return thing(name, { x: 200, y: 66 }, verticalList(list, gap, { width: 700, height: 436 }));
}

/** Its price is a picture. */
function vipButton(name: string, button: Piece<Button>, x: number, yuan: number, width: number): Thing {
  // Serves as the picture's source and as its size. Half the width to the left centres the price
  // on the button's origin: one 46 wide runs from -23 to 23.
  const price = { source: drawn(`vipcost${yuan}yuan`), width, height: 21 };
  const look = { x, y: 452, source: drawn('shopbtn2'), width: 90, height: 40 };
  return buttonObject(name, button, look, [picture('花费', -width / 2, -12, price.source, price)]);
}

/**
 * Handed to ShopWin as a whole besides its labels and buttons, so the panel can be addressed as
 * one object.
 */
const vipInfoObj = thing(
  'vip信息',
  { x: 192, y: 12 },
  [],
  [
    picture('VIP信息图片', 0, 50, BENEFITS, { width: 699, height: 443 }),
    thing('当前级别', { x: 207, y: 7 }, [vip0Label]),
    thing('剩余时间', { x: 367, y: 7 }, [vip1Label]),
    vipButton('普通VIP按钮', vip0Button, 214, 6, 32),
    vipButton('白银VIP按钮', vip1Button, 342, 30, 46),
    vipButton('黄金VIP按钮', vip2Button, 481, 98, 46),
    vipButton('钻石VIP按钮', vip3Button, 625, 198, 59),
  ],
);

const tip = {
  text: '1.奖券可以兑换游戏币  2.完成日常任务活动可以获得奖券',
  size: 18,
  width: 192,
  height: 100,
};
/**
 * The text is 192 wide and starts at 9, which leaves 9 on the right of the 210 wide background as
 * well.
 */
const ticketTipsObj = thing(
  '奖券文本提示object',
  { x: 652, y: 9 },
  [],
  [
    thing('奖券提示背景', [
      piece(Sprite, {
        source: 'public.plist/contentBg.png',
        width: 210,
        height: 110,
        scale9Rect: new Rect(25, 25, 4, 4),
      }),
    ]),
    thing('TextField', { x: 9, y: 6 }, [label({ ...tip, textAlign: 'left' })]),
  ],
);

export class ShopWindowUI extends Parser {
  /**
   * What the pictures above are taken from. The panel and the benefits are images of their own and
   * are listed by path; the others come from sheets.
   */
  override readonly resource = [
    frame.panel.source,
    ...sheet('shop'),
    ...sheet('mainScene'),
    ...sheet('public'),
    BENEFITS,
  ];
  readonly root = thing(
    'ShopWindowUI',
    [
      piece(ShopWin, {
        ...parts,
        chipsSpr,
        propsSpr,
        vipSpr,
        ticketSpr,
        chipsIcon,
        chipsLabel,
        chipListView,
        propListView,
        exchangeListView,
        vipInfoObj,
        vip0Label,
        vip1Label,
        vip0Button,
        vip1Button,
        vip2Button,
        vip3Button,
        exchangeRecordBtn,
        addressButton,
        ticketTipsObj,
      }),
    ],
    windowObjects(
      parts,
      frame,
      [
        thing(
          '左边按钮区',
          // Its awning reaches beyond the window, which lies in the middle all the same.
          { boundsChildrenEnabled: false },
          [],
          [
            picture('logo', 7, -11, drawn('shopbg2'), { width: 188, height: 120 }),
            thing('游戏币按钮', { x: 1, y: 94 }, [chipsSpr]),
            thing('道具按钮', { x: 1, y: 180 }, [propsSpr]),
            thing('VIP按钮', { y: 265 }, [vipSpr]),
            thing('奖券专区按钮', { y: 350 }, [ticketSpr]),
            line(10, 179),
            line(10, 264),
            line(16, 349),
            line(12, 434),
          ],
        ),
        listObject('exchangeitemList', exchangeListView, 14),
        listObject('propitemList', propListView, 30),
        listObject('chipitemList', chipListView, 30),
        vipInfoObj,
        buttonObject('兑换地址按钮', addressButton, {
          x: 730.5,
          y: 34.5,
          source: drawn('shopbtn4'),
          width: 55,
          height: 55,
        }),
        thing(
          '拥有的筹码',
          { x: 209, y: 17 },
          [piece(Sprite, { source: drawn('shopbg1'), width: 160, height: 32 })],
          [
            thing('金币图标', { x: 0.5, y: 1 }, [chipsIcon]),
            thing('筹码数量label', { x: 34, y: 2 }, [chipsLabel]),
          ],
        ),
        buttonObject('兑换记录按钮', exchangeRecordBtn, {
          x: 595.5,
          y: 33.5,
          source: drawn('shopbtn3'),
          width: 55,
          height: 55,
        }),
        ticketTipsObj,
      ],
      '内容面板',
    ),
  );
}
