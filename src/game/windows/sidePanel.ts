/*
 * Lays out a panel for the left or right edge: a mask, and beside it an anchored object with
 * background, title, list and further contents. Callers hand in the mask and list pieces that
 * their window component also holds. The right panel differs from the left in its anchor and its
 * mirrored background; title and rows stay unmirrored.
 */
import { type Box, type List, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { type Piece, piece, Rect, type Thing, thing, Vector2 } from '../../kelo/index.ts';
import { maskObject, verticalList } from '../../vek/ui/index.ts';
import { drawn } from '../table/drawn.ts';
import { BEHIND_EDGE } from './look.ts';

/**
 * Of the part on the screen. The rows fit its width: 8.5 + 307 + 8.5 = 324.
 */
const [WIDTH, HEIGHT] = [324, 414];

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
  const isLeft = edge === 'left';
  // Wider than the panel by BEHIND_EDGE: 424, from -262 to 162 around its object. Placed at x 162
  // it covers -100 to 324. Mirrored for the right edge it covers 0 to 424, so the extra 100 is on
  // the outer side both times.
  const background = piece(Sprite, {
    source: drawn('taskBg'),
    width: WIDTH + BEHIND_EDGE,
    height: HEIGHT,
    position: new Vector2(-WIDTH / 2 - BEHIND_EDGE, -HEIGHT / 2),
    scale9Rect: new Rect(2, 100, 2, 200),
    // A tap beside a button would close the panel.
    mouseEnabled: true,
  });
  // Shifted by half its size, so that the object's x and y are the middle of the title, whatever
  // its width.
  const caption = piece(Sprite, {
    ...title,
    source: drawn(title.source),
    position: new Vector2(-title.width / 2, -title.height / 2),
  });
  return [
    maskObject(maskBg),
    thing(
      '窗口内容',
      [piece(UIAnchor, { ...(isLeft ? { left: 0 } : { right: -BEHIND_EDGE }), verticalCenter: 0 })],
      [
        thing('背景', { x: WIDTH / 2, y: HEIGHT / 2, scaleX: isLeft ? 1 : -1 }, [background]),
        thing('标题', { x: WIDTH / 2, y: 24.5 }, [caption]),
        thing(
          list.name,
          { x: 8.5, y: list.y },
          verticalList(list.piece, list.gap, { width: 307, height: list.height }),
        ),
        ...contents,
      ],
    ),
  ];
}
