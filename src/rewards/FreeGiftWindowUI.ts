/*
 * Builds the window of the free gifts, a title above one scrolling list. FreeGiftWin gets the list
 * piece and refreshes it with its sorted gifts.
 */
import { List } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { LARGE, picture, verticalList, windowObjects, windowParts } from '../vek/ui/index.ts';
import { FreeGiftItemUI } from './FreeGiftItemUI.ts';
import { FreeGiftWin } from './FreeGiftWin.ts';

const parts = windowParts();
/**
 * Rows come from FreeGiftItemUI, whose background is 728 wide, the same as the list below.
 */
const taskList = piece(List, { itemRenderer: Resource.load(FreeGiftItemUI) });

export class FreeGiftWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('mainScene')];
  readonly root = thing(
    'FreeGiftWindowUI',
    [piece(FreeGiftWin, { ...parts, taskList })],
    windowObjects(parts, LARGE, [
      picture('标题', 321, 28, 'mainScene.plist/txt_mianfeijiangli.png', { width: 134, height: 34 }),
      thing('任务列表', { x: 25, y: 85 }, verticalList(taskList, 7, { width: 728, height: 440 })),
    ]),
  );
}
