import type { Sprite, TextField } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** The parts of the chat bubble over a seat. */
export class PaopaoText extends BaseBehaviour {
  paopaoBg!: Sprite;
  paopaoLabel!: TextField;
  arrowBg!: Sprite;
}
