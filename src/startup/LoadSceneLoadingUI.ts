import { Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Color, Parser, piece, thing, Vector2 } from '../kelo/index.ts';
import { label } from '../vek/ui/index.ts';
import { LoadSceneLoading } from './LoadSceneLoading.ts';

const PLATE = 'res/resource/loadScene/loadSceneloading2.png';
const RING = 'res/resource/loadScene/loadSceneloading1.png';
const HEALTH =
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活';

/**
 * Its middle, at 215 and 230, is where the object of the ring stands.
 */
const plate = piece(Sprite, { source: PLATE, width: 430, height: 460 });
/**
 * Moved back by half of 131 both ways, so the ring's centre lies on its object's origin and it
 * turns in place.
 */
const loading1 = piece(Sprite, {
  source: RING,
  width: 131,
  height: 131,
  position: new Vector2(-65.5, -65.5),
});
const gameCopyright = label({
  size: 16,
  width: 310,
  height: 100,
  color: new Color(0.62, 0.62, 0.74),
  textAlign: 'left',
  verticalAlign: 'top',
});

export class LoadSceneLoadingUI extends Parser {
  override readonly resource = [PLATE, RING];
  readonly root = thing(
    'LoadSceneLoadingUI',
    [piece(LoadSceneLoading, { gameCopyright, loading1, interval: 4 })],
    [
      // The ring lies on the plate: an anchor of its own would measure it turned.
      thing(
        'loading2',
        [plate, piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0, onGlass: true })],
        [
          thing('loading1', { x: 215, y: 230 }, [loading1]),
          thing('TextField', { x: 65, y: 305 }, [
            label({ text: '加载中，请稍后...', size: 25, width: 300, height: 40 }),
          ]),
        ],
      ),
      thing('健康提示', [
        label({ text: HEALTH, size: 20, width: 550, height: 52 }),
        piece(UIAnchor, { horizontalCenter: 0, bottom: 45, onGlass: true }),
      ]),
      thing('版权文本', [gameCopyright, piece(UIAnchor, { left: 12, top: 17 })]),
    ],
  );
}
