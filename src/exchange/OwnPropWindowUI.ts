/*
 * Lays out the window that lists what the player owns: the list on the left, the details of one
 * thing on the right. The same pieces are placed in the tree of objects and handed to
 * OwnPropWindowView as its fields, so the view can fill texts and switch panels without searching
 * the tree. The detail panel and the notice for an empty bag both start inactive, and neither is
 * seen until the view knows what there is.
 */
import { Button, List } from '../kelo/gui/index.ts';
import { Color, Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import {
  AMOUNT,
  buttonObject,
  label,
  MEDIUM,
  picture,
  SOFT_BLUE,
  verticalList,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { OwnPropWindowView } from './OwnPropWindowView.ts';
import { PropItemUI } from './PropItemUI.ts';

const drawn = (name: string) => `userInfo.plist/${name}.png`;
const QUIET = new Color(0.4, 0.6, 0.8);

/**
 * Spread into the view and also given to windowObjects below; both must get this same set.
 */
const parts = windowParts();
const left = { textAlign: 'left', verticalAlign: 'top' } as const;
const propName = label({ ...left, size: 20, width: 180, height: 30, shrinks: true, color: AMOUNT });
const propNum = label({ ...left, size: 20, width: 160, height: 30 });
const propDesc = label({ ...left, size: 18, width: 274, height: 140 });
const useButton = piece(Button);
const propList = piece(List, { itemRenderer: Resource.load(PropItemUI) });

/**
 * Captions start at x 380, at heights 36 apart: 126, 162 and 198. The first two values stand
 * beside them at x 482, while the description, too wide for that at 274, goes below its caption at
 * 232.
 */
const caption = (text: string, y: number) =>
  thing(text, { x: 380, y }, [label({ ...left, text, size: 20, width: 104, height: 30, color: SOFT_BLUE })]);
const use = { x: 516.5, y: 400, source: drawn('btn_use'), width: 113, height: 45 };

/** The right half of the window. */
const propDetailObj = thing(
  '道具描述',
  { active: false },
  [],
  [
    picture('描述背景', 367, 111, drawn('bg_daojumiaoshu')),
    caption('道具名称：', 126),
    caption('剩余数量：', 162),
    caption('功能描述：', 198),
    thing('道具名称label', { x: 482, y: 126 }, [propName]),
    thing('数量label', { x: 482, y: 162 }, [propNum]),
    thing('描述label', { x: 380, y: 232 }, [propDesc]),
    buttonObject('使用按钮', useButton, use),
  ],
);

const nothing = label({ text: '背包空空如也:(', size: 22, width: 640, height: 40, color: QUIET });
const noPropTipObj = thing('没有道具', { x: 25, y: 230, active: false }, [nothing]);

export class OwnPropWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('userInfo')];
  readonly root = thing(
    'OwnPropWindowUI',
    [
      piece(OwnPropWindowView, {
        ...parts,
        propList,
        propDetailObj,
        propName,
        propNum,
        propDesc,
        useButton,
        noPropTipObj,
      }),
    ],
    windowObjects(parts, MEDIUM, [
      picture('我的道具', 267.5, 36.5, drawn('txt_title_wodedaoju')),
      propDetailObj,
      thing(
        'listView',
        { x: 24, y: 105 },
        verticalList(propList, 0, { width: 340, height: 330, bounceEnabled: false }),
      ),
      noPropTipObj,
    ]),
  );
}
