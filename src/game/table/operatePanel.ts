/*
 * Builds the user's controls in a hand: three buttons, three tick boxes over the same places, and
 * one of each for showing cards. The pieces are made first, then given both to the view and to the
 * tree, so the view acts on what is drawn. The raise panel and the game view come as functions and
 * are passed on uncalled, since raisePanel in turn needs the piece that is made here.
 */
import { Button, CheckBox, Sprite, UIAnchor, UIButtonScale } from '../../kelo/gui/index.ts';
import { type Piece, piece, type Thing, thing, Vector2 } from '../../kelo/index.ts';
import { label, pressable } from '../../vek/ui/index.ts';
import type { GameView } from '../GameView.ts';
import type { OperatePanelView } from '../OperatePanelView.ts';
import type { RaiseChipsPanel } from '../RaiseChipsPanel.ts';
import { drawn } from './drawn.ts';

/**
 * Buttons and boxes share this size, so one can take the other's place. The offsets in action and
 * choice are written for it and must change with it.
 */
const SIZE = { width: 187, height: 69 };

/** The panel's corner: it stands still whatever it shows. */
export const PANEL_CORNER = { right: 592, bottom: 69.5 };

/** The user's choices in a hand: buttons for the turn, boxes to tick before it. */
export function operatePanel(
  OperatePanel: new () => OperatePanelView,
  raiseChipsPanel: () => Piece<RaiseChipsPanel>,
  gameView: () => Piece<GameView>,
) {
  const qipaiButton = piece(Button);
  const genzhuButton = piece(Button);
  // It rests with all others: the next tap sends the raise.
  const jiazhuButton = piece(Button, { touchDeley: 0 });
  const showCards = piece(Button);
  const ranghuoqiButton = piece(CheckBox);
  const zidongrangpaiButton = piece(CheckBox);
  const genrenhezhuButton = piece(CheckBox);
  const gameEndShowCard = piece(CheckBox);

  const operateGroup = thing(
    '操作按钮组',
    { y: -11 },
    [],
    [
      action('弃牌按钮', qipaiButton, { x: 84, y: 33 }, 'qipaiBtn', '弃牌'),
      action('跟注按钮', genzhuButton, { x: 280, y: 33 }, 'game_button1', '跟注'),
      action('加注按钮', jiazhuButton, { x: 471, y: 33 }, 'button0', '加注'),
    ],
  );
  // Lies over the button group: the first button's picture starts at 84 - 86.5 = -2.5, the first
  // box at -2. Shown together, the two groups would cover each other.
  const autoOperateGroup = thing(
    '自动操作按钮组',
    { y: -11 },
    [],
    [
      choice('让或弃按钮', ranghuoqiButton, { x: -2, y: 4 }, '让/弃牌'),
      choice('自动让牌按钮', zidongrangpaiButton, { x: 193, y: 4 }, '自动让牌'),
      choice('跟任何注按钮', genrenhezhuButton, { x: 385, y: 4 }, '跟任何注'),
    ],
  );
  const operatePanelView = piece(OperatePanel, {
    gameView,
    raiseChipsPanel,
    operateGroup,
    qipaiButton,
    genzhuButton,
    jiazhuButton,
    autoOperateGroup,
    ranghuoqiButton,
    zidongrangpaiButton,
    genrenhezhuButton,
    showCards,
    gameEndShowCard,
  });
  // The last two stand outside the groups but in their third place. They add the groups' shift of
  // -11 themselves: 33 - 11 = 22 for the button, 4 - 11 = -7 for the box.
  const object = thing(
    '操作面板',
    { boundsChildrenEnabled: false },
    [operatePanelView, piece(UIAnchor, PANEL_CORNER)],
    [
      operateGroup,
      autoOperateGroup,
      action('亮牌', showCards, { x: 472, y: 22 }, 'game_button1', '亮牌'),
      choice('结束时亮牌', gameEndShowCard, { x: 385, y: -7 }, '结束时亮牌'),
    ],
  );
  return { operatePanelView, object };
}

interface Place {
  x: number;
  y: number;
}

/**
 * The place lies inside the button, not at its corner as in choice: the picture starts 86.5 to the
 * left of it and 29.5 above.
 */
function action(name: string, button: Piece<Button>, place: Place, face: string, text: string): Thing {
  const look = piece(Sprite, { source: drawn(face), ...SIZE, position: new Vector2(-86.5, -29.5) });
  const caption = label({ text, size: 22, width: 160, height: 30, position: new Vector2(-75, -15) });
  return thing(name, place, [look, button, pressable()], [thing('TextField', { x: 3, y: 2 }, [caption])]);
}

/** The frame shrinks under a finger with all that is on it. */
function choice(name: string, box: Piece<CheckBox>, place: Place, text: string): Thing {
  const frame = piece(Sprite, {
    source: drawn('checkBox'),
    ...SIZE,
    position: new Vector2(-93.5, -34.5),
    mouseEnabled: true,
  });
  // Moved by half of SIZE, while the frame is moved back by as much: the corner stays at the
  // place, but the origin is the middle, so the box shrinks evenly from all sides.
  const upSprite = thing(
    'upSprite',
    { x: 93.5, y: 34.5 },
    [frame],
    [
      thing('downSprite', { x: -78, y: -27 }, [
        piece(Sprite, { source: drawn('checkBox_1'), width: 26, height: 45 }),
      ]),
      thing('TextField', { x: -62, y: -19 }, [label({ text, size: 22, width: 140, height: 30 })]),
    ],
  );
  const shrink = piece(UIButtonScale, {
    eventTarget: frame,
    tweenTarget: upSprite,
    scaleWhenDown: new Vector2(0.95, 0.95),
    duration: 0.05,
  });
  return thing(name, place, [box, shrink], [upSprite]);
}
