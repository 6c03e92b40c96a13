import { Button, Sprite } from '../../kelo/gui/index.ts';
import { Color, type Piece, piece, Rect, sheet, type Thing, thing } from '../../kelo/index.ts';
import { windowObjects, windowParts } from './frame.ts';
import { buttonObject, buttonText, label, picture } from './parts.ts';

/** Titles that are written, and what matters most. */
export const GOLD = new Color(1, 0.88, 0.44);

export const noticeResource = [...sheet('public'), ...sheet('loginWindow')];

/** The parts of a notice that its behaviour has to know. */
export function noticeParts() {
  return {
    ...windowParts(),
    titleLabel: label({ size: 26, width: 260, height: 50, color: GOLD }),
    titleImg: piece(Sprite, { source: 'public.plist/txt_tishi.png', width: 80, height: 32 }),
    messageLabel: label({ size: 20, width: 430, height: 155 }),
    okButton: piece(Button),
  };
}

/** Puts the parts, and the buttons of the bottom row, in their places. */
export function noticeObjects(
  parts: ReturnType<typeof noticeParts>,
  buttons: Thing[],
  { titlePlace = { x: 210, y: 24 }, pressedScale = 0.9 } = {},
): Thing[] {
  const frame = {
    panel: { source: 'public.plist/windowBg2.png', width: 500, height: 341 },
    close: { x: 467, y: 62, source: 'loginWindow.plist/closeBtn.png', width: 40, height: 40, pressedScale },
  };
  const sunken = { width: 450, height: 175, scale9Rect: new Rect(20, 20, 2, 2) };
  return windowObjects(parts, frame, [
    thing('标题label', { x: 120, y: 15 }, [parts.titleLabel]),
    thing('标题图片', titlePlace, [parts.titleImg]),
    picture('消息背景', 25, 88, 'public.plist/contentBg.png', sunken),
    thing('消息label', { x: 35, y: 98 }, [parts.messageLabel]),
    ...buttons,
  ]);
}

/** A button of the bottom row; `x` is its middle. */
export function noticeButton(
  name: string,
  button: Piece<Button>,
  look: { x: number; source: string; pressedScale?: number },
  caption: Thing,
): Thing {
  return buttonObject(name, button, { y: 298, width: 134, height: 45, pressedScale: 0.9, ...look }, [
    caption,
  ]);
}

export function noticeCaption(name: string, text: string, size = 20): Thing {
  return buttonText(text, size, [134, 45], { up: 2.5, name });
}
