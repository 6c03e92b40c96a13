/*
 * Lays out the window in which the player enters a name, a phone number and an address for
 * deliveries. Each formField yields an input, a warning and the objects that show them; the inputs
 * and warnings go to ExchangeAddressWin, the objects into the window's tree. Both sides must get
 * the same pieces, or the logic would read fields that the player does not see.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import {
  buttonObject,
  formField,
  formParts,
  formResource,
  MEDIUM,
  picture,
  windowObjects,
} from '../vek/ui/index.ts';
import { ExchangeAddressWin } from './ExchangeAddressWin.ts';

const parts = formParts();
const wide = { width: 420 };
const name = formField('姓名', '姓    名', 108, { prompt: '请输入收货人姓名', maxChars: 18 }, wide);
const phone = formField('手机号码', '手机号码', 188, { prompt: '请输入收货人手机号码', maxChars: 11 }, wide);
const address = formField('收货地址', '收货地址', 268, { prompt: '请输入收货地址', maxChars: 100 }, wide);
const changeButton = piece(Button);
/**
 * It begins with the face for saving; onSetAddInfo changes only the source once an address is
 * known, so both faces share this size. The x of -60 below is half the width of 120.
 */
const btnTxtImg = piece(Sprite, { source: 'userInfo.plist/txt_baocun.png', width: 120, height: 30 });
const button = { x: 345, y: 393, source: 'public.plist/btn1.png', width: 202, height: 66 };

export class AddressWindowUI extends Parser {
  override readonly resource = [...formResource, ...sheet('userInfo')];
  readonly root = thing(
    'AddressWindowUI',
    [
      piece(ExchangeAddressWin, {
        ...parts,
        nameInput: name.input,
        nameWaring: name.warning,
        phoneInput: phone.input,
        phoneWaring: phone.warning,
        addressInput: address.input,
        addressWaring: address.warning,
        changeButton,
        btnTxtImg,
      }),
    ],
    windowObjects(parts, MEDIUM, [
      picture('标题', 267.5, 36.5, 'userInfo.plist/txt_title_shouhuodizhi.png'),
      thing('输入框组', { x: 19 }, [], [...name.objects, ...phone.objects, ...address.objects]),
      buttonObject('修改按钮', changeButton, button, [thing('Sprite', { x: -60, y: -18 }, [btnTxtImg])]),
    ]),
  );
}
