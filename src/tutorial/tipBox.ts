/*
 * Builds the box in which the lesson speaks, once and with its parts in place, and hands those
 * parts back so that the caller can set texts and show either the answers or the hint to tap on.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Color, piece, Rect, type Thing, thing } from '../kelo/index.ts';
import { buttonObject, label } from '../vek/ui/index.ts';
import { drawn } from './drawn.ts';

const BROWN = new Color(0.6, 0.55, 0.42);

/** Between a banner and the board, which the pupil reads at the same time, also where a home bar lifts the table. */
const PLACE = { x: 553, y: 54 };
const SIZE = { width: 287, height: 182 };

/** What the pupil is told, and asked. */
export function tipBox() {
  // `as const` keeps 'left' a literal type, which a plain object would widen to string.
  const text = { size: 20, width: 260, textAlign: 'left' } as const;
  const setTipText = label({ ...text, verticalAlign: 'top' });
  const cardTypeTipLabel = label({ ...text, height: 80, verticalAlign: 'top' });
  // Lies where the answer buttons are, 156 being within their 130 to 180, so the two are not to be
  // shown together.
  const continueTip = label({ text: '点击屏幕继续..', size: 18, width: 127, height: 20, color: BROWN });
  // Their order is that of a question's choices. Centres at 45, 133 and 221 with a width of 90 let
  // neighbours overlap by 2.
  const tipButtons = [piece(Button), piece(Button), piece(Button)];
  const tipButtonPanel = thing(
    '按钮组',
    { x: 11, y: 130 },
    [],
    tipButtons.map((button, i) =>
      buttonObject(
        `按钮${i + 1}`,
        button,
        { x: 45 + 88 * i, y: 25, source: 'gameScene.plist/game_button1.png', width: 90, height: 50 },
        [thing('TextField', { x: -45, y: -15 }, [label({ size: 22, width: 90, height: 25 })])],
      ),
    ),
  );
  const background = piece(Sprite, {
    source: drawn('tutorialTip1'),
    scale9Rect: new Rect(16, 16, 2, 2),
    ...SIZE,
  });
  const tip: Thing = thing(
    '提示框',
    PLACE,
    [background],
    [
      thing('提示', { x: 14, y: 8 }, [setTipText]),
      thing('牌型提示', { x: 14, y: 82 }, [cardTypeTipLabel]),
      thing('点击屏幕下一步', { x: 147, y: 156 }, [continueTip]),
      tipButtonPanel,
    ],
  );
  return { tip, setTipText, cardTypeTipLabel, continueTip, tipButtonPanel, tipButtons };
}
