import { Button, type TextField } from '../../kelo/gui/index.ts';
import { type Piece, piece, type Thing, thing } from '../../kelo/index.ts';
import { AMOUNT, buttonObject, label, picture } from './parts.ts';

/** The way back, in the top left corner of a scene. */
export function backButtonObject(button: Piece<Button>): Thing {
  return buttonObject('返回按钮', button, {
    source: 'public.plist/backBtn.png',
    width: 60,
    height: 60,
    anchor: { left: 44, top: 36 },
  });
}

/** What the behaviour of a scene knows of the player's coins at its top; a tap leads to more. */
export function coinsParts() {
  return {
    moneyLabelBg: piece(Button),
    moneyLabel: label({ size: 22, width: 100, height: 30, color: AMOUNT }),
  };
}

export function coinsObject(parts: { moneyLabelBg: Piece<Button>; moneyLabel: Piece<TextField> }): Thing {
  const plate = { source: 'shop.plist/shopbg1.png', width: 160, height: 32, anchor: { left: 210, top: 37 } };
  return buttonObject('金币数量背景', parts.moneyLabelBg, plate, [
    picture('增加金币加号', 52, -14, 'roomList.plist/addmoneybtn.png'),
    picture('金币图标', -79, -15, 'public.plist/goldIcon.png'),
    thing('金币数量文本', { x: -48, y: -15 }, [parts.moneyLabel]),
  ]);
}
