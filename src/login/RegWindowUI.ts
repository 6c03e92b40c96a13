/*
 * Builds the object tree of the registration window. The fields, the button, the agreement label
 * and the request are constants that go both to RegWin as members and into the tree; the request
 * draws nothing but still gets an object of its own there.
 */
import { phoneFields } from '../base/phoneFields.ts';
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, thing } from '../kelo/index.ts';
import { HttpRequest } from '../vek/index.ts';
import { formObjects, formParts, formResource, label, SOFT_BLUE, submitButton } from '../vek/ui/index.ts';
import { RegWin } from './RegWin.ts';

const parts = formParts();
/**
 * Eleven characters are just enough for a number such as 13812345678.
 */
const fields = phoneFields({
  phone: { prompt: '请输入手机号码', maxChars: 11 },
  password: { caption: '密     码', prompt: '请输入密码' },
});
const registerButton = piece(Button);
const regHttpRequest = piece(HttpRequest);
/**
 * For both labels of the agreement line; "as const" keeps 'left' a literal type rather than any
 * string.
 */
const small = { size: 18, height: 36, textAlign: 'left' } as const;
const agreementLabel = label({ ...small, text: 'Selvo德州游戏服务协议', width: 200, color: SOFT_BLUE });

export class RegWindowUI extends Parser {
  override readonly resource = formResource;
  readonly root = thing(
    'RegWindowUI',
    [piece(RegWin, { ...parts, ...fields.parts, registerButton, agreementLabel, regHttpRequest })],
    formObjects('内容', parts, { name: '注册账号', source: 'reg_title' }, [
      ...fields.objects,
      submitButton('完成注册按钮', registerButton, 373, { name: '立即注册文本', text: '立即注册' }),
      thing('已同意并阅读', { x: 168, y: 411 }, [label({ ...small, text: '已同意并阅读', width: 112 })]),
      thing('服务协议', { x: 290, y: 411 }, [agreementLabel]),
      thing('注册http', [regHttpRequest]),
    ]),
  );
}
