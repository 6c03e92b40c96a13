/*
 * Lays out the friends window with two tabs over one list and a search field below. FriendsWin
 * gets the same pieces that stand in the tree, so what it writes to them is what shows. The list
 * is shared: FriendsWin fills it with friends or with requests, by the tab that is chosen.
 */
import { Button, List } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import {
  buttonObject,
  CAPTION,
  countDot,
  LARGE_SOFT,
  label,
  picture,
  twoTabs,
  verticalList,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { FriendItemUI } from './FriendItemUI.ts';
import { FriendsWin } from './FriendsWin.ts';

const drawn = (name: string) => `friends.plist/${name}.png`;

const parts = windowParts();
/**
 * The count comes in two parts: FriendsWin hides the object at zero and writes the number into the
 * label.
 */
const { number: hotTipsLabel, object: hotTipsObj } = countDot(239, 6);
/**
 * The order matters: FriendsWin takes tab 0 for friends and 1 for requests.
 */
const { tabs, object: tabsObject } = twoTabs(['好友列表', '申请列表'], [hotTipsObj]);
const listView = piece(List, { itemRenderer: Resource.load(FriendItemUI) });
const noItemTips = label({ size: 22, width: 670, height: 80, color: CAPTION });
const searchButton = piece(Button);
/**
 * Takes any text up to 14 characters; FriendsWin trims it and refuses what is no number.
 */
const searchIdInput = label({
  type: 'Input',
  prompt: '请输入要添加的玩家ID',
  maxChars: 14,
  size: 20,
  width: 300,
  height: 30,
  textAlign: 'left',
  mouseEnabled: true,
});

export class FriendsWindowUI extends Parser {
  override readonly resource = ['public', 'friends', 'mail', 'mainScene', 'avater'].flatMap(sheet);
  readonly root = thing(
    'FriendsWindowUI',
    [
      piece(FriendsWin, {
        ...parts,
        tabs,
        listView,
        noItemTips,
        hotTipsObj,
        hotTipsLabel,
        searchIdInput,
        searchButton,
      }),
    ],
    windowObjects(parts, LARGE_SOFT, [
      picture('好友', 348, 28, drawn('txt_title_haoyou'), { width: 80, height: 34 }),
      tabsObject,
      thing('listView', { x: 21, y: 124 }, verticalList(listView, 0, { width: 735, height: 355 })),
      thing('没有消息的提示label', { x: 56, y: 242 }, [noItemTips]),
      picture('底部背景', 17, 482, drawn('bgmask')),
      picture('id输入框背景', 27, 491, drawn('bginput')),
      thing('id输入', { x: 36.5, y: 495 }, [searchIdInput]),
      buttonObject('搜索按钮', searchButton, {
        x: 390.5,
        y: 510,
        source: drawn('icon_search'),
        width: 79,
        height: 78,
        pressedScale: 0.9,
      }),
    ]),
  );
}
