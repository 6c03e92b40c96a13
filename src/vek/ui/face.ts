import { Mask, Sprite } from '../../kelo/gui/index.ts';
import { piece, thing } from '../../kelo/index.ts';
import { picture } from './parts.ts';

/**
 * A player's face in a round frame; `x` and `y` are the corner of the circle that it is cut to, `size` its width. It
 * needs the sheets "avater", "mainScene" and "public".
 */
export function face(x: number, y: number, size: number) {
  const avatar = piece(Sprite, { source: 'avater.plist/man1.png', width: 198, height: 212 });
  const scale = (size * 1.04) / 198;
  const frame = size * 1.08;
  const edge = (frame - size) / 2;
  const objects = [
    thing(
      '头像组',
      { x, y },
      [piece(Mask)],
      [
        picture('头像遮罩', 0, 0, 'mainScene.plist/avatar_bg.png', { width: size, height: size }),
        thing('头像', { x: -size * 0.02, y: -size * 0.04, scaleX: scale, scaleY: scale }, [avatar]),
      ],
    ),
    picture('头像遮罩', x - edge, y - edge, 'public.plist/avaterMask.png', { width: frame, height: frame }),
  ];
  return { avatar, objects };
}
