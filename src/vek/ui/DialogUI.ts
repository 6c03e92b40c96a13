/*
 * Lays out a question with two buttons in the frame that notices share. `Dialog` gets the common
 * parts and, beyond them, the cancel button.
 */
import { Button } from '../../kelo/gui/index.ts';
import { Parser, piece, thing } from '../../kelo/index.ts';
import { Dialog } from '../index.ts';
import { noticeButton, noticeCaption, noticeObjects, noticeParts, noticeResource } from './notice.ts';

const parts = noticeParts();
const cancelButton = piece(Button);
/**
 * Both lie 100 from the middle of the panel, 250; at 134 wide they leave 66 between them.
 */
const cancel = { x: 150, source: 'public.plist/btn2.png' };
const ok = { x: 350, source: 'public.plist/btn1.png' };

export class DialogUI extends Parser {
  override readonly resource = noticeResource;
  readonly root = thing(
    'DialogUI',
    [piece(Dialog, { ...parts, cancelButton })],
    noticeObjects(parts, [
      noticeButton('取消按钮', cancelButton, cancel, noticeCaption('取消label', '取消')),
      noticeButton('确认按钮', parts.okButton, ok, noticeCaption('确认label', '确认')),
    ]),
  );
}
