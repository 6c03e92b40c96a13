/*
 * Lays out the strip at the top centre of the screen in which BroadcastWin shows its messages.
 * Each piece is made once at module level and used twice: handed to BroadcastWin as a field, and
 * hung on an object of the tree, so what the script changes is what is drawn.
 */
import { Button, Cut, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, sheet, thing } from '../kelo/index.ts';
import { HttpRequest } from '../vek/index.ts';
import { AMOUNT, buttonObject, label } from '../vek/ui/index.ts';
import { BroadcastWin } from './BroadcastWin.ts';

const drawn = (name: string) => `mainScene.plist/${name}.png`;

const labaImg = piece(Sprite, { source: drawn('laba'), width: 36, height: 34 });
const bgImg = piece(Sprite, {
  source: drawn('bg_black'),
  width: 550,
  height: 28,
  scale9Rect: new Rect(13, 13, 13, 13),
});
/**
 * Reaches from x 46 to 586, inside the black bar, which reaches from 41 to 591: text is cut 5
 * short of either end of the bar.
 */
const cutArea = piece(Cut, { width: 540, height: 25 });
const textLabel = label({ size: 18, height: 20, textAlign: 'left', color: AMOUNT });
const talkBtn = piece(Button);
const sysHttpRequest = piece(HttpRequest);

export class BroadcastWindowUI extends Parser {
  override readonly resource = [...sheet('mainScene'), ...sheet('public')];
  readonly root = thing(
    'BroadcastWindowUI',
    [
      piece(UIAnchor, { horizontalCenter: 0, top: 0 }),
      piece(BroadcastWin, { cutArea, textLabel, talkBtn, labaImg, bgImg, sysHttpRequest }),
    ],
    [
      thing('喇叭图标', { x: 5, y: 3 }, [labaImg]),
      thing('黑色背景', { x: 41, y: 7 }, [bgImg]),
      thing('文本裁剪区', { x: 46, y: 8 }, [cutArea], [thing('label', { y: 3 }, [textLabel])]),
      buttonObject('修改按钮', talkBtn, {
        x: 607.5,
        y: 21,
        source: 'public.plist/icon_xiugai.png',
        width: 73,
        height: 72,
      }),
      thing('获取系统消息的http', [sysHttpRequest]),
    ],
  );
}
