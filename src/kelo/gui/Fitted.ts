import { Behaviour } from '../core/Behaviour.ts';
import type { Component } from '../core/Component.ts';
import type { GameObject } from '../core/GameObject.ts';

/** Fits its object to the stage, or to another object, again whenever either may have changed. */
export abstract class Fitted extends Behaviour {
  /** The stage when left out. */
  container: GameObject | Component | null = null;
  autoUpdate = false;
  abstract setUI(): void;
}
