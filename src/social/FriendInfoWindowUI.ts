/*
 * Lays out the card of one player: face and gender at the left, four captioned lines at the right,
 * and one button below. FriendPlayerWin gets the value labels, not the captions, and fills them
 * when it learns who the player is and what the record says.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Color, Parser, type Piece, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import { buttonObject, CAPTION, label, mask, windowObjects } from '../vek/ui/index.ts';
import { FriendPlayerWin } from './FriendPlayerWin.ts';

const drawn = (name: string) => `friends.plist/${name}.png`;
const CARD = { panel: { source: drawn('bg_playerinfo'), width: 370, height: 213 } };

const DARK_GREY = new Color(0.2, 0.2, 0.2);

const btn = piece(Button);
/**
 * The same button stands in both places: as btn it does its work in FriendPlayerWin, as
 * closeButton it shuts the card. A second piece here would part the two.
 */
const parts = { maskBg: mask(0.4, DARK_GREY), closeButton: btn, btn };
const btnLabel = label({ text: '加为好友', size: 18, width: 100, height: 30 });
const avaterImg = piece(Sprite, { source: 'avater.plist/man1.png', width: 80, height: 86 });
const genderImg = piece(Sprite, { source: drawn('icon_boy') });
/**
 * In the order of the names. The games played get 126 instead of 144 because their caption is
 * longer: 74 + 126 and 56 + 144 both end 200 from the caption's start.
 */
const [nameLabel, chipsLabel, gameTimesLabel, winRateLabel] = [144, 144, 126, 144].map((width) =>
  label({ size: 18, width, height: 30, textAlign: 'left', shrinks: true }),
);

/**
 * The value hangs under its caption, so width is the distance from the caption's left edge, not
 * from the card's.
 */
function line(caption: string, y: number, value: Piece, width = 56): Thing {
  const text = label({ text: `${caption}：`, size: 18, height: 30, textAlign: 'left', color: CAPTION });
  return thing(caption, { x: 152, y }, [text], [thing(`${caption}label`, { x: width }, [value])]);
}

export class FriendInfoWindowUI extends Parser {
  override readonly resource = [...sheet('friends'), ...sheet('avater')];
  readonly root = thing(
    'FriendInfoWindowUI',
    [
      piece(FriendPlayerWin, {
        ...parts,
        btnLabel,
        avaterImg,
        genderImg,
        nameLabel,
        chipsLabel,
        gameTimesLabel,
        winRateLabel,
      }),
    ],
    windowObjects(parts, CARD, [
      thing(
        '头像背景',
        { x: 22, y: 26 },
        [piece(Sprite, { source: drawn('bgavater') })],
        [thing('头像icon', { x: 5, y: 5 }, [avaterImg]), thing('性别icon', { x: 94, y: -2 }, [genderImg])],
      ),
      buttonObject('按钮', btn, { x: 67, y: 158, source: drawn('friendbtn_2'), width: 88, height: 38 }, [
        thing('按钮label', { x: -50, y: -17 }, [btnLabel]),
      ]),
      line('昵称', 32, nameLabel),
      line('财富', 70, chipsLabel),
      line('总局数', 108, gameTimesLabel, 74),
      line('胜率', 146, winRateLabel),
    ]),
  );
}
