import { Behaviour } from '../core/Behaviour.ts';
import type { ProgressBarState } from './enums.ts';
import type { Sprite } from './Sprite.ts';

export class ProgressBar extends Behaviour {
  max = 100;
  min = 0;
  value = 0;
  state: ProgressBarState = 'LeftToRight';
  /** The fill. */
  upSprite: Sprite | null = null;
  /** The track. */
  downSprite: Sprite | null = null;
}
