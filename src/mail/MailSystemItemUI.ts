/*
 * Builds the object tree of a notice's row: a background, the text on the left and its date on the
 * right. Both labels are constants, placed in the tree and handed to MailSystemItem, which writes
 * the notice into them.
 */
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { CAPTION, label, picture } from '../vek/ui/index.ts';
import { MailSystemItem } from './MailSystemItem.ts';

/** A long one is written smaller, to end before the date. */
const sysDescLabel = label({ size: 20, width: 600, height: 30, textAlign: 'left', shrinks: true });
const sysTimeLabel = label({ size: 18, width: 100, height: 30, color: CAPTION });

export class MailSystemItemUI extends Parser {
  override readonly resource = sheet('mail');
  readonly root = thing(
    'MailSystemItemUI',
    [piece(MailSystemItem, { sysDescLabel, sysTimeLabel })],
    [
      picture('背景', 2, 11, 'mail.plist/bg6.png'),
      thing('描述Label', { x: 22, y: 24 }, [sysDescLabel]),
      thing('时间label', { x: 612, y: 24 }, [sysTimeLabel]),
    ],
  );
}
