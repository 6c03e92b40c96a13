import { type DrawnHere, Mask, Progress, Sprite, Through } from '../../kelo/gui/index.ts';
import { Color, type Complete, type Piece, piece, thing, Vector2 } from '../../kelo/index.ts';
import { label, picture } from '../../vek/ui/index.ts';
import type { PlayerView } from '../PlayerView.ts';
import { bet, type Size } from './chips.ts';
import { drawn } from './drawn.ts';
import { FAN, HAND, holeCards } from './holeCards.ts';
import { ownParts } from './ownSeat.ts';

/** Where the dealer's mark and the backs of the cards lie, on either side of the table. */
const LEFT = { mark: -13, backs: [88, 98] };
const RIGHT = { mark: 96, backs: [-10, 0] };

/** By seat, 0 to 8, clockwise from the bottom. The chips of the bet lie towards the board. */
const PLACES = [
  { x: 431, y: 434.5, chips: { x: -5, y: -29 }, ...LEFT },
  { x: 236, y: 434.5, chips: { x: -5, y: -29 }, ...LEFT },
  { x: 83, y: 370.5, chips: { x: 38, y: -31 }, ...LEFT },
  { x: 83, y: 143.5, chips: { x: 38, y: 118 }, ...LEFT },
  { x: 254, y: 53.5, chips: { x: -4, y: 118 }, ...LEFT },
  { x: 596, y: 53.5, chips: { x: -4, y: 118 }, ...RIGHT },
  { x: 779, y: 143.5, chips: { x: -50, y: 118 }, ...RIGHT },
  { x: 780, y: 370.5, chips: { x: -48, y: -31 }, ...RIGHT },
  { x: 626.5, y: 434.5, chips: { x: -5, y: -29 }, ...RIGHT },
];

const LILAC = new Color(0.82, 0.79, 0.91);
const GOLD = new Color(0.98, 0.73, 0.28);

/** What a seat knows of the table around it. */
type Around = Pick<
  Complete<PlayerView>,
  'gameView' | 'cardLogic' | 'publicCardsPanel' | 'chipsFlyPanel' | 'gameEffectPanel' | 'operatePanelView'
>;

/**
 * A seat of the table, 0 to 9. The view reads the number from the object's name. Seat 9, an onlooker's,
 * lies where seat 0 does; only one of them shows.
 */
export function seat(
  number: number,
  Seat: new () => PlayerView,
  around: Around,
  betSize: Size,
  speech: Piece<DrawnHere>,
) {
  const { x, y, mark, backs, chips } = PLACES[number % PLACES.length];
  const isOwn = number === 0;

  const playerBg = piece(Sprite, { source: drawn('playerBg'), width: 105, height: 105 });
  const victoryLine = piece(Sprite, { source: drawn('victoryLine'), width: 203, height: 203 });
  // A face is cut to its round frame when somebody sits down: ten at once would hold the table up.
  const head = piece(Sprite, { width: 107, height: 115 });
  const nickNameLabel = line(LILAC);
  const moneyLabel = line(GOLD);
  const clock = 'res/resource/progressTimerBg.png';
  const progressTimer = piece(Progress, { source: clock, width: 105, height: 104 });
  const bankerIcon = piece(Sprite, { source: drawn('bankerIcon'), width: 21, height: 21 });
  const { object: cardObjects, ...cards } = holeCards(backs, isOwn ? HAND : FAN);
  const { panel: chipPanel, object: betObject } = bet(chips, betSize);
  const own = isOwn ? ownParts() : null;

  const playerInfoPanel = thing(
    '玩家信息',
    [piece(Through)],
    [
      thing(
        '头像组',
        { x: 3, y: 3 },
        [piece(Mask)],
        [
          picture('头像遮罩', 0, 0, drawn('touxiangkuang'), { width: 99, height: 99 }),
          thing('头像', { x: -4, y: -11 }, [head]),
        ],
      ),
      thing(
        '昵称栏',
        { x: 7, y: 75 },
        [piece(Sprite, { source: drawn('myinfo'), width: 106, height: 47 })],
        [thing('昵称', { x: 45, y: 14 }, [nickNameLabel]), thing('筹码数', { x: 45, y: 34 }, [moneyLabel])],
      ),
      thing('进度条', [progressTimer]),
      thing('庄家图标', { x: mark, y: 8 }, [bankerIcon]),
      // What is said must not hide the user's cards.
      ...(isOwn ? [thing('聊天', [speech])] : []),
      cardObjects,
      ...(own ? [own.handKind] : []),
      betObject,
      ...(own ? [own.fields.risksWarningTip] : []),
    ],
  );

  const player = piece(Seat, {
    ...around,
    ...cards,
    ...own?.fields,
    playerBg,
    victoryLine,
    playerInfoPanel,
    head,
    nickNameLabel,
    moneyLabel,
    progressTimer,
    bankerIcon,
    chipPanel,
  });
  const object = thing(
    `player${number}`,
    { x, y },
    // A sprite without a picture: its opacity is that of the whole seat.
    [player, piece(Sprite)],
    [thing('背景', [playerBg]), thing('胜利框', { x: -49, y: -49 }, [victoryLine]), playerInfoPanel],
  );
  return { player, object };
}

/** A line on the name bar, around its point. */
function line(color: Color) {
  const box = { width: 78, height: 18, position: new Vector2(-39, -9) };
  return label({ ...box, size: 18, shrinks: true, color });
}
