/*
 * Lays out the window in which the player picks a way to pay. The labels and icons are made once,
 * at module level, because each is needed twice: as a property of ChoosePayWayWin, which fills or
 * hides it, and at its place in the object tree. Small helpers build the repeated shapes, a
 * captioned line and a pressable icon.
 */
import { GameConfig } from '../base/GameConfig.ts';
import { Sprite } from '../kelo/gui/index.ts';
import { Parser, type Piece, piece, Rect, type Thing, thing, Vector2 } from '../kelo/index.ts';
import {
  AMOUNT,
  CAPTION,
  DESCRIPTION,
  label,
  picture,
  pressable,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { ChoosePayWayWin } from './ChoosePayWayWin.ts';
import { PAY_FRAME, payArt, payResource } from './payFrame.ts';

/**
 * autoClose has to follow the spread, or a value from windowParts would win.
 */
const parts = { ...windowParts(), autoClose: false };
/**
 * A function, so that name and price each get a label of their own.
 */
const value = () => label({ size: 20, width: 480, height: 30, textAlign: 'left', color: AMOUNT });
const shopNameLabel = value();
const shopPriceLabel = value();

/**
 * The offset is half of 103, which centres the icon on its object. The x given to payWay is
 * therefore the middle: 103.5 puts the icon from 52 to 155.
 */
const icon = (name: string) =>
  piece(Sprite, { source: payArt(name), width: 103, height: 103, position: new Vector2(-51.5, -51.5) });
const iconAlipay = icon('icon_alipay');
const iconWeiXin = icon('icon_weixin');
const iconShengfuTong = icon('icon_shengfutong');
const iconIos = icon('icon_ios');

/**
 * The y of 293 is the middle of the dark background, which begins at 228 and is 130 high.
 */
const payWay = (name: string, sprite: Piece<Sprite>, x: number) =>
  thing(name, { x, y: 293 }, [sprite, pressable()]);

/**
 * The content begins 100 to the right of the caption, just as wide as the caption is, so at 140 in
 * the window.
 */
function line(name: string, y: number, content: Piece): Thing {
  const caption = label({
    text: `${name}：`,
    size: 20,
    width: 100,
    height: 30,
    textAlign: 'left',
    color: CAPTION,
  });
  return thing(name, { x: 40, y }, [caption], [thing(`${name}label`, { x: 100 }, [content])]);
}

export class ChoosePayWayWindowUI extends Parser {
  override readonly resource = payResource;
  readonly root = thing(
    'ChoosePayWayWindowUI',
    [
      piece(ChoosePayWayWin, {
        ...parts,
        shopNameLabel,
        shopPriceLabel,
        iconAlipay,
        iconWeiXin,
        iconShengfuTong,
        iconIos,
      }),
    ],
    windowObjects(parts, PAY_FRAME, [
      picture('钱包', 290.5, 13, payArt('icon_qianbao')),
      line('商品名称', 111, shopNameLabel),
      line('商品价格', 147, shopPriceLabel),
      thing('选择支付方式', { x: 40, y: 190 }, [
        label({
          text: '选择支付方式：',
          size: 20,
          width: 200,
          height: 30,
          textAlign: 'left',
          color: DESCRIPTION,
        }),
      ]),
      picture('图标背景', 28.5, 228, payArt('bg_heise'), {
        width: 600,
        height: 130,
        scale9Rect: new Rect(20, 20, 20, 20),
      }),
      payWay('支付宝按钮', iconAlipay, 103.5),
      payWay('微信按钮', iconWeiXin, 253.5),
      payWay('盛付通按钮', iconShengfuTong, 403.5),
      payWay('苹果按钮', iconIos, 553.5),
      thing('客服电话', { x: 225, y: 368 }, [
        label({
          text: `客服电话：${GameConfig.customerService}`,
          size: 18,
          width: 400,
          height: 30,
          textAlign: 'right',
          color: CAPTION,
        }),
      ]),
    ]),
  );
}
