/*
 * Builds the activities' window: the list on the left, the chosen activity's picture, text and
 * button on the right, and a notice for when there is nothing. ActiveWin gets the same pieces that
 * stand in the tree and fills them once the list has come.
 */
import { Button, List, Scroller, Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, Resource, sheet, thing } from '../kelo/index.ts';
import {
  buttonObject,
  CAPTION,
  DESCRIPTION,
  LARGE,
  label,
  picture,
  verticalList,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { ActiveItemUI } from './ActiveItemUI.ts';
import { ActiveWin } from './ActiveWin.ts';

const drawn = (name: string) => `mail.plist/${name}.png`;

const parts = windowParts();
/**
 * Each row is made from ActiveItemUI, and gets one of the entries that ActiveWin passes to
 * refresh.
 */
const listView = piece(List, { itemRenderer: Resource.load(ActiveItemUI) });
const activeImg = piece(Sprite, { source: drawn('bg4'), width: 465, height: 155 });
/**
 * No height is given, since the text grows with the activity's steps. ActiveWin has it measured
 * before it refreshes the scroller.
 */
const activeDetialLabel = label({
  size: 18,
  width: 450,
  textAlign: 'left',
  verticalAlign: 'top',
  color: DESCRIPTION,
});
/**
 * Lies within the description's background: 291 + 450 = 741 against 282 + 468 = 750 across, 252 +
 * 220 = 472 against 243 + 240 = 483 down.
 */
const activeDescScroller = piece(Scroller, { width: 450, height: 220, direction: 'Vertical' });
const joinButton = piece(Button);

const panel = {
  source: drawn('bg7'),
  width: 480,
  height: 460,
  scale9Rect: new Rect(20, 20, 20, 20),
};

/**
 * Holds the list as well as the details, so ActiveWin hides both with one switch. It starts
 * inactive, as does the notice, and the first list of activities decides which of the two appears.
 */
const activeInfoObj = thing(
  '活动详情',
  { active: false },
  [],
  [
    thing('右边背景', { x: 275, y: 73 }, [piece(Sprite, panel)]),
    picture('描述背景', 282, 243, drawn('bg4'), { width: 468, height: 240 }),
    thing(
      '活动描述父物体',
      { x: 291, y: 252 },
      [activeDescScroller],
      [thing('活动描述', [activeDetialLabel])],
    ),
    buttonObject(
      '参与按钮',
      joinButton,
      { x: 517.5, y: 508.5, source: 'public.plist/btn1.png', width: 113, height: 45 },
      [thing('TextField', { x: -56.5, y: -24.5 }, [label({ size: 20, width: 113, height: 45 })])],
    ),
    thing('活动图片', { x: 283, y: 83 }, [activeImg]),
    picture('列表背景', 25, 76, drawn('bg4'), { width: 250, height: 455 }),
    thing('listView', { x: 23, y: 76 }, verticalList(listView, 7, { width: 250, height: 450 })),
  ],
);

const nothing = label({
  text: '精彩活动正在开发中，敬请期待！',
  size: 26,
  width: 670,
  height: 40,
  color: CAPTION,
});
const noItemTips = thing('没有消息的提示label', { x: 57, y: 260, active: false }, [nothing]);

export class ActiveWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('mainScene'), ...sheet('mail')];
  readonly root = thing(
    'ActiveWindowUI',
    [
      piece(ActiveWin, {
        ...parts,
        listView,
        activeInfoObj,
        noItemTips,
        activeImg,
        activeDetialLabel,
        activeDescScroller,
        joinButton,
      }),
    ],
    windowObjects(parts, LARGE, [
      picture('标题', 321, 28, 'mainScene.plist/txt_jingcaihuodong.png', { width: 134, height: 34 }),
      activeInfoObj,
      noItemTips,
    ]),
  );
}
