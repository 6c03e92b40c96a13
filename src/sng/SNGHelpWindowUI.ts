/*
 * Lays out the help window: a title picture and the rules on a framed panel. The label for the
 * rules is both drawn in the tree and handed to SNGHelpWindow, which fills it.
 */
import { Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing, Vector2 } from '../kelo/index.ts';
import { label, windowObjects, windowParts } from '../vek/ui/index.ts';
import { SNGHelpWindow } from './SNGHelpWindow.ts';

const parts = windowParts();
const helpText = label({ size: 20, width: 540, textAlign: 'left', verticalAlign: 'top' });

const frame = {
  panel: { source: 'public.plist/windowBg2.png', width: 590, height: 398 },
  close: { x: 556, y: 75, source: 'public.plist/closeBtn2.png', width: 40, height: 40 },
};
/**
 * Its size also gives the offset that centres it on its object: from 302.5 and 47.5 the left edge
 * comes to 217 and the top to 30.
 */
const title = { source: 'sngSignUpScene.plist/help_title.png', width: 171, height: 35 };

export class SNGHelpWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('sngSignUpScene')];
  readonly root = thing(
    'SNGHelpWindowUI',
    [piece(SNGHelpWindow, { ...parts, helpText })],
    windowObjects(
      parts,
      frame,
      [
        thing('标题', { x: 302.5, y: 47.5 }, [
          piece(Sprite, { ...title, position: new Vector2(-title.width / 2, -title.height / 2) }),
        ]),
        thing('比赛规则', { x: 25, y: 140 }, [helpText]),
      ],
      '窗口内容',
    ),
  );
}
