/*
 * Lays out a row of the friends window, used for friends and for those who ask to become one.
 * FriendsItem gets the pieces and decides by the record what the texts and the two buttons say.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Parser, type Piece, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import { buttonObject, face, label, picture } from '../vek/ui/index.ts';
import { FriendsItem } from './FriendsItem.ts';

const drawn = (name: string) => `friends.plist/${name}.png`;

/**
 * One call gives both halves: the avatar for the script to change, and the objects that put it on
 * the screen.
 */
const { avatar: avaterImg, objects: faceObjects } = face(10, 13, 80);
const genderImg = piece(Sprite, { source: drawn('icon_boy'), width: 20, height: 21 });
const nameLabel = label({ size: 22, width: 200, height: 40, shrinks: true });
const descLabel = label({ size: 22, width: 180, height: 30 });
const btn1 = piece(Button, { touchDeley: 0 });
const btn2 = piece(Button, { touchDeley: 0 });
/**
 * Hung last, so it lies over face and labels and takes their taps. It must end before the buttons:
 * it is 470 wide, and the first button begins at 527 - 56 = 471.
 */
const itemBg = piece(Sprite, {
  source: 'public.plist/toumingtu.png',
  width: 470,
  height: 100,
  touchMoveEnabled: false,
});

/**
 * The button is placed by its centre, hence the caption's offset of minus half the width. Each
 * call makes a caption of its own, as the two buttons say different things.
 */
function rowButton(name: string, button: Piece<Button>, x: number): Thing {
  const caption = label({ size: 18, width: 112, height: 50 });
  return buttonObject(name, button, { x, y: 53, source: drawn('friendbtn_1'), width: 112, height: 50 }, [
    thing(`${name}label`, { x: -56, y: -27 }, [caption]),
  ]);
}

export class FriendItemUI extends Parser {
  override readonly resource = ['mail', 'mainScene', 'avater', 'public', 'friends'].flatMap(sheet);
  readonly root = thing(
    'FriendItemUI',
    [piece(FriendsItem, { avaterImg, genderImg, nameLabel, descLabel, btn1, btn2, itemBg })],
    [
      picture('背景', 0, 0, 'mail.plist/bg3.png'),
      ...faceObjects,
      thing('昵称label', { x: 99, y: 31 }, [nameLabel]),
      thing('性别icon', { x: 8, y: 14 }, [genderImg]),
      thing('描述label', { x: 289, y: 36 }, [descLabel]),
      rowButton('按钮1', btn1, 527),
      rowButton('按钮2', btn2, 667),
      thing('背景遮罩', [itemBg]),
    ],
  );
}
