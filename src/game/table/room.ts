/*
 * Builds three separate parts of the scene: the room with its blinds, the dealer, and a light for
 * each seat. Each function returns its tree together with the pieces a caller has to reach later.
 */
import { Button, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { Color, piece, thing, Vector2 } from '../../kelo/index.ts';
import { backdrop, label, pressable } from '../../vek/ui/index.ts';
import { drawn } from './drawn.ts';

/**
 * The order counts, as the next line takes the terrace and the table by position. TABLE_FILES
 * spreads the same list, so a picture changed here is changed there too.
 */
export const ROOM_PICTURES = ['res/resource/gameBg.png', 'res/resource/table_blue.png'];
const [TERRACE, TABLE] = ROOM_PICTURES;

/** The terrace and the table on it, with the blinds written on the felt. */
export function room() {
  const mangzhuLabel = label({
    size: 18,
    width: 226,
    height: 29,
    shrinks: true,
    color: new Color(0.66, 0.78, 0.97),
  });
  // The label is 226 wide and the plate 300, so a shift of 37 leaves the same margin on both
  // sides: 37 + 226 + 37.
  const plate = { source: drawn('blindsBg'), width: 300, height: 29, position: new Vector2(-37, 0) };
  const object = thing(
    '背景组',
    [],
    [
      backdrop(TERRACE),
      thing('桌子', [
        piece(Sprite, { source: TABLE, width: 830, height: 412 }),
        piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0 }),
      ]),
      thing('当前盲注', [
        piece(Sprite, plate),
        mangzhuLabel,
        piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 70 }),
      ]),
    ],
  );
  return { mangzhuLabel, object };
}

/** The dealer, who takes tips. */
export function dealer() {
  const heguan = piece(Sprite, { source: drawn('heguanIcon'), width: 132, height: 139 });
  const daShangBtn = piece(Button);
  // Shifted by half of its size, the sign has its middle on its point and is tilted around that,
  // not around a corner.
  const sign = { source: drawn('dashang'), width: 47, height: 44, position: new Vector2(-23.5, -22) };
  const object = thing(
    '荷官',
    { x: 410.55, y: 20.5 },
    [],
    [
      thing('荷官图标', [heguan]),
      thing('打赏按钮', { x: 19.5, y: 36, rotation: 13 }, [piece(Sprite, sign), daShangBtn, pressable()]),
    ],
  );
  return { heguan, daShangBtn, object };
}

/** Where the light falls from each seat, 0 to 8, onto the table. */
const LIGHTS = [
  { x: 418, y: 286, width: 132, height: 234 },
  { x: 221, y: 279, width: 289, height: 281 },
  { x: 183, y: 280, width: 322, height: 187 },
  { x: 164, y: 167, width: 340, height: 154 },
  { x: 299, y: 112, width: 202, height: 211 },
  { x: 468, y: 114, width: 199, height: 208 },
  { x: 460, y: 195, width: 332, height: 129 },
  { x: 470, y: 282, width: 321, height: 179 },
  { x: 466, y: 280, width: 289, height: 281 },
];

/** One shows at a time: whose turn it is. */
export function spotlights() {
  // Pictures count from 1, seats and object names from 0: seat 0 gets the picture light1 in the
  // object light0. The index in lights is the seat.
  const lights = LIGHTS.map(({ width, height }, seat) =>
    piece(Sprite, { source: drawn(`light${seat + 1}`), width, height }),
  );
  const object = thing(
    '灯泡组',
    [],
    LIGHTS.map(({ x, y }, seat) => thing(`light${seat}`, { x, y }, [lights[seat]])),
  );
  return { lights, object };
}
