/*
 * Builds a row of a name and its content, whose labels SNGOverviewListItem gets as fields. The
 * name has a fixed size, while a long content shrinks to stay within its 380.
 */
import { Parser, piece, thing } from '../kelo/index.ts';
import { DESCRIPTION, GOLD, label } from '../vek/ui/index.ts';
import { SNGOverviewListItem } from './SNGOverviewListItem.ts';

const line = { size: 18, height: 25, textAlign: 'left' } as const;
const nameText = label({ ...line, width: 100, color: GOLD });
const contentText = label({ ...line, width: 380, shrinks: true, color: DESCRIPTION });

export class OverviewListItemUI extends Parser {
  override readonly resource = [];
  readonly root = thing(
    'OverviewListItem',
    [piece(SNGOverviewListItem, { nameText, contentText })],
    [thing('名称', { x: 16 }, [nameText]), thing('内容', { x: 128 }, [contentText])],
  );
}
