import { Box, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { piece, thing } from '../../kelo/index.ts';
import { ChipsFlyPanel } from '../ChipsFlyPanel.ts';
import type { Size } from './chips.ts';

type Point = readonly [x: number, y: number];

/** By seat, 0 to 8. */
const SEATS: readonly Point[] = [
  [471.5, 476.5],
  [276.5, 476.5],
  [124.5, 411.5],
  [124.5, 185.5],
  [295.5, 96.5],
  [636.5, 95.5],
  [820.5, 185.5],
  [822, 409],
  [668.5, 476.5],
];

/** By seat too, in front of each. */
const BETS: readonly Point[] = [
  [427, 405],
  [231.5, 404.5],
  [121.5, 338.5],
  [121.5, 260.5],
  [250.5, 170.5],
  [592.5, 170.5],
  [729.5, 260.5],
  [732.5, 338.5],
  [622.5, 404.5],
];

const POT: Point = [412, 172];

/** An anchor counts by its place and size; nobody sees it. */
const anchor = () => piece(Sprite, { source: 'gameScene.plist/score1.png', width: 23, height: 23, alpha: 0 });

/** The layer of the places that chips fly between, and the component that knows them. Bets and pot may be moved. */
export function chipsFly({ bet, pot }: { bet: Size; pot: Size }) {
  const dichifly = anchor();
  const seatAnchors = SEATS.map(anchor);
  const betAnchors = BETS.map(anchor);
  const place = (name: string, [x, y]: Point, sprite: typeof dichifly, moved = { x: 0, y: 0 }) =>
    thing(name, { x: x + moved.x, y: y + moved.y }, [sprite]);

  const chipsFlyPanel = piece(ChipsFlyPanel, {
    dichifly,
    // An onlooker, in seat 9, shares the places of seat 0.
    fly0: [...seatAnchors, seatAnchors[0]],
    fly1: [...betAnchors, betAnchors[0]],
  });
  const object = thing(
    '筹码飘坐标记录动层',
    [chipsFlyPanel, piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0 })],
    [
      thing('Box', [piece(Box, { width: 960, height: 640, alpha: 0 })]),
      place('底池飞筹码位置', POT, dichifly, pot),
      ...SEATS.map((point, seat) => place(`玩家${seat}飞筹码0`, point, seatAnchors[seat])),
      ...BETS.map((point, seat) => place(`玩家${seat}飞筹码1`, point, betAnchors[seat], bet)),
    ],
  );
  return { chipsFlyPanel, object };
}
