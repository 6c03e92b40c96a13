import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { formField, formParts, formResource, MEDIUM, picture, windowObjects } from '../vek/ui/index.ts';
import { ChangePassWin } from './ChangePassWin.ts';
import { confirmButton } from './confirmButton.ts';

const parts = formParts();
const changeButton = piece(Button);

const line = { width: 420, captionX: 22 };
const field = (name: string, caption: string, y: number, prompt: string) =>
  formField(name, caption, y, { prompt, maxChars: 12, displayAsPassword: true }, line);
const old = field('原密码', '原 密 码', 118, '请输入原密码');
const next = field('新密码', '新 密 码', 201, '请输入新密码');
const again = field('确认密码', '确认密码', 283, '确认新密码');

export class ChangePassWordWindowUI extends Parser {
  override readonly resource = [...formResource, ...sheet('userInfo')];
  readonly root = thing(
    'ChangePassWordWindowUI',
    [
      piece(ChangePassWin, {
        ...parts,
        oldPassInput: old.input,
        oldWaring: old.warning,
        newPassInput: next.input,
        newWaring: next.warning,
        newPassRepeatInput: again.input,
        repeatWaring: again.warning,
        changeButton,
      }),
    ],
    windowObjects(parts, MEDIUM, [
      picture('更改密码', 272, 37, 'userInfo.plist/txt_title_xiugaimima.png'),
      thing('输入框组', { x: 10 }, [], [...old.objects, ...next.objects, ...again.objects]),
      confirmButton(changeButton, 402, 'txt_querenxiugai'),
    ]),
  );
}
