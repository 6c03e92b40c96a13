import { Button, Sprite } from '../../kelo/gui/index.ts';
import { Color, type Piece, piece, type Thing, thing } from '../../kelo/index.ts';
import { TabBar } from '../index.ts';
import { label } from './parts.ts';

const drawn = (name: string) => `mail.plist/${name}.png`;

/** Of the captions on tabs. */
export const TAB_COLORS = { chosenColor: new Color(0.9, 0.87, 1), otherColor: new Color(0.71, 0.61, 1) };

/** Two tabs, the first one chosen, under the title of a large window. It needs the sheet "mail". */
export function twoTabs(captions: readonly [string, string], marks: readonly Thing[] = []) {
  const tabs = piece(TabBar, TAB_COLORS);
  const tab = (place: 0 | 1) => {
    const source = drawn(`btn${place}1`);
    const face = piece(Sprite, { source, width: 130, height: 33 });
    const button = piece(Button, { normal: source, pressed: drawn(`btn${place}0`), touchDeley: 0 });
    const caption = thing('label', { x: 5 - 4 * place, y: 1 }, [
      label({ text: captions[place], size: 22, width: 120, height: 30, color: TAB_COLORS.otherColor }),
    ]);
    return thing(`${captions[place]}按钮`, { x: 2 + 130 * place, y: 2 }, [face, button], [caption]);
  };
  const strip = piece(Sprite, { source: drawn('bg8'), width: 264, height: 37 });
  const object = thing('按钮底', { x: 32, y: 74 }, [strip, tabs], [tab(0), tab(1), ...marks]);
  return { tabs, object };
}

/** A red dot with a number; it needs the sheet "mail". */
export function countDot(x: number, y: number): { number: ReturnType<typeof label>; object: Thing } {
  const number = label({ size: 16, width: 20, height: 20, shrinks: true });
  const dot: Piece = piece(Sprite, { source: drawn('icon'), width: 24, height: 24 });
  const object = thing('小红点背景', { x, y }, [dot], [thing('未读消息label', { x: 2, y: 2 }, [number])]);
  return { number, object };
}
