import { onScreenChange } from '../../platform/screen.ts';
import { Behaviour } from '../core/Behaviour.ts';
import type { Component } from '../core/Component.ts';
import type { GameObject } from '../core/GameObject.ts';
import { stage } from '../core/Stage.ts';

const live = new Set<Fitted>();
onScreenChange(() => {
  for (const fitted of live) fitted.fitLater();
});

/** Fits its object to the stage, or to another object, again whenever either may have changed. */
export abstract class Fitted extends Behaviour {
  /** The stage when left out. */
  container: GameObject | Component | null = null;
  /** Again with every pass. */
  autoUpdate = false;

  abstract setUI(): void;

  onEnable(): void {
    this.setUI();
  }

  awake(): void {
    live.add(this);
    this.fitLater();
  }

  start(): void {
    this.setUI();
  }

  update(): void {
    if (this.autoUpdate) this.setUI();
  }

  /** Once more, when everything else on the object has settled. */
  fitLater(): void {
    stage.callLater(() => {
      if (!this.isDestroyed) this.setUI();
    });
  }

  protected get room(): { width: number; height: number } {
    return this.container?.transform.bounds ?? stage;
  }

  onReadyDestroy(): void {
    live.delete(this);
  }
}
