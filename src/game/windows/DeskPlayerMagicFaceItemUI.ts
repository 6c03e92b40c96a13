/*
 * Builds one prop of the row on a player's card, a border of 68 by 68 with the button at its
 * middle, 34 by 34. The fanqie picture is only a start, since DeskPlayerMagicFaceItem dresses the
 * button anew when it gets its data.
 */
import { Button, Sprite, Through } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { buttonObject } from '../../vek/ui/index.ts';
import { DeskPlayerMagicFaceItem } from './DeskPlayerMagicFaceItem.ts';

const drawn = (name: string) => `deskPlayerInfo.plist/${name}.png`;
const face = piece(Button);

export class DeskPlayerMagicFaceItemUI extends Parser {
  override readonly resource = sheet('deskPlayerInfo');
  readonly root = thing(
    'DeskPlayerMagicFaceItemUI',
    [piece(DeskPlayerMagicFaceItem, { face }), piece(Through)],
    [
      thing('表情边框', [piece(Sprite, { source: drawn('propBorder'), width: 68, height: 68 })]),
      buttonObject('魔法表情', face, { x: 34, y: 34, source: drawn('fanqie'), width: 66, height: 66 }),
    ],
  );
}
