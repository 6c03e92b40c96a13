import { Behaviour } from '../core/Behaviour.ts';
import { on } from '../core/Event.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';
import { CheckBoxState } from './enums.ts';
import { ChangeEvent, TouchEvent } from './messages.ts';
import { Sprite } from './Sprite.ts';
import { TextField } from './TextField.ts';

/** Changes between up and down with each touch on its pictures or caption, and says so with `onChange`. */
export class CheckBox extends Behaviour {
  /** Shows always. */
  upSprite: Sprite | null = null;
  /** Shows over it while the box is down. */
  downSprite: Sprite | null = null;
  textLabel: TextField | null = null;

  private _state: CheckBoxState = CheckBoxState.up;

  /** Set by code, it changes without a word. */
  get state(): CheckBoxState {
    return this._state;
  }
  set state(value: CheckBoxState) {
    this._state = value;
    if (this.downSprite) this.downSprite.visible = this.selected;
  }

  get selected(): boolean {
    return this._state !== CheckBoxState.up;
  }

  start(): void {
    const sprites = this.gameObject.getComponentsInChildren(Sprite);
    this.upSprite ??= sprites[0] ?? null;
    this.downSprite ??= sprites[1] ?? null;
    this.textLabel ??= this.getComponentInChildren(TextField);
    this.state = this._state;
    for (const part of [this.upSprite, this.textLabel, this.downSprite]) {
      if (part) on(TouchEvent.TouchEnd, part, this.onChildTouchEnd, this);
    }
  }

  onChildTouchEnd(): void {
    this.state = this.selected ? CheckBoxState.up : CheckBoxState.down;
    this.sendMessage(ChangeEvent.CHANGE, this.selected, DontRequireReceiver);
  }
}
