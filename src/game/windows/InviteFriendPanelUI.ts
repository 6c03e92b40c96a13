/*
 * Puts the friends who can be invited into a panel at the left edge, with a text for when there
 * are none. InviteFriendPanel fills the list and switches the text on and off, using the same
 * pieces that sidePanel places.
 */
import { List } from '../../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../../kelo/index.ts';
import { CAPTION, label, mask } from '../../vek/ui/index.ts';
import { InviteFriendItemUI } from './InviteFriendItemUI.ts';
import { InviteFriendPanel } from './InviteFriendPanel.ts';
import { sidePanel } from './sidePanel.ts';

const maskBg = mask(0);
const friendListView = piece(List, { itemRenderer: Resource.load(InviteFriendItemUI) });
/**
 * With x 37 and width 250 it leaves 37 free at the right too, in a panel 324 wide.
 */
const notHavefriendText = label({
  text: '当前没有好友在线！',
  size: 20,
  width: 250,
  height: 60,
  color: CAPTION,
});

export class InviteFriendPanelUI extends Parser {
  override readonly resource = ['gameScene', 'avater', 'public'].flatMap(sheet);
  readonly root = thing(
    'InviteFriendPanelUI',
    [piece(InviteFriendPanel, { maskBg, friendListView, notHavefriendText })],
    sidePanel(
      maskBg,
      'left',
      { source: 'inviteFriendPanelTitle', width: 132, height: 30 },
      { name: '好友列表', piece: friendListView, y: 48, height: 350, gap: 0 },
      [thing('没好友提示', { x: 37, y: 177 }, [notHavefriendText])],
    ),
  );
}
