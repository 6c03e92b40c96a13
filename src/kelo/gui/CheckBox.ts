import { Behaviour } from '../core/Behaviour.ts';
import { CheckBoxState } from './enums.ts';
import type { Sprite } from './Sprite.ts';
import type { TextField } from './TextField.ts';

export class CheckBox extends Behaviour {
  state: CheckBoxState = CheckBoxState.up;
  upSprite: Sprite | null = null;
  downSprite: Sprite | null = null;
  textLabel: TextField | null = null;
  get selected(): boolean {
    return this.state === CheckBoxState.down;
  }
}
