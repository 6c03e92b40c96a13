/*
 * Builds the object tree of a mail's row. MailItem gets the background for its taps, the icon and
 * labels to fill, and two whole objects, choosedObj and tipObj, because it shows and hides these.
 */
import { Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, sheet, thing } from '../kelo/index.ts';
import { AMOUNT, CAPTION, label } from '../vek/ui/index.ts';
import { MailItem } from './MailItem.ts';

/**
 * Larger than the background of 346 by 77, which therefore lies at (355 - 346) / 2 = 4.5 and (90 -
 * 77) / 2 = 6.5 to have the same border on every side.
 */
const frame = {
  source: 'mail.plist/mailbg_xuanzhong.png',
  width: 355,
  height: 90,
  scale9Rect: new Rect(25, 25, 50, 50),
};
const choosedObj = thing('选中图片', [piece(Sprite, frame)]);
const itemBg = piece(Sprite, { source: 'mail.plist/bg3.png', width: 346, height: 77, mouseThrough: true });
/**
 * The closed envelope is only the start: MailItem sets the source anew for each mail.
 */
const mailIconImg = piece(Sprite, { source: 'mail.plist/close.png', width: 69, height: 65 });
const left = { textAlign: 'left', height: 30 } as const;
const titleLabel = label({ ...left, size: 20, width: 200, shrinks: true });
const timeLabel = label({ ...left, size: 18, width: 150, color: CAPTION });
const tipObj = thing('带附件', { x: 220, y: 42 }, [
  label({ ...left, text: '（带附件）', size: 18, width: 100, color: AMOUNT }),
]);

export class MailItemUI extends Parser {
  override readonly resource = sheet('mail');
  readonly root = thing(
    'MailItemUI',
    [piece(MailItem, { choosedObj, itemBg, mailIconImg, titleLabel, timeLabel, tipObj })],
    [
      choosedObj,
      thing('背景', { x: 4.5, y: 6.5 }, [itemBg]),
      thing('icon', { x: 16, y: 10 }, [mailIconImg]),
      thing('标题', { x: 96, y: 12 }, [titleLabel]),
      thing('时间label', { x: 96, y: 42 }, [timeLabel]),
      tipObj,
    ],
  );
}
