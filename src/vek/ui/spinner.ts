/*
 * Builds a busy indicator and hands back its behaviour beside the objects it governs. The
 * animation steps the sprite through the sheet's pictures, and `loadingGroup` goes both to
 * `Loading` and to the caller, so both hold the same object.
 */
import { Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { piece, sheet, thing, Vector2 } from '../../kelo/index.ts';
import { Animation, Loading } from '../index.ts';
import { label } from './parts.ts';

export const spinnerResource = sheet('loading');

/** A busy indicator: what drives it, and the group that shows when the wait gets long. */
export function spinner() {
  // Set back by half its size, so that its object's origin, 480, 320, is the picture's middle and
  // the middle of a 960 by 640 stage.
  const sprite = piece(Sprite, {
    source: 'loading.plist/loading0.png',
    width: 100,
    height: 100,
    position: new Vector2(-50, -50),
  });
  const loading = piece(Animation, {
    sprite,
    animationSource: 'loading.plist/loading{0}.png',
    frameRate: 0.03,
  });
  const text = label({ text: '努力加载中...', size: 20, width: 300, height: 30 });
  const loadingGroup = thing(
    '加载动画组',
    [],
    [
      thing('loading', { x: 480, y: 320 }, [
        sprite,
        piece(UIAnchor, { horizontalCenter: 50, verticalCenter: 50 }),
        loading,
      ]),
      thing('TextField', { x: 330, y: 360 }, [
        text,
        piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 55 }),
      ]),
    ],
  );
  return { behaviour: piece(Loading, { loading, loadingGroup }), loadingGroup };
}
