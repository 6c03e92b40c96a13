/*
 * Lays out a friend's row in the lobby: face and gender, two lines of text, and at the right the
 * join button or the picture shown in its stead. FriendsListItem fills the pieces and switches
 * between those two.
 */
import { Button, Sprite, Through } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { buttonObject, face, label, picture, SOFT_BLUE } from '../vek/ui/index.ts';
import { FriendsListItem } from './FriendsListItem.ts';

const drawn = (name: string) => `mainScene.plist/${name}.png`;

const { avatar: head, objects: faceObjects } = face(12, 3, 62);
const sexIcon = piece(Sprite, { source: 'public.plist/pz_woman.png', width: 20, height: 21 });
/**
 * Name and state end at 82 + 126 = 208, 4 short of the button.
 */
const nickNameLabel = label({ size: 18, width: 126, height: 20, textAlign: 'left', shrinks: true });
const statusLabel = label({ size: 18, width: 126, height: 20, textAlign: 'left', color: SOFT_BLUE });
const joinBtn = piece(Button);
/**
 * The centre of the button. Its top left corner is 247 - 35 = 212 and 35 - 18.5 = 16.5, just where
 * pangguanObj stands, so neither seems to move when they change places.
 */
const place = { x: 247, y: 35, width: 70, height: 37 };
const pangguanObj = picture('旁观按钮灰色状态', 212, 16.5, drawn('pangguan_btn2'));

/** Lets a drag that begins on it scroll the list. */
export class FriendsListItemUI extends Parser {
  override readonly resource = [...sheet('mainScene'), ...sheet('avater'), ...sheet('public')];
  readonly root = thing(
    'FriendsListItemUI',
    [
      piece(FriendsListItem, { head, nickNameLabel, statusLabel, sexIcon, joinBtn, pangguanObj }),
      piece(Through),
    ],
    [
      picture('背景', 0, 0, drawn('friend_item_bg')),
      ...faceObjects,
      thing('性别', { x: 8, y: 2 }, [sexIcon]),
      thing('昵称', { x: 82, y: 14 }, [nickNameLabel]),
      thing('状态', { x: 82, y: 36 }, [statusLabel]),
      buttonObject('加入按钮', joinBtn, { ...place, source: drawn('pangguan_btn1') }),
      pangguanObj,
    ],
  );
}
