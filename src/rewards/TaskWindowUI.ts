/*
 * Lays out the large window of daily tasks: a title picture and a vertical list whose rows are
 * built from TaskItemUI. The window parts and the list are shared between TaskWindowView and the
 * tree, so the view works on the very pieces that are shown.
 */
import { List } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { LARGE, picture, verticalList, windowObjects, windowParts } from '../vek/ui/index.ts';
import { TaskItemUI } from './TaskItemUI.ts';
import { TaskWindowView } from './TaskWindowView.ts';

const parts = windowParts();
const taskList = piece(List, { itemRenderer: Resource.load(TaskItemUI) });

export class TaskWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('taskWindow')];
  readonly root = thing(
    'TaskWindowUI',
    [piece(TaskWindowView, { ...parts, taskList })],
    windowObjects(parts, LARGE, [
      picture('标题', 310, 26.5, 'taskWindow.plist/txt_title_meirirenwu.png', { width: 156, height: 37 }),
      thing('任务列表', { x: 30, y: 79 }, verticalList(taskList, 0, { width: 720, height: 450 })),
    ]),
  );
}
