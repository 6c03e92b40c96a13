import { AudioTool } from '../core/AudioTool.ts';
import { Behaviour } from '../core/Behaviour.ts';
import type { Component } from '../core/Component.ts';
import { on } from '../core/Event.ts';
import { TouchEvent } from './messages.ts';

/** Lets a press be heard. */
export class UIButtonSound extends Behaviour {
  pressedSound = 'sound/buttonPressed.mp3';
  /** A component on another object whose touches count too. */
  eventTarget: Component | null = null;

  start(): void {
    if (!this.eventTarget || this.eventTarget.gameObject === this.gameObject) return;
    on(TouchEvent.TouchBegin, this.eventTarget, this.onTouchBegin, this);
  }

  onTouchBegin(): void {
    AudioTool.getInstance()?.playEffect(this.pressedSound);
  }
}
