import { GameConfig } from '../base/GameConfig.ts';
import { Sprite } from '../kelo/gui/index.ts';
import { type Piece, piece, Rect, type Thing, thing } from '../kelo/index.ts';
import { label, SOFT_BLUE } from '../vek/ui/index.ts';

/** Where else help is to be had, at the foot of a large window. */
export function serviceLines(): Thing[] {
  const line = (text: string) =>
    label({ text, size: 18, width: 300, height: 24, textAlign: 'left', color: SOFT_BLUE });
  return [
    thing('客服电话', { x: 41, y: 510 }, [line(`客服电话：${GameConfig.customerService}`)]),
    thing('官方QQ群', { x: 307, y: 510 }, [line(`官方QQ群：${GameConfig.qqGroup}`)]),
  ];
}

/** A dark field as wide as a large window has room for. It needs the sheet "mainScene". */
export function sunken(height: number): Piece {
  const scale9Rect = new Rect(13, 13, 13, 13);
  return piece(Sprite, { source: 'mainScene.plist/bg_black.png', width: 720, height, scale9Rect });
}
