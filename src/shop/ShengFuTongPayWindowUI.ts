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
import { ShengFuTongPayWin } from './ShengFuTongPayWin.ts';

const parts = windowParts();
const titleLabel = label({ size: 28, width: 300, height: 66, color: GOLD });
const number = formField('卡号', '充值卡号', 125, { prompt: '请输入您的盛付通卡号' });
const password = formField('卡密', '充值卡密', 225, {
  prompt: '请输入您的盛付通卡号密码',
  displayAsPassword: true,
});
const payButton = piece(Button);

export class ShengFuTongPayWindowUI extends Parser {
  override readonly resource = formResource;
  readonly root = thing(
    'ShengFuTongPayWindowUI',
    [
      piece(ShengFuTongPayWin, {
        ...parts,
        titleLabel,
        cardNumInput: number.input,
        cardNumWaring: number.warning,
        cardPassWorldInput: password.input,
        cardPassWorldWaring: password.warning,
        payButton,
      }),
    ],
    windowObjects(parts, MEDIUM, [
      thing('title', { x: 195, y: 22 }, [titleLabel]),
      thing('表单', { x: 31 }, [], [...number.objects, ...password.objects]),
      buttonObject(
        '支付按钮',
        payButton,
        { x: 345, y: 382, source: 'public.plist/btn1.png', width: 202, height: 66 },
        [
          thing('TextField', { x: -101, y: -36 }, [
            label({ text: '确认支付', size: 28, width: 202, height: 66 }),
          ]),
        ],
      ),
    ]),
  );
}
