import type { TextField } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** The chip that flies to the dealer as a tip; `label` is its amount. */
export class DaShangPanel extends BaseBehaviour {
  label!: TextField;
}
