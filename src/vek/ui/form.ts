import { type Box, type Button, Sprite } from '../../kelo/gui/index.ts';
import { Color, type Piece, piece, Rect, sheet, type Thing, thing } from '../../kelo/index.ts';
import { MEDIUM, windowObjects, windowParts } from './frame.ts';
import { GOLD } from './notice.ts';
import { buttonObject, buttonText, label, picture, WARNING } from './parts.ts';

const drawn = (name: string) => `loginWindow.plist/${name}.png`;

/** Captions and links. */
export const SOFT_BLUE = new Color(0.64, 0.68, 1);

export const formResource = [...sheet('public'), ...sheet('loginWindow')];

/** Only its button closes a form. */
export const formParts = () => ({ ...windowParts(), autoClose: false });

/** The window around a form, with a picture for its title. */
export function formObjects(
  name: string,
  parts: { maskBg: Piece<Box>; closeButton: Piece<Button> },
  title: { name: string; source: string },
  contents: readonly Thing[],
  mouseEnabled = true,
): Thing[] {
  const frame = {
    panel: { source: 'public.plist/loginWindowBg.png', width: 649, height: 461, mouseEnabled },
    close: { x: 608, y: 54, source: drawn('closeBtn'), width: 40, height: 40 },
  };
  return windowObjects(
    parts,
    frame,
    [picture(title.name, 254.5, 10, drawn(title.source)), ...contents],
    name,
  );
}

/** A line of a form: what is asked for, the field for it, and below it room for what is wrong. */
export function formField(
  name: string,
  caption: string,
  y: number,
  settings: { prompt: string; maxChars?: number; displayAsPassword?: boolean },
  { width = 400, captionX = 40, warningName = `${name}警告框` } = {},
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
  const warning = label({ size: 20, width: 376, height: 28, color: WARNING, ...left });
  const frame = {
    source: drawn('textFieldBg'),
    width,
    height: 50,
    scale9Rect: new Rect(20, 20, 380, 10),
  };
  const objects = [
    thing(name, { x: captionX, y: y + 5 }, [
      label({ text: caption, size: 26, width: 140, height: 40, color: SOFT_BLUE }),
    ]),
    thing(`${name}背景`, { x: 175, y }, [piece(Sprite, frame)]),
    thing(`${name}输入框`, { x: 187, y }, [input]),
    thing(warningName, { x: 187, y: y + 52 }, [warning]),
  ];
  return { input, warning, objects };
}

export const shortFormTitle = () => label({ size: 28, width: 300, height: 66, color: GOLD });

/** A form under a written title: two lines, 100 apart from 125 on, and the button that sends them. */
export function shortFormObjects(
  parts: { maskBg: Piece<Box>; closeButton: Piece<Button> },
  title: Piece,
  lines: readonly Thing[],
  submit: { name: string; button: Piece<Button>; text: string },
): Thing[] {
  const look = { x: 345, y: 382, source: 'public.plist/btn1.png', width: 202, height: 66 };
  return windowObjects(parts, MEDIUM, [
    thing('title', { x: 195, y: 22 }, [title]),
    thing('输入框组', { x: 31 }, [], lines),
    buttonObject(submit.name, submit.button, look, [buttonText(submit.text, 28, [202, 66], { up: 3 })]),
  ]);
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
    buttonText(caption.text, 28, [202, 66], { up: 3, name: caption.name }),
  ]);
}
