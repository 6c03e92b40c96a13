import { type Box, Layout, type List, Scroller, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { type Piece, piece, type Thing, thing, Vector2 } from '../../kelo/index.ts';
import { maskObject } from '../../vek/ui/index.ts';

const [WIDTH, HEIGHT] = [324, 414];

const drawn = (name: string) => `gameScene.plist/${name}.png`;

/** Of the rows in such a panel. */
export const ROW_BACKGROUND = drawn('inviteFriendPanelItemBg');

/** A list at one edge of the screen, while the table can be seen beside it. */
export function sidePanel(
  maskBg: Piece<Box>,
  edge: 'left' | 'right',
  title: { source: string; width: number; height: number },
  list: { name: string; piece: Piece<List>; y: number; height: number; gap: number },
  contents: readonly Thing[] = [],
): Thing[] {
  const centred = (source: string, width: number, height: number) =>
    piece(Sprite, { source, width, height, position: new Vector2(-width / 2, -height / 2) });
  const background = centred(drawn('taskBg'), WIDTH, HEIGHT);
  const scaleX = edge === 'left' ? 1 : -1;
  return [
    maskObject(maskBg),
    thing(
      '窗口内容',
      [piece(UIAnchor, { [edge]: 0, verticalCenter: 0 })],
      [
        thing('背景', { x: WIDTH / 2, y: HEIGHT / 2, scaleX }, [background]),
        thing('标题', { x: WIDTH / 2, y: 24.5 }, [centred(drawn(title.source), title.width, title.height)]),
        thing(list.name, { x: 8.5, y: list.y }, [
          list.piece,
          piece(Layout, { type: 'Vertical', gap: list.gap }),
          piece(Scroller, { width: 307, height: list.height, direction: 'Vertical' }),
        ]),
        ...contents,
      ],
    ),
  ];
}
