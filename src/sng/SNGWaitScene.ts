/*
 * Lays out the scene in which a player waits for a match to fill: a table and a dealer as scenery,
 * a line of text and a back button. SNGWaitView is handed the text and the button and does the
 * rest.
 */
import { Button, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { backButtonObject, backdrop, label } from '../vek/ui/index.ts';
import { SNGWaitView } from './SNGWaitView.ts';

const BACKGROUND = 'res/resource/loadGameScene.png';
const TABLE = 'res/resource/loadScene/loadScenetabel.png';
const DEALER = 'res/resource/loadScene/loadScenewoman.png';
const STRIP = 'res/resource/sngWaitTextBg.png';

/**
 * SNGWaitView writes the text, so it starts without one.
 */
const watingLabel = label({ size: 26, width: 600, height: 40 });
const backButton = piece(Button);

export class SNGWaitScene extends Parser {
  override readonly resource = [BACKGROUND, TABLE, DEALER, ...sheet('public')];
  /** Nobody waits for what is hidden. */
  override readonly laterResource = [STRIP];
  /**
   * Text and strip share a middle line: 300 + 40 / 2 and 288 + 64 / 2 are both 320. The strip
   * starts inactive, which is why its picture can be loaded later.
   */
  readonly root = [
    thing('SNGWaitView', [piece(SNGWaitView, { watingLabel, backButton })]),
    thing(
      '背景组',
      [],
      [
        backdrop(BACKGROUND),
        thing('桌子', [
          piece(Sprite, { source: TABLE, width: 800, height: 344 }),
          piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0 }),
        ]),
      ],
    ),
    thing('荷官图标', [
      piece(Sprite, { source: DEALER, width: 172, height: 181 }),
      piece(UIAnchor, { horizontalCenter: 0, top: 8 }),
    ]),
    backButtonObject(backButton),
    thing('等待信息文本', { y: 300 }, [watingLabel, piece(UIAnchor, { horizontalCenter: 0 })]),
    thing('等待信息背景', { y: 288, active: false }, [
      piece(Sprite, { source: STRIP, width: 620, height: 64 }),
      piece(UIAnchor, { horizontalCenter: 0 }),
    ]),
  ];
}
