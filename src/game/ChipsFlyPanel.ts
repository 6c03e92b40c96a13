import type { Sprite } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Where chips, magic faces and tips start and end. The lists go by seat, 0 to 9. */
export class ChipsFlyPanel extends BaseBehaviour {
  /** The pot. */
  dichifly!: Sprite;
  /** The seats themselves. */
  fly0: readonly Sprite[] = [];
  /** The bets in front of them. */
  fly1: readonly Sprite[] = [];
}
