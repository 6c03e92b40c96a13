import type { ProgressType } from './enums.ts';
import { Sprite } from './Sprite.ts';

/** A picture that shows only a share of itself. */
export class Progress extends Sprite {
  type: ProgressType = 'Sector';
  reverseDirection = true;
  /** 0 to 100. */
  percent = 100;
}
