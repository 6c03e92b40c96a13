/*
 * Puts the list of rooms into a panel at the left edge, each row drawn by GameSceneRoomListItemUI.
 * The mask and the list are made once and given both to GameSceneRoomList and to sidePanel, so the
 * component works on the very pieces that are placed.
 */
import { List } from '../../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../../kelo/index.ts';
import { mask } from '../../vek/ui/index.ts';
import { GameSceneRoomList } from './GameSceneRoomList.ts';
import { GameSceneRoomListItemUI } from './GameSceneRoomListItemUI.ts';
import { sidePanel } from './sidePanel.ts';

const maskBg = mask(0);
const roomListView = piece(List, { itemRenderer: Resource.load(GameSceneRoomListItemUI) });

export class GameSceneRoomListUI extends Parser {
  override readonly resource = sheet('gameScene');
  readonly root = thing(
    'GameSceneRoomListUI',
    [piece(GameSceneRoomList, { maskBg, roomListView })],
    sidePanel(
      maskBg,
      'left',
      { source: 'changeRoomTitle', width: 167, height: 30 },
      { name: '房间列表', piece: roomListView, y: 58, height: 340, gap: 3 },
    ),
  );
}
