/*
 * Builds the objects of the popup that recommends an activity. The pieces that code has to reach
 * are made once as constants, then both handed to ActiveGuidWin as fields and placed in the tree,
 * so the window's code works on the very pieces that are shown.
 */
import { Button, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { buttonObject, buttonText, maskObject, picture, windowParts } from '../vek/ui/index.ts';
import { ActiveGuidWin } from './ActiveGuidWin.ts';

const parts = windowParts();
const joinButton = piece(Button);
/**
 * The source here is only the first one: setData puts the activity's own picture in its place, but
 * sets no size.
 */
const activeImg = piece(Sprite, {
  source: 'public.plist/toumingtu.png',
  width: 826,
  height: 282,
  mouseEnabled: true,
});

export class ActiveGuidWindowUI extends Parser {
  /**
   * The background and the close button's picture come from 'mainScene', the large button and the
   * first picture from 'public'.
   */
  override readonly resource = [...sheet('mainScene'), ...sheet('public')];
  readonly root = thing(
    'ActiveGuidWindowUI',
    [piece(ActiveGuidWin, { ...parts, activeImg, joinButton })],
    [
      maskObject(parts.maskBg),
      thing(
        '内容',
        [piece(UIAnchor, { horizontalCenter: 20, verticalCenter: 20, onGlass: true })],
        [
          picture('背景', -20, -20, 'mainScene.plist/activity_bg.png', { width: 862, height: 375 }),
          thing('图片', { x: 8.5, y: -6 }, [activeImg]),
          buttonObject('关闭按钮', parts.closeButton, {
            x: 807,
            y: 23.5,
            source: 'mainScene.plist/activity_close1.png',
            width: 68,
            height: 71,
          }),
          buttonObject(
            '查看详情',
            joinButton,
            { x: 431.5, y: 317, source: 'public.plist/btn1.png', width: 187, height: 60 },
            [buttonText('查看详情', 26, [150, 30], { up: 3, name: '文字' })],
          ),
        ],
      ),
    ],
  );
}
