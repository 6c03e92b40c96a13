/*
 * Lays out the friends panel as a tree of objects. The button, the list, the hint and the dot are
 * made once up front, since each goes to two places: into the tree to be drawn, and to
 * FriendsListWin, which drives them. A second instance made inside the tree would be drawn without
 * FriendsListWin knowing it.
 */
import { Button, List, UIAnchor } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { buttonObject, CAPTION, label, picture, verticalList } from '../vek/ui/index.ts';
import { FriendsListItemUI } from './FriendsListItemUI.ts';
import { FriendsListWin } from './FriendsListWin.ts';

const drawn = (name: string) => `mainScene.plist/${name}.png`;

const friendButton = piece(Button);
const friendListView = piece(List, { itemRenderer: Resource.load(FriendsListItemUI) });
const noFriendText = label({ size: 20, width: 230, height: 140, color: CAPTION });
/**
 * A child of the button, so its offset counts from there; it shows while requests wait for an
 * answer.
 */
const newMsgTipObj = picture('好友请求小红点', -74, -19, 'public.plist/hot_icon.png', {
  width: 12,
  height: 12,
});

export class FriendsListWindowUI extends Parser {
  override readonly resource = [...sheet('mainScene'), ...sheet('public'), ...sheet('avater')];
  readonly root = thing(
    'FriendsListWindowUI',
    [
      piece(UIAnchor, { left: 11, top: 200 }),
      piece(FriendsListWin, { friendButton, noFriendText, friendListView, newMsgTipObj }),
    ],
    [
      picture('背景', 0, 0, drawn('bg_friend')),
      buttonObject(
        '好友按钮',
        friendButton,
        { x: 150, y: 25, source: 'public.plist/toumingtu.png', width: 300, height: 50 },
        [picture('添加好友标题', -69, -17, drawn('friend_item_title')), newMsgTipObj],
      ),
      thing('好友列表list', { x: 2, y: 49 }, verticalList(friendListView, 0, { width: 300, height: 285 })),
      thing('提示文字', { x: 34.5, y: 122 }, [noFriendText]),
    ],
  );
}
