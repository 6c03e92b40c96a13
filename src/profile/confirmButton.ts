/*
 * Builds a button of fixed x and size with a picture as its caption; the window that uses it needs
 * the public and userInfo sheets.
 */
import type { Button } from '../kelo/gui/index.ts';
import type { Piece, Thing } from '../kelo/index.ts';
import { buttonObject, picture } from '../vek/ui/index.ts';

/** The one that sends a form of the profile. */
export function confirmButton(button: Piece<Button>, y: number, caption: string): Thing {
  const look = { x: 351, y, source: 'public.plist/btn1.png', width: 202, height: 66 };
  return buttonObject('修改按钮', button, look, [
    picture('Sprite', -60, -18, `userInfo.plist/${caption}.png`),
  ]);
}
