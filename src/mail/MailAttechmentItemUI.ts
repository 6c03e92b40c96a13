/*
 * Builds the object tree of one attachment: a frame, the picture of the article and its number on
 * a strip at the bottom. MailAttechmentItem gets the picture and the label and fills them for each
 * reward.
 */
import { Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing, Vector2 } from '../kelo/index.ts';
import { label, picture } from '../vek/ui/index.ts';
import { MailAttechmentItem } from './MailAttechmentItem.ts';

const frame = { source: 'mail.plist/bg1.png', width: 83, height: 83 };
/**
 * Moved back by half its size, so its middle lies on its object at 41.5, the middle of the 83 wide
 * frame.
 */
const propImg = piece(Sprite, { width: 80, height: 80, position: new Vector2(-40, -40) });
const propNumLabel = label({ size: 18, width: 75, height: 20, shrinks: true });

export class MailAttechmentItemUI extends Parser {
  override readonly resource = sheet('mail');
  readonly root = thing(
    'MailAttechmentItemUI',
    [piece(Sprite, frame), piece(MailAttechmentItem, { propImg, propNumLabel })],
    [
      thing('道具icon', { x: 41.5, y: 41.5 }, [propImg]),
      picture('Sprite', 0, 64, 'mail.plist/bg2.png'),
      thing('道具数量label', { x: 4, y: 63 }, [propNumLabel]),
    ],
  );
}
