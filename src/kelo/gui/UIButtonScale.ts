import { Behaviour } from '../core/Behaviour.ts';
import type { Component } from '../core/Component.ts';
import { on } from '../core/Event.ts';
import type { GameObject } from '../core/GameObject.ts';
import type { Transform } from '../core/Transform.ts';
import { Tween } from '../core/Tween.ts';
import { Vector2 } from '../core/Vector2.ts';
import { TouchEvent } from './messages.ts';

/** Shrinks an object, or lets it grow, while it is pressed. */
export class UIButtonScale extends Behaviour {
  scaleWhenDown = new Vector2(0.9, 0.9);
  /** Seconds. */
  duration = 0.2;
  isUseTween = true;
  /** What is scaled; the component's own object when left out. */
  tweenTarget: GameObject | null = null;
  /** A component on another object whose touches count too. */
  eventTarget: Component | null = null;

  private target: Transform | null = null;
  private initialScale = new Vector2(1, 1);

  start(): void {
    this.target = (this.tweenTarget ?? this.gameObject).transform;
    this.initialScale = new Vector2(this.target.scaleX, this.target.scaleY);
    if (!this.eventTarget || this.eventTarget.gameObject === this.gameObject) return;
    on(TouchEvent.TouchBegin, this.eventTarget, this.onTouchBegin, this);
    on(TouchEvent.TouchOut, this.eventTarget, this.onTouchOut, this);
    on(TouchEvent.TouchEnd, this.eventTarget, this.onTouchEnd, this);
  }

  /** A button that is switched off under the finger does not hear it leave. */
  onDisable(): void {
    this.playAni(this.initialScale);
  }

  onTouchBegin(): void {
    this.playAni(this.scaleWhenDown);
  }

  onTouchOut(): void {
    this.playAni(this.initialScale);
  }

  onTouchEnd(): void {
    this.playAni(this.initialScale);
  }

  playAni({ x, y }: Vector2): void {
    if (!this.target) return;
    Tween.to(this.target, this.isUseTween ? this.duration * 1000 : 0, { scaleX: x, scaleY: y });
  }
}
