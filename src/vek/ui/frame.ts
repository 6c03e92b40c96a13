import { type Box, Button, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { type Piece, piece, type Thing, thing } from '../../kelo/index.ts';
import { buttonObject, mask, maskObject } from './parts.ts';

/** What a window lies on, and where its close button is there. */
interface Frame {
  panel: { source: string; width: number; height: number; mouseEnabled?: boolean };
  close?: Parameters<typeof buttonObject>[2];
}

/** Of the shop, the mailbox and other windows that need much room. */
export const LARGE = {
  panel: { source: 'public.plist/windowBg1.png', width: 777, height: 556 },
  close: { x: 715, y: 45, source: 'public.plist/closeBtn1.png', width: 89, height: 56 },
} satisfies Frame;

/** The same, with a cross that gives way further under a finger. */
export const LARGE_SOFT: Frame = { ...LARGE, close: { ...LARGE.close, pressedScale: 0.9 } };

/** Of forms and small choices. */
export const MEDIUM = {
  panel: { source: 'public.plist/windowBg2.png', width: 690, height: 465 },
  close: { x: 644, y: 85, source: 'public.plist/closeBtn2.png', width: 47, height: 47, pressedScale: 0.95 },
} satisfies Frame;

/** The parts that every window's behaviour knows. */
export function windowParts() {
  return { maskBg: mask(), closeButton: piece(Button) };
}

/** The mask, and over it the window in the middle of the stage. A tap on the window does not reach the mask. */
export function windowObjects(
  { maskBg, closeButton }: { maskBg: Piece<Box>; closeButton?: Piece<Button> },
  { panel, close }: Frame,
  contents: readonly Thing[],
  name = '内容',
): Thing[] {
  const background = thing('背景', [piece(Sprite, { mouseEnabled: true, ...panel })]);
  const cross = closeButton && close ? [buttonObject('关闭按钮', closeButton, close)] : [];
  const middle = piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0, onGlass: true });
  return [maskObject(maskBg), thing(name, [middle], [background, ...cross, ...contents])];
}
