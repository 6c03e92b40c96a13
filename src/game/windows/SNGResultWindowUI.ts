/*
 * Builds the window that tells how a match ended: a title, a sunken field with the result and two
 * buttons below it. SNGResultWindow gets the same buttons and text that are placed here, and sets
 * the words and what each button does.
 */
import { Button } from '../../kelo/gui/index.ts';
import { Parser, type Piece, piece, Rect, sheet, thing } from '../../kelo/index.ts';
import { buttonObject, buttonText, label, picture, windowObjects } from '../../vek/ui/index.ts';
import { tableWindowParts } from './look.ts';
import { SNGResultWindow } from './SNGResultWindow.ts';

const drawn = (name: string) => `public.plist/${name}.png`;
const frame = {
  panel: { source: drawn('windowBg2'), width: 557, height: 380 },
  close: { x: 520, y: 69, source: drawn('closeBtn2'), width: 40, height: 40 },
};
/**
 * At x 28 in a panel 557 wide, 501 leaves 28 at the right as well.
 */
const sunken = { width: 501, height: 186, scale9Rect: new Rect(20, 20, 2, 2) };

/**
 * Kept in one constant because the component and windowObjects must share them: each call of
 * tableWindowParts makes a new mask and a new close button.
 */
const parts = { ...tableWindowParts(), autoClose: false };
const retirementBtn = piece(Button);
const encoreBtn = piece(Button);
/**
 * Smaller than the sunken field by 20 at each side and 10 above and below: 501 - 40 and 186 - 20.
 */
const sngResultText = label({ size: 22, width: 461, height: 166 });

/**
 * One button with its text; name and caption name the two objects, text is what the user reads.
 * The x values 168 and 389 are equally far from the edges of the panel, as 557 - 389 = 168.
 */
function choice(
  name: string,
  button: Piece<Button>,
  x: number,
  source: string,
  caption: string,
  text: string,
) {
  const look = { x, y: 328, source: drawn(source), width: 150, height: 50, pressedScale: 0.9 };
  return buttonObject(name, button, look, [buttonText(text, 22, [150, 50], { up: 3, name: caption })]);
}

export class SNGResultWindowUI extends Parser {
  override readonly resource = sheet('public');
  readonly root = thing(
    'SNGResultWindowUI',
    [piece(SNGResultWindow, { ...parts, retirementBtn, encoreBtn, sngResultText })],
    windowObjects(parts, frame, [
      picture('标题图片', 238.5, 29, drawn('txt_tishi'), { width: 80, height: 32 }),
      picture('消息背景', 28, 98, drawn('contentBg'), sunken),
      thing('奖励内容', { x: 48, y: 108 }, [sngResultText]),
      choice('退赛按钮', retirementBtn, 168, 'btn2', '取消label', '退出'),
      choice('再来一场按钮', encoreBtn, 389, 'btn1', '确认label', '再来一场'),
    ]),
  );
}
