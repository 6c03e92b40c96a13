/*
 * Builds one row of the table of blinds: four labels in columns with a thin line below.
 * SNGMangzhuListItem gets the same labels as its fields and fills them.
 */
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { DESCRIPTION, label, picture } from '../vek/ui/index.ts';
import { SNGMangzhuListItem } from './SNGMangzhuListItem.ts';

/**
 * Columns differ in width alone; a new label is made on each call.
 */
const column = (width: number) => label({ size: 18, width, height: 25, color: DESCRIPTION });
const jibie = column(60);
const mangzhu = column(160);
const qianzhu = column(100);
const zhangmangTime = column(120);

export class MangzhuListItemUI extends Parser {
  override readonly resource = sheet('taskWindow');
  readonly root = thing(
    'MangzhuListItem',
    [piece(SNGMangzhuListItem, { jibie, mangzhu, qianzhu, zhangmangTime })],
    [
      thing('级别', { x: 22 }, [jibie]),
      thing('盲注', { x: 104 }, [mangzhu]),
      thing('前注', { x: 260 }, [qianzhu]),
      thing('张盲时间', { x: 410 }, [zhangmangTime]),
      picture('线', 10, 29, 'taskWindow.plist/line.png', { width: 500, height: 1 }),
    ],
  );
}
