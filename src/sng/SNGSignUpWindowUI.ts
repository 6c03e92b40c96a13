/*
 * Lays out the window that SNGSignUpWindow runs: frame, title, two tabs, the two lists behind them
 * and the sign-up button. As constants, the pieces can be both handed to the window class and
 * placed in the tree. The overview list and the blinds panel lie over the same background, and the
 * window class shows one of them at a time.
 */
import { Button, List, Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, Resource, sheet, thing, Vector2 } from '../kelo/index.ts';
import { HttpRequest, TabBar } from '../vek/index.ts';
import {
  buttonObject,
  buttonText,
  GOLD,
  label,
  picture,
  pressable,
  verticalList,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { MangzhuListItemUI } from './MangzhuListItemUI.ts';
import { OverviewListItemUI } from './OverviewListItemUI.ts';
import { SNGSignUpWindow } from './SNGSignUpWindow.ts';

const drawn = (name: string) => `sngSignUpScene.plist/${name}.png`;

/**
 * Goes both to the window class and to windowObjects(), so that the class holds the same parts
 * that are drawn.
 */
const parts = windowParts();
const title = label({ size: 26, width: 400, height: 40, shrinks: true, color: GOLD });
/**
 * SNGSignUpWindow takes index 0 for the overview, so the overview tab has to stay the first of the
 * two children below.
 */
const tabbar = piece(TabBar);
const overviewList = piece(List, { itemRenderer: Resource.load(OverviewListItemUI) });
const mangzhuList = piece(List, { itemRenderer: Resource.load(MangzhuListItemUI) });
const signUpBtn = piece(Button);
const getmatchblindsHttp = piece(HttpRequest);

/** A tab around its place; the pressed one is lit. */
function tab(name: string, x: number, art: string) {
  // The art comes in pairs: "overviewBtn0" is the normal picture and "overviewBtn1" the pressed
  // one.
  const [normal, pressed] = [drawn(`${art}0`), drawn(`${art}1`)];
  const size = { width: 258, height: 40 };
  // The picture is moved back by half its size, 129 and 20, so `x` and `y` name the middle of the
  // tab. The tab at 134 thus covers 5 to 263 and the one at 395 covers 266 to 524, both within the
  // bar's 528.
  return thing(name, { x, y: 24 }, [
    piece(Sprite, { source: normal, ...size, position: new Vector2(-129, -20) }),
    piece(Button, { normal, pressed }),
    pressable(),
  ]);
}

/** Over its column, whose middle lies at `x`. */
const caption = (text: string, x: number, width = 60) =>
  thing(text, { x: x - width / 2, y: 2 }, [label({ text, size: 18, width, height: 30, color: GOLD })]);

/**
 * Kept as an object, not just a piece, because the window hides header and list together through
 * it. Captions are centred on their columns: the one at 52 with width 60 starts at 22, and the
 * last, at 470 with width 100, ends at 520, the width of the list.
 */
const mangzhuPanel = thing(
  '盲注面板',
  { x: 33.5, y: 118 },
  [],
  [
    thing(
      '盲注表头',
      [],
      [caption('级别', 52), caption('盲注', 184), caption('前注', 310), caption('涨盲时间', 470, 100)],
    ),
    thing('盲注列表', { y: 36 }, verticalList(mangzhuList, 7, { width: 520, height: 184 })),
  ],
);

const frame = {
  panel: { source: 'public.plist/windowBg1.png', width: 587, height: 420 },
  close: { x: 539, y: 34, source: 'public.plist/closeBtn1.png', width: 73, height: 46 },
};

export class SNGSignUpWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('sngSignUpScene'), ...sheet('taskWindow')];
  /**
   * Both lists are 520 wide from 33.5, which leaves 4 on either side of the 528 wide background.
   * That ends at 350, the overview at 127 + 210 = 337 and the blinds at 118 + 36 + 184 = 338, so a
   * taller list would soon run over the edge.
   */
  readonly root = thing(
    'SNGSignUpWindowUI',
    [
      piece(SNGSignUpWindow, {
        ...parts,
        title,
        tabbar,
        overviewList,
        mangzhuPanel,
        mangzhuList,
        signUpBtn,
        getmatchblindsHttp,
      }),
    ],
    windowObjects(parts, frame, [
      picture('列表背景', 29.5, 114, 'public.plist/contentBg.png', {
        width: 528,
        height: 236,
        scale9Rect: new Rect(20, 20, 2, 2),
      }),
      thing('获取盲注信息http', [getmatchblindsHttp]),
      thing('标题', { x: 93.5, y: 14 }, [title]),
      picture('工具栏背景', 29.5, 60, drawn('tabBg'), { width: 528, height: 48 }),
      thing(
        '工具栏',
        { x: 29.5, y: 60 },
        [tabbar],
        [tab('概述按钮', 134, 'overviewBtn'), tab('盲注按钮', 395, 'mangzhuBtn')],
      ),
      thing('概述列表', { x: 33.5, y: 127 }, verticalList(overviewList, 12, { width: 520, height: 210 })),
      mangzhuPanel,
      buttonObject(
        '立即报名',
        signUpBtn,
        { x: 293.5, y: 380, source: 'public.plist/btn1.png', width: 134, height: 45 },
        [buttonText('立即报名', 22, [134, 45])],
      ),
    ]),
  );
}
