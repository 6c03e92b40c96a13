/*
 * Lays out the prepaid card form from the shared short form parts. Each formField yields an input
 * and a warning, which go to ShengFuTongPayWin, and the objects that show them, which go into the
 * tree.
 */
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, thing } from '../kelo/index.ts';
import { formField, formResource, shortFormObjects, shortFormTitle, windowParts } from '../vek/ui/index.ts';
import { ShengFuTongPayWin } from './ShengFuTongPayWin.ts';

const parts = windowParts();
const titleLabel = shortFormTitle();
const number = formField('卡号', '充值卡号', 125, { prompt: '请输入您的盛付通卡号' });
/**
 * Sits 100 below the number field and hides what is typed.
 */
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
    shortFormObjects(parts, titleLabel, [...number.objects, ...password.objects], {
      name: '支付按钮',
      button: payButton,
      text: '确认支付',
    }),
  );
}
