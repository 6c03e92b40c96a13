import { Behaviour } from '../core/Behaviour.ts';
import { on } from '../core/Event.ts';
import type { ButtonState } from './enums.ts';
import { TouchEvent } from './messages.ts';
import { Sprite } from './Sprite.ts';
import { TextField } from './TextField.ts';

/**
 * Changes the look of its sprite with its state, and rests for a moment after each release.
 * The tap itself is told by the sprite, with `onTouchTab`.
 */
export class Button extends Behaviour {
  /** The first on the button's object, when left out. */
  sprite: Sprite | null = null;
  /** Shows the caption; the first text at or below the object, when left out. */
  textLabel: TextField | null = null;
  /** Seconds that it rests after a release. */
  touchDeley = 0.5;

  /** The sprite's source in each state. What is left out looks like the state before. */
  normal = '';
  pressed = '';
  disabled = '';

  private _text = '';
  private _state: ButtonState = 'normal';
  private hasStarted = false;

  get text(): string {
    return this._text;
  }
  set text(value: string) {
    this._text = value;
    this.textLabel ??= this.getComponentInChildren(TextField);
    if (!this.textLabel) return;
    this.textLabel.mouseEnabled = false;
    this.textLabel.text = value;
  }

  get state(): ButtonState {
    return this._state;
  }
  set state(value: ButtonState) {
    if (value === this._state) return;
    this._state = value;
    this.updateState();
  }

  /** Gives it another picture, the same in every state. */
  dress(source: string): void {
    this.normal = this.pressed = this.disabled = source;
    this.updateState();
  }

  updateState(): void {
    const source = this[this._state];
    if (this.sprite && source) this.sprite.source = source;
  }

  start(): void {
    if (this.hasStarted) return;
    this.hasStarted = true;
    this.sprite ??= this.getComponent(Sprite) ?? this.gameObject.addComponent(Sprite);
    this.normal ||= this.sprite.source;
    this.pressed ||= this.normal;
    this.disabled ||= this.normal;
    this.updateState();
    this.sprite.mouseEnabled = true;
    if (this.sprite.gameObject === this.gameObject) return;
    on(TouchEvent.TouchBegin, this.sprite, this.onTouchBegin, this);
    on(TouchEvent.TouchOut, this.sprite, this.onTouchOut, this);
    on(TouchEvent.TouchEnd, this.sprite, this.onTouchEnd, this);
  }

  onEnable(): void {
    if (this._state === 'disabled') this.state = 'normal';
    this.passOnEnabled();
  }

  onDisable(): void {
    this.state = 'disabled';
    // The start of its object passes over a button that is disabled by then.
    if (!this.enabled) this.start();
    this.passOnEnabled();
  }

  private passOnEnabled(): void {
    if (this.textLabel) this.textLabel.enabled = this.enabled;
    if (!this.sprite) return;
    this.sprite.enabled = this.enabled;
    this.sprite.validateNow();
  }

  onTouchBegin(): void {
    this.state = 'pressed';
  }

  onTouchOut(): void {
    // The finger also leaves a button that was disabled under it.
    if (this.enabled) this.state = 'normal';
  }

  onTouchEnd(): void {
    this.state = 'normal';
    this.sprite?.rest(this.touchDeley);
  }
}
