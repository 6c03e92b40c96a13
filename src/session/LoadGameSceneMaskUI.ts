/*
 * Lays out the screen for the way to a table: two stretched backgrounds, the table, the dealer, a
 * strip with a tip, and a loading text with a ring. The tip and the ring are constants because
 * each is used twice, once in the tree and once as a field of LoadGameSceneMask, which writes a
 * random tip into tipText when it starts.
 */
import { Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Parser, piece, type Thing, thing, Vector2 } from '../kelo/index.ts';
import { label } from '../vek/ui/index.ts';
import { LoadGameSceneMask } from './LoadGameSceneMask.ts';

const BACKGROUND = 'res/resource/loadGameScene.png';
const TABLE = 'res/resource/loadScene/loadScenetabel.png';
const DEALER = 'res/resource/loadScene/loadScenewoman.png';
const STRIP = 'res/resource/loadScene/loadScenebgg.png';
/** It is there since the start screen, while all else of this screen may come late. */
const RING = 'res/resource/loadScene/loadSceneloading1.png';

const background = piece(Sprite, { source: BACKGROUND, width: 960, height: 640, mouseEnabled: true });
const tipText = label({ size: 20, width: 900, height: 35 });
/**
 * Half of 80 to the left and up puts the middle of the ring on the origin of its thing.
 */
const loading1 = piece(Sprite, { source: RING, width: 80, height: 80, position: new Vector2(-40, -40) });

function picture(
  name: string,
  source: string,
  [width, height]: [number, number],
  place: { top?: number; bottom?: number; verticalCenter?: number },
  children: Thing[] = [],
): Thing {
  // Centred across the screen; place adds the vertical position, such as 8 from the top for the
  // dealer.
  const anchor = piece(UIAnchor, { horizontalCenter: 0, ...place, onGlass: true });
  return thing(name, [piece(Sprite, { source, width, height }), anchor], children);
}

/** Covers everything while the player is brought to a table. */
export class LoadGameSceneMaskUI extends Parser {
  /**
   * Has to name each picture used in the tree below, or the test of all screens fails.
   */
  override readonly resource = ['res/resource/loginBg.png', BACKGROUND, TABLE, DEALER, STRIP, RING];
  readonly root = thing(
    'LoadGameSceneMaskUI',
    [piece(LoadGameSceneMask, { tipText, loading1, interval: 4 })],
    [
      thing('衬底', [
        piece(Sprite, { source: 'res/resource/loginBg.png', width: 960, height: 640 }),
        piece(UIStretch, { percentWidth: 100, percentHeight: 100 }),
      ]),
      thing('背景', [background, piece(UIStretch, { percentWidth: 100, percentHeight: 100 })]),
      picture('桌子', TABLE, [800, 344], { verticalCenter: 0 }),
      picture('人', DEALER, [172, 181], { top: 8 }),
      picture('背景条', STRIP, [960, 60], { bottom: 20 }, [thing('小提示', { x: 30, y: 12.5 }, [tipText])]),
      thing(
        '加载提示',
        [
          label({ text: '房间数据加载中，请稍后...', size: 26, width: 500, height: 40 }),
          piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0, onGlass: true }),
        ],
        [thing('loading1', { x: 250, y: 80 }, [loading1])],
      ),
    ],
  );
}
