import {
  Box,
  type Button,
  Layout,
  type List,
  Scroller,
  Sprite,
  TextField,
  UIAnchor,
  UIButtonScale,
  UIStretch,
} from '../../kelo/gui/index.ts';
import { Color, type Piece, type Properties, piece, type Thing, thing, Vector2 } from '../../kelo/index.ts';

/** A text in the game's font, in the middle of its field unless told otherwise. */
export function label(settings: Properties<TextField>): Piece<TextField> {
  return piece(TextField, {
    frontName: '微软雅黑',
    textAlign: 'center',
    verticalAlign: 'middle',
    ...settings,
  });
}

/** What stands before a value, and hints. */
export const CAPTION = new Color(0.725, 0.773, 1);
/** Amounts of coins and tickets. */
export const AMOUNT = new Color(1, 0.914, 0.682);
/** What is said of goods, tasks and the like. */
export const DESCRIPTION = new Color(0.914, 0.929, 1);
/** What went wrong with an entry, and what nobody may overlook. */
export const WARNING = new Color(1, 0.4, 0.4);

/** A picture that only shows, in its own size unless told otherwise. */
export function picture(
  name: string,
  x: number,
  y: number,
  source: string,
  { active = true, ...look }: Properties<Sprite> & { active?: boolean } = {},
): Thing {
  return thing(name, { x, y, active }, [piece(Sprite, { source, ...look })]);
}

/** A picture over the whole stage, however wide that is. */
export function backdrop(source: string): Thing {
  const whole = piece(UIStretch, { percentWidth: 100, percentHeight: 100 });
  return thing('背景', [piece(Sprite, { source, width: 960, height: 640 }), whole]);
}

/** The pieces of a list: its rows stand one below the other, and as many can be seen as that view holds. */
export function verticalList(list: Piece<List>, gap: number, view: Properties<Scroller>): Piece[] {
  const scroller = piece(Scroller, { direction: 'Vertical', ...view });
  return [list, piece(Layout, { type: 'Vertical', gap }), scroller];
}

/** The box that darkens all behind a window, or lets it be seen at 0. The window gets it as `maskBg`. */
export function mask(alpha = 0.4, color = Color.black): Piece<Box> {
  return piece(Box, { width: 960, height: 640, color, alpha });
}

export function maskObject(maskBg: Piece<Box>): Thing {
  return thing('遮罩', [maskBg, piece(UIStretch, { percentWidth: 100, percentHeight: 100 })]);
}

/** Shrinks its object while it is pressed. */
export function pressable(scale = 0.95): Piece<UIButtonScale> {
  return piece(UIButtonScale, { duration: 0.05, scaleWhenDown: new Vector2(scale, scale) });
}

/** A button whose middle lies at `x` and `y`, and which shrinks towards it while it is pressed. */
export function buttonObject(
  name: string,
  button: Piece<Button>,
  look: {
    x?: number;
    y?: number;
    source: string;
    width: number;
    height: number;
    pressedScale?: number;
    active?: boolean;
    anchor?: Properties<UIAnchor>;
  },
  children: Thing[] = [],
): Thing {
  const { x = 0, y = 0, source, width, height, pressedScale, active = true, anchor } = look;
  const position = new Vector2(-width / 2, -height / 2);
  const face = piece(Sprite, { source, width, height, position });
  const pieces = [face, button, pressable(pressedScale)];
  return thing(name, { x, y, active }, anchor ? [...pieces, piece(UIAnchor, anchor)] : pieces, children);
}

/** The words on a button, around its middle: so many pixels above it, as the lower edge of most faces is a shadow. */
export function buttonText(
  text: string,
  size: number,
  [width, height]: readonly [number, number],
  { up = 2, name = 'TextField' } = {},
): Thing {
  return thing(name, { x: -width / 2, y: -height / 2 - up }, [label({ text, size, width, height })]);
}
