import { Behaviour } from '../core/Behaviour.ts';
import type { ButtonState } from './enums.ts';
import type { Sprite } from './Sprite.ts';
import type { TextField } from './TextField.ts';

export class Button extends Behaviour {
  sprite: Sprite | null = null;
  text = '';
  state: ButtonState = 'normal';
  /** Seconds after a release in which the button takes no touch. */
  touchDeley = 0.5;
  normal = '';
  pressed = '';
  disabled = '';
  textLabel: TextField | null = null;
  updateState(): void {}
}
