import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, thing } from '../kelo/index.ts';
import {
  buttonObject,
  formField,
  formResource,
  GOLD,
  label,
  MEDIUM,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { ExchangePhoneFeeWin } from './ExchangePhoneFeeWin.ts';

const parts = windowParts();
const phone = formField('手机号码', '手机号码', 125, { prompt: '请输入您要充值的手机号码', maxChars: 11 });
const again = formField('确认号码', '确认号码', 225, { prompt: '确认手机号码', maxChars: 11 });
const titleLabel = label({ size: 28, width: 300, height: 66, color: GOLD });
const exchangeButton = piece(Button);
const button = { x: 345, y: 382, source: 'public.plist/btn1.png', width: 202, height: 66 };
const caption = label({ text: '立即兑换', size: 28, width: 202, height: 66 });

export class ExchangePhoneFeeWindowUI extends Parser {
  override readonly resource = formResource;
  readonly root = thing(
    'ExchangePhoneFeeWindowUI',
    [
      piece(ExchangePhoneFeeWin, {
        ...parts,
        phoneNumInput: phone.input,
        phoneWaring: phone.warning,
        phoneRepeatInput: again.input,
        phoneRepeatWaring: again.warning,
        titleLabel,
        exchangeButton,
      }),
    ],
    windowObjects(parts, MEDIUM, [
      thing('title', { x: 195, y: 22 }, [titleLabel]),
      thing('输入框组', { x: 31 }, [], [...phone.objects, ...again.objects]),
      buttonObject('立即兑换按钮', exchangeButton, button, [
        thing('TextField', { x: -101, y: -36 }, [caption]),
      ]),
    ]),
  );
}
