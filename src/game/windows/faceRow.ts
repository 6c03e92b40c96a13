import { Sprite } from '../../kelo/gui/index.ts';
import { piece, thing, Vector2 } from '../../kelo/index.ts';
import { Animation } from '../../vek/index.ts';
import { pressable } from '../../vek/ui/index.ts';
import { FaceListItem } from './FaceListItem.ts';

const FRAME = 0.1;

/** A face that moves, around the middle of its object. */
export function movingFace(source: string, size: number, position = new Vector2(-size / 2, -size / 2)) {
  const sprite = piece(Sprite, { source, width: size, height: size, position });
  const animation = piece(Animation, { sprite, frameRate: FRAME });
  return { sprite, animation };
}

/** Four faces side by side, the first one's middle at `x` and `y`. */
export function faceRow(name: string, source: string, size: number, { x, y }: { x: number; y: number }) {
  const cells = [0, 81, 162, 243].map((step, i) => {
    const { sprite, animation } = movingFace(source, size);
    const object = thing(`表情${i + 1}`, { x: x + step, y }, [sprite, animation, pressable()]);
    return { animation, object };
  });
  const faces = cells.map(({ animation }) => animation);
  return thing(
    name,
    [piece(FaceListItem, { faces })],
    cells.map(({ object }) => object),
  );
}
