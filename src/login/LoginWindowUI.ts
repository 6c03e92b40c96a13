/*
 * Builds the object tree of the window for logging in with an account. The form parts, the two
 * fields and the buttons are made once as constants, and each is used twice: handed to LoginWin as
 * a named member, and placed in the tree. Both uses must get the same constant, or LoginWin would
 * drive something that is not on the screen.
 */
import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, thing } from '../kelo/index.ts';
import { buttonObject, formField, formObjects, formParts, formResource } from '../vek/ui/index.ts';
import { LoginWin } from './LoginWin.ts';

const parts = formParts();
const account = formField(
  '账号',
  '账   号',
  120,
  { prompt: '请输入手机号码', maxChars: 20 },
  { warningName: 'accountTextFieldWaring' },
);
const password = formField(
  '密码',
  '密   码',
  218,
  { prompt: '请输入密码', displayAsPassword: true },
  { warningName: 'passwordTextFieldWaring' },
);
const loginButton = piece(Button);
const regButton = piece(Button);
/**
 * Shared by both buttons: they stand 450 - 200 = 250 apart and are 202 wide, which leaves a gap of
 * 48.
 */
const size = { y: 370, width: 202, height: 66 };

export class LoginWindowUI extends Parser {
  override readonly resource = formResource;
  readonly root = thing(
    'LoginWindowUI',
    [
      piece(LoginWin, {
        ...parts,
        accountTextField: account.input,
        accountTextFieldWaring: account.warning,
        passwordTextField: password.input,
        passwordTextFieldWaring: password.warning,
        loginButton,
        regButton,
      }),
    ],
    formObjects('窗口内容', parts, { name: '账号登陆', source: 'login_title' }, [
      ...account.objects,
      ...password.objects,
      buttonObject('登陆按钮', loginButton, { x: 450, source: 'loginWindow.plist/loginBtn.png', ...size }),
      buttonObject('注册按钮', regButton, { x: 200, source: 'loginWindow.plist/regBtn.png', ...size }),
    ]),
  );
}
