import { type Box, Button, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Color, type Piece, piece, Rect, sheet, type Thing, thing } from '../kelo/index.ts';
import { HttpRequest } from '../vek/index.ts';
import { buttonObject, label, mask, maskObject, picture } from './parts.ts';

const drawn = (name: string) => `loginWindow.plist/${name}.png`;

/** Captions and links. */
export const SOFT_BLUE = new Color(0.64, 0.68, 1);

export const formResource = [...sheet('public'), ...sheet('loginWindow')];

/** The parts of a form's window that its behaviour has to know. Only its button closes it. */
export function formParts() {
  return { maskBg: mask(), closeButton: piece(Button), autoClose: false };
}

/** The window around a form, with a picture for its title. */
export function formObjects(
  name: string,
  { maskBg, closeButton }: { maskBg: Piece<Box>; closeButton: Piece<Button> },
  title: { name: string; source: string },
  contents: readonly Thing[],
  takesTouches = true,
): Thing[] {
  const panel = { source: 'public.plist/loginWindowBg.png', width: 649, height: 461 };
  const close = { x: 608, y: 54, source: drawn('closeBtn'), width: 40, height: 40 };
  return [
    maskObject(maskBg),
    thing(
      name,
      [piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0 })],
      [
        thing('背景', [piece(Sprite, { ...panel, mouseEnabled: takesTouches })]),
        picture(title.name, 254.5, 10, drawn(title.source)),
        buttonObject('关闭按钮', closeButton, close),
        ...contents,
      ],
    ),
  ];
}

/** A line of a form: what is asked for, the field for it, and below it room for what is wrong. */
export function formField(
  name: string,
  caption: string,
  y: number,
  settings: { prompt: string; maxChars?: number; displayAsPassword?: boolean },
  { width = 400, warningName = `${name}警告框` } = {},
) {
  const left = { textAlign: 'left' } as const;
  const input = label({
    type: 'Input',
    size: 22,
    width: width - 24,
    height: 50,
    mouseEnabled: true,
    ...left,
    ...settings,
  });
  const warning = label({ size: 20, width: 376, height: 28, color: Color.red, ...left });
  const frame = { source: drawn('textFieldBg'), width, height: 50, scale9Rect: new Rect(20, 20, 380, 10) };
  const objects = [
    thing(name, { x: 40, y: y + 5 }, [
      label({ text: caption, size: 26, width: 140, height: 40, color: SOFT_BLUE }),
    ]),
    thing(`${name}背景`, { x: 175, y }, [piece(Sprite, frame)]),
    thing(`${name}输入框`, { x: 187, y }, [input]),
    thing(warningName, { x: 187, y: y + 52 }, [warning]),
  ];
  return { input, warning, objects };
}

/** The fields of a `PhoneForm` and the button that asks for a code. */
export function phoneFields(asked: {
  phone: { prompt: string; maxChars?: number };
  password: { caption: string; prompt: string; maxChars?: number };
}) {
  const { caption, ...password } = asked.password;
  const phone = formField('手机号码', '手机号码', 90, asked.phone);
  const code = formField('验证码', '验 证 码', 172, { prompt: '请输入验证码', maxChars: 6 }, { width: 200 });
  const secret = formField('密码', caption, 254, { ...password, displayAsPassword: true });
  const codeLabel = label({ text: '获取验证码', size: 16, width: 130, height: 45, color: Color.black });
  const getCodeButton = piece(Button, {
    textLabel: codeLabel,
    disabled: drawn('btn0_1'),
    touchDeley: 0,
  });
  const getCodeHttpRequest = piece(HttpRequest);
  const codeButton = { x: 455, y: 197, source: drawn('btn0_0'), width: 130, height: 45 };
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

/** The one that sends the form. */
export function submitButton(
  name: string,
  button: Piece<Button>,
  y: number,
  caption: { name: string; text: string },
): Thing {
  const look = { x: 324.5, y, source: 'public.plist/btn1.png', width: 202, height: 66 };
  return buttonObject(name, button, look, [
    thing(caption.name, { x: -101, y: -36 }, [
      label({ text: caption.text, size: 28, width: 202, height: 66 }),
    ]),
  ]);
}
