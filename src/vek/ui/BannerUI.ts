/*
 * Builds a strip with two message labels and two buttons, centred horizontally. The pieces are
 * made once for the module and used twice: `Banner` gets them to work with, and the tree below
 * puts them in their places.
 */
import { Button, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing, Vector2 } from '../../kelo/index.ts';
import { Banner } from '../index.ts';
import { label, pressable } from './parts.ts';

const background = piece(Sprite, { source: 'public.plist/bannerBg.png', width: 960, height: 53 });
const messageLabel1 = label({ size: 20, width: 850, height: 50 });
/**
 * Ends at 33 + 600 = 633, before the cancel picture, which starts at 724 - 57 = 667. The wide
 * label reaches 906 and would run across both buttons.
 */
const messageLabel2 = label({ size: 20, width: 600, height: 50 });
const okBtn = piece(Button);
const cancelBtn = piece(Button);

function bannerButton(
  name: string,
  x: number,
  source: string,
  button: typeof okBtn,
  text: string,
  y: number,
) {
  // The caption repeats this -57 and the width of 99, so that it covers the picture; change them
  // together.
  const position = new Vector2(-57, -23);
  return thing(
    name,
    { x, y: 31 },
    [piece(Sprite, { source, width: 99, height: 40, position }), button, pressable()],
    [thing(`${name}label`, { x: -57, y }, [label({ text, size: 18, width: 99, height: 40 })])],
  );
}

export class BannerUI extends Parser {
  override readonly resource = sheet('public');
  readonly root = thing(
    'BannerUI',
    [
      piece(Banner, { messageLabel1, messageLabel2, okBtn, cancelBtn }),
      piece(UIAnchor, { horizontalCenter: 0 }),
    ],
    [
      thing('背景', [background]),
      thing('内容label1', { x: 56, y: 1 }, [messageLabel1]),
      thing('内容label2', { x: 33, y: 1 }, [messageLabel2]),
      bannerButton('取消按钮', 724, 'public.plist/btn4.png', cancelBtn, '取消', -25),
      bannerButton('确认按钮', 875, 'public.plist/btn3.png', okBtn, '确认', -26),
    ],
  );
}
