/*
 * Builds the panel for choosing a raise: the amount on top, four quick buttons below it and a
 * slider beside them. It takes the operate panel's piece itself, so that panel has to be built
 * first; operatePanel gets this one through a function, which breaks the circle.
 */
import { Button, Slider, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { type Piece, piece, type Thing, thing } from '../../kelo/index.ts';
import { buttonObject, label, picture } from '../../vek/ui/index.ts';
import type { OperatePanelView } from '../OperatePanelView.ts';
import { RaiseChipsPanel } from '../RaiseChipsPanel.ts';
import { drawn } from './drawn.ts';

/** How much to raise: some usual amounts, and a slider for all others. */
export function raisePanel(operatePanelView: Piece<OperatePanelView>, behind: Piece[]) {
  const moneyLabel = label({ size: 24, width: 160, height: 40 });
  // quickButton runs once for each place, so these are four separate pieces.
  const [jiazhuBtn1, jiazhuBtn2, jiazhuBtn3, allInBtn] = Array.from({ length: 4 }, quickButton);
  // Both tracks and the thumb share a middle: 2 + 31 / 2 and 6 + 23 / 2 give 17.5, and -3 + 42 / 2
  // gives 18. Another picture size needs another offset in the tree below.
  const downSprite = piece(Sprite, { source: drawn('track2'), width: 31, height: 441 });
  const upSprite = piece(Sprite, { source: drawn('track1'), width: 23, height: 435 });
  const headSprite = piece(Sprite, { source: drawn('thumb'), width: 42, height: 43, mouseEnabled: true });
  const sliderMoney = piece(Slider, { downSprite, upSprite, headSprite, state: 'DownToUp' });
  const raiseChipsPanel = piece(RaiseChipsPanel, {
    operatePanelView,
    moneyLabel,
    jiazhuBtn1,
    jiazhuBtn2,
    jiazhuBtn3,
    allInBtn,
    sliderMoney,
    behind,
  });

  // The background keeps a finger from what lies beneath, whose tap closes the panel.
  const background = { source: drawn('jiazhuDi'), width: 173, height: 550, mouseEnabled: true };
  // The background comes first, so that all the rest is drawn over it. On the screen the quick
  // buttons run from jiazhuBtn3 at the top to allInBtn at the bottom, not in the order of this
  // list.
  const object = thing(
    '加注面板',
    [raiseChipsPanel, piece(UIAnchor, { right: 28, bottom: 72 })],
    [
      thing('加注背景', [piece(Sprite, background)]),
      picture('加注数量背景', 6, 9, drawn('jiazhuNum'), { width: 160, height: 51 }),
      thing('加注数量文本', { x: 5, y: 13 }, [moneyLabel]),
      quickRaise('加注1', jiazhuBtn1, 372, '加注值'),
      quickRaise('加注2', jiazhuBtn2, 279, '加注值'),
      quickRaise('加注3', jiazhuBtn3, 192, '加注值'),
      quickRaise('allIn', allInBtn, 463, 'allin文本', 'All In'),
      thing(
        '加注拖条',
        { x: 127, y: 84 },
        [sliderMoney],
        [
          thing('downSprite', { x: 2, y: 1 }, [downSprite]),
          thing('upSprite', { x: 6, y: 6 }, [upSprite]),
          thing('headSprite', { x: -3 }, [headSprite]),
        ],
      ),
    ],
  );
  return { raiseChipsPanel, object };
}

/**
 * A constant, so raisePanel must not be called before this module has loaded.
 */
const quickButton = () => piece(Button, { disabled: drawn('jiazhuBtnBg2') });

/**
 * Only the all-in button brings its words along. The caption counts from the button's middle: it
 * spans -39 to 41 on a face that spans -48 to 48.
 */
function quickRaise(name: string, button: Piece<Button>, y: number, textName: string, text = ''): Thing {
  const caption = label({ text, size: 20, width: 80, height: 25, shrinks: true });
  return buttonObject(name, button, { x: 60, y, source: drawn('jiazhuBtnBg1'), width: 96, height: 60 }, [
    thing(textName, { x: -39, y: -11 }, [caption]),
  ]);
}
