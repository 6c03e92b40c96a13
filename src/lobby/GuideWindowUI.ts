/*
 * Describes a notice window as a tree of data. The common notice parts, a title picture and a
 * second button go to `Dialog` as its fields, and the same pieces are used again for the objects
 * that are seen and pressed.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Color, Parser, piece, thing } from '../kelo/index.ts';
import { Dialog } from '../vek/index.ts';
import {
  label,
  noticeButton,
  noticeCaption,
  noticeObjects,
  noticeParts,
  noticeResource,
} from '../vek/ui/index.ts';

const QUIET = new Color(0.4, 0.4, 0.6);

const titleImg = piece(Sprite, { source: 'public.plist/txt_xinshouyindao.png', width: 119, height: 35 });
/**
 * The title comes after the spread, so it replaces any `titleImg` among the common parts.
 */
const parts = { ...noticeParts(), titleImg };
const cancelButton = piece(Button);
const underline = { text: '_______', size: 20, width: 134, height: 30, color: QUIET } as const;
/**
 * The caption starts at 97 - 67 = 30, just where the row of underscores is placed; if one moves,
 * the other must follow.
 */
const decline = { text: '暂不需要', size: 18, width: 134, height: 46, color: QUIET };

/** Offers the tutorial to a new player; declining is a mere link. */
export class GuideWindowUI extends Parser {
  override readonly resource = noticeResource;
  readonly root = thing(
    'GuideWindowUI',
    [piece(Dialog, { ...parts, cancelButton })],
    noticeObjects(
      parts,
      [
        thing('下划线', { x: 30, y: 282 }, [label({ ...underline, verticalAlign: 'bottom' })]),
        noticeButton(
          '确认按钮',
          parts.okButton,
          { x: 250, source: 'public.plist/btn1.png' },
          noticeCaption('确认label', '确认'),
        ),
        noticeButton(
          '取消按钮',
          cancelButton,
          { x: 97, source: 'public.plist/toumingtu.png', pressedScale: 0.95 },
          thing('TextField', { x: -67, y: -23 }, [label(decline)]),
        ),
      ],
      { titlePlace: { x: 190.5, y: 22.5 } },
    ),
  );
}
