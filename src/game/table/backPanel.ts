/*
 * Builds the panel that holds the three buttons for leaving a table. The button pieces are made
 * first and then handed both to the view and to the tree, so the view works on the very buttons
 * that show. The caller gets the view's piece and the finished object.
 */
import { Button, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { type Piece, piece, Rect, type Thing, thing, Vector2 } from '../../kelo/index.ts';
import { buttonObject, picture } from '../../vek/ui/index.ts';
import { BackPanelView } from '../BackPanelView.ts';
import type { GameView } from '../GameView.ts';
import { BEHIND_EDGE } from '../windows/look.ts';
import { drawn } from './drawn.ts';

/** The ways out of a table. */
export function backPanel(gameView: () => Piece<GameView>) {
  const backButton = piece(Button);
  const changeTableButton = piece(Button, { disabled: drawn('changeTableBtn1') });
  const standUpButton = piece(Button, { disabled: drawn('standUpBtn1') });
  // gameView is passed on uncalled, so its piece need not exist yet while the panel is built.
  const backPanelView = piece(BackPanelView, { backButton, changeTableButton, standUpButton, gameView });

  // The background keeps a finger from what lies beneath, whose tap closes the panel.
  const background = {
    source: drawn('backPanelBg'),
    width: 206 + BEHIND_EDGE,
    height: 228,
    position: new Vector2(-BEHIND_EDGE, 0),
    scale9Rect: new Rect(2, 100, 2, 50),
    mouseEnabled: true,
  };
  const object = thing(
    '返回面板',
    [piece(UIAnchor, { left: 0, top: 0 }), backPanelView],
    [
      thing('背景', [piece(Sprite, background)]),
      line('分割线1', 71),
      way('返回按钮', backButton, 37, 'backBtn0'),
      line('分割线2', 149),
      way('换桌按钮', changeTableButton, 112, 'changeTableBtn0'),
      way('站起按钮', standUpButton, 187, 'standUpBtn0'),
    ],
  );
  return { backPanelView, object };
}

const line = (name: string, y: number): Thing =>
  picture(name, 0, y, drawn('backPanelLine'), { width: 205, height: 2 });

/**
 * Buttons lie around their point: 103 is the middle of the 206 that the background shows on
 * screen. At y 37 the first spans 16 to 58, clear of the line at 71.
 */
const way = (name: string, button: Piece<Button>, y: number, face: string): Thing =>
  buttonObject(name, button, { x: 103, y, source: drawn(face), width: 132, height: 42, pressedScale: 0.9 });
