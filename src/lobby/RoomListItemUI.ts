/*
 * Builds the object tree of one list row: two cards side by side under a root that carries
 * RoomListItem. The root piece is given both cards, so that the data of a row can be passed on to
 * them.
 */
import { Button, Sprite, Through } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { label } from '../vek/ui/index.ts';
import { RoomCard } from './RoomCard.ts';
import { RoomListItem } from './RoomListItem.ts';

const drawn = (name: string) => `roomList.plist/${name}.png`;

/**
 * The same pieces go into the fields of RoomCard and into the tree, so what the card writes shows
 * up in the objects placed here. A piece in one but not the other would leave a label that nobody
 * sees or a field that is never set.
 */
function roomCard(place: 1 | 2, x: number) {
  const line = () => label({ size: 20, width: 220, height: 30, textAlign: 'left' });
  const title = piece(Sprite, { source: drawn('roomTitle1') });
  const anteIcon = piece(Sprite, { source: drawn('preScoreIcon') });
  const [takeMoney, blinds, ante] = [line(), line(), line()];
  const card = piece(RoomCard, { title, takeMoney, blinds, ante, anteIcon });
  const object = thing(
    `房间${place}`,
    { x },
    [piece(Sprite, { source: drawn('roomBg1') }), piece(Button), card],
    [
      thing(`房间标题${place}`, { x: 105 }, [title]),
      thing(`携带${place}`, { x: 26, y: 55 }, [takeMoney]),
      thing(`盲注${place}`, { x: 26, y: 89 }, [blinds]),
      thing(`前注${place}`, { x: 26, y: 123 }, [ante]),
      thing(`前注图标${place}`, [anteIcon]),
    ],
  );
  return { card, object };
}

/**
 * The right card begins 451 - 14 = 437 further along than the left one.
 */
const left = roomCard(1, 14);
const right = roomCard(2, 451);

/** Lets a drag that begins on a card scroll the list. */
export class RoomListItemUI extends Parser {
  override readonly resource = sheet('roomList');
  readonly root = thing(
    'RoomListItemUI',
    [piece(RoomListItem, { card1: left.card, card2: right.card }), piece(Through)],
    [left.object, right.object],
  );
}
