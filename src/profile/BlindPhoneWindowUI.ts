import { phoneFields } from '../base/phoneFields.ts';
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import {
  formParts,
  formResource,
  label,
  MEDIUM,
  picture,
  SOFT_BLUE,
  windowObjects,
} from '../vek/ui/index.ts';
import { BlindPhoneWin } from './BlindPhoneWin.ts';
import { confirmButton } from './confirmButton.ts';

const parts = formParts();
const fields = phoneFields({
  phone: { prompt: '请输入手机号码', maxChars: 11 },
  password: { caption: '密    码', prompt: '请输入密码', maxChars: 12 },
  isWide: true,
});
const blindButton = piece(Button);
const promise = { text: '您的手机号仅作为游戏登录使用，绝不会出现在其他途径！', color: SOFT_BLUE };

export class BlindPhoneWindowUI extends Parser {
  override readonly resource = [...formResource, ...sheet('userInfo')];
  readonly root = thing(
    'BlindPhoneWindowUI',
    [piece(BlindPhoneWin, { ...parts, ...fields.parts, blindButton })],
    windowObjects(parts, MEDIUM, [
      picture('绑定手机', 271.5, 36.5, 'userInfo.plist/txt_title_bangdingshouji.png'),
      thing('输入框组', { x: 10, y: 13 }, [], fields.objects),
      confirmButton(blindButton, 383, 'txt_querenbangding'),
      thing('提示文字', { x: 108, y: 414 }, [label({ ...promise, size: 18, width: 500, height: 30 })]),
    ]),
  );
}
