import { Sprite } from '../../kelo/gui/index.ts';
import { Parser, piece, thing } from '../../kelo/index.ts';
import { Animation } from '../index.ts';

const sprite = piece(Sprite);

/** An animation without pictures; whoever builds it says which, and calls `refresh`. */
export class AnimationUI extends Parser {
  readonly root = thing('AnimationUI', [sprite, piece(Animation, { sprite })]);
}
