/*
 * Builds the object tree for one friend who can be invited: head, name, gender, status and a
 * button. InviteFriendRow gets the same pieces that are placed here and fills them for each
 * friend.
 */
import { Button, Mask, Sprite } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { buttonObject, buttonText, CAPTION, label, picture } from '../../vek/ui/index.ts';
import { drawn } from '../table/drawn.ts';
import { InviteFriendRow } from './InviteFriendRow.ts';
import { ROW_BACKGROUND } from './sidePanel.ts';

/**
 * Shared by the ring behind the head and the picture inside the masked group, so both have the
 * same size and place.
 */
const circle = { width: 62, height: 62 };

/**
 * Larger than the circle of 62, and shifted by -1.5 and -5 inside the masked group. So it reaches
 * 1.5 beyond the circle at each side, 5 above and 3 below, and leaves no gap at the rim.
 */
const head = piece(Sprite, { width: 65, height: 70 });
const nickNameLabel = label({ size: 18, width: 128, height: 20, textAlign: 'left', shrinks: true });
const statusLabel = label({ size: 18, width: 90, height: 20, textAlign: 'left', color: CAPTION });
/**
 * The picture is a start value: InviteFriendRow sets another source by the friend's gender.
 */
const sexIcon = piece(Sprite, { source: 'public.plist/pz_woman.png', width: 16, height: 17 });
/**
 * The disabled picture belongs to a friend already asked, for whom the row sets enabled to false.
 */
const inviteBtn = piece(Button, { disabled: drawn('inviteFriendPanelBtn1') });

export class InviteFriendItemUI extends Parser {
  override readonly resource = ['gameScene', 'avater', 'public'].flatMap(sheet);
  readonly root = thing(
    'InviteFriendItem',
    [piece(InviteFriendRow, { head, nickNameLabel, sexIcon, statusLabel, inviteBtn })],
    [
      picture('背景', 0, 0, ROW_BACKGROUND, { width: 307, height: 76 }),
      thing('昵称', { x: 84, y: 14 }, [nickNameLabel]),
      picture('头像背景', 9.5, 6, drawn('inviteFriendPanelHeadMask'), circle),
      thing(
        '头像组',
        { x: 9.5, y: 6 },
        [piece(Mask)],
        [
          picture('头像遮罩', 0, 0, drawn('inviteFriendPanelHeadMask'), circle),
          thing('头像', { x: -1.5, y: -5 }, [head]),
        ],
      ),
      thing('性别', { x: 9, y: 5 }, [sexIcon]),
      thing('状态', { x: 84, y: 39 }, [statusLabel]),
      buttonObject(
        '邀请按钮',
        inviteBtn,
        { x: 255.5, y: 37, source: drawn('inviteFriendPanelBtn'), width: 80, height: 40 },
        [buttonText('邀请', 18, [80, 30], { name: '按钮文字' })],
      ),
    ],
  );
}
