/*
 * Builds the object tree for one row of the room list: a background picture with two captions and
 * the two values beside them. The background and the value labels are handed both to
 * GameSceneRoomListItem, which fills and listens to them, and to the tree, which places them. Both
 * must get the same piece, or the component would write to a label that is not in the tree.
 */
import { Sprite } from '../../kelo/gui/index.ts';
import { type Color, Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { AMOUNT, CAPTION, label } from '../../vek/ui/index.ts';
import { GameSceneRoomListItem } from './GameSceneRoomListItem.ts';
import { ROW_BACKGROUND } from './sidePanel.ts';

const roomListItemBg = piece(Sprite, { source: ROW_BACKGROUND, width: 307, height: 76 });
const xieDaLabel = line(200, AMOUNT);
const mangZhuLabel = line(200);

function line(width: number, color?: Color, text = '') {
  // Without a color the key is left out altogether, so label gets no explicit undefined.
  return label({ text, size: 20, width, height: 24, textAlign: 'left', ...(color && { color }) });
}

export class GameSceneRoomListItemUI extends Parser {
  override readonly resource = sheet('gameScene');
  readonly root = thing(
    'GameSceneRoomListItemUI',
    [piece(GameSceneRoomListItem, { xieDaLabel, mangZhuLabel, roomListItemBg })],
    [
      thing(
        '背景',
        [roomListItemBg],
        [
          thing('携带值', { x: 76, y: 40 }, [xieDaLabel]),
          thing('盲注值', { x: 76, y: 12 }, [mangZhuLabel]),
          thing('携带', { x: 15.5, y: 40 }, [line(64, CAPTION, '携带：')]),
          thing('盲注', { x: 15.5, y: 12 }, [line(64, CAPTION, '盲注：')]),
        ],
      ),
    ],
  );
}
