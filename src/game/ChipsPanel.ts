import type { Sprite, TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** An amount of chips on the table: a bet or the pot. */
export class ChipsPanel extends BaseBehaviour {
  chipLabel!: TextField;
  chipLabelBg!: Sprite;
  data: number | null = null;
}
