import { Button } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, sheet, thing } from '../kelo/index.ts';
import {
  buttonObject,
  buttonText,
  formParts,
  label,
  picture,
  WARNING,
  windowObjects,
} from '../vek/ui/index.ts';
import { ChangeNickNameWin } from './ChangeNickNameWin.ts';

const parts = formParts();
const changeButton = piece(Button);
const nameInput = label({
  type: 'Input',
  prompt: '请输入新的昵称',
  maxChars: 8,
  size: 20,
  width: 340,
  height: 40,
  textAlign: 'left',
  mouseEnabled: true,
});
const errorWaring = label({ size: 18, width: 320, height: 30, textAlign: 'left', color: WARNING });

const frame = {
  panel: { source: 'changeNickName.plist/changenameBg.png', width: 460, height: 243 },
  close: { x: 418, y: 44, source: 'public.plist/closeBtn2.png', width: 40, height: 40, pressedScale: 0.9 },
};
const sunken = {
  width: 360,
  height: 50,
  scale9Rect: new Rect(20, 20, 2, 2),
};

export class ChangeNickNameWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('changeNickName')];
  readonly root = thing(
    'ChangeNickNameWindowUI',
    [piece(ChangeNickNameWin, { ...parts, nameInput, errorWaring, changeButton })],
    windowObjects(parts, frame, [
      picture('修改昵称', 177, 28, 'changeNickName.plist/txt_xiugainicheng.png'),
      picture('输入框背景', 48, 85, 'public.plist/contentBg.png', sunken),
      thing('昵称输入', { x: 60, y: 90 }, [nameInput]),
      thing('昵称错误', { x: 59, y: 135 }, [errorWaring]),
      buttonObject(
        '修改按钮',
        changeButton,
        { x: 234, y: 190, source: 'public.plist/btn1.png', width: 140, height: 45 },
        [buttonText('确定', 20, [140, 46], { up: 3 })],
      ),
    ]),
  );
}
