import { ProgressBar } from './ProgressBar.ts';
import type { Sprite } from './Sprite.ts';

export class Slider extends ProgressBar {
  /** The thumb. */
  headSprite: Sprite | null = null;
}
