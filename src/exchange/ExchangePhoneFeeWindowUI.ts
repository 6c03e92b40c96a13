/*
 * Lays out the short form for phone credit, with two number fields, a title and one button. The
 * inputs, warnings, title and button are handed to ExchangePhoneFeeWin and also placed in the
 * tree, so the logic works on what is seen.
 */
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, thing } from '../kelo/index.ts';
import { formField, formResource, shortFormObjects, shortFormTitle, windowParts } from '../vek/ui/index.ts';
import { ExchangePhoneFeeWin } from './ExchangePhoneFeeWin.ts';

const parts = windowParts();
/**
 * maxChars matters beyond looks: the check behind it accepts any text that begins with a valid
 * number, and does not look for a twelfth digit.
 */
const phone = formField('手机号码', '手机号码', 125, { prompt: '请输入您要充值的手机号码', maxChars: 11 });
const again = formField('确认号码', '确认号码', 225, { prompt: '确认手机号码', maxChars: 11 });
/**
 * Gets its text and its size from setGoodData, once the goods are known.
 */
const titleLabel = shortFormTitle();
const exchangeButton = piece(Button);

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
    shortFormObjects(parts, titleLabel, [...phone.objects, ...again.objects], {
      name: '立即兑换按钮',
      button: exchangeButton,
      text: '立即兑换',
    }),
  );
}
