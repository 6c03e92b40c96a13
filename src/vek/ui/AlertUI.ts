/*
 * Lays out a notice with a single button. The same `parts` go to the `Alert` behaviour and into
 * the object tree, so what the behaviour changes is what is shown.
 */
import { Parser, piece, thing } from '../../kelo/index.ts';
import { Alert } from '../index.ts';
import { noticeButton, noticeCaption, noticeObjects, noticeParts, noticeResource } from './notice.ts';

const parts = noticeParts();
const pressedScale = 0.95;
/**
 * The middle of the panel, which is 500 wide.
 */
const ok = { x: 250, source: 'public.plist/btn1.png', pressedScale };

export class AlertUI extends Parser {
  override readonly resource = noticeResource;
  readonly root = thing(
    'AlertUI',
    [piece(Alert, parts)],
    noticeObjects(
      parts,
      [noticeButton('确认按钮', parts.okButton, ok, noticeCaption('TextField', '确认', 22))],
      { pressedScale },
    ),
  );
}
