/*
 * Assembles the object tree of a poker table from parts that other modules draw, and wires those
 * parts to one view. Each helper returns its object for the tree together with the pieces that the
 * view needs. The pieces are collected first, then handed to the `view` callback, and last the
 * objects are put in drawing order. Some parts need each other or the view before these exist, so
 * they get a function to call later instead of a value.
 */
import { Box, DrawnHere, Sprite, UIAnchor, UIStretch } from '../../kelo/gui/index.ts';
import {
  Color,
  type Complete,
  type Piece,
  piece,
  Rect,
  type Thing,
  thing,
  Vector2,
} from '../../kelo/index.ts';
import { label } from '../../vek/ui/index.ts';
import { CardLogic } from '../CardLogic.ts';
import { GameEffectPanel } from '../GameEffectPanel.ts';
import type { GameView } from '../GameView.ts';
import { OperatePanelView } from '../OperatePanelView.ts';
import { PlayerView } from '../PlayerView.ts';
import { BEHIND_EDGE } from '../windows/look.ts';
import { backPanel } from './backPanel.ts';
import { board } from './board.ts';
import { pot, type Size } from './chips.ts';
import { chipsFly } from './chipsFly.ts';
import { drawn } from './drawn.ts';
import { operatePanel } from './operatePanel.ts';
import { raisePanel } from './raisePanel.ts';
import { dealer, room, spotlights } from './room.ts';
import { seat } from './seat.ts';
import { tableButtons } from './tableButtons.ts';

/** What a table may have of its own. */
interface Own {
  Seat?: new () => PlayerView;
  OperatePanel?: new () => OperatePanelView;
  /** More objects on the felt, over the cards and chips. */
  onTable?: readonly Thing[];
  sizes?: { bet: Size; pot: Size };
}

const USUAL = { scale: 1, x: 0, y: 0 };
const WHOLE = { width: 960, height: 640 };
/**
 * A function and not a constant, so that the two layers that use it get a `UIStretch` of their
 * own.
 */
const stretched = () => piece(UIStretch, { percentWidth: 100, percentHeight: 100 });

/**
 * A table with all that lies on it and around it. Its behaviour is made of the parts that every table has:
 * `tableScene((parts) => piece(GameView, parts))`.
 */
export function tableScene(view: (parts: Complete<GameView>) => Piece<GameView>, own: Own = {}): Thing[] {
  // A default is taken when a member is left out. `sizes` is replaced as a whole, so a table that
  // changes the bets must give the size of the pot as well.
  const {
    Seat = PlayerView,
    OperatePanel = OperatePanelView,
    onTable = [],
    sizes = { bet: USUAL, pot: USUAL },
  } = own;

  const { object: roomObject, mangzhuLabel } = room();
  const { object: dealerObject, heguan, daShangBtn } = dealer();
  const { object: lightsObject, lights } = spotlights();
  const { object: boardObject, publicCardsPanel } = board();
  const { object: potObject, panel: dichichipPanel } = pot(sizes.pot);
  const { object: chipsFlyObject, chipsFlyPanel } = chipsFly(sizes);
  const { object: buttonsObject, ...buttons } = tableButtons();
  // The operating panel and the raise panel refer to each other, and the view refers to both. The
  // two functions break that circle: they may be called only after `tableScene` has set the
  // constants, since an earlier call would throw a ReferenceError.
  const { object: operateObject, operatePanelView } = operatePanel(
    OperatePanel,
    () => raiseChipsPanel,
    () => gameView,
  );
  const nowRankLabel = label({ text: '当前排名：-/-', size: 22, width: 170, height: 30 });
  const { object: raiseObject, raiseChipsPanel } = raisePanel(operatePanelView, [
    buttons.buyScoreBtn,
    buttons.shopButton,
    buttons.dayTaskButton,
  ]);
  const { object: backObject, backPanelView } = backPanel(() => gameView);
  const cardLogic = piece(CardLogic);
  // One piece shared by the effects panel and all ten seats.
  const speech = piece(DrawnHere);
  const gameEffectPanel = piece(GameEffectPanel, { heguan, speech });

  const around = { cardLogic, publicCardsPanel, chipsFlyPanel, gameEffectPanel, operatePanelView };
  // A seat's place in this list is its number, from 0 to 9, and `players` keeps that order. The
  // tree below lists the seats in another order, so it looks them up by number.
  const seats = Array.from({ length: 10 }, (_, number) =>
    seat(number, Seat, { ...around, gameView: () => gameView }, sizes.bet, speech),
  );

  const nextFrameTip = label({ size: 20, width: 200, height: 25, textAlign: 'left' });
  /** A tap on the table closes what is open, and reaches the seats below. */
  const bgArea = piece(Box, { ...WHOLE, alpha: 0, mouseEnabled: true, mouseThrough: true });
  // The picture begins `BEHIND_EDGE` to the left of its object and is wider by the same amount, so
  // its right edge stays at 310 whatever that constant is.
  const cardTypePanel = piece(Sprite, {
    source: drawn('cardType'),
    width: 310 + BEHIND_EDGE,
    height: 638,
    position: new Vector2(-BEHIND_EDGE, 0),
    scale9Rect: new Rect(2, 100, 2, 400),
    mouseEnabled: true,
  });
  /** While the game plays for the user, a tap anywhere ends that. */
  const hostingRct = piece(Box, { ...WHOLE, color: Color.black, alpha: 0.2, mouseEnabled: true });
  const hostingIMG = piece(Sprite, { source: drawn('hostingBg'), width: 124, height: 27 });

  // The callback runs at once, so everything it is given must have been made above this point.
  const gameView: Piece<GameView> = view({
    ...buttons,
    ...around,
    players: seats.map(({ player }) => player),
    lights,
    raiseChipsPanel,
    dichichipPanel,
    backPanelView,
    nextFrameTip,
    mangzhuLabel,
    nowRankLabel,
    hostingRct,
    hostingIMG,
    bgArea,
    cardTypePanel,
    daShangBtn,
  });

  // Later objects lie over earlier ones. The tap layer therefore comes after the seats and lets
  // touches through to them, while the buttons and panels come after it and get their taps first.
  // The hosting layer stands near the end to cover all of these.
  return [
    thing('脚本组', [], [thing('GameView', [gameView]), thing('CardLogic', [cardLogic])]),
    chipsFlyObject,
    roomObject,
    thing(
      '玩家列表',
      [piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0 })],
      [
        thing('Box', [piece(Box, { ...WHOLE, alpha: 0 })]),
        dealerObject,
        lightsObject,
        // The user's seat and, over it, an onlooker's come last.
        ...[1, 2, 3, 4, 5, 6, 7, 8, 0, 9].map((number) => seats[number].object),
        boardObject,
        potObject,
        thing('下一局提示', { x: 383, y: 181 }, [nextFrameTip]),
        ...onTable,
      ],
    ),
    // Between the dealer and the lantern, which hangs further out on a wider screen.
    thing('当前排名', [nowRankLabel, piece(UIAnchor, { horizontalCenter: 180, top: 16 })]),
    thing('触摸层', [bgArea, stretched()]),
    thing('动画层', [gameEffectPanel]),
    buttonsObject,
    operateObject,
    raiseObject,
    backObject,
    thing('牌型面板', [cardTypePanel, piece(UIAnchor, { left: 0, top: 0 })]),
    thing('托管触摸层', [hostingRct, stretched()]),
    thing('托管中', [hostingIMG, piece(UIAnchor, { horizontalCenter: 1, verticalCenter: 170 })]),
  ];
}
