/*
 * Lays out a row of the activities' list and hands its picture and its mask to ActiveItem.
 */
import { Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { picture } from '../vek/ui/index.ts';
import { ActiveItem } from './ActiveItem.ts';

/**
 * Shared by background, picture and mask, which all lie at 6, 6 and so cover each other exactly.
 */
const size = { width: 240, height: 85 };
const iconImg = piece(Sprite, { source: 'mail.plist/bg1.png', ...size });
const maskObj = picture('mask', 6, 6, 'mail.plist/bg4.png', size);

export class ActiveItemUI extends Parser {
  override readonly resource = sheet('mail');
  readonly root = thing(
    'ActiveItem',
    [piece(ActiveItem, { iconImg, maskObj })],
    [picture('bg', 6, 6, 'mail.plist/bg4.png', size), thing('img', { x: 6, y: 6 }, [iconImg]), maskObj],
  );
}
