/*
 * Builds the window for a forgotten password from the common form, the phone fields, a button and
 * a request. All parts are spread into FindPassWin, which does the work.
 */
import { phoneFields } from '../base/phoneFields.ts';
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, thing } from '../kelo/index.ts';
import { HttpRequest } from '../vek/index.ts';
import { formObjects, formParts, formResource, submitButton } from '../vek/ui/index.ts';
import { FindPassWin } from './FindPassWin.ts';

const parts = formParts();
const fields = phoneFields({
  phone: { prompt: '请输入您绑定的手机号码' },
  password: { caption: '新 密 码', prompt: '请输入新的密码', maxChars: 12 },
});
const findPassButton = piece(Button);
/**
 * It has an object of its own in the form, and FindPassWin listens on it for the reply or its
 * failure.
 */
const changePassHttpRequest = piece(HttpRequest);

export class FindPassWordWindowUI extends Parser {
  override readonly resource = formResource;
  readonly root = thing(
    'FindPassWordWindowUI',
    [piece(FindPassWin, { ...parts, ...fields.parts, findPassButton, changePassHttpRequest })],
    formObjects('内容', parts, { name: '找回密码', source: 'fetPassword_title' }, [
      ...fields.objects,
      submitButton('找回按钮', findPassButton, 380, { name: '立即找回文本', text: '立即找回' }),
      thing('设置密码http', [changePassHttpRequest]),
    ]),
  );
}
