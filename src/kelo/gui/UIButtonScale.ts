import { Behaviour } from '../core/Behaviour.ts';
import type { Component } from '../core/Component.ts';
import type { GameObject } from '../core/GameObject.ts';
import { Vector2 } from '../core/Vector2.ts';

/** Shrinks an object while it is pressed. */
export class UIButtonScale extends Behaviour {
  isUseTween = true;
  /** Seconds. */
  duration = 0.2;
  scaleWhenDown = new Vector2(0.9, 0.9);
  /** What is scaled; the own object when left out. */
  tweenTarget: GameObject | null = null;
  /** Another component whose touches count too. */
  eventTarget: Component | null = null;
}
