/*
 * Builds the phone, code and password rows of a form, plus the button and the request for fetching
 * a code, and returns them in two shapes. `parts` names the components that a form works with,
 * while `objects` holds the nodes that carry them. No listener is added here, so pressing the
 * button does not yet start the request.
 */
import { Button } from '../kelo/gui/index.ts';
import { Color, piece, thing } from '../kelo/index.ts';
import { HttpRequest } from '../vek/index.ts';
import { buttonObject, formField, label } from '../vek/ui/index.ts';

const drawn = (name: string) => `loginWindow.plist/${name}.png`;

const NARROW = { line: { width: 400 }, codeWidth: 200, buttonX: 455 };
const WIDE = { line: { width: 420, captionX: 24 }, codeWidth: 250, buttonX: 536 };

/** The fields of a `PhoneForm` and the button that asks for a code. */
export function phoneFields(asked: {
  phone: { prompt: string; maxChars?: number };
  password: { caption: string; prompt: string; maxChars?: number };
  /** In a window with more room. */
  isWide?: boolean;
}) {
  const { line, codeWidth, buttonX } = asked.isWide ? WIDE : NARROW;
  // `formField` takes the caption as an argument of its own, so just the prompt and the limit are
  // spread into the input's settings.
  const { caption, ...password } = asked.password;
  const phone = formField('手机号码', '手机号码', 90, asked.phone, line);
  // `width` comes after the spread and so replaces the line's own: 200 instead of 400, or 250
  // instead of 420 when wide.
  const code = formField(
    '验证码',
    '验 证 码',
    172,
    { prompt: '请输入验证码', maxChars: 6 },
    { ...line, width: codeWidth },
  );
  const secret = formField('密码', caption, 254, { ...password, displayAsPassword: true }, line);
  const codeLabel = label({ text: '获取验证码', size: 18, width: 130, height: 45, color: Color.black });
  const getCodeButton = piece(Button, {
    textLabel: codeLabel,
    disabled: drawn('btn0_1'),
    touchDeley: 0,
  });
  const getCodeHttpRequest = piece(HttpRequest);
  const codeButton = { x: buttonX, y: 197, source: drawn('btn0_0'), width: 130, height: 45 };
  return {
    parts: {
      phoneNum: phone.input,
      phoneWaring: phone.warning,
      verificationCode: code.input,
      codeWaring: code.warning,
      passWorld: secret.input,
      passWorldWaring: secret.warning,
      getCodeButton,
      getCodeHttpRequest,
    },
    objects: [
      ...phone.objects,
      ...code.objects,
      ...secret.objects,
      buttonObject('发送验证码按钮', getCodeButton, codeButton, [
        thing('TextField', { x: -65, y: -24.5 }, [codeLabel]),
      ]),
      thing('获取验证码http', [getCodeHttpRequest]),
    ],
  };
}
